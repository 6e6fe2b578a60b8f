/*
 * Checks when the manager invites the player with a popup: at the first opening of a day, after
 * rounds and at named moments. Every manager made by Start writes to the same player record, so
 * what earlier starts of the game have shown still counts in later ones. Seen turns one step into
 * + or -, by whether the callback raised shown meanwhile, and the tests compare strings of these
 * signs.
 */
using ZaroRivi.ImportPopup;
using static ZaroRivi.ImportPopup.ImportPopupConfig;

namespace Patio.Game.Tests;

public sealed class AutoPopupManagerTests
{
    private const string AfterFive = """{"unit": "round", "time": 5}""";
    private const string Plan = """{"dailyrate": 2, "firstopen": "true", "newcooling": 1, "switch": "true", "lifetime": 10}""";

    private readonly RecordData.LowFrequencyData player = new();
    private int shown;

    /// <summary>Each line is a start of the game and the rounds of it: + where the invitation came.</summary>
    [Theory]
    [InlineData(0, "+ ------------", "- ------------")]
    [InlineData(1, "+ -----+------", "+ -----+------", "+ -----+------", "+ -----+------", "+ -----+------", "- ------------")]
    public void Invitations_keep_their_distance_and_end(int day, params string[] starts)
    {
        player.loginNumberDay = day;
        foreach (var expected in starts)
        {
            // A new manager stands for a new start of the game. In "+ -----+------" five rounds
            // pass before the sixth brings the next invitation, and five starts of two each reach
            // the lifetime of 10 in Plan, so the sixth start shows none.
            var manager = Start(AfterFive, "account");
            var seen = Seen(() => manager.DayFirstOpenPopup(isNewPlayer: false)) + " " + string.Concat(Enumerable.Repeat(manager.GameOverPopup, 12).Select(Seen));
            Assert.Equal(expected, seen);
        }
    }

    [Theory]
    [InlineData("account", "+--")]
    [InlineData("bestscore", "-+-")]
    [InlineData("3thstartnewround", "--+")]
    [InlineData("firstopen_day", "---")]
    [InlineData("nonsense", "---")]
    public void Each_has_its_moment(string moment, string expected)
    {
        var manager = Start("", moment);
        // Operands are evaluated from left to right, so the signs stand for the end of a round, a
        // best score and the start of the third round.
        Assert.Equal(expected, Seen(manager.GameOverPopup) + Seen(() => manager.NormalImportPopup(MomentType.BestScore)) + Seen(() => manager.NormalImportPopup(MomentType.ThreeThStartNewRound)));
    }

    [Fact]
    public void What_was_kept_away_does_not_count_and_comes_after_the_next_round()
    {
        var asked = 0;
        // This callback doesn't call AddPopupCount, as if something had kept the popup away. So
        // both rounds ask, and the sum stays 0.
        var manager = new AutoPopupManager([new(ImportPopupType.Popup_PuzzleGuie, AfterFive, "account", Plan, player)], _ => asked++);
        manager.DayFirstOpenPopup(isNewPlayer: true);
        Assert.Equal(0, asked);

        manager.GameOverPopup();
        manager.GameOverPopup();

        Assert.Equal((2, 0), (asked, player.ImportPopupData[ImportPopupType.Popup_PuzzleGuie].SumPopupCount));
    }

    private AutoPopupManager Start(string cooling, string moment) => new([new(ImportPopupType.Popup_PuzzleGuie, cooling, moment, Plan, player)], popup =>
    {
        popup.AddPopupCount();
        shown++;
    });

    private string Seen(Action step)
    {
        var before = shown;
        step();
        return shown > before ? "+" : "-";
    }
}
