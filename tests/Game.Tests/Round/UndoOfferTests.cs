/*
 * Covers the undo that has to be paid for with a reward video and asks first. The settings turn
 * both on, and the constructor makes one move, so each test starts with exactly one tile to take
 * back. IsOffered tells whether the question is open, and the tests end it by accepting, waiting,
 * playing on or leaving the mode.
 */
namespace Patio.Game.Tests;

public sealed class UndoOfferTests : IDisposable
{
    private readonly PlayedGame game = new("""{"settings": {"Application.Undo.Free": "false", "Application.Undo.AskFirst": "true"}}""");

    /// <summary>
    /// xUnit creates the class anew for each case, so the move is made afresh each time.
    /// </summary>
    public UndoOfferTests()
    {
        game.Lay([1, 1, 1]);
        game.Place(slot: 0, x: 4, y: 4);
    }

    private static bool IsOffered => PopupManger.Instance.IsExistDialog(DudoZuza.Revoction) is not null;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void The_offer_takes_the_last_piece_back(int width, int height)
    {
        game.Stage.Resize(width, height);
        game.Run(0.5);
        Revoke.Instance!.RevokeClick();
        game.Run(1);
        // Asking takes nothing back yet; the tile goes only after the video.
        Assert.Equal(1, RecordData.hData.chessData[4, 4]);

        game.Click("watch-button");
        game.RunUntil(static () => RecordData.hData.chessData[4, 4] == 0, atMost: 60);
        Assert.False(IsOffered);
    }

    [Fact]
    public void It_leaves_by_itself_or_when_the_player_goes_on()
    {
        Revoke.Instance!.RevokeClick();
        // The offer still stands after 5 seconds and is gone after 7.
        game.Run(5);
        Assert.True(IsOffered);
        game.Run(2);
        Assert.False(IsOffered);

        Revoke.Instance.RevokeClick();
        game.Run(1);
        game.Place(slot: 1, x: 0, y: 9);
        game.Run(0.3);
        Assert.False(IsOffered);
        // The move that closes the offer is not swallowed by it.
        Assert.NotEqual(0, RecordData.hData.chessData[0, 9]);
    }

    [Fact]
    public void After_the_fatal_slip_the_moment_comes_without_a_question()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19);
        // The video has to be ready before the slip.
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Place(0, 0, 0);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup));

        Revoke.Instance!.RevokeClick();
        game.Run(1);
        // The stage is frozen while the moment plays, and the question was left out.
        Assert.Equal((true, false), (game.Stage.IsFrozen, IsOffered));
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(2);
        Assert.Equal((0, 4), (PopupManger.Instance.GetShowLayerCount(), game.Pieces.Count));
    }

    [Fact]
    public void A_press_in_vain_is_counted()
    {
        game.Click("undo-button");
        game.Run(1);
        game.Click("watch-button");
        game.RunUntil(static () => RecordData.hData.chessData[4, 4] == 0, atMost: 60);
        game.Run(1);

        // The only move is already taken back, so this press finds nothing: it counts as a failure
        // beside the one success and opens no offer.
        game.Click("undo-button");
        Assert.Equal((1, 1, "3"), (RecordData.lData.clickRevokeSuccess, RecordData.lData.clickRevokeFail, RecordData.lData.revocationTipsType));
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    [Fact]
    public void It_stays_behind_when_the_player_goes_elsewhere()
    {
        Revoke.Instance!.RevokeClick();
        game.Run(1);
        GameScene.Instance.ChangeGameModel(GameConfig.JourneyScoreModel);
        game.Run(0.5);
        Assert.False(IsOffered);
    }
}
