/*
 * Hands out the scoring rules from one settings topic, each with a built-in default. The buffs and
 * the streak method come back as raw JSON text that the caller has to parse, while the base score
 * and the case pass through TopicInt as whole numbers. Nothing is kept between calls, so code that
 * needs the same rules for a whole round must hold on to what it read.
 */
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>What a move is worth.</summary>
public sealed partial class EventDataManger
{
    public string GetTheNewScoreBuffCombo() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_combo", """{ "op":"multiply", "para":[[2,1.5],[3,2],[4,2.5]]}""");

    public string GetTheNewScoreBuffContinuous() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_continuous",
            """{ "op":"add", "para":[[2,100],[3,1.5],[4,2],[5,3]]}""");

    public string GetTheNewScoreBuffLTRound() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_lt_round", """{ "op":"multiply", "para":[[1,1],[10,1.5],[50,2]]}""");

    public string GetTheNewScoreBuffLtSet() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_lt_set", """{ "op":"multiply", "para":[[1,1],[2,1.5],[3,2]]}""");

    public string GetTheNewScoreBuffRoundSet() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_roundset", """{ "op":"multiply", "para":[[1,1],[5,1.5],[10,2]] }""");

    public string GetTheNewScoreBuffStars() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_stars",
            """{ "op":"multiply", "para":[[1,1.25],[2,1.5],[3,2],[4,3]]}""");

    /// <summary>
    /// TopicInt casts a double to int, which cuts the fraction off: 200.9 becomes 200.
    /// </summary>
    public int GetTheNewScoreScoreBase() => TopicInt(GameConfig.THENEWSCORE_TOPIC_ID, "score_base", 200);

    public int GetTheNewScoreCase() => TopicInt(GameConfig.THENEWSCORE_TOPIC_ID, "case", 1);

    public string GetMaxIntervalBlock() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "streak_calculation_method", """{"max_interval_block": 0}""");
}
