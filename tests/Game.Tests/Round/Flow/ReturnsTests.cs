/*
 * Moves the clock on in steps and lets the player return after each, either by a new start or by a
 * pause that ends, and checks that both ways report the same and reset the daily counters.
 */
namespace Patio.Game.Tests;

public sealed class ReturnsTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_who_comes_back_is_told_of_once(bool wasClosed)
    {
        using var game = new PlayedGame();
        // Added up, the returns come 14, 23, 24, 72 and 96 hours after the beginning. The date has
        // changed after 14 hours, but the report for 24 hours has to wait for the third return.
        foreach (var hours in new[] { 14, 9, 1, 48, 24 })
        {
            game.Clock.Turn(TimeSpan.FromHours(hours));
            (RecordData.hData.oneDayShowGameOverCount, RecordData.hData.EveryDayFirstOncePutBlockTag) = (7, true);
            ComeBack();
        }

        // 10 o'clock on the first day, then the second day at 0, 9 and 10, the fourth day and the fifth.
        Assert.Equal(["day1_retention", "day1_retention_24h", "day3_retention", "day3_retention_72h", "7day_active_3"],
            game.Events.Where(report => report.Channel == "AF").Select(report => report.Name).Where(name => name.Contains("retention") || name.Contains("active")));
        Assert.Equal((0, false), (RecordData.hData.oneDayShowGameOverCount, RecordData.hData.EveryDayFirstOncePutBlockTag));

        // A second return on the same day must not reset the counter.
        RecordData.hData.oneDayShowGameOverCount = 1;
        ComeBack();
        Assert.Equal(1, RecordData.hData.oneDayShowGameOverCount);

        void ComeBack()
        {
            if (wasClosed)
            {
                game.Close();
                game.Start();
                return;
            }

            game.Stage.Pause(true);
            game.Stage.Pause(false);
        }
    }
}
