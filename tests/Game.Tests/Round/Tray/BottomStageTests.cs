/*
 * Checks the tray: where its pieces lie, when they turn grey, when the round ends and where the
 * rotate tool stands in windows of other shapes. Each test builds its own game, some with settings
 * that take the hold slot away, and then compares pieces, places and events.
 */
using HotFixTag.EventSystem;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class BottomStageTests
{
    [Fact]
    public void A_round_goes_on_with_the_pieces_as_they_were_left()
    {
        using PlayedGame game = new();
        // Set before the deal and keyed by positionIndex: the 8 lies at position 1, and the 3
        // makes its fourth block the star.
        RecordData.hData.randomShowStarId[1] = 3;

        game.Lay([28, 0, 8], hold: 17);
        game.Run(1);

        // Tray positions run from -1 to 1, and the hold slot is 2. The empty middle slot gives no
        // piece, so the list has three entries.
        Assert.Equal([(28, -1), (8, 1), (17, 2)], game.Pieces.Select(piece => (piece.blockId, piece.positionIndex)));
        Assert.Equal([1, 1, 1, (int)BlockType.Star, 1], game.Piece(2).blocks.Select(block => block.blockTag));
        Assert.Equal([(163, 1593), (663, 1593), (922, 1593)], game.Pieces.Select(Place));
        Assert.Equal([0.5f, 0.5f, 0.38f], game.Pieces.Select(piece => piece.Owner.Scale.X));
    }

    [Fact]
    public void Without_a_hold_slot_the_tray_is_wide_and_a_held_piece_waits_in_the_record()
    {
        using PlayedGame game = new("""{"topics": {"topic-lt-topround-puzzle-round-design": {"if_classic_holder_exist": false}}}""");

        // A tray with nothing left gets three new pieces. Without the hold slot they lie 311 apart
        // around the middle at 540, and the 17 has no place and stays in the record.
        game.Lay([0, 0, 0], hold: 17);

        Assert.Equal([(229, 1593), (540, 1593), (851, 1593)], game.Pieces.Select(Place));
        Assert.Equal("17&1&2", RecordData.hData.holdBottomBlock[0]);
        Assert.False(game.Find("hold-slot").Active);
    }

    [Fact]
    public void A_piece_has_its_colour_while_it_fits_somewhere()
    {
        using PlayedGame game = new();
        game.Lay([1, 4, 19], BoardPicture.Crowded);
        game.Run(1);
        Assert.Equal([false, true, true], game.Pieces.Select(piece => piece.IsSetGray));

        // It clears the lowest row.
        game.Place(0, 0, 0);

        // With the lowest row gone the 4 fits, and the 19 alone stays grey.
        Assert.Equal([false, true], game.Pieces.Select(piece => piece.IsSetGray));
    }

    [Fact]
    public void The_round_ends_once_when_nothing_fits()
    {
        using PlayedGame game = new();
        // The replacements give the lowest row a second gap, so piece 1 completes no row there and
        // the board stays stuck.
        game.Lay([1, 19, 19], BoardPicture.Crowded.Replace("#####.####", ".####.####").Replace(".#########", ".####.####"));
        RecordData.lData.secondChanceShow = true;
        Heard heard = new(EventId.Round_over);
        game.Run(1);
        Assert.Empty(heard);

        // The test after the move isn't the only one on its way.
        ChessManager.Instance.CheckGameOver(1);
        game.Place(0, 0, 0);
        game.Run(0.5);

        // Two checks find that nothing fits, but the event may be sent just once. Until the last
        // page comes, another popup stands in its place.
        Assert.Equal(["Round_over"], heard);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup));
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));

        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));
        Assert.Equal(2, RecordData.lData.gameState);
        Assert.Single(heard);
    }

    [Fact]
    public void The_rotate_tool_takes_its_part_of_a_tall_window()
    {
        using PlayedGame game = new();
        var tool = game.Find("tool");
        var (tray, y) = (game.Find("tray-stone").WorldPosition, tool.WorldPosition.Y);

        game.Stage.Resize(540, 1170);
        Assert.Equal(-43.8f, tool.WorldPosition.Y - y, 0.1f);
        Assert.Equal(tray, game.Find("tray-stone").WorldPosition);

        game.Stage.Resize(900, 800);
        Assert.Equal(y, tool.WorldPosition.Y, 0.01f);
    }

    /// <summary>Each board has a tray of its own, and each tray a form with and one without the hold slot.</summary>
    [Theory]
    [InlineData(GameConfig.UsualModel, true)]
    [InlineData(GameConfig.UsualModel, false)]
    [InlineData(GameConfig.NineModel, true)]
    [InlineData(GameConfig.NineModel, false)]
    public void In_a_wide_window_the_rotate_tool_lies_below_the_tray(int model, bool hasHoldSlot)
    {
        using PlayedGame game = new(hasHoldSlot ? "{}" : """{"topics": {"topic-lt-topround-puzzle-round-design": {"if_classic_holder_exist": false}}}""");
        game.Stage.Resize(1366, 768);
        RecordData.lData.sprite9GuidanceLevel = 1;
        GameScene.Instance.ChangeGameModel(model);
        game.Run(1);

        var tool = game.Find("tool");
        var stones = game.Stage.GetAll<BottomStage>().Single().Owner;
        // Each model and form shows other stones, so the hidden ones are left out. The lowest edge
        // of the rest must still be above the tool's upper edge.
        var lowest = new[] { "tray-stone", "wide-tray-stone", "hold-slot" }.Select(name => stones.Find(name)!).Where(stone => stone.ActiveInTree).Min(stone => stone.ToWorld(stone.Bounds.Min).Y);
        Assert.True(tool.ToWorld(tool.Bounds.Max).Y < lowest);
    }

    /// <summary>As drawings count: from the upper left corner.</summary>
    private static (int X, int Y) Place(BlockGroup piece) =>
        ((int)MathF.Round(piece.Owner.WorldPosition.X + 540), (int)MathF.Round(960 - piece.Owner.WorldPosition.Y));
}
