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
}
