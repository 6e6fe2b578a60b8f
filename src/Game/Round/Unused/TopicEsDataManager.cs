/*
 * Takes a snapshot of several groups of settings when it is constructed. The constructor asks
 * EventDataManger for the values, writes each group as one JSON text into GameConfig, then has
 * Name turn most of these texts into identifiers. GetTopicMD5 only looks those up, so settings
 * that change later show neither in the texts nor in the identifiers until another instance is
 * made.
 */
using Patio.Game;

namespace ZaroRivi;

/// <summary>What a group of settings is about.</summary>
public enum TopicType
{
    easymode_diff,
    thenewscore,
    jigsaw_import,
    uidesign,
    uimode,
    UIAccount,
    InterAds,
    Level,
}

/// <summary>Keeps what some groups of settings said at one moment, and names most of them by a number, so that reports needn't repeat them.</summary>
public sealed class TopicEsDataManager
{
    private readonly Dictionary<TopicType, string> topicMD5Data = [];

    public TopicEsDataManager()
    {
        var says = EventDataManger.Instance;
        // With two dollar signs a single brace is text and a double one holds a value, so the
        // three at the end close the value and then the object. Values without quotes around them
        // go in as they are and must be JSON already.
        GameConfig.EasyModeDiffTopic =
            $$"""{"function":{{says.GetEasyModeFunction()}},"set_weight":{{says.GetEasyModeSetWeight()}},"diff_mode":{{says.DifficultType()}},"disturb_last":""" +
            $$"""{{says.GetEasyModeDisturbLast()}},"othercase":{{says.GetReadDataOthercase()}},"regularset":{{says.GetReadDataSession()}},"diff_level":{{says.GetDiffLevel()}}}""";
        GameConfig.TheNewScoreTopic =
            $$"""{"buff_combo":{{says.GetTheNewScoreBuffCombo()}},"buff_continuous":{{says.GetTheNewScoreBuffContinuous()}},"buff_lt_round":{{says.GetTheNewScoreBuffLTRound()}},"buff_lt_set":""" +
            $$"""{{says.GetTheNewScoreBuffLtSet()}},"buff_roundset":{{says.GetTheNewScoreBuffRoundSet()}},"buff_stars":{{says.GetTheNewScoreBuffStars()}},"score_base":{{says.GetTheNewScoreScoreBase()}}}""";
        GameConfig.JigsawImportTopic =
            $$"""{"coolingtime":{{says.GetPuzzleGuideCoolingTime()}},"moment":"{{says.GetPuzzleGuideMoment()}}","popup_plan":{{says.GetPuzzleGuidePopupPlan()}}}""";
        GameConfig.UIDesignTopic = $$"""{"chessboard_blocks":"{{says.GetUIDesignChessboardBlocks()}}","ui_style":"{{says.GetUIDesignUIStyle()}}"}""";
        // The same style is also part of the text above, so a change of it alters both.
        GameConfig.UIModeTopic = $$"""{"ui_style":"{{says.GetUIDesignUIStyle()}}"}""";
        GameConfig.UIAccountTopic = $$"""{"ui_style":"{{says.GameOverUITopic()}}"}""";
        GameConfig.InterAdsTopic = $$"""{"coolingtime":{{says.GetInterAdsCoolingTime()}},"popup_plan":{{says.GetInterAdsPopupPlan()}}}""";

        // easymode_diff and jigsaw_import get no identifier here, so asking for them yields the
        // zeros.
        Name(TopicType.thenewscore, GameConfig.TheNewScoreTopic, "thenewscore");
        Name(TopicType.uidesign, GameConfig.UIDesignTopic, "UI_Design");
        Name(TopicType.uimode, GameConfig.UIModeTopic, "prop_new_xiaoliang");
        Name(TopicType.UIAccount, GameConfig.UIAccountTopic, "UI_account");
        Name(TopicType.InterAds, GameConfig.InterAdsTopic, "inter_ads");
        // This text isn't built above: it must be in GameConfig before the constructor runs, or
        // the topic stays without an identifier.
        Name(TopicType.Level, GameConfig.LevelTopic, "levelunlock");
    }

    /// <summary>The number of a group, fourteen zeros for one without.</summary>
    public string GetTopicMD5(TopicType topic) => topicMD5Data.GetValueOrDefault(topic, "00000000000000");

    private void Name(TopicType topic, string? text, string name)
    {
        // A null text leaves no entry, which GetTopicMD5 answers with its default.
        if (text is not null) topicMD5Data[topic] = Tool.GenerateStringID(text, name);
    }
}
