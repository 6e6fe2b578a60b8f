namespace com.zudodovuve.data;

/// <summary>What happened. Events carry the name.</summary>
public enum EventName
{
    /// <summary>A load has ended, well or badly.</summary>
    request_summary,
    ad_chance,
    ad_impression,
    ad_click,

    /// <summary>The player is back from the page that a click has opened.</summary>
    ad_return,
    ad_reward,
    device_event,
    slot_event,

    /// <summary>The game was in view for so long.</summary>
    session_duration_event,
}

public enum AdFormat
{
    interstitial,
    banner,
    mrec,
    native,
    rewardedvideo,
    splash,
}

/// <summary>Moments at which an ad might come.</summary>
public enum AdChance
{
    bnr_bottom,
    bnr_top,
    int_levelstart,
    int_levelcomplete,
    int_partcomplete,
    int_sessionstart,
    rwd_extracoin,
    rwd_extrabooster,
    rwd_freecoin,
    rwd_freebooster,
    rwd_replay,
    rwd_extrastep,
    rwd_limitedfeature,
    nat_bnr,
    nat_card,
}
