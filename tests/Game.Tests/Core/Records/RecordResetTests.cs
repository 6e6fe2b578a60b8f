/*
 * Checks what each reset of the records changes and what it leaves alone. The constructor loads
 * the full fixtures into the static RecordData, so that a cleared member can be told from one that
 * was empty before, and counts the RoundReset events. Some tests set a few fields and compare
 * them, others let Changes write both records before and after an action and name the members that
 * differ. The static state is reset before and after each test, so that none inherits the records
 * or settings of another.
 */
using System.Text.Json.Nodes;

namespace Patio.Game.Tests;

public sealed class RecordResetTests : IDisposable
{
    private int rounds;

    public RecordResetTests()
    {
        StaticState.Reset();
        RecordData.hData = RecordJson.Read<RecordData.HighFrequencyData>(Fixture("full.hData.json"));
        RecordData.lData = RecordJson.Read<RecordData.LowFrequencyData>(Fixture("full.lData.json"));
        RecordData.RoundReset += () => rounds++;
    }

    /// <summary>
    /// Looked up at each use, so it follows RecordData when the record is replaced there.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public void Dispose() => StaticState.Reset();

    /// <summary>
    /// All rows start from 4, 7 and 2. With points and no change of mode all three rise by one,
    /// with a change of mode only gameOverCount does, and without a point none does.
    /// </summary>
    [Theory]
    [InlineData(1200, false, 5, 8, 3)]
    [InlineData(1200, true, 4, 8, 2)]
    [InlineData(0, false, 4, 7, 2)]
    public void A_new_round_counts_the_one_before_if_it_had_a_point(int score, bool gameModelChange, int sumCount, int gameOverCount, int allRounds)
    {
        (High.score, High.sumCount, High.gameOverCount, High.round_all_count) = (score, 4, 7, 2);
        (High.CreateBlockGroupStep, Low.SumPlaceBlockGroupCount, Low.roundIndex, Low.currentLevel) = (9, 20, 6, 3);

        RecordData.resetData(false, gameModelChange);

        Assert.Equal((score, sumCount, gameOverCount, allRounds), (High.score, High.sumCount, High.gameOverCount, High.round_all_count));
        // The 9 steps are added to the 20 before they are cleared, which makes 29. In the other
        // order they would be lost.
        Assert.Equal((0, 29, score), (High.CreateBlockGroupStep, Low.SumPlaceBlockGroupCount, Low.upRoundScore));
        // The old index 6 has to be copied to upRoundIndex before roundIndex becomes -1. The level
        // is no part of the round and stays 3.
        Assert.Equal((6, -1, 3), (Low.upRoundIndex, Low.roundIndex, Low.currentLevel));
        Assert.Equal(1, rounds);
    }

    [Fact]
    public void A_new_round_begins_with_nothing_and_keeps_what_lasts()
    {
        RecordData.resetData(true, false);

        Assert.Equal(new int[10, 10], High.chessData);
        Assert.Equal([null, null, null], High.bottomBlock);
        Assert.Equal([.. new int[20]], High.placeBoardSegmentSecondAll);
        Assert.Empty(High.placedBlock);
        Assert.Equal((0, 0, "", -1), (High.placeBlockCount, High.showStarScore, High.FitList, High.gameOverBlock4));
        Assert.Equal((0f, (0, 0), null, 5), (Low.difficultHelpRandom, Low.recordBestData, Low.revokeData, Low.breakBestType));

        // These checks need fixtures in which the members are not zero or empty. Otherwise they
        // could not tell a kept value from a cleared one.
        Assert.NotEqual(0, High.bestScore);
        Assert.NotEqual(0, High.rotateBlockGroupCount);
        Assert.NotEqual(0, High.journeyPlaceCount);
        Assert.NotEmpty(High.scoreList);
    }

    /// <summary>
    /// Changes sorts by ordinal, which puts capitals before small letters, so the expected names
    /// have to stand in that order.
    /// </summary>
    [Theory]
    [InlineData(PlayMode.Journey, "")]
    [InlineData(PlayMode.Daily, "")]
    [InlineData(PlayMode.Bonus, "BonusUseHintCount bonusChessData gameState")]
    public void Other_modes_leave_the_classic_round_alone(PlayMode mode, string changes)
    {
        RecordData.ModeOnScreen = () => mode;

        var changed = Changes(() => RecordData.resetData(false, false));

        // Without RemoveEmptyEntries an empty list of changes would be split into one empty name
        // and never match.
        Assert.Equal(changes.Split(' ', StringSplitOptions.RemoveEmptyEntries), changed);
    }

    [Fact]
    public void A_mode_that_nobody_has_thought_of_does_not_cost_the_classic_round()
    {
        RecordData.ModeOnScreen = static () => (PlayMode)99;

        // The exception is caught inside the action, so that the comparison still runs and shows
        // that nothing had been changed before the throw.
        Assert.Empty(Changes(static () => Assert.Throws<InvalidOperationException>(static () => RecordData.resetData(false, false))));
    }

    [Fact]
    public void A_Journey_level_touches_only_Journey()
    {
        var changed = Changes(RecordData.resetJourneyData);

        // This also guards the low record: a change there would appear under the name "low", which
        // does not contain "journey".
        Assert.All(changed, name => Assert.Contains("journey", name, StringComparison.OrdinalIgnoreCase));
        Assert.DoesNotContain("journeyFitTwoBlockTime", changed);
        Assert.Equal((0, -100, ""), (High.journeyPlaceCount, High.journeyFuuuTarget, High.journeyScriptName));
        Assert.Empty(High.journeyNeedCollections);
    }

    [Fact]
    public void Ads_of_a_day_and_counters_of_a_jigsaw_begin_anew()
    {
        // A member counts here only if its value in the fixture differs from the one after the
        // reset, so these numbers depend on the fixture too.
        Assert.Equal(9, Changes(High.ResetESData).Count(name => name.Contains("_DailyAdtype")));
        Assert.Equal(6, Changes(RecordData.PuzzleResetData).Count(name => name.StartsWith("Puzzle")));
    }

    /// <summary>
    /// The first row passes and the others each change one value. The 4 rounds played must be more
    /// than the minimum, so 3 passes and 4 does not. The best score of 500 may equal the limit, but
    /// 501 is out of reach. A negative minimum or chance rules the player out. The parameter rounds
    /// hides the counter field of the same name.
    /// </summary>
    [Theory]
    [InlineData(3, 500, 1f, true)]
    [InlineData(4, 500, 1f, false)]
    [InlineData(3, 501, 1f, false)]
    [InlineData(-1, 500, 1f, false)]
    [InlineData(3, 500, -1f, false)]
    public void Test_pieces_are_for_some_players_only(int rounds, int bestScore, float chance, bool expected)
    {
        (High.sumCount, High.bestScore, High.IsPlayedAutoTestRound) = (4, 500, false);
        (GameConfig.IsOpenAutoTestRound, GameConfig.ClassicRoundMinNum, GameConfig.BestOriginalScore, GameConfig.ReplaceRatio) = (true, rounds, bestScore, chance);

        RecordData.JudegeIsAutoTestRound();

        Assert.Equal(expected, High.IsAutoTestRound);
    }

    [Fact]
    public void The_board_and_tray_are_those_of_the_mode_on_screen()
    {
        foreach (var mode in Enum.GetValues<PlayMode>())
        {
            RecordData.ModeOnScreen = () => mode;
            // The size tells the boards apart: the mode with value 0 gets one cell and the one
            // with value 3 gets four. A setter that wrote to the board of another mode would show
            // up in the lengths below.
            RecordData.ChessData = new int[(int)mode + 1, 1];
            RecordData.BottomBlock = [mode.ToString()];
            RecordData.HoldBottomBlock = [mode.ToString()];
            Assert.Equal((int)mode + 1, RecordData.ChessData.Length);
        }

        // The pieces of bonus levels lie in the place of the classic ones.
        Assert.Equal([1, 2, 3, 4], new[] { High.chessData, High.journeyChessData, High.dailyChalengeChessData, High.bonusChessData }.Select(board => board.Length));
        // Enum.GetValues goes by value, so Bonus, with 3, comes after the mode with 0 and its name
        // is the one left in the tray that both use.
        Assert.Equal(["Bonus", "Journey", "Daily"], [High.bottomBlock[0], High.journeyBottomBlock[0], High.dailyBottomBlock[0]]);
        Assert.Equal(["Bonus", "Journey", "Daily"], [High.holdBottomBlock[0], High.journeyHoldBottomBlock[0], High.dailyHoldBottomBlock[0]]);
    }

    /// <summary>The names of the saved members that are different afterwards.</summary>
    private static List<string> Changes(Action action)
    {
        var before = Saved();
        action();
        var after = Saved();
        return [.. before.Where(member => !JsonNode.DeepEquals(member.Value, after[member.Key])).Select(member => member.Key).Order(StringComparer.Ordinal)];
    }

    private static JsonObject Saved()
    {
        // The members of the high record stand by themselves, while the low record goes in as one
        // string, so that a change in it is reported as "low".
        var all = JsonNode.Parse(RecordJson.Write(High))!.AsObject();
        all["gameState"] = Low.gameState;
        // gameState is cut out of the string because it has its own entry above. Left in, its
        // change would be reported as "low" too. The search text has no space after the colon, so
        // it relies on RecordJson.Write putting none there.
        all["low"] = RecordJson.Write(Low).Replace($"\"gameState\":{Low.gameState}", "");
        return all;
    }

    private static string Fixture(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Core", "Records", name));
}
