/*
 * Opens popups and drawings in a running game and checks what a player would see and reach from
 * them. Each test has its own PlayedGame, while the managers it asks are reached through static
 * Instance properties. Open shows a page and lets the game run for a second before a test looks at
 * it. After a click or a turn of the clock the tests run the game again, because the effect needs
 * some frames to show.
 */
using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What only the developer's panel opens.</summary>
public sealed class RarePopupsTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(3, "", false)]
    [InlineData(31, "medal-0 medal-1 medal-2", true)]
    public void The_daily_home_shows_only_medals_that_are_won(int won, string medals, bool crown)
    {
        var daily = DailyChallengeManager.Instance;
        var today = daily.Days.Today;
        var days = DateTime.DaysInMonth(today.Year, today.Month);
        // Min keeps the dates inside the month: with 31 asked for in a month of 30 days, 30 are
        // won, which must still give the crown and the text 30/30.
        for (var day = 1; day <= Math.Min(won, days); day++) daily.Days.Win(new(today.Year, today.Month, day));
        Open(DudoZuza.DailyPopupHome);

        var bar = game.Find("month-progress");
        Assert.Equal(medals, string.Join(' ', Enumerable.Range(0, 3).Select(static medal => $"medal-{medal}").Where(name => bar.Find(name)!.Active)));
        Assert.Equal((crown, $"{Math.Min(won, days)}/{days}"), (game.Find("gold-crown").Active, game.Find("progress-text").Get<Label>()!.Text));
    }

    [Theory]
    [InlineData(DudoZuza.DailyPopupHome, "today-icon-day")]
    [InlineData(DudoZuza.PuzzleHome, "daily-icon-day")]
    public void Midnight_brings_another_day_to_an_open_page(DudoZuza page, string day)
    {
        Open(page);
        Assert.Equal("4", game.Find(day).Get<Label>()!.Text);
        // The text goes from 4 to 5 within fourteen hours, so the clock has to start at ten in the
        // morning or later. The page stays open, and the next 1.5 seconds give it time to notice.
        game.Clock.Turn(TimeSpan.FromHours(14));
        game.Run(1.5);
        Assert.Equal("5", game.Find(day).Get<Label>()!.Text);
    }

    [Fact]
    public void The_daily_home_leads_to_the_level_of_today()
    {
        Open(DudoZuza.DailyPopupHome);
        game.Click("play-button");
        game.Run(1.5);

        Assert.Equal(PlayMode.Daily, RoundState.Current.Mode.Kind);
        // The mode alone would also fit the level of another day, so the chosen date is checked
        // too.
        Assert.Equal(DailyChallengeManager.Instance.Days.Today, DailyChallengeManager.Instance.dailyChallenge);
    }

    [Fact]
    public void After_the_film_comes_the_goal_of_the_level()
    {
        game.EnterLevel(1);
        game.Run(6);
        Open(DudoZuza.JourneyPopupGuide);
        game.Click("continue-button");
        game.Run(0.6);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupGuide));
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupTarget));
    }

    [Fact]
    public void On_the_sheet_of_movements_everything_finds_its_way()
    {
        var sheet = Drawings.Load("movement-sheet").Copy(LayerManager.AbovePopups);
        SceneObject Part(string name) => sheet.Find(name)!;
        var (leader, ball) = (Part("leader").Position, Part("ball").Position);
        var apart = Part("follower").Position - leader;
        game.Run(1);
        Assert.NotEqual(leader, Part("leader").Position);
        // Compares offsets, not places, as both parts move. An offset of (50, 0) that became (44,
        // 8) differs by (6, 8), a distance of 10, and would just pass.
        Assert.InRange(Vector2.Distance(apart, Part("follower").Position - Part("leader").Position), 0, 10);
        Assert.NotEqual(ball, Part("ball").Position);

        game.Run(8);
        Assert.InRange(Vector2.Distance(Part("stop-3").WorldPosition, Part("runner").WorldPosition), 0, 1);
        Assert.NotNull(Part("leaf-top").Get<ClipPlayer>()!.Playing);

        game.Click(Vector2.Zero);
        game.Step();
        Assert.True(sheet.IsDestroyed);
    }

    [Fact]
    public void The_small_challenge_board_has_the_cells_and_pieces_of_its_level()
    {
        var sheet = Drawings.Load("challenge-sheet").Copy(LayerManager.AbovePopups);
        game.Step();
        // The rows below are found by rounded Y and sorted upwards, so the row of three is the one
        // with the smallest Y.
        var cells = sheet.Find("challenge-cells")!.Children;

        // A square of nine with a bar at its right and one below it, which leaves the lower right corner out.
        Assert.Equal([3, 4, 4, 4], cells.GroupBy(cell => MathF.Round(cell.Y)).OrderBy(row => row.Key).Select(row => row.Count()));
        // The pieces have 9 + 3 + 3 = 15 cells, as many as the rows of the board, 3 + 4 + 4 + 4.
        Assert.Equal([9, 3, 3], sheet.Find("challenge-pieces")!.Children.Select(place => place.Children.Count));
    }

    private void Open(DudoZuza id)
    {
        PopupManger.Instance.show(id);
        game.Run(1);
    }
}
