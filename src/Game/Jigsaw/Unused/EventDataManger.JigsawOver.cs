/*
 * Reports a finished picture in two messages. JigsawOverData settles whether the picture counts as
 * a best level, logs the record that PictureRecord builds from the player's saved numbers, and
 * then sends an app event with a count.
 */
using ZaroRivi.Level;

namespace Patio.Game;

public sealed partial class EventDataManger
{
    /// <summary>A picture is finished.</summary>
    public void JigsawOverData()
    {
        // Set before the record is built, which reads it back: with 7 unlocked, picture 7 counts
        // and picture 6 doesn't.
        High.PuzzleIsbestLevel = High.PuzzleCurrentLevelID >= High.PuzzleUnlockLevelID;
        Events?.Log("jigsawover", PictureRecord());
        PlatformBridge.LogAppEvent("jigsawover", High.PuzzleLevelCount + 1);
    }

    private static Dictionary<string, object?> PictureRecord()
    {
        Dictionary<string, object?> report = new()
        {
            ["LevelID"] = High.PuzzleCurrentLevelID + 1,
            ["isbestlevel"] = High.PuzzleIsbestLevel,
            ["hinttimes"] = High.PuzzleClickHintTimes,
            ["hintrewardvideo"] = High.PuzzleClickHintReward,
            ["InterstitialCase"] = Instance.GetInterAdsCase(),
            ["restarttimes"] = High.PuzzleClickRestartTimes,
            ["wrongplacetimes"] = High.PuzzleWrongPlaceTimes,
            ["InningTime"] = (int)High.PuzzlegameTime,
        };
        // Without the level switch the record goes out without its last three entries.
        if (LevelManager.Instance is not { LevelSwitch: true } levels) return report;
        var open = levels.GetUnlockLevelID();
        (report["unlocked_id"], report["source"], report["islastunlock"]) = (open, Low.entranceJigsawType, High.PuzzleCurrentLevelID + 1 == open);
        return report;
    }
}
