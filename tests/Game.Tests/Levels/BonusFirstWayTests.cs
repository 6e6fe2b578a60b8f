using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class BonusFirstWayTests : IDisposable
{
    private readonly PlayedGame game = new("""{"settings": {"Application.Guide.BonusWay": "true"}}""");

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_is_led_from_the_button_to_his_first_level()
    {
        ReachPiece();

        // Nothing goes elsewhere, and no other piece anywhere.
        game.Place(slot: 0, x: 0, y: 9);
        game.Place(slot: 1, x: 1, y: 8);
        Assert.Equal((3, 4), (game.Pieces.Count, High.BonusGuideState));

        game.Place(slot: 0, x: 5, y: 3);
        game.Run(1.5);
        Assert.All(High.chessData.Cast<int>(), static code => Assert.Equal(0, code));
        Assert.Equal(5, High.BonusGuideState);

        BonusManager.Instance.Day.CurrentItemDatas[0].UnlockState = BonusUnlockState.Ready;
        PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
        game.Run(2);
        Assert.Equal(6, High.BonusGuideState);
        game.Click(game.Stage.GetAll<BonusItem>()[0].Owner.Find("play-button")!.WorldPosition);
        game.Run(1);
        Assert.Equal((100, PlayMode.Bonus), (High.BonusGuideState, RoundState.Current.Mode.Kind));
    }

    /// <summary>The piece that is wanted is in the hold slot, or a new round has begun: the player must be free again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_does_something_else_is_not_locked_in(bool holds)
    {
        ReachPiece();
        if (holds) game.Hold(slot: 0);
        else GameScene.Instance.ReplayGame();
        game.Run(2);

        Assert.Equal(5, High.BonusGuideState);
        Assert.True(RoundState.Current.Hooks.LessonAllows(game.Piece(1).Piece.At(0, 0)));
    }

    private void ReachPiece()
    {
        Assert.Equal(0, High.BonusGuideState);
        (RecordData.lData.surverGameOverCout, High.sumCount) = (1, 5);
        High.firstShowOrClickBonus = true;
        GameScene.Instance.ReplayGame();
        game.RunUntil(static () => High.BonusGuideState == 2, atMost: 20);
        game.Run(1);
        game.Click("bonus-entrance-button");
        game.RunUntil(static () => High.BonusGuideState == 3, atMost: 5);
        game.Run(1.5);
        game.Click(game.Stage.GetAll<BonusItem>()[0].Owner.WorldPosition);
        game.RunUntil(static () => High.BonusGuideState == 4, atMost: 5);
        game.Run(1);
    }
}
