using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>The undo button under the player's pointer.</summary>
public sealed class UndoButtonTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static string Words => string.Join(' ', LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>().Where(static word => word.Get<ClipPlayer>()!.Playing?.Name == "come").Select(static word => word.Owner.Find("words")!.Get<Label>()!.Text));

    public void Dispose() => game.Dispose();

    /// <summary>With a second chance still to come, and without one, where the round is over already.</summary>
    [Theory]
    [InlineData(false, 0.1)]
    [InlineData(false, 1.2)]
    [InlineData(true, 0.1)]
    [InlineData(true, 1.2)]
    public void Whoever_has_seen_his_fatal_slip_can_take_it_back(bool hadSecondChance, double seconds)
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        RecordData.lData.secondChanceShow = hadSecondChance;
        game.Hover(0, 0, 0);
        game.Release();
        game.RunUntil(static () => PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup) is not null);
        game.Run(seconds);
        game.Click("undo-button");

        for (var time = 0; time < 2; time++)
        {
            game.Run(3);
            Assert.Equal((RoundStage.Playing, 1200, 4), (RecordData.lData.gameState, RecordData.hData.score, game.Pieces.Count));
            Assert.True(PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is null && PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is null);
            game.Close();
            game.Start();
        }
    }

    [Fact]
    public void Praise_goes_with_its_move_and_not_with_the_next_one()
    {
        game.Lay([5, 1, 1], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Join('\n', Enumerable.Repeat("#########.", 3)));
        game.Place(0, 9, 2);
        Assert.Equal("Combo ×3", Words);
        game.Click("undo-button");
        for (var step = 0; step < 90; step++)
        {
            game.Step();
            Assert.Equal(("", false), (Words, AddScore.Instance.Owner.Active));
        }

        game.Place(0, 9, 2);
        game.Place(1, 0, 9);
        game.Click("undo-button");
        Assert.Equal("Combo ×3", Words);
    }

    [Fact]
    public void Its_badge_tells_whether_it_costs_a_moment()
    {
        Assert.False(game.Find("undo-watch-badge").ActiveInTree);
        game.Configure("""{"settings": {"Application.Undo.Free": "false"}}""");
        game.Lay([1, 1, 1]);
        Assert.True(game.Find("undo-watch-badge").ActiveInTree);
    }
}
