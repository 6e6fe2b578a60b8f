/*
 * Checks when the guides for turning and for the hold slot appear, what they say and what ends
 * them. Lay puts down a board on which a flat line of three is stuck, together with a tray and a
 * number of turns, and waits until a guide could be there. Tests then read the sentence through
 * Text, act as the player would, and look again. Flags in the record remember what was explained,
 * so a guide that comes once stays away on the second Lay.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What is explained once, when it first helps.</summary>
public sealed class ToolGuidesTests : IDisposable
{
    /// <summary>A line of three fits only upright.</summary>
    private static readonly string upright = BoardPicture.Crowded.Replace("####.#####", "#.##.#####").Replace("########.#", "#.######.#");

    private readonly PlayedGame game = new();

    /// <summary>None when no guide is open.</summary>
    private static string? Text => GameScene.Instance.Owner.GetAll<GuideManager>().SingleOrDefault()?.Lable.Text;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_guide_gives_way_to_what_is_pressed_in_the_dusk()
    {
        Lay([4, 1, 19], turns: 3);
        Assert.Equal("This button lets you turn pieces", Text);
        game.Place(1, 7, 9);
        game.Run(0.5);
        // The press isn't swallowed: it ends the guide and lays the piece, leaving two.
        Assert.Equal((null, 2), (Text, game.Pieces.Count));

        // Lets the guide come a second time, as if it had never been seen.
        RecordData.lData.GameRotateGuide = false;
        Lay([4, 1, 19], turns: 3);
        game.Click("menu-button");
        game.Run(0.5);
        Assert.Equal((null, 1), (Text, PopupManger.Instance.GetShowLayerCount()));
    }

    /// <summary>It leaves a column free, in which the line of three would fit.</summary>
    [Fact]
    public void A_clear_is_seen_before_the_guide_comes()
    {
        RecordData.hData.rotateBlockGroupCount = 3;
        game.Lay([1, 4, 19], BoardPicture.Crowded.Replace("####.#####", ".###.#####"));
        game.Place(0, 4, 8);
        game.Run(0.8);
        // At 0.8 seconds the clear is still under way, and a second later the guide is there.
        Assert.Null(Text);
        game.Run(1);
        Assert.Equal("Click the piece to turn it", Text);
    }

    /// <summary>As a tap on a touchpad is: down and up reach the game together.</summary>
    [Fact]
    public void The_quickest_click_beside_the_light_ends_the_guide()
    {
        Lay([4, 1, 19], turns: 3);
        var cat = game.Stage.ToPixels(game.Find("cat").WorldPosition);
        // No time runs between the two calls, so the game meets a press that is already over. They
        // take pixels, hence the conversion.
        game.Stage.Pointer.Down(cat);
        game.Stage.Pointer.Up(cat);
        game.Run(0.5);
        Assert.Null(Text);
    }

    [Fact]
    public void The_settings_may_explain_turning_as_soon_as_there_are_turns()
    {
        game.Settings = """{"topics": {"topic-rotate": {"rotate_guide": {"switch": "on", "timing": "first_get"}}}}""";
        game.Start();
        game.Lay([1, 4, 19]);
        game.Run(8);
        // There are no turns yet, so there is nothing to explain even after 8 seconds.
        Assert.Null(Text);
        // The assignment also yields its value, so the record gets the 2 and the event carries the
        // same number.
        EventCenter.Broadcast(EventId.GetBonusBoxRotate, RecordData.hData.GetRotateCountAnim = 2);
        game.Run(8);
        Assert.Equal(("This button lets you turn pieces", true), (Text, BlockGroupRotate.Instance!.rotateBgLight.Active));

        // Whoever doesn't want to know isn't reminded for the rest of his days.
        game.Place(0, 7, 7);
        game.Run(1);
        // Laying any piece ends the guide, and the light on the button goes with it.
        Assert.Equal((null, false), (Text, BlockGroupRotate.Instance!.rotateBgLight.Active));
    }

    [Fact]
    public void The_hold_slot_can_be_explained_before_it_is_needed()
    {
        game.Lay([1, 4, 19]);
        PopupManger.Instance.show(DudoZuza.HoldGuideDialog);
        game.Run(1);
        Assert.Equal("One piece can wait here", Text);
        // The first sentence gives way to the second by itself, without a click.
        game.Run(3);
        Assert.Equal("Drag a piece in", Text);
        Assert.True(HoldBottomStage.Instance!.backups.holdLight.Active);

        game.Hold(slot: 0);
        game.Run(0.5);
        Assert.Null(Text);
        Assert.False(HoldBottomStage.Instance!.backups.holdLight.Active);
        Assert.Equal(1, HoldBottomStage.Instance.holdBlockGroup!.blockId);
    }

    [Fact]
    public void The_player_is_led_through_his_first_turn()
    {
        Lay([1, 4, 19], turns: 3);
        var button = BlockGroupRotate.Instance!.rotateButton.Owner;
        // Kept for the end: the guide may lift the button out of its place, and must put it back
        // under the same parent.
        var (parent, place) = (button.Parent, button.Position);
        game.Click("rotate-button");
        game.Run(0.5);
        Assert.Equal("Click the piece to turn it", Text);

        // A piece is grey while it fits nowhere, so the taps go on until it can be laid. The 0.6
        // seconds let each turn finish.
        while (game.Piece(1).IsSetGray)
        {
            game.Click(game.Piece(1).Owner.WorldPosition);
            game.Run(0.6);
        }

        Assert.Null(Text);
        game.Place(1, 1, 8);
        Assert.Contains("ES Rotate_Guide", game.Reports);
        // Of three turns one is spent, which leaves 2.
        Assert.Equal((parent, place, 2), (button.Parent, button.Position, RecordData.hData.rotateBlockGroupCount));

        game.Click("rotate-button");
        Lay([1, 4, 19], turns: 3);
        game.Run(8);
        Assert.Null(Text);
    }

    [Fact]
    public void In_a_wide_window_the_text_stands_beside_what_it_tells_of()
    {
        game.Stage.Resize(1366, 768);
        Lay([0, 19, 0], turns: 0);
        // Slot and sentence may differ by 5 in height, which still reads as one line.
        Assert.Equal(game.Find("slot-hold").WorldPosition.Y, GameScene.Instance.Owner.GetAll<GuideManager>().Single().Lable.Owner.WorldPosition.Y, 5f);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1106, 692)]
    public void The_whole_tool_lies_in_the_light(int width, int height)
    {
        game.Stage.Resize(width, height);
        Lay([4, 1, 19], turns: 3);
        var light = GameScene.Instance.Owner.GetAll<GuideManager>().Single().MaskRect;
        foreach (var part in new[] { "rotate-txt-bg", "rotate-button" }.Select(game.Find))
        {
            Assert.True(light.Bounds.Contains(light.FromWorld(part.ToWorld(part.Bounds.Min))), part.Name);
            // The smallest and the largest corner are enough, since the light and the parts are
            // upright rectangles.
            Assert.True(light.Bounds.Contains(light.FromWorld(part.ToWorld(part.Bounds.Max))), part.Name);
        }
    }

    [Fact]
    public void Where_only_a_turn_saves_the_round_the_tool_is_on_and_the_piece_is_shown()
    {
        Lay([4, 19, 19], turns: 1);
        // None of the three pieces fits as it lies, so the step with the button is left out and
        // the tool is already switched on.
        Assert.Equal(("Click the piece to turn it", true), (Text, BlockGroupRotate.Instance!.rotateSwitch));

        game.Click(game.Piece(0).Owner.WorldPosition);
        game.Run(0.6);
        // One tap turns shape 4 into 5, the upright line, and that ends the guide.
        Assert.Equal((null, 5), (Text, game.Piece(0).Piece.Shape.Id));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(3, 19)]
    public void Nobody_is_told_of_turns_that_he_does_not_have_or_that_would_not_help(int turns, int piece)
    {
        Lay([1, piece, 1], turns);
        Assert.Null(Text);
    }

    /// <summary>The last piece could be turned or held.</summary>
    [Fact]
    public void The_way_into_the_hold_slot_waits_until_the_rotate_tool_is_explained()
    {
        // A 0 leaves a slot empty, so the line is the last piece and both tools would help. Only
        // one may be explained at a time.
        Lay([0, 4, 0], turns: 3);
        Assert.Equal(("This button lets you turn pieces", false, false), (Text, game.Find("hand").Active, game.Find("hold-light").Active));

        // A click anywhere else ends the first guide and so makes way for the paw and the light of
        // the slot.
        game.Click("cat");
        game.Run(1.5);
        Assert.Equal((true, true), (game.Find("hand").Active, game.Find("hold-light").Active));
    }

    /// <summary>Its light and the paw come all the same.</summary>
    [Fact]
    public void Who_has_held_a_piece_before_is_not_told_what_the_slot_is_for()
    {
        // One held piece on record is enough to leave out the sentence.
        RecordData.lData.LtAddHoldCount = 1;
        Lay([0, 19, 0], turns: 0);
        Assert.Equal((null, true, true), (Text, game.Find("hand").Active, game.Find("hold-light").Active));
    }

    [Fact]
    public void The_hold_slot_is_shown_when_it_first_saves_the_round()
    {
        Lay([0, 19, 0], turns: 0);
        Assert.Equal("One piece can wait here", Text);

        game.Hold(1);

        // Slot 3 is the hold slot, and the piece from the middle lies there now.
        Assert.Equal(19, game.Piece(3).blockId);
        game.Run(0.5);
        Assert.Null(Text);
        Lay([0, 19, 0], turns: 0);
        game.Run(8);
        Assert.Null(Text);
    }

    private void Lay(int[] tray, int turns)
    {
        // Set before the tray is laid, because whether a guide comes depends on the turns at hand
        // by then.
        RecordData.hData.rotateBlockGroupCount = turns;
        game.Lay(tray, upright);
        game.Run(1.5);
    }
}
