/*
 * Checks the tags that tell how well and how much somebody plays. Each test fills the stored
 * records, calls the entry point that grades them, and reads the tags from the events sent on the
 * Property channel.
 */
using HotFixTag.UserTag;
using Tools;

namespace Patio.Game.Tests;

public sealed class UserTagTests : IDisposable
{
    private readonly Player player = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(new[] { 1000, 2000, 3000 }, "level_tag level_tag_high")]
    [InlineData(new[] { 8250, 8250 }, "level_tag level_tag_super")]
    [InlineData(new[] { 0 }, null)]
    public void A_new_player_is_graded_by_the_average_of_three_rounds(int[] scores, string? expected)
    {
        RecordData.lData.surverGameOverCout = 3;
        // All scores but the last are stored as earlier rounds, and the last is the round just
        // over: 1000, 2000 and 3000 average 2000, which is "high".
        High.FrontNRoundScore = [.. scores[..^1]];
        High.oldScore = scores[^1];

        UserTagManager.Instance.AddCurrentRoundScore();

        Assert.Equal(expected, Properties().SingleOrDefault());
        // An average of 0 sends no tag, but the report instead; the two exclude each other.
        Assert.Equal(expected is null, player.Reports.Contains("ES UserLevelTag_New"));
    }

    [Fact]
    public void Later_the_last_days_tell_how_much_somebody_plays()
    {
        (RecordData.lData.LoginDay, RecordData.lData.loginNumberDay, RecordData.lData.surverGameOverCout) = (Surroundings.Now.Date, 5, 30);
        (High.FrontNRoundPlaceCount, High.OneDayPlaceBlockGroupCount, High.FrontNRoundScore) = ([9000, 100, 100, 100, 100, 100, 100], 800, [3500]);

        UserTagManager.Instance.OneDayFirstOpenAppCheckUserTag();

        Assert.Equal(["level_tag level_tag_high", "play_tag play_tag_mid"], Properties());
        // Seven days were stored before and seven must remain, so the list doesn't grow with each
        // day.
        Assert.Equal(7, High.FrontNRoundPlaceCount.Count);
    }

    [Fact]
    public void A_new_day_grades_the_last_one()
    {
        // The last login lies a day back, so noting the return closes that day: its seven finished
        // rounds are graded, and the counter starts again from 0.
        RecordData.lData.LoginDay = Surroundings.Now.Date.AddDays(-1);
        High.oneDayShowGameOverCount = 7;

        Returns.Note(High, RecordData.lData);

        Assert.Contains("play_tag play_tag_high", Properties());
        Assert.Equal(0, High.oneDayShowGameOverCount);
    }

    private IEnumerable<string> Properties() => player.Events.Where(report => report.Channel == "Property")
        .Select(report => $"{report.Name} {report.Fields!.GetType().GetProperty("value")!.GetValue(report.Fields)}");
}
