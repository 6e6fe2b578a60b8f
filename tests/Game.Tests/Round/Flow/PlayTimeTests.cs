/*
 * Lets time pass in a played game and checks the two clocks of the record, one for the round and
 * one for all play, and the milestones reported from the total.
 */
namespace Patio.Game.Tests;

public sealed class PlayTimeTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private IEnumerable<string> Milestones => game.Events.Where(report => report.Channel == "AF").Select(report => report.Name).Where(name => name.Contains("inningtime"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Time_counts_while_a_round_runs_and_stands_on_its_last_page()
    {
        // Near 1,000,000 a float moves in steps of 0.0625, and small additions would be lost. The
        // total must still grow by about 2 in two seconds.
        High.gameAllTime = 1_000_000;
        game.Run(3);
        Assert.InRange(High.gameTime, 2.9f, 3.2f);

        (RecordData.lData.gameState, var played, var all) = (2, High.gameTime, High.gameAllTime);
        game.Run(2);
        Assert.Equal(played, High.gameTime);
        Assert.InRange(High.gameAllTime - all, 1.9, 2.1);
    }

    [Fact]
    public void Each_hour_of_play_is_told_once_the_lowest_first()
    {
        (High.gameAllTime, High.round_all_record_time) = (3000, 16);

        game.Run(1);

        // 3000 lies beyond all three limits, so a single second has to report them all, in rising
        // order.
        Assert.Equal(["roundover_inningtime_lt_600", "roundover_inningtime_lt_1100", "roundover_inningtime_lt_2300"], Milestones);
    }
}
