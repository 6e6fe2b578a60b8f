/*
 * Checks the rules of a daily level without a running game: which gem a month has, how a level's
 * codes are written into the record, how gathering counts down and in which order pieces come.
 * DailyLevel keeps its state in the HighFrequencyData it is given, so Enter has to come before
 * Collect, Left or a draw of pieces. DailyMode draws from that same record.
 */
using HotFixTag.Bonus;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class DailyLevelTests
{
    /// <summary>
    /// Shared by the level, the mode and the checks of a test, and new for each test.
    /// </summary>
    private readonly RecordData.HighFrequencyData high = new();

    /// <summary>
    /// The gems go round in six. With the first visit in December, January is one month on and has
    /// the second gem; June is six months on and has the first again. Without a first visit January
    /// has the first, so March has the third.
    /// </summary>
    [Theory]
    [InlineData("2024-03-07", "0001-01-01", DailyCollectType.collect_3)]
    [InlineData("2024-04-01", "0001-01-01", DailyCollectType.collect_4)]
    [InlineData("2026-01-31", "2025-12-01", DailyCollectType.collect_2)]
    [InlineData("2026-06-01", "2025-12-01", DailyCollectType.collect_1)]
    public void Each_month_has_the_next_gem(string day, string first, DailyCollectType gem) =>
        Assert.Equal(gem, DailyLevel.GemOf(DateTime.Parse(day), DateTime.Parse(first)));

    [Fact]
    public void A_level_is_dressed_in_the_months_gem_and_ends_when_all_of_them_are_gathered()
    {
        DailyLevel level = new(high);

        level.Enter(new(7, [5, 2], [12, 534], [6, 503]), DailyCollectType.collect_3);

        Assert.Equal([1, 112], [high.dailyChalengeChessData[1, 2], high.dailyChalengeChessData[3, 4]]);
        // 503 is piece 3 with a gem. Once dressed it is the gem's code followed by two digits for
        // the piece: 112 and 03.
        Assert.Equal([6, 11203], high.dailyBottomArr);
        Assert.Equal((3, 112), DailyLevel.Read(11203));
        // A plain tile and another month's gem leave the goal as it is; only the 112 counts.
        foreach (var code in new[] { 1, 111, 112 }) level.Collect(code);
        Assert.Equal((1, false), (level.Left, level.IsMet));
        level.Collect(112);
        // One gem more than was wanted: the goal stays at 0 and does not go below.
        level.Collect(112);
        Assert.Equal((0, true), (level.Left, level.IsMet));
    }

    [Fact]
    public void A_level_goes_on_where_it_was_left_but_not_with_last_years_gem()
    {
        DailyLevel level = new(high);
        DailyChallengeData data = new(7, [5, 2], [534], [6, 503]);
        level.Enter(data, DailyCollectType.collect_3);
        level.Collect(112);

        // Same level and same gem: what was gathered stays. With another gem, as below, the level
        // begins anew and is dressed again.
        level.Enter(data, DailyCollectType.collect_3);
        Assert.Equal(1, level.Left);

        level.Enter(data, DailyCollectType.collect_2);
        Assert.Equal((2, 111), (level.Left, high.dailyChalengeChessData[3, 4]));
    }

    [Fact]
    public void Pieces_come_in_their_order_and_begin_anew_after_the_last()
    {
        DailyLevel level = new(high);
        level.Enter(new(7, [5, 2], [], [1, 2, 503, 4, 5]), DailyCollectType.collect_1);
        DailyMode mode = new(new(high, new(), TimeProvider.System), level, new DailyGems(), new Random(1));

        Assert.Equal([1, 2, 3], mode.NextPieces()!.Select(static shape => shape.Id));
        // The third piece came from 503 and so carries the gem. In the next draw piece 1 comes
        // third from a plain code and carries nothing.
        var gem = mode.CargoOf(ShapeTable.Current.At(2), 1, new Random(2));
        Assert.Equal(110, gem?.Code);
        Assert.Equal([4, 5, 1], mode.NextPieces()!.Select(static shape => shape.Id));
        Assert.Null(mode.CargoOf(ShapeTable.Current.At(0), 1, new Random(2)));
    }
}
