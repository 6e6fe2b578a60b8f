/*
 * Follows the guide that leads a new player from the bonus button to a first level, with the
 * setting that turns it on. Progress is read from BonusGuideState, which goes from 0 through 2 at
 * the button, 3 in the list, 4 at the wanted piece, 5 once that is done or left, and 6 at the
 * finished task, to 100 when the level begins. ReachButton, ReachList and ReachPiece build on each
 * other and bring a test to one of these stages; each waits for the state and then a little longer
 * for the animations.
 */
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
        // The whole way without a detour: the wanted move empties the bed, the finished task is
        // then set by hand, and a click on its button enters the level.
        ReachPiece();

        // Nothing goes elsewhere, and no other piece anywhere.
        game.Place(slot: 0, x: 0, y: 9);
        // Neither the wanted slot on a wrong cell nor another slot is accepted: three pieces are
        // left and the state is still 4.
        game.Place(slot: 1, x: 1, y: 8);
        Assert.Equal((3, 4), (game.Pieces.Count, High.BonusGuideState));

        game.Place(slot: 0, x: 5, y: 3);
        game.Run(1.5);
        Assert.All(High.chessData.Cast<int>(), static code => Assert.Equal(0, code));
        Assert.Equal(5, High.BonusGuideState);

        // Skips the playing that would finish the task; opening the list is then enough to bring
        // the guide to its next stage.
        BonusManager.Instance.Day.CurrentItemDatas[0].UnlockState = BonusUnlockState.Ready;
        PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
        game.Run(2);
        Assert.Equal(6, High.BonusGuideState);
        game.Click(game.Stage.GetAll<BonusItem>()[0].Owner.Find("play-button")!.WorldPosition);
        game.Run(1);
        Assert.Equal((100, PlayMode.Bonus), (High.BonusGuideState, RoundState.Current.Mode.Kind));
    }

    /// <summary>The piece that is wanted is in the hold slot, a new round has begun, or he goes for a button in the dusk.</summary>
    [Theory]
    [InlineData("hold")]
    [InlineData("restart")]
    [InlineData("menu")]
    public void Who_does_something_else_is_not_locked_in(string way)
    {
        ReachPiece();
        if (way == "hold") game.Hold(slot: 0);
        else if (way == "restart") GameScene.Instance.ReplayGame();
        else game.Click("menu-button");
        game.Run(2);

        // Each of these ways must end the lesson like the right move does. The hooks then allow
        // other moves again and the grey is taken off the pieces.
        Assert.Equal(5, High.BonusGuideState);
        Assert.Equal(way == "menu" ? 1 : 0, PopupManger.Instance.GetShowLayerCount());
        Assert.True(RoundState.Current.Hooks.LessonAllows(game.Piece(1).Piece.At(0, 0)));
        Assert.False(game.Piece(1).IsSetGray);
    }

    /// <summary>With its button, with a key, or with a click on what is lit.</summary>
    [Theory]
    [InlineData("close-button")]
    [InlineData("escape")]
    public void However_the_list_is_closed_the_piece_comes_once(string way)
    {
        ReachList();
        if (way == "escape") game.Stage.Keyboard.Press(Keys.Escape);
        else game.Click(way);
        game.Run(3);
        Assert.Equal((4, 0), (High.BonusGuideState, PopupManger.Instance.GetShowLayerCount()));
        // A second manager would mean that closing the list had started the next step twice.
        Assert.Single(game.Stage.GetAll<GuideManager>());
    }

    [Fact]
    public void Who_goes_on_to_his_jigsaw_finds_his_round_as_it_was()
    {
        ReachList();
        game.Click("close-button");
        // He leaves right after the list was closed. The bed must come back empty, as the new
        // round had it, and the guide counts as done with this step.
        game.Run(0.2);
        PuzzleGame.JigsawScreen.Enter();
        game.Run(3);
        Assert.All(High.chessData.Cast<int>(), static code => Assert.Equal(0, code));
        Assert.Equal(5, High.BonusGuideState);
    }

    [Fact]
    public void The_light_and_the_paw_find_the_bed_again_in_another_window()
    {
        ReachPiece();
        var bed = LayerManager.Instance.chessBoardLayer;
        game.Stage.Resize(1366, 768);
        game.Run(0.5);
        // The light is compared with the place of the cell in the resized bed, so a light that
        // kept its old coordinates would fail here.
        Assert.Equal(bed.ToWorld(ChessManager.Instance.Grid.Centre(6, 2)), game.Find("lit").WorldPosition);

        // A touch of piece and bed is no wish to leave.
        game.Click(game.Piece(1).Owner.WorldPosition);
        // Unlike a click on the menu button, which ends the lesson, this one must leave the state
        // at 4.
        game.Click(game.Find("lit").WorldPosition);
        game.Run(0.5);
        Assert.Equal(4, High.BonusGuideState);
    }

    [Fact]
    public void The_menu_comes_over_the_guide_to_the_button()
    {
        ReachButton();
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.True(game.Stage.Find("guide-text")!.ActiveInTree);
        using var picture = game.Picture();
        // A point on the rim of the button, 30 units above its middle. If the dusk lay over the
        // menu, its red would be darkened below the limit.
        var rim = game.Stage.ToPixels(game.Find("close-button").WorldPosition + new System.Numerics.Vector2(0, 30));
        Assert.True(picture.GetPixel((int)rim.X, (int)rim.Y).Red > 200, "It lies in the dusk");
    }

    [Fact]
    public void Where_the_first_level_is_open_from_the_start_there_is_no_task_to_explain()
    {
        game.Close();
        game.Settings =
            """
            {
                "settings": {"Application.Guide.BonusWay": "true"},
                "topics": {"topic-bonusgame-design": {"bonuslevel_design": {"unlockdegree": [[100, 100], [1, 1]], "leveldegree": [[1, 1], [2, 2]]}}}
            }
            """;
        game.Start();
        // The state jumps from 0 to 5, because the stages between them explain a task that this
        // level doesn't have.
        ReachButton(next: 5);
    }

    /// <summary>
    /// While the guide is switched on and not yet gone through, the entrance stays hidden (0). The
    /// same saved player sees it (1) after a start without that setting.
    /// </summary>
    [Fact]
    public void Levels_stay_hidden_from_nobody_when_the_settings_lead_no_longer()
    {
        High.sumCount = 5;
        Assert.Equal(0, BonusManager.Instance.GetBonusEntranceState());
        game.Close();
        game.Settings = "{}";
        game.Start();
        Assert.Equal(1, BonusManager.Instance.GetBonusEntranceState());
    }

    /// <summary>
    /// Needs a player whom the guide has not met yet. One finished round and a count of 5 are set
    /// by hand, and the new round gives the guide its cue.
    /// </summary>
    private void ReachButton(int next = 2)
    {
        Assert.Equal(0, High.BonusGuideState);
        (RecordData.lData.surverGameOverCout, High.sumCount) = (1, 5);
        High.firstShowOrClickBonus = true;
        GameScene.Instance.ReplayGame();
        game.RunUntil(() => High.BonusGuideState == next, atMost: 20);
        game.Run(1);
    }

    /// <summary>
    /// The extra 1.5 seconds let the list finish opening, so that the next click meets something
    /// that can be clicked.
    /// </summary>
    private void ReachList()
    {
        ReachButton();
        game.Click("bonus-entrance-button");
        game.RunUntil(static () => High.BonusGuideState == 3, atMost: 5);
        game.Run(1.5);
    }

    /// <summary>
    /// Clicks the first entry of the list, which leads on to the round with the piece that is
    /// wanted.
    /// </summary>
    private void ReachPiece()
    {
        ReachList();
        game.Click(game.Stage.GetAll<BonusItem>()[0].Owner.WorldPosition);
        game.RunUntil(static () => High.BonusGuideState == 4, atMost: 5);
        game.Run(1);
    }
}
