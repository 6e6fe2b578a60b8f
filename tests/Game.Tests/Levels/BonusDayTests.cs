/*
 * Checks how a BonusDay draws its levels and tasks, counts progress and carries both over to the
 * next instance, without starting a game. What a day has drawn and counted lies in the shared
 * record, so a test can make a second BonusDay on it to act out a restart. Begin builds a day from
 * tables of one level and one task, and DayWith also draws it. A clock that is turned by hand and
 * a seeded random source make the draws repeatable.
 */
using HotFixTag.Bonus;
using Patio.Engine;
using static HotFixTag.Bonus.BonusUnlockType;

namespace Patio.Game.Tests;

public sealed class BonusDayTests
{
    /// <summary>
    /// Also put into the static RecordData by the constructor, so that code which reads it from
    /// there sees the same data as the BonusDay under test.
    /// </summary>
    private readonly RecordData.HighFrequencyData high = new();
    private readonly TurnedClock clock = new(new(2025, 3, 1, 9, 0, 0, TimeSpan.Zero));
    private readonly Random random = new(4);

    public BonusDayTests() => RecordData.hData = high;

    [Fact]
    public void Every_day_of_a_year_has_five_levels_and_tasks_that_differ()
    {
        var (levels, tasks) = (BonusAllLevelData.Load(), BonusUnlockDatas.Load());
        List<LevelData> drawn = [];
        for (var date = 0; date < 365; date++)
        {
            // Some days the program is started anew, on others the window stayed open.
            BonusDay day = new(high, levels, tasks, new BonusSettings().Design, clock, random);
            // Holds in the first turn because nothing was drawn yet, and in later ones because the
            // clock was turned by a day.
            Assert.True(day.IsOver);
            day.Draw();

            Assert.Equal((true, false), (day.IsPossible, day.IsOver));
            Assert.Equal([1, 2, 3, 4, 5], day.UnderwayItemData.Select(item => day.DicLevelDatas[item.ItemData.levelDataId].degree));
            var types = day.UnderwayItemData.Select(item => item.UnlockType).ToHashSet();
            Assert.Equal(5, types.Count);
            // A task that counts over the whole day and its twin that counts within a round must
            // not meet on the same day.
            Assert.DoesNotContain(new[] { (TotalClearCount, RoundClearCount), (TotalComboCount, RoundComboCount), (RoundPlaceBlockGroupCount, TotalPlaceBlockGroupCount) },
                pair => types.Contains(pair.Item1) && types.Contains(pair.Item2));
            // The order matters: below, the draws of each degree are cut into pieces as long as
            // that degree's table, and no level may come twice within a piece.
            drawn.AddRange(day.CurrentItemDatas.Select(item => day.DicLevelDatas[item.levelDataId]));
            clock.Turn(TimeSpan.FromDays(1));
        }

        // None comes again before all others of its degree have come.
        foreach (var degree in drawn.GroupBy(level => level.degree))
            Assert.All(degree.Chunk(levels.AllLevelDatas.Count(level => level.degree == degree.Key)), turn => Assert.Equal(turn.Length, turn.Distinct().Count()));
    }

    /// <summary>
    /// The rows show three ways to keep a value. A score keeps its maximum: 400, 700, 300 leaves
    /// 700. A streak below the target leaves nothing: 1, 2 gives 0. Totals add up, also with
    /// negative amounts: 2 + 2 - 2 + 1 = 3. Once the target is reached the value is frozen, so 2 +
    /// 2 + 3 stays 7 when 1 more comes.
    /// </summary>
    [Theory]
    [InlineData(ClassicAttainScore, 1000, new[] { 400, 700, 300 }, 700, false)]
    [InlineData(ClassicAttainScore, 1000, new[] { 400, 1000, 300 }, 1000, true)]
    [InlineData(SumContinueClearCount, 3, new[] { 1, 2 }, 0, false)]
    [InlineData(SumContinueClearCount, 3, new[] { 1, 2, 3, 1 }, 3, true)]
    [InlineData(TotalClearCount, 5, new[] { 2, 2 }, 4, false)]
    [InlineData(TotalClearCount, 5, new[] { 2, 2, 3, 1 }, 7, true)]
    [InlineData(TotalClearCount, 5, new[] { 2, 2, -2, 1 }, 3, false)]
    [InlineData(TotalClearCount, 5, new[] { 2, 3, -3, 1 }, 5, true)] // the move that finished it was taken back
    public void A_task_is_finished_once(BonusUnlockType type, int target, int[] amounts, int kept, bool isFinished)
    {
        var day = DayWith(type, target);

        // Count returns true just for the amount that finishes the task, so later amounts must not
        // answer true again.
        Assert.Equal(isFinished ? 1 : 0, amounts.Count(amount => day.Count(0, amount)));

        Assert.Equal(kept, day.GetBonusUnlockValue(type, 0));
        // The key is the type times 100 plus the place in the day, here 0. A value of zero leaves
        // no record at all.
        Assert.Equal(kept == 0 ? [] : [(int)type * 100], high.BonusRecord.Keys);
        Assert.Equal(isFinished ? BonusUnlockState.Ready : BonusUnlockState.Normal, day.CurrentItemDatas[0].UnlockState);
    }

    /// <summary>
    /// The 4 of the first round is dropped, so the second needs 4 + 1 to reach 5. After that a new
    /// round neither resets the value nor lets the task finish again.
    /// </summary>
    [Fact]
    public void What_counts_within_a_round_begins_anew_until_it_is_finished()
    {
        var day = DayWith(RoundClearCount, 5);
        day.Count(0, 4);
        day.BeginRound();
        Assert.False(day.Count(0, 4));
        Assert.True(day.Count(0, 1));

        day.BeginRound();

        Assert.False(day.Count(0, 9));
        Assert.Equal((5, 5), day.GetItemSchedule(day.CurrentItemDatas[0]));
    }

    [Fact]
    public void Without_tables_there_are_no_levels_but_the_day_keeps_its_own_for_later()
    {
        // Draws a level into the shared record. The two days without usable tables or settings
        // must leave it there, since the last line finds it again without a draw.
        DayWith(TotalClearCount, 5);

        Assert.False(new BonusDay(high, new([]), new([]), new([[1]], [[1]]), clock, random).IsPossible);
        Assert.False(new BonusDay(high, BonusAllLevelData.Load(), BonusUnlockDatas.Load(), new([], [[1]]), clock, random).IsPossible);
        Assert.Single(Begin(TotalClearCount, 5).UnderwayItemData);
    }

    /// <summary>Else its list would be an empty one until tomorrow.</summary>
    [Fact]
    public void A_day_for_which_there_were_no_levels_gets_some_once_there_are()
    {
        BonusDay wrong = new(high, BonusAllLevelData.Load(), BonusUnlockDatas.Load(), new([[77]], [[501]]), clock, random);
        wrong.Draw();
        Assert.False(wrong.IsPossible);

        var day = Begin(TotalClearCount, 5);
        // Although a draw was made today, the day counts as over, because it brought no level;
        // that is what lets the next draw happen.
        Assert.True(day.IsOver);
        day.Draw();
        Assert.False(day.IsOver);
    }

    [Fact]
    public void Levels_that_another_version_had_are_dropped_and_the_others_go_on()
    {
        DayWith(TotalClearCount, 5);
        // The table knows just level 7, so the entry with 99 is dropped. The other keeps its index
        // 2 and with it the record key for place 1, although it is now the first to be counted: 2
        // + 1 = 3 of 5.
        high._BonusItemDatas = [new() { index = 1, levelDataId = 99, unlockDataId = 1 }, new() { index = 2, levelDataId = 7, unlockDataId = 1 }];
        high.BonusRecord = new() { [BonusDay.CalculateBonusKey(TotalClearCount, 1)] = 2 };

        var day = Begin(TotalClearCount, 5);
        day.Count(0, 1);

        Assert.Equal((3, 5), day.GetItemSchedule(day.UnderwayItemData.Single().ItemData));
    }

    /// <summary>
    /// A day that has drawn its one level. Tests that need the state before the draw, or after a
    /// restart, call Begin instead.
    /// </summary>
    private BonusDay DayWith(BonusUnlockType type, int target)
    {
        var day = Begin(type, target);
        day.Draw();
        return day;
    }

    /// <summary>
    /// Level 7 and the single task both have degree 1, which the settings ask for, so a draw has
    /// exactly one possible outcome.
    /// </summary>
    private BonusDay Begin(BonusUnlockType type, int target) => new(
        high, new([new() { id = 7, degree = 1 }]), new([new(1, 1, type, target, "", "")]), new([[1]], [[1]]), clock, random);
}
