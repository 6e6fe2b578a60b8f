using Patio.Engine;
using Patio.Game;
using static Patio.Game.GameConfig;

namespace ZaroRivi.BestScore.Journey;

/// <summary>
/// A second chance in a level: free as long as the player has some left, and a moment in the courtyard after that. Both dialogs that
/// offer it say so here, and reports hear of it.
/// </summary>
/// <param name="tag">As ads know it.</param>
/// <param name="entrance">As reports know it.</param>
public sealed class ReviveOffer(string tag, string entrance)
{
    private static RecordData.HighFrequencyData High => RecordData.hData;

    public static bool IsFree => High.journeyReviveFreeNum > 0;

    /// <summary>Shows the button that fits, and on it how many free ones are left.</summary>
    public void Offer(SceneObject free, Label left, SceneObject watch)
    {
        (free.Active, watch.Active) = (IsFree, !IsFree);
        left.Text = $"×{High.journeyReviveFreeNum}";
        if (IsFree) return;
        High.rewardVideo_NoClick++;
        DataStorage.setHdata();
        PlatformBridge.Events?.Log("Reward_Video_Entrance", new Dictionary<string, object?> { ["Entrance"] = tag, ["NotClick"] = $"{High.rewardVideo_NoClick}" });
        Report("Revive_Chance_View", hasPlace: true, ("Entrance", entrance));
    }

    public void TakeFree()
    {
        High.journeyReviveFreeNum--;
        GoOn();
    }

    /// <summary>Asks for a moment.</summary>
    /// <param name="answered">Hears whether it was watched to its end. The records know it by then.</param>
    public void Watch(Action<bool> answered)
    {
        EventDataManger.Instance.ShouldShowRewardVideo(tag);
        if (!Moments.Ask(tag, Answer)) Tell("no_rv");

        void Answer(bool granted)
        {
            Tell(granted ? "success" : "fail");
            if (granted) GoOn();
            answered(granted);
        }
    }

    /// <summary>Sends a report with all that belongs to each of them.</summary>
    /// <param name="hasPlace">It names map and level.</param>
    public static void Report(string name, bool hasPlace, params ReadOnlySpan<(string Key, object Value)> own)
    {
        if (PlatformBridge.Events is not { } events) return;
        var journey = JourneyManager.Instance;
        Dictionary<string, object?> fields = [];
        foreach (var (key, value) in own) fields[key] = value;
        fields["JourneyProgress"] = journey.GetLevelProgress();
        if (hasPlace) (fields["JourneyID"], fields["JourneyLevelID"], fields["JourneyCurrentLevelID"]) = (journey.GetCurrentMap(), journey.GetLevel(), journey.GetMapLevel());
        fields["RoundReviveShowTimes"] = High.reviveCountRound;
        fields["journey_strategy_case"] = journey.Strategy.JourneyCase;
        fields["journey_level_design_case"] = PlatformBridge.GetDoubleToTestNow(JOURNEY_LEVEL_DESIGN, "case", 1);
        fields[nameof(journey_script_lib_case)] = journey_script_lib_case;
        fields[nameof(journey_single_lv_difficulty_strategy_case)] = journey_single_lv_difficulty_strategy_case;
        fields[nameof(journey_inter_lv_difficulty_case)] = journey_inter_lv_difficulty_case;
        fields[nameof(journey_lv_difficulty_case)] = journey_lv_difficulty_case;
        events.Log(name, fields);
    }

    /// <summary>What has become of the offer.</summary>
    public void Tell(string result)
    {
        Report("Revive_Chance_Click", hasPlace: true, ("Entrance", entrance), ("Result", result));
        if (result == "success") PlatformBridge.LogTopicEvent(JOURNEY_STRATEGY, "revive_success");
    }

    private static void GoOn()
    {
        if (GameScene.Instance.Screen is JourneyScreen level) level.Revive();
    }
}
