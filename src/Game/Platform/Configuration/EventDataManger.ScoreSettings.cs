/*
 * Gives the scoring rules of the topic GameConfig.THENEWSCORE_TOPIC_ID. A getter asks the topic
 * for one key and hands over the built-in value that holds where the topic has none. The buffs and
 * the streak rule come back as JSON text that nothing here parses, so the caller has to read it
 * and to cope with malformed text. Nothing is kept between calls.
 */
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>What a move is worth.</summary>
public sealed partial class EventDataManger
{
    /// <summary>
    /// In a pair the second number is the operand of "op": with "multiply", [3,2] gives a factor of
    /// 2 for a combo of 3. The pairs stand in ascending order of their first number.
    /// </summary>
    public const string BuiltInBuffCombo = """{ "op":"multiply", "para":[[2,1.5],[3,2],[4,2.5]]}""";
    public const string BuiltInBuffContinuous = """{ "op":"add", "para":[[2,100],[3,1.5],[4,2],[5,3]]}""";
    public const string BuiltInBuffLTRound = """{ "op":"multiply", "para":[[1,1],[10,1.5],[50,2]]}""";
    public const string BuiltInBuffLtSet = """{ "op":"multiply", "para":[[1,1],[2,1.5],[3,2]]}""";
    public const string BuiltInBuffRoundSet = """{ "op":"multiply", "para":[[1,1],[5,1.5],[10,2]] }""";
    public const string BuiltInBuffStars = """{ "op":"multiply", "para":[[1,1.25],[2,1.5],[3,2],[4,3]]}""";

    public string GetTheNewScoreBuffCombo() => GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_combo", BuiltInBuffCombo);

    public string GetTheNewScoreBuffContinuous() => GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_continuous", BuiltInBuffContinuous);

    public string GetTheNewScoreBuffLTRound() => GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_lt_round", BuiltInBuffLTRound);

    public string GetTheNewScoreBuffLtSet() => GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_lt_set", BuiltInBuffLtSet);

    public string GetTheNewScoreBuffRoundSet() => GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_roundset", BuiltInBuffRoundSet);

    public string GetTheNewScoreBuffStars() => GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "buff_stars", BuiltInBuffStars);

    public int GetTheNewScoreScoreBase() => TopicInt(GameConfig.THENEWSCORE_TOPIC_ID, "score_base", 200);

    public int GetTheNewScoreCase() => TopicInt(GameConfig.THENEWSCORE_TOPIC_ID, "case", 1);

    public string GetMaxIntervalBlock() =>
        GetStringToTestNow(GameConfig.THENEWSCORE_TOPIC_ID, "streak_calculation_method", """{"max_interval_block": 0}""");
}
