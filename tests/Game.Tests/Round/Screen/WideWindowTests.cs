using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class WideWindowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public WideWindowTests()
    {
        game.Stage.Resize(1920, 1080);
        game.Lay(tray: [16, 1, 7]);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_piece_can_be_taken_at_all_its_cells()
    {
        foreach (var block in game.Piece(2).blocks)
        {
            game.Press(block.Owner.WorldPosition);
            game.Run(0.1);
            Assert.NotEqual(BlockGroup.NoPointer, game.Piece(2).pointerId);
            game.Release();
            game.Run(0.5);
        }
    }

    [Fact]
    public void Another_arrangement_leaves_the_piece_in_the_hand_and_the_others_in_their_slots()
    {
        game.Hover(0, 4, 4);
        game.Stage.Resize(540, 960);
        game.Step();
        Assert.Equal(game.Find("slot-right").WorldPosition, game.Piece(2).Owner.WorldPosition);

        var cell = LayerManager.Instance.chessBoardLayer.ToWorld(ChessManager.Instance.Grid.Centre(4, 4));
        game.MoveTo(game.Stage.Pointer.Position + cell - game.Piece(0).blocks[0].Owner.WorldPosition);
        game.Release();
        game.Run(0.3);
        Assert.NotEqual(0, RecordData.ChessData[4, 4]);
    }

    [Fact]
    public void A_panel_that_is_just_coming_arrives_in_the_other_arrangement()
    {
        game.Click("menu-button");
        game.Run(0.15);
        game.Stage.Resize(540, 960);
        game.Run(1);
        Assert.Equal(1, game.Find("panel").World.M11, 0.001f);
        game.Click("close-button");
        game.Run(1);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    [Fact]
    public void Ways_from_the_last_page_stand_beside_it_and_in_a_tall_window_below()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19);
        RecordData.lData.secondChanceShow = true;
        game.Place(0, 0, 0);
        game.RunUntil(() => game.Stage.Find("replay-button") is { ActiveInTree: true });
        game.Run(1);
        var (panel, home, bonus) = (game.Find("panel"), game.Find("shortcuts").Find("home-button")!, game.Find("shortcuts").Find("bonus-button")!);
        bonus.Active = true;
        game.Step();
        Assert.True(Left(home) > Right(panel));
        Assert.Equal(home.WorldPosition.X, bonus.WorldPosition.X, 0.1f);

        game.Stage.Resize(540, 960);
        game.Step();
        Assert.True(Top(home) < Foot(panel));
        Assert.Equal(home.WorldPosition.Y, bonus.WorldPosition.Y, 0.1f);

        game.Stage.Resize(1920, 1080);
        game.Step();
        game.Click(home.WorldPosition);
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));

        static float Left(SceneObject part) => part.ToWorld(part.Bounds.Min).X;
        static float Right(SceneObject part) => part.ToWorld(part.Bounds.Max).X;
        static float Top(SceneObject part) => part.ToWorld(part.Bounds.Max).Y;
        static float Foot(SceneObject part) => part.ToWorld(part.Bounds.Min).Y;
    }

    [Fact]
    public void Earned_turns_come_out_of_the_bar_and_end_in_the_popup()
    {
        var bar = HotFixTag.TopProgress.Instance!.boxImage.WorldPosition;
        PopupManger.Instance.show(DudoZuza.PopupFreeRotate);
        var box = PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate)!.Find("box")!;
        Assert.InRange((box.WorldPosition - bar).Length(), 0, 1);

        game.Run(2);
        Assert.InRange(box.WorldPosition.X, -1, 1);
    }
}
