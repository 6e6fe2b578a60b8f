/*
 * Plays whole rounds through PlayedGame and checks what the cat makes of them. The face is read
 * from the active children of its eyes and mouth, the mood from its state machine, and the cheers
 * from the counters in RecordData. Time passes only as the tests run the game, so the length of
 * each run decides which moment of a reaction is checked.
 */
using Patio.Engine;
using ZaroRivi.TopUi;

namespace Patio.Game.Tests;

/// <summary>The cat on the edge of the bed, as a player sees it.</summary>
public sealed class CatTests
{
    [Fact]
    public void It_smiles_at_a_clear_and_lies_calm_again()
    {
        using var game = new PlayedGame();
        // Only the first cell of the last row is empty. Row 0 is at the bottom, so the piece
        // placed on 0, 0 fills the row and clears it.
        game.Lay([1, 1, 1], string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########");
        game.Run(1);
        Assert.Equal(("eyes-open", "mouth-calm"), (Shown(game, "eyes"), Shown(game, "mouth")));

        game.Place(slot: 0, x: 0, y: 0);
        game.Run(0.3);
        Assert.Equal(("eyes-happy", "mouth-smile"), (Shown(game, "eyes"), Shown(game, "mouth")));

        game.Run(2.5);
        Assert.Equal(("eyes-open", "mouth-calm"), (Shown(game, "eyes"), Shown(game, "mouth")));
    }

    [Fact]
    public void It_sleeps_on_a_forgotten_screen_even_if_it_was_worried_and_wakes_with_the_pointer()
    {
        // It worries for longer than its loops go on unseen.
        using var game = new PlayedGame("""
            {"topics": {"topic-game-ui": {"protagonist_expression_mode":
                {"expression_mode": {"nervous": {"start": {"grey_block": 1}, "end": {"max_keep_second": 20}}}}}}}
            """);
        game.Lay([1, 19, 19], BoardPicture.Crowded);
        game.Run(15);
        Assert.IsType<NervousState>(game.Find("cat").Get<OldManTopUI>()!.Fsm.Current);

        // With the 15 seconds before, this passes the 20 that the settings let it worry, which
        // leaves time to calm down and fall asleep.
        game.Run(30);
        Assert.Equal("eyes-closed", Shown(game, "eyes"));
        Assert.True(game.ComesToRest());

        game.MoveTo(new(10, 10));
        game.Run(1.5);
        Assert.Equal("eyes-open", Shown(game, "eyes"));
    }

    /// <summary>The first round was given up after one piece.</summary>
    [Fact]
    public void It_cheers_a_new_best_score_once_and_not_after_a_few_tiles()
    {
        using var game = new PlayedGame();
        game.Lay([1, 1, 1]);
        game.Place(slot: 0, x: 0, y: 0);
        GameScene.Instance.ReplayGame();
        game.Run(2);

        game.Lay([1, 1, 1]);
        game.Place(slot: 0, x: 0, y: 0);
        game.Place(slot: 1, x: 5, y: 5);
        game.Run(1);
        // The few points of two pieces already beat the abandoned round, yet no cheer is counted
        // until the score has grown by 600 more.
        Assert.Equal((true, 0), (RecordData.hData.newHightScore, RecordData.hData.Appreciation_2_NUM));

        ScoreManager.Instance.addScore(600);
        game.Run(1);
        Assert.Equal(1, RecordData.hData.Appreciation_2_NUM);
    }

    /// <summary>It is still glad about the clear when the points for it come in.</summary>
    [Fact]
    public void It_does_not_cheer_a_best_score_that_was_taken_back()
    {
        using var game = new PlayedGame();
        // Three rows lack only column 9, and the first piece fills all three gaps at once. That
        // clear earns the first level of praise, and its points lift the score from 1000 past the
        // best of 1200.
        game.Lay([5, 1, 1], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Concat(Enumerable.Repeat("#########.\n", 3)), score: 1000);
        (RecordData.hData.sumCount, RecordData.lData.changeBestScoreRoundCount) = (5, 1);
        ScoreManager.Instance.setBestScore(1200);
        RoundRules.Current.BestScores.SetScoreList();
        game.Place(slot: 0, x: 9, y: 2);
        game.RunUntil(() => RecordData.hData.newHightScore, 2);
        var cat = game.Find("cat").Get<OldManTopUI>()!.Fsm;
        Assert.Equal((typeof(ALevel1State), OldManState.Level2State), (cat.Current.GetType(), cat.NextState));

        game.Click("undo-button");
        // Undo doesn't cut the running praise short. Once that is over, idling instead of
        // Level2State shows that the queued cheer was dropped.
        game.RunUntil(() => cat.Current is not ALevel1State);
        game.Run(0.1);
        Assert.IsType<IdleState>(cat.Current);
    }

    /// <summary>
    /// Single throws unless exactly one child is active, so two faces drawn at once fail the test
    /// too.
    /// </summary>
    private static string Shown(PlayedGame game, string part) => game.Find("cat").Find(part)!.Children.Single(child => child.Active).Name;
}
