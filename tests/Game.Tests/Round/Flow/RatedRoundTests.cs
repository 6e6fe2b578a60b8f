/*
 * Switches the rating on and off through the settings and checks that its score and best score
 * stay apart from the usual ones. Reopen closes the game, changes the settings and starts it
 * again, so each switch also goes through the saved record. Score changes are partly made by real
 * moves and partly through ScoreManager, where a test needs an exact number.
 */
using IQ;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Where the settings ask for it, the score of a classic round is an IQ.</summary>
public sealed class RatedRoundTests : IDisposable
{
    /// <summary>
    /// Two bands: from 60 to 100 a rating gains 9 or loses 1, from 100 to 200 it gains or loses 5.
    /// The inner JSON is a string within the outer one, hence the escaped quotes.
    /// </summary>
    private const string rated = """{"settings": {"Application.IQ": "{\"countData\":[{\"first\":100,\"second\":200,\"add\":5,\"sub\":5},{\"first\":60,\"second\":100,\"add\":9,\"sub\":1}]}"}}""";

    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_has_a_start_and_a_best_of_its_own_and_leaves_the_usual_score_alone()
    {
        game.Lay([1, 1, 1], score: 300);
        High.normalBestScore = 5000;
        Reopen(rated);
        Assert.Equal((60, 0), (High.score, High.bestScore));

        game.Place(0, 0, 0);
        game.Run(1);
        Assert.Equal((61, 61, 61), (High.score, High.IQCount, High.bestScore));
        Reopen(rated);
        Assert.Equal((61, 61), (High.score, High.bestScore));

        // 61 minus 100 stops at 0 and does not go below it.
        ScoreManager.Instance.addScore(-100);
        Assert.Equal((0, 0), (High.score, High.IQCount));

        // The round had begun with a usual score, and goes on with it.
        Reopen("{}");
        Assert.Equal((300, 5000), (High.score, High.bestScore));
        Reopen(rated);
        // The replay begins a round under the rating, so this round has no usual score to return
        // to. Without the rating it therefore shows 0, while both best scores remain.
        GameScene.Instance.ReplayGame();
        game.Run(2);
        Assert.Equal((60, 61), (High.score, High.bestScore));

        // This one hasn't.
        Reopen("{}");
        Assert.Equal((0, 5000), (High.score, High.bestScore));
    }

    [Fact]
    public void A_restart_counts_a_round_only_if_something_was_placed()
    {
        Reopen(rated);
        var rounds = High.sumCount;
        // Nothing was placed since the start, so this replay must leave the number of rounds
        // alone.
        GameScene.Instance.ReplayGame();
        game.Run(2);
        Assert.Equal((rounds, 60), (High.sumCount, High.score));

        game.Lay([1, 1, 1], score: 60);
        game.Place(0, 0, 0);
        game.Run(1);
        GameScene.Instance.ReplayGame();
        Assert.Equal(rounds + 1, High.sumCount);
    }

    [Fact]
    public void It_leaves_the_best_scores_of_the_periods_alone_and_celebrates_its_own_from_the_second_round_on()
    {
        var low = RecordData.lData;
        low.changeBestScoreRoundCount = 1;
        High.sumCount = 5;
        High.normalBestScore = High.bestScore = 900;
        low.BestScoreList = [900, 800, 700, 600, 500];
        Reopen(rated);
        // Read again, since the start may have put another record in place of the one held before.
        low = RecordData.lData;

        // The round starts at 60 and reaches 5061, the best so far, but the first rated round is
        // not celebrated.
        ScoreManager.Instance.addScore(5000);
        ScoreManager.Instance.addScore(1);
        Assert.False(High.newHightScore);
        GameScene.Instance.ReplayGame();
        game.Run(2);
        // 60 + 6000 = 6060 beats 5061, now in the second round. The page later shows both numbers,
        // and the usual list of best scores has not moved.
        ScoreManager.Instance.addScore(6000);
        Assert.True(High.newHightScore);
        Assert.Equal([900, 800, 700, 600, 500], low.BestScoreList);
        Assert.Equal(6060, High.IQCountBest);

        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(4);
        Assert.Equal(("6,060", "Previous best 5,061"), (game.Find("record-score").Get<Label>()!.Text, game.Find("previous-score").Get<Label>()!.Text));
    }

    [Theory]
    [InlineData("{}", "Score")]
    [InlineData(rated, "IQ")]
    public void The_last_page_calls_it_by_its_name(string settings, string name)
    {
        Reopen(settings);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        Assert.Equal(name, game.Find("score-label").Get<Label>()!.Text);
    }

    /// <summary>
    /// 50 lies below both bands and takes the lowest. 100 is the edge of both and belongs to the
    /// upper one. 999 lies above both and takes the highest.
    /// </summary>
    [Theory]
    [InlineData(50, 9, 1)]
    [InlineData(100, 5, 5)]
    [InlineData(999, 5, 5)]
    public void A_rating_moves_by_what_its_band_says(int rating, int add, int sub)
    {
        Reopen(rated);
        High.IQCount = rating;
        Assert.Equal((add, sub), (IQManager.Instance.GetAddIQValue(), IQManager.Instance.GetSubIQValue()));
    }

    /// <summary>
    /// The settings change while the game is closed, so the next start is the first to read them.
    /// </summary>
    private void Reopen(string settings)
    {
        game.Close();
        game.Configure(settings);
        game.Start();
        game.Run(0.5);
    }
}
