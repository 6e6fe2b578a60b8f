/*
 * Checks when a run of clears counts as a streak, when it ends and what is recorded of it. Play
 * feeds a script to a StreakManager step by step; the manager works on a HighFrequencyData that
 * holds the run's length and the statistics, and reports entry and exit on the event bus. Since
 * the length lives in the record, a new manager can go on with it after a restart.
 */
using HotFixTag;
using HotFixTag.EventSystem;
using Manager;

namespace Patio.Game.Tests;

public sealed class StreakTests : IDisposable
{
    private const string old = """{"max_interval_block": 0}""";
    /// <summary>
    /// Two moves without a clear are forgiven and the third ends the run. Without a start rule of
    /// its own, the streak begins at the second clear.
    /// </summary>
    private const string block = """{"streak_calculate":"block_interval","streak_calculate_num":2}""";
    private const string time = """{"streak_calculate":"time_interval","streak_calculate_num":10}""";
    private const string late = """{"streak_calculate":"block_interval","mode_start_calculate":"clear","mode_start_calculate_num":3}""";
    private const string early = """{"streak_calculate":"block_interval","mode_start_calculate":"clear","mode_start_calculate_num":1}""";
    /// <summary>
    /// Even with a threshold of 0, a run of no clears is no streak, as the script "0" shows.
    /// </summary>
    private const string any = """{"streak_calculate":"block_interval","mode_start_calculate":"clear","mode_start_calculate_num":0}""";
    private const string never = """{"streak_calculate":"block_interval","mode_start_calculate_num":-1}""";

    public void Dispose() => StaticState.Reset();

    /// <summary>In a script "c" is a move that clears, "-" one that doesn't, a digit seconds that pass, "r" a restart, "u" an undone clear, "b" an undone end of two clears, "0" another start of the program.</summary>
    [Theory]
    [InlineData(old, "cc-", 0, "2", "")]
    [InlineData(old, "c-cc", 2, "", "")]
    [InlineData(block, "-cc--c--", 3, "", "EntryStreak EntryStreak")]
    [InlineData(block, "cc--c---", 0, "3", "EntryStreak EntryStreak ExitStreak")]
    [InlineData(time, "c---c9c9", 3, "", "EntryStreak EntryStreak")]
    [InlineData(time, "cc9c91", 0, "3", "EntryStreak EntryStreak ExitStreak")]
    [InlineData(time, "ccr", 0, "2", "EntryStreak ExitStreak")]
    [InlineData(late, "cccc", 4, "", "EntryStreak EntryStreak")]
    [InlineData(early, "c---", 0, "", "EntryStreak ExitStreak")]
    [InlineData(never, "ccc---", 0, "3", "")]
    [InlineData(old, "ccccccccc-", 0, "8", "")]
    [InlineData(block, "ccu", 1, "", "EntryStreak ExitStreak")]
    [InlineData(block, "cc---b", 2, "2", "EntryStreak ExitStreak EntryStreak")]
    [InlineData(block, "cc0--c", 3, "", "EntryStreak EntryStreak EntryStreak")]
    [InlineData(block, "c0", 1, "", "")]
    [InlineData(any, "0", 0, "", "")]
    public void A_run_of_clears_ends_by_its_rule(string settings, string script, int length, string counted, string events)
    {
        // Has to listen before the script plays, as events aren't repeated. EntryStreak comes with
        // each clear inside a streak and not just the first: "cccc" with a start at 3 gives two.
        Heard heard = new(EventId.EntryStreak, EventId.ExitStreak);
        var record = Play(settings, script);

        int[] lengths =
        [
            record.StreakNum2, record.StreakNum3, record.StreakNum4, record.StreakNum5, record.StreakNum6, record.StreakNum7, record.StreakNum8,
        ];
        Assert.Equal(length, record.ContinuedClearCount);
        // Spells each finished run by its length, so one run of three is "3". Runs of one aren't
        // counted, and nine clears land in the slot for eight.
        Assert.Equal(counted, string.Concat(lengths.SelectMany((count, index) => Enumerable.Repeat(index + 2, count))));
        Assert.Equal(events, string.Join(' ', heard));
    }

    /// <summary>
    /// Only seconds inside a streak count, and the step that ends it counts in full. In the first
    /// script that is 9 + 9 + 3, then 5 after the second start: 26. In the last, a restart in
    /// mid-streak adds no start, though it raises EntryStreak again.
    /// </summary>
    [Theory]
    [InlineData(time, "c3cc9c93c5c5", 2, 26)]
    [InlineData(block, "cc4-2---9cc1", 2, 7)]
    [InlineData(old, "cccc9", 0, 0)]
    [InlineData(block, "cc40c3", 1, 7)]
    public void The_record_knows_how_often_and_how_long_there_was_a_streak(string settings, string script, int starts, float seconds)
    {
        var record = Play(settings, script);

        Assert.Equal((starts, seconds), (record.StreakModeStartCount, record.TimeInStreakMode));
    }

    private static RecordData.HighFrequencyData Play(string settings, string script)
    {
        RecordData.HighFrequencyData record = new();
        StreakManager streak = new(StreakSettings.Read(LitJsonTool.ToObject(settings)), record);
        foreach (var step in script)
        {
            switch (step)
            {
                case 'c':
                    // The count goes up first, because ClearBlock judges the run by the record and
                    // doesn't raise it itself.
                    record.ContinuedClearCount++;
                    streak.ClearBlock();
                    break;
                case '-': streak.UnClearBlock(); break;
                case 'r': streak.ChangeModel(); break;
                case 'u' or 'b':
                    // An undo changes the record behind the manager's back. Follow then makes it
                    // enter or leave the streak to match, without counting a move.
                    record.ContinuedClearCount = step == 'b' ? 2 : record.ContinuedClearCount - 1;
                    streak.Follow();
                    break;
                case '0':
                    streak = new(StreakSettings.Read(LitJsonTool.ToObject(settings)), record);
                    streak.Follow();
                    break;
                // A digit is passed on as that many seconds; 0 is taken by the case above.
                default: streak.Update(step - '0'); break;
            }
        }

        return record;
    }
}
