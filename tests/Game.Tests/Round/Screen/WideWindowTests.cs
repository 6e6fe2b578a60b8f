/*
 * Plays rounds in a window of 1920 by 1080 pixels and checks where things stand there, and what a
 * change of the window does to a held piece, a piece on its way back or a panel still opening. The
 * constructor sizes the window before it deals the tray, and xUnit builds a new instance for each
 * test. A test moves the pointer, lets time pass with Run or Step and then compares world
 * positions. These have their origin in the middle of the window and Y growing upwards, so the
 * upper edge at this size is at 540.
 */
using System.Numerics;
using HotFixTag.EventSystem;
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
        // The cell positions are read anew in each pass, and the half second after the release
        // lets the piece settle before the next one is read.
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
        // Hover leaves the piece in the hand, so the window changes in the middle of a drag. Piece
        // 2 is free and must stand in its new slot after a single step.
        game.Hover(0, 4, 4);
        game.Stage.Resize(540, 960);
        game.Step();
        Assert.Equal(game.Find("slot-right").WorldPosition, game.Piece(2).Owner.WorldPosition);

        // The hand is outside of the smaller window, and comes back.
        game.MoveTo(Vector2.Zero);
        var cell = LayerManager.Instance.chessBoardLayer.ToWorld(ChessManager.Instance.Grid.Centre(4, 4));
        // Each move shifts the pointer by the gap still left between the cell and the piece's
        // first block. One move would be enough only if the piece followed the pointer unit for
        // unit, so the correction is repeated.
        for (var move = 0; move < 3; move++) game.MoveTo(game.Stage.Pointer.Position + cell - game.Piece(0).blocks[0].Owner.WorldPosition);
        game.Release();
        game.Run(0.3);
        Assert.NotEqual(0, RecordData.ChessData[4, 4]);
    }

    [Fact]
    public void A_piece_on_its_way_back_finds_its_slot_in_the_other_arrangement()
    {
        game.Press(game.Piece(0).Owner.WorldPosition);
        game.MoveTo(Vector2.Zero);
        game.MoveTo(new(0, -500));
        game.Release();
        // A single step leaves the piece on its way, so its target has to change while it moves.
        game.Step();
        game.Stage.Resize(540, 960);
        game.Run(1);
        Assert.Equal(game.Find("slot-left").WorldPosition, game.Piece(0).Owner.WorldPosition);
    }

    [Fact]
    public void A_panel_that_is_just_coming_arrives_in_the_other_arrangement()
    {
        game.Click("menu-button");
        // After 0.15 seconds the panel is still growing. M11 is its horizontal scale, which must
        // end at 1 in the new arrangement as well.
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
        // With the second chance marked as shown already, the full board leads to the last page
        // and not to the offer.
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
        // Read before the popup opens, because the box has to start on this very spot and then
        // travel to the middle, where X is 0.
        var bar = HotFixTag.TopProgress.Instance!.boxImage.WorldPosition;
        PopupManger.Instance.show(DudoZuza.PopupFreeRotate);
        var box = PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate)!.Find("box")!;
        Assert.InRange((box.WorldPosition - bar).Length(), 0, 1);

        game.Run(2);
        Assert.InRange(box.WorldPosition.X, -1, 1);
    }

    /// <summary>The bed ends where the window does, and a piece floats above the hand.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_lowest_row_can_be_reached_from_every_slot(int slot)
    {
        game.Lay(tray: [6, 7, 1]);
        // A piece is laid by its upper left cell, so one that is three cells high goes to row 2 to
        // cover rows 2, 1 and 0.
        game.Hover(slot, 0, game.Piece(slot).Piece.Shape.Height - 1);
        Assert.InRange(game.Stage.ToPixels(game.Stage.Pointer.Position).Y, 0, 1080);

        game.Release();
        game.Run(0.3);
        Assert.NotEqual(0, RecordData.ChessData[0, 0]);
    }

    [Fact]
    public void A_round_begins_with_the_score_from_the_left_and_the_tray_from_the_right()
    {
        var (score, tray, shelf) = (game.Find("score"), game.Find("tray-stone"), game.Find("shelf"));
        var home = (score.WorldPosition, tray.WorldPosition, shelf.WorldPosition);

        Setting.Instance!.refreshAni();
        game.Run(0.05);
        Assert.True(score.WorldPosition.X < home.Item1.X - 300 && shelf.WorldPosition.X < home.Item3.X - 300);
        Assert.True(tray.WorldPosition.X > home.Item2.X + 300);
        Assert.Equal(home.Item2.Y, tray.WorldPosition.Y);

        game.Run(1);
        Assert.Equal(home, (score.WorldPosition, tray.WorldPosition, shelf.WorldPosition));
    }

    [Theory]
    [InlineData(1106, 692)]
    [InlineData(1000, 800)]
    public void The_paw_that_the_cat_waves_with_stays_in_the_window(int width, int height)
    {
        game.Stage.Resize(width, height);
        game.Find("cat").Get<ClipPlayer>()!.Play("ThumbUp_2");
        var paw = game.Find("paw-raised");
        for (var moment = 0; moment < 20; moment++)
        {
            game.Run(0.1);
            // The paw can be tilted, so either of its two left corners may be further out. The
            // smaller X is compared with the left window edge, at minus half the canvas width.
            var edge = Math.Min(paw.ToWorld(paw.Bounds.Min).X, paw.ToWorld(paw.Bounds.Min with { Y = paw.Bounds.Max.Y }).X);
            Assert.True(edge > -game.Stage.CanvasSize.X / 2, $"{edge} after {moment} tenths of a second");
        }
    }

    [Theory]
    [InlineData(1920, true)]
    [InlineData(600, false)]
    public void A_great_clear_shakes_the_cat_only_where_it_lies_on_the_bed(int width, bool isSteady)
    {
        game.Stage.Resize(width, 1080);
        game.Run(0.1);
        var (cat, cells) = (game.Find("cat"), LayerManager.Instance.chessBoardLayer);
        var (catAtRest, cellsAtRest) = (cat.WorldPosition, cells.WorldPosition);

        EventCenter.Broadcast(EventId.ChessShake);
        game.Run(0.3);
        Assert.NotEqual(cellsAtRest, cells.WorldPosition);
        // In the wide window the cat must stay within 0.01 of its place while the cells shake; at
        // a width of 600 it has to move as well.
        Assert.Equal(isSteady, Vector2.Distance(catAtRest, cat.WorldPosition) < 0.01f);

        game.Run(0.5);
        Assert.Equal(0, Vector2.Distance(catAtRest, cat.WorldPosition) + Vector2.Distance(cellsAtRest, cells.WorldPosition), 0.01f);
    }

    [Fact]
    public void Jewels_that_a_level_wants_stand_below_each_other_and_in_a_row_in_an_upright_window()
    {
        game.EnterLevel(10);
        var (first, second) = (Goal(0), Goal(1));
        Assert.Equal(new(0, -104), second - first);
        // The window's top is at 540 here, and 252 below it puts the panel's upper edge at 288. In
        // the upright window the top is at 960, which gives 797.
        Assert.Equal(540 - 252, Edge().Y, 0.1f);

        game.Stage.Resize(540, 960);
        game.Step();
        Assert.Equal(new(260, 0), Goal(1) - Goal(0));
        Assert.Equal(960 - 163, Edge().Y, 0.1f);

        Vector2 Goal(int index) => game.Find("goals").Children[index].WorldPosition;
        Vector2 Edge() => game.Find("goal-panel").ToWorld(game.Find("goal-panel").Bounds.Max);
    }

    /// <summary>Two lines bring a word, one only points.</summary>
    [Theory]
    [InlineData(16)]
    [InlineData(2)]
    public void Words_and_points_for_the_highest_row_stay_in_the_window(int piece)
    {
        // The first line of the picture is the highest row, 9. The two upper rows lack just
        // columns 4 and 5: piece 16 fills the gap in both, piece 2 in one.
        game.Lay(tray: [piece, 1, 1], "####..####\n####..####" + string.Concat(Enumerable.Repeat("\n..........", 8)));
        game.Place(0, 4, 9);
        game.RunUntil(() => game.Stage.Find("rising-points") is { ActiveInTree: true });
        var points = game.Find("rising-points");
        for (var frame = 0; frame < 180; frame++, game.Step())
        {
            // The words are gathered anew in each frame, since they can appear later than the
            // points. Where no word is shown, the points alone are checked.
            foreach (var shown in game.Stage.GetAll<PraiseWord>().Select(word => word.Owner.Find("pill")!).Append(points).Where(shown => shown.ActiveInTree))
                Assert.True(shown.ToWorld(shown.Bounds.Max).Y < 540, $"{shown} at {shown.ToWorld(shown.Bounds.Max)}");
        }
    }
}
