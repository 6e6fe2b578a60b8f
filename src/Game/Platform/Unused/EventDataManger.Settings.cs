/*
 * Answers questions about settings, mostly by handing a fixed key and a built-in value to one of
 * the getConfig methods. Some answers are constants that no setting changes, and a few are
 * derived: CountBetween draws a number from a range written as JSON, and getHotUpdatePath looks a
 * path up in a text that it keeps in a static field. Keys are plain text, so their odd spelling is
 * part of the lookup, and changing it here alone would ask for another setting. What depends on
 * the round goes through currentRound, which may load the saved record first.
 */
using System.Globalization;
using System.Numerics;
using HotFixTag;
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>Settings that nothing reads.</summary>
public sealed partial class EventDataManger
{
    /// <summary>
    /// Shared by all instances. Empty means that there are no paths yet; once it holds text,
    /// getHotUpdatePath doesn't ask the settings again until a reset.
    /// </summary>
    private static string _hotUpdatePathContent = "";

    /// <summary>
    /// Without this the old paths would outlast a reset, since getHotUpdatePath reads the settings
    /// only while the field is empty.
    /// </summary>
    static EventDataManger() => StaticState.OnReset(static () => _hotUpdatePathContent = "");

    /// <summary>The round that is played, counted from 1. Who asks before anything is loaded gets the saved record loaded.</summary>
    public int currentRound() => (RecordData.hData ??= DataStorage.getHData()).sumCount;

    public bool steerLaneDiffEnable() => getConfigBoolean("Application.DifficultPartten.enable", true);

    public float getFirstRoundStart() => getConfigFloat("Application.DifficultPartten.FirstNRound.start", 0);

    /// <summary>
    /// The built-in end is also the built-in start of getNormalRoundStart, 5, so that the two
    /// ranges meet. Changing one of the defaults alone would leave a gap or an overlap.
    /// </summary>
    public float getFirstRoundEnd() => getConfigFloat("Application.DifficultPartten.FirstNRound.end", 5);

    public string getFirstRound_n() => getConfigString("Application.DifficultPartten.FirstNRound.round", "1,2,3,4,5");

    public string getNormalRound() => getConfigString("Application.DifficultPartten.NormalRound.normal", "1:20;2:20;3:20;4:20;5:20");

    public float getNormalRoundStart() => getConfigFloat("Application.DifficultPartten.NormalRound.start", 5);

    public float getNormalRoundEnd() => getConfigFloat("Application.DifficultPartten.NormalRound.end", 3000);

    /// <summary>
    /// Draws anew at each call, so whoever needs the same number twice must keep it. The built-in
    /// range gives 2, 3 or 4.
    /// </summary>
    public int getDifficultClearCount() => CountBetween("Application.DifficultPartten.Clear.DifficultClearCount", """{"first":2,"second":5}""");

    public float getDifficultClearRandom() => getConfigFloat("Application.DifficultPartten.Clear.DifficultClearRandom", 1);

    /// <summary>
    /// Drawn like getDifficultClearCount; the built-in range leaves only 5 or 6.
    /// </summary>
    public int getDifficultHelpCount() => CountBetween("Application.DifficultPartten.Help.DifficultHelpCount", """{"first":5,"second":7}""");

    public float getDifficultHelpRandom() => getConfigFloat("Application.DifficultPartten.Help.DifficultHelpRandom", 0.8f);

    public string getConfigFirstRound_n() => getFirstRound_n();

    public string getConfigNormalRound_n() => getNormalRound();

    public float getSugar() => getConfigFloat("Application.DifficultPartten.sugar", 80);

    public string GetReadDataSession() =>
        GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "regularset", """{ "scenes": "LT1nd", "roundset": "jingpin1"}""");

    public string GetReadDataOthercase() =>
        GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "othercase",
            """{"roundover":{"level": 1,"mode": 7},"array":{"level": 2,"mode": 1}}""");

    /// <summary>
    /// A constant without a key: no change of the settings can turn it on.
    /// </summary>
    public bool EnableCandy() => false;

    public int getBlockUIStyle() => 2;

    /// <summary>Content is read at once, and not beside the game.</summary>
    public bool isSyncLoad() => getConfigBoolean("Application.Resource.isSyncLoad", false);

    /// <summary>One of the paths from which content comes. They hold until the program ends, so that all of it comes from one place.</summary>
    public string getHotUpdatePath(string pathKey, string defaultValue)
    {
        // An empty answer isn't kept as final: the next call asks again, so paths that arrive
        // later still count. The first text that isn't empty stays.
        if (_hotUpdatePathContent.Length == 0) _hotUpdatePathContent = getConfigMap("Application.Resource");
        // The default serves three cases: no paths at all, no entry under pathKey, and an entry
        // that is empty.
        return _hotUpdatePathContent.Length == 0 ? defaultValue : LitJsonTool.Read(
            _hotUpdatePathContent, "{}", paths => LitJsonTool.GetStringValue(paths, pathKey) is { Length: > 0 } path ? path : defaultValue);
    }

    public string GetFontType() => "Techna";

    /// <summary>
    /// The single argument fills X, Y and Z alike, so the group keeps its proportions.
    /// </summary>
    public Vector3 getBlockGroupInitScale() => new(0.4f);

    public bool getHotfixModelEnable() => getConfigBoolean("Application.Hotfix.enable", true);

    public string GameOverUITopic() => "oldplay";

    public string Diff5BlockType() => "non";

    /// <summary>
    /// False in round 1 alone. Asking can load the saved record, because currentRound fills
    /// RecordData.hData when it is null.
    /// </summary>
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

    public int TouchWidhtCount() => getConfigInt("Application.GameConfig.TouchWidhtCount", 0);

    public int TouchHeightCount() => getConfigInt("Application.GameConfig.TouchHeightCount", 0);

    public float TouchMoveTime() => Seconds("Application.GameConfig.TouchMoveTime", 0);

    public bool getSoundState() => getConfigBoolean("Application.Audio.AudioSoundSwitch", true);

    public bool getBgMusicState() => getConfigBoolean("Application.Audio.AudioMusicSwitch", false);

    public int getStatCoins() => getConfigInt("Application.Coins.StartCoins", 1000);

    /// <summary>As <see cref="getBlockDifficultLevel"/>, for who goes up a level.</summary>
    public string getDiffLevelUpDifficult() => getConfigString("Application.DiffLevelUp.Difficult",
        "1:0.7;2:0.65;3:0.55;4:0.43;5:0.33;6:0.28;7:0.2;8:0.15;9:0.15;10:0.1;" +
        "11:0.1;12:0.08;13:0.08;14:0.08;15:0.08;16:0.08;17:0.08;18:0.08;19:0.04;20:0.04;" +
        "21:0.04;22:0.08;23:0.08;24:0.08;25:0.08;26:0.08;27:0.08;28:0.04;29:0.04;30:0.04;" +
        "31:0.04;32:0.08;33:0.08;34:0.08;35:0.08;36:0.08;37:0.04;38:0.04;39:0.04;40:0.04;" +
        "41:0.08;42:0.08;43:0.08;44:0.08;45:0.08;46:0.08;47:0.04;48:0.04;49:0.04;50:0.04;" +
        "51:0.04;52:0.08;53:0.08;54:0.08;55:0.08;56:0.08;57:0.04;58:0.04;59:0.04;60:0.04;" +
        "61:0.04;62:0.08;63:0.08;64:0.08;65:0.08;66:0.08;67:0.08;68:0.06;69:0.06;70:0.06");

    public int getDiffLevelUpRound() => getConfigInt("Application.DiffLevelUp.Round", 0);

    public int getDiffLevelAverScore() => getConfigInt("Application.DiffLevelUp.AverScore", 1000);

    public int getDiffLevelBestScore() => getConfigInt("Application.DiffLevelUp.BestScore", 0);

    public float getDiffLevelDivdAver() => getConfigFloat("Application.DiffLevelUp.DivdAver", 0);

    public bool getBlockDifficultSwitch() => getConfigBoolean("Application.DynamicDifficult.Switch", false);

    public int getBlockJsonDataId() => getConfigInt("Application.DynamicDifficult.BlockDataType", 0);

    public string getRandomDifficultData() => getConfigMap("Application.RandomDifficult");

    public string getInteAdsPicAdsID() => getConfigList("Application.GoogleInterID");

    public bool startLayerShow() => getConfigBoolean("Application.Game.startLayerShow", false);

    /// <summary>
    /// The class name is needed here: a bare isFirstDay() would find this method before the
    /// statically imported one, and call itself without end.
    /// </summary>
    public bool isFirstDay() => PlatformBridge.isFirstDay();

    public int GetPuzzleSlideAngle() => getConfigInt("Application.Puzzle.SlideAngle", 15);

    /// <summary>The settings of the easy mode in one line, for a report.</summary>
    public string GetEasyModeDiffData() =>
        string.Create(CultureInfo.InvariantCulture, $"diff_level:{GetDiffLevel()},diff_mode:{DifficultType()},function:{GetEasyModeFunction()},set_weight:{GetEasyModeSetWeight()}");

    /// <summary>A number from "first" up to, but not including, "second".</summary>
    private static int CountBetween(string key, string builtIn) => LitJsonTool.Read(getConfigString(key, builtIn), builtIn, range =>
    {
        // Both ends come from the same object, as in {"first":2,"second":5}.
        var (first, second) = (LitJsonTool.GetIntValue(range, "first"), LitJsonTool.GetIntValue(range, "second"));
        // Random.Next leaves out its upper end, so 2 and 5 give 2, 3 or 4. Equal ends are refused
        // too: Next(3, 3) would quietly return 3, although a range without its upper end holds no
        // number.
        return first < second ? Surroundings.Random.Next(first, second) : throw new FormatException("\"first\" must be below \"second\"");
    });
}
