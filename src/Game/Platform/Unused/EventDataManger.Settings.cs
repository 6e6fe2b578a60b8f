using System.Numerics;
using HotFixTag;
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>Settings that nothing reads.</summary>
public sealed partial class EventDataManger
{
    private static string _hotUpdatePathContent = "";

    static EventDataManger() => StaticState.OnReset(static () => _hotUpdatePathContent = "");

    /// <summary>The round that is played, counted from 1. Who asks before anything is loaded gets the saved record loaded.</summary>
    public int currentRound() => (RecordData.hData ??= DataStorage.getHData()).sumCount;

    public string getConfigFirstRound_n() => getFirstRound_n();

    public string getConfigNormalRound_n() => getNormalRound();

    public float getSugar() => getConfigFloat("Application.DifficultPartten.sugar", 80);

    public string GetReadDataSession() =>
        GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "regularset", """{ "scenes": "LT1nd", "roundset": "jingpin1"}""");

    public string GetReadDataOthercase() =>
        GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "othercase",
            """{"roundover":{"level": 1,"mode": 7},"array":{"level": 2,"mode": 1}}""");

    public bool EnableCandy() => false;

    public int getBlockUIStyle() => 2;

    /// <summary>Content is read at once, and not beside the game.</summary>
    public bool isSyncLoad() => getConfigBoolean("Application.Resource.isSyncLoad", false);

    /// <summary>One of the paths from which content comes. They hold until the program ends, so that all of it comes from one place.</summary>
    public string getHotUpdatePath(string pathKey, string defaultValue)
    {
        if (_hotUpdatePathContent.Length == 0) _hotUpdatePathContent = getConfigMap("Application.Resource");
        return _hotUpdatePathContent.Length == 0 ? defaultValue : LitJsonTool.Read(
            _hotUpdatePathContent, "{}", paths => LitJsonTool.GetStringValue(paths, pathKey) is { Length: > 0 } path ? path : defaultValue);
    }

    public string GetFontType() => "Techna";

    public Vector3 getBlockGroupInitScale() => new(0.4f);

    public bool getHotfixModelEnable() => getConfigBoolean("Application.Hotfix.enable", true);

    public string GameOverUITopic() => "oldplay";

    public string Diff5BlockType() => "non";

    public bool Diff5Round() => currentRound() != 1;

    /// <summary>Goes with the fourth: the shipped settings know no key of its own.</summary>
    public bool ifFifthGuide() => ifFourthGuide();

    public int BlockDestroyAudioType() => 1;

    public float FadeOutTime() => Seconds("Application.GameConfig.FadeOutTime", 0);

    public float DelayPlayEndTouchTime() => Seconds("Application.GameConfig.DelayPlayEndTouchTime", 0);

    public int DestroyBlockAudioID() => getConfigInt("Application.GameConfig.DestroyBlockAudioID", 0);

    public int RestartAudioID() => getConfigInt("Application.GameConfig.RestartAudioID", 0);

    public float ComboContinuedTime() => Seconds("Application.GameConfig.ComboContinuedTime", 5);

    public bool GameModeSixSecondChance() => getConfigBoolean("Application.GameConfig.GameModeSixSecondChance", false);

    public bool DynamicRandomNineSwitch() => getConfigBoolean("Application.GameConfig.DynamicRandomNineSwitch", false);
}
