/*
 * Tests the offer for journey levels, which has its own board, tray count and combo counters in
 * the High record. The constructor enters a journey on the current round, and most tests then
 * prepare the board, call EnterLevel and set the tray count before they deal. That count matters,
 * since the first tray of a level follows stricter rules than later ones. Two tests build the
 * level design and the weights directly, without the shared offer.
 */
using BlockGroupDifficult;
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game.Tests;

public sealed class JourneyBaseDifficultTests : IDisposable
{
    /// <summary>An empty text leaves the design that is built in.</summary>
    private readonly Player player = new("""
        {"topics": {"topic-journey-level-design": {"journey_level_round_design": "", "journey_level_round": "", "journey_block_weight": "", "weapons_priority": ""}}}
        """);

    /// <summary>
    /// Field initialisers run before this body, so the Player is already there when the current
    /// round is entered.
    /// </summary>
    public JourneyBaseDifficultTests() => RoundState.Current.Enter(Rounds.Journey(RoundState.Current));

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// With a limit of 3 and a step of -1, the third loss turns the last degree of 4 into 3, and
    /// the level's own 5 is not used. With fewer losses the level's degree holds.
    /// </summary>
    [Theory]
    [InlineData(5, 0, "medium", 5)]
    [InlineData(11, 0, "hard", 11)] // beyond all degrees
    [InlineData(5, 2, "medium", 5)]
    [InlineData(5, 3, "easy", 3)] // the last try was played at degree 4
    public void Lost_tries_in_a_row_make_a_level_easier(int levelDegree, int losses, string expected, int degree)
    {
        (High.isNewJourneyGame, High.journeyLevelDegree, High.journeyLoseCount) = (true, 4, losses);
        var built = JourneyDesigns.Load();

        // The streak rule is set here so that the expected degrees don't hang on the built-in one.
        JourneyInsertBaseDifficult design = new(built with { LoseStreak = (3, -1) }, High, () => levelDegree);
        design.initRoundData();

        Assert.Equal(built.Configs.First(config => config.Name == expected).Controlplan, design.getInterferenceDataValue());
        Assert.Equal(degree, High.journeyLevelDegree);
        // The report goes out only when losses have changed the degree.
        Assert.Equal(losses == 3, player.Reports.Contains("ES JourneyDegreeChange"));
    }

    [Fact]
    public void Every_piece_of_a_levels_first_tray_fits()
    {
        Offers.MakeSieve(High.journeyChessData);
        var offer = EnterLevel();

        High.journeyCreateBlockGroupStep = 1;
        // Index 0 is the only shape that fits, so a first tray must be three single cells. From
        // the second tray on, one that fits is enough.
        for (var deal = 0; deal < 50; deal++) Assert.Equal([0, 0, 0], Offers.Deal(offer));

        High.journeyCreateBlockGroupStep = 2;
        Assert.All(Enumerable.Range(0, 50).Select(_ => Offers.Deal(offer)), tray => Assert.Contains(0, tray));
    }

    [Fact]
    public void A_levels_tray_is_small_and_has_one_large_square_at_most()
    {
        var offer = EnterLevel();
        High.journeyCreateBlockGroupStep = 2;
        for (var deal = 0; deal < 2000; deal++)
        {
            var tray = Offers.Deal(offer).Select(index => Rounds.Shapes.At(index)).ToArray();

            Assert.InRange(tray.Sum(shape => shape.Count), 5, 19);
            Assert.InRange(tray.Count(shape => shape.Id == 19), 0, 1);
            // Two of a kind are allowed, three are not.
            Assert.NotEqual(1, tray.Distinct().Count());
        }
    }

    /// <summary>
    /// Tray 3 lies in the first stretch, so it wins though 10 percent also suits the second. At 20
    /// percent two stretches meet and the earlier one is taken. At 130 percent, past the end, the
    /// last one stays.
    /// </summary>
    [Theory]
    [InlineData(3, 10, 1)] // trays count first
    [InlineData(9, 20, 2)]
    [InlineData(9, 21, 3)]
    [InlineData(9, 130, 3)]
    public void A_levels_weights_follow_its_progress(int trays, int percent, int expected)
    {
        High.journeyCreateBlockGroupStep = trays;
        // Each stretch has weight for one shape only, so the id drawn tells which stretch was
        // used.
        JourneyRandomDifficultData[] stretches =
        [
            .. new[] { """{"startId":1,"endingId":3,"blockId_1":1}""", """{"startProgress":0,"endingProgress":20,"blockId_2":1}""", """{"startProgress":20,"endingProgress":100,"blockId_3":1}""" }
                .Select(text => JourneyRandomDifficultData.Read(LitJsonTool.ToObject(text), 92)),
        ];

        Assert.Equal(expected, new JourneyRandomDifficult(stretches, new(RoundState.Current, () => percent), Rounds.Shapes, new(1)).GetBlockGroupDataId(-1));
    }

    /// <summary>As built, an easy level begins with the shape that clears most lines.</summary>
    [Fact]
    public void A_level_begins_with_combos()
    {
        for (var y = 0; y < 3; y++)
        {
            // Column 9 stays open in three rows, so an upright line of three clears them all.
            for (var x = 0; x < 9; x++) High.journeyChessData[x, y] = 1;
        }

        var offer = EnterLevel();
        // The first tray is bound to its weights, as the next test shows, so the combo is looked
        // for in the second.
        High.journeyCreateBlockGroupStep = 2;

        var tray = Offers.Deal(offer);

        Assert.Equal(3, Clears.Best(High.journeyChessData, Rounds.Shapes.At(tray[0]))?.Lines);
        // The level counts its combo in its own fields and leaves that of the classic round at 0.
        Assert.Equal((1, 1, 0), (High.journeyChance_combo, High.journeyCombo_chance_times, High.chance_combo));
    }

    /// <summary>Three rows lack a block of two by three. It would be the best combo, but isn't among an easy level's first shapes.</summary>
    [Fact]
    public void A_levels_first_tray_keeps_to_its_weights_even_for_a_combo()
    {
        const int lastWithWeight = 35;
        for (var y = 0; y < 3; y++)
        {
            for (var x = 0; x < 8; x++) High.journeyChessData[x, y] = 1;
        }

        High.journeyCreateBlockGroupStep = 1;
        // The level is entered anew each time, so that 20 separate beginnings are tried. Index 34
        // is shape id 35, the last one allowed.
        for (var level = 0; level < 20; level++) Assert.All(Offers.Deal(EnterLevel()), index => Assert.InRange(index, 0, lastWithWeight - 1));
    }

    /// <summary>
    /// Leaves the normal game and sets degree 1, an easy level, before BeginRound, which picks the
    /// design by them.
    /// </summary>
    private static JourneyBaseDifficult EnterLevel()
    {
        (High.isInNormalGame, High.journeyLevelDegree) = (false, 1);
        var offer = JourneyBaseDifficult.Instance;
        offer.BeginRound();
        return offer;
    }
}
