using PuzzleGame;
using ZaroRivi.Level;

namespace Patio.Game;

/// <summary>What the player's own level has to do with rounds and pictures.</summary>
public sealed partial class EventDataManger
{
    /// <summary>A picture is finished.</summary>
    public void JigsawOverData()
    {
        High.PuzzleIsbestLevel = High.PuzzleCurrentLevelID >= High.PuzzleUnlockLevelID;
        Events?.Log("jigsawover", PictureRecord());
        PlatformBridge.LogAppEvent("jigsawover", High.PuzzleLevelCount + 1);
    }

    /// <summary>The round may have brought a new level.</summary>
    static partial void AddPlayerLevel(Dictionary<string, object?> report)
    {
        if (!Instance.GetPlayerLevelSwitch() || LevelManager.Instance is not { LevelSwitch: true } levels) return;
        (report["islevelup"], report["user_level"]) = (Word(levels.UpLevel != Low.currentLevel), Low.currentLevel);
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
        if (LevelManager.Instance is not { LevelSwitch: true } levels) return report;
        var open = Math.Min(levels.OpenPictures, PuzzleLevelDataManager.Instance.LevelDataList.Count);
        (report["unlocked_id"], report["source"], report["islastunlock"]) = (open, Low.entranceJigsawType, High.PuzzleCurrentLevelID + 1 == open);
        return report;
    }
}
