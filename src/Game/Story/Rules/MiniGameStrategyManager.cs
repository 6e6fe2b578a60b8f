using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace MiniGame;

/// <summary>What the settings say about the story: when it opens, what it costs, and how often it may ask for attention. Read once.</summary>
public sealed partial class MiniGameStrategyManager
{
    private const string topic = GameConfig.MINIGAME_TOPIC_ID;

    private const string builtInAds =
        """{"interstitial": {"first_show_jigsaw": 2, "cooldown_time": 30, "show_place": {"enter": "off", "quit": "off", "jigsaw_complete": "on"}}}""";

    private const string builtInCondition = """{"classic_round_count": 0, "classic_bestscore": 100, "classic_place_blocks": 20}""";

    private const string builtInStars =
        """
        {"stars_consuming_strategy": {"initial_stars_num": 3, "story_sequence": [101, 102, 103, 104], "unlock_need_stars": [[0, 0, 10, 10, 10, 10], [0, 20, 20, 20, 30], [0, 30, 30, 40, 40, 40], [0, 40, 60, 60, 80, 80]], "reward_rotate_num": [2, 3, 4, 4]}}
        """;

    private const string builtInInvitation = """{"place": ["session_start", "homepage", "classic_end_game"], "max_show_times": 2, "pop_up_interval_min": 60}""";

    private static MiniGameStrategyManager? current;

    private readonly RecordData.HighFrequencyData record;

    static MiniGameStrategyManager() => StaticState.OnReset(static () => current = null);

    public MiniGameStrategyManager(RecordData.HighFrequencyData record)
    {
        this.record = record;
        StarsMultiplier = (float)Math.Clamp(PlatformBridge.GetDoubleToTestNow(topic, "unlock_need_stars_multiplier", 1), 0, 1000);

        // One that makes no sense allows none.
        MiniGameAdStrategy = RemoteText.Read(nameof(MiniGameStrategyManager), PlatformBridge.GetStringToTestNow(topic, "ad_strategy", builtInAds), "{}", MiniGameAdStrategy.Read);
        (ClassicRoundCount, BestScore, PlaceBlocks) = Read("unlock_condition", builtInCondition, static data => (
            LitJsonTool.GetIntValue(data, "classic_round_count"), LitJsonTool.GetIntValue(data, "classic_bestscore"), LitJsonTool.GetIntValue(data, "classic_place_blocks", 2)));
        StarsConsumingStrategy = Read("stars_consuming_strategy", builtInStars, data => StarsConsumingStrategy.Read(data, StarsMultiplier));
        (MaxPopTimes, Interval) = Read("new_story_pop_up_strategy", builtInInvitation, static data =>
            (LitJsonTool.GetIntValue(data, "max_show_times", 2), LitJsonTool.GetIntValue(data, "pop_up_interval_min", 60)));
    }

    public static MiniGameStrategyManager Current => current ??= new(RecordData.hData);

    /// <summary>For reports.</summary>
    public int MiniGameCase { get; } = (int)Math.Round(PlatformBridge.GetDoubleToTestNow(topic, "case", 1));

    /// <summary>The game has a story at all.</summary>
    public bool MiniGameSwitch { get; } = PlatformBridge.getConfigBoolean("Application.Story.Switch", false);

    public float StarsMultiplier { get; }

    /// <summary>Things are mended by laying their picture. Without it they are mended as soon as they are paid.</summary>
    public bool JigsawSwitch { get; } = PlatformBridge.GetBoolToTestNow(topic, "jigsaw_switch", true);

    public MiniGameAdStrategy MiniGameAdStrategy { get; }

    /// <summary>Classic rounds begun, the one that is played included.</summary>
    public int ClassicRoundCount { get; }

    public int BestScore { get; }

    public int PlaceBlocks { get; }

    public StarsConsumingStrategy StarsConsumingStrategy { get; }

    /// <summary>How often a place invites to it.</summary>
    public int MaxPopTimes { get; }

    /// <summary>Minutes from one invitation to the next.</summary>
    public int Interval { get; }

    /// <summary>The best score may be that of the board on screen, or of the usual one.</summary>
    public bool IsMiniGameOpen => MiniGameSwitch && record.sumCount >= ClassicRoundCount
        && Math.Max(record.bestScore, record.normalBestScore) >= BestScore && record.sumPlaceBlockCount >= PlaceBlocks;

    /// <summary>Whether it is time to invite the player.</summary>
    public bool IsShowNewStoryPopUp() => record.isFirstPop || (record.newPopTimes < MaxPopTimes && record.nextPopTime < Surroundings.Now);

    /// <summary>He sees the invitation.</summary>
    public void NoteInvited() => (record.isFirstPop, record.newPopTimes, record.nextPopTime) = (false, record.newPopTimes + 1, Surroundings.Now.AddMinutes(Interval));

    /// <summary>Whether an interstitial may come, which then begins the wait for the next one.</summary>
    public bool IsShowInterstitial()
    {
        var now = Surroundings.Now;
        if (record.sum_story_jigsaw_num < MiniGameAdStrategy.interstitial.first_show_jigsaw || record.NextJigsawInterstitialTime > now) return false;
        record.NextJigsawInterstitialTime = now.AddSeconds(MiniGameAdStrategy.interstitial.cooldown_time);
        return true;
    }

    private static T Read<T>(string key, string builtIn, Func<JsonNode?, T> read) =>
        RemoteText.Read(nameof(MiniGameStrategyManager), PlatformBridge.GetStringToTestNow(topic, key, builtIn), builtIn, read);
}
