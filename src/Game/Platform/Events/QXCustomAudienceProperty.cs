using Patio.Game;

namespace ZaroRivi;

/// <summary>Tells the remote settings what kind of player this is, so that they can differ by it.</summary>
public static class QXCustomAudienceProperty
{
    /// <summary>What he likes and how good he is, by the classic round that has just ended. A share of nothing isn't told.</summary>
    public static void GameOverSendAudienceProperty()
    {
        var high = RecordData.hData;
        var pieces = high.placedBlock.Count;
        Share("like_rotate_use", high.rotateUserCount, pieces);
        Share("like_rotate_get", high.rotateGetCount, pieces);
        Share("like_hold", high.holdBlockTimes, pieces);
        Share("ability_speed", pieces, high.gameTime);
        Share("like_combo", high.awesomeNumber + high.excellentNumber + high.fantasticNumber, pieces);
        Share("like_think_before_pick", high.pickup_time, high.CreateBlockGroupStep);
        if (high.newHightScore || high.sumCount <= 1) PlatformBridge.SetCustomUserPropertyApply("ability_play_highscore", (double)high.oldScore);
        PlatformBridge.SetCustomUserProperty("like_minigame_quick_judge", high.like_minigame_quick_judge);
    }

    public static void send_level_tag(string tag) => PlatformBridge.SetCustomUserProperty("level_tag", tag);

    public static void send_play_tag(string tag) => PlatformBridge.SetCustomUserProperty("play_tag", tag);

    private static void Share(string property, float part, float whole)
    {
        if (whole != 0) PlatformBridge.SetCustomUserProperty(property, (double)(part / whole));
    }
}
