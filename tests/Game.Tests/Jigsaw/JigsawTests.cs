/*
 * Plays the jigsaw with a simulated pointer, keyboard and clock, then compares the rules, the
 * record and what stands in the scene. A test picks its picture by setting the record, and then
 * calls Open, which must come before any use of Control. Pieces are moved by Press, Carry and Lay,
 * which build on each other, while Hint and Choose go by the buttons. Control.HintClick is the
 * short way to lay pieces, and needs time to run between two calls. Closing and starting the game
 * in the middle of a test shows what has been kept.
 */
using System.Numerics;
using System.Text;
using System.Text.Json.Nodes;
using HotFixTag.EventSystem;
using Patio.Engine;
using PuzzleGame;

namespace Patio.Game.Tests;

/// <summary>The jigsaw as it is played: with a pointer, in its own scene.</summary>
public sealed class JigsawTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// Asked for anew at each use, so a test that starts the game again doesn't hold on to the
    /// control of the scene before.
    /// </summary>
    private static PuzzleSceneControl Control => PuzzleSceneControl.Instance!;

    public void Dispose()
    {
        game.Dispose();
        // Laid tables are static and would outlive this test, so they are taken away even if the
        // test didn't lay one.
        ContentFiles.Lay(null);
    }

    [Fact]
    public void Home_leads_to_the_picture_and_back_and_the_round_waits()
    {
        game.Lay([1, 16, 7], score: 50);
        game.Place(0, 4, 4);
        High.firstShowOrClickBonus = true; // so the home screen points to nothing
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(0.5);

        game.Click("jigsaw-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");
        game.Run(1);
        Lay(Control.Rules.Tray.First());
        game.Click("home-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);

        // The jigsaw was entered from the home screen, so that is where its button leads back to.
        // One laid piece finishes no picture, hence "0 of 30".
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));
        Assert.Equal("0 of 30", game.Find("jigsaw-state").Get<Label>()!.Text);
        game.Click("classic-button");
        game.Run(1);
        // The piece placed before the jigsaw made 51 of 50 points and left two of three pieces.
        // Both must be unchanged, and the next piece must still go down.
        Assert.Equal((51, 2), (High.score, game.Pieces.Count));
        game.Place(1, 3, 7);
        Assert.Single(game.Pieces);
    }

    [Fact]
    public void A_picture_is_laid_by_hand_pays_and_makes_way_for_the_next()
    {
        Open();
        while (Control.Rules.Tray.Count > 0) Lay(Control.Rules.Tray.First());

        // Before the light has come, all of it is in the record.
        Assert.Equal((5, 1, 1), (High.PuzzleSumCoin, High.PuzzleUnlockLevelID, High.PuzzleCurrentLevelID));
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        game.Run(4);
        // The 5 coins are already in the record here. The video then adds 5 × 15 = 75, which makes
        // 80.
        Assert.Equal(("+5", "×15", "5"), (Text("earned-count"), Text("watch-factor-text"), Text("coin-count")));

        game.Click("watch-button");
        game.Run(15);
        Assert.Equal(80, High.PuzzleSumCoin);
        Assert.True(game.Find("watch-waiting").ActiveInTree);

        game.Click("next-button");
        game.Run(1);
        Assert.Equal((1, PuzzleGameData.PuzzleGameState.GameRun), (Control.GameData.LevelId, Control.GameData.GameState));
        // As many pieces in the tray as there are in all means that the new picture begins with
        // none laid.
        Assert.Equal(Control.Pieces.Count, Control.Rules.Tray.Count);
    }

    [Fact]
    public void The_first_two_pieces_can_be_laid_together_with_the_player()
    {
        // The setting is made before the start, so that the guide is on when the scene opens.
        game.Settings = """{"settings": {"Application.Guide.Jigsaw": "true"}}""";
        game.Start();
        Open();
        game.Run(1);
        var (first, second) = (Control.Rules.Tray.First(), Control.Rules.Tray.ElementAt(1));
        var hand = game.Stage.GetAll<GuideHand>().Single().Owner;
        Assert.True(hand.Active);
        // Size times scale is what a mark measures in the bed, and that has to be one cell, to two
        // decimals.
        Assert.All(game.Find("place-glow").Children, static mark => Assert.Equal(PuzzleChessManager.BlockSize, mark.Size.X * mark.Scale.X, 2));

        // Nothing else can be done meanwhile.
        game.Click("menu-button");
        game.Run(0.5);
        Assert.Equal((0, 0f), (PopupManger.Instance.GetShowLayerCount(), game.Find("hint-tool").Get<Group>()!.Alpha));

        // In another window the paw begins where the piece lies there.
        game.Stage.Resize(1366, 768);
        game.Run(1.1);
        Assert.True(System.Numerics.Vector2.Distance(Control.Pieces[first].Owner.WorldPosition, hand.WorldPosition) < 1);

        // The guide wants the first piece, so the second falls back into the tray although it was
        // dropped where it belongs.
        Lay(second);
        Assert.Contains(second, Control.Rules.Tray);
        Lay(first);
        game.Run(1);

        // After a fresh start it begins there again, once the piece is back.
        Control.ResumeGame();
        game.Run(1.1);
        Assert.True(System.Numerics.Vector2.Distance(Control.Pieces[first].Owner.WorldPosition, hand.WorldPosition) < 1);
        Lay(first);
        game.Run(1);
        Lay(second);
        game.Run(1);

        // The guide has noted that it is done, its object is gone, and the hint tool and every
        // piece can be used again.
        Assert.True(RecordData.lData.PuzzleGuideTag);
        Assert.Null(game.Stage.Find("jigsaw-guide"));
        Assert.Equal(1, game.Find("hint-tool").Get<Group>()!.Alpha);
        Assert.All(Control.Pieces.Values, piece => Assert.True(Control.MayTouch(piece)));
    }

    [Fact]
    public void The_finished_picture_leads_home_and_the_next_one_waits()
    {
        Open();
        while (Control.Rules.Tray.Count > 0) Lay(Control.Rules.Tray.First());
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        game.Run(2);

        game.Click("done-home-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        // The state counts finished pictures, while LevelId below counts from 0: one is done, so
        // number 1 lies on the table.
        Assert.Equal("1 of 30", game.Find("jigsaw-state").Get<Label>()!.Text);

        Open();
        Assert.Equal((1, 0), (Control.GameData.LevelId, PopupManger.Instance.GetShowLayerCount()));
    }

    [Theory]
    [InlineData("next-button")]
    [InlineData("watch-button")]
    [InlineData(null)] // a key
    public void A_finished_picture_has_no_buttons_before_they_are_seen(string? button)
    {
        Open();
        while (Control.Rules.Tray.Count > 0) Lay(Control.Rules.Tray.First());
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        // The popup exists by now, but its buttons haven't been seen yet. Neither a click nor a
        // key may leave it or ask for a video.
        game.Run(0.4);
        game.Events.Clear();

        if (button is null) game.Stage.Keyboard.Press(Keys.Escape);
        else game.Click(button);
        game.Run(2);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver));
        Assert.DoesNotContain("ES Should_Show_Reward_Video", game.Reports);

        // After two more seconds the same key is obeyed and leads to the next picture, which
        // proves that the first press was merely too early.
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.Equal((1, 0), (Control.GameData.LevelId, PopupManger.Instance.GetShowLayerCount()));
    }

    [Fact]
    public void Pieces_lie_where_they_were_after_the_window_was_closed()
    {
        Open();
        var id = Control.Rules.Tray.First();
        Lay(id);
        // The exact place is kept, as the piece must lie there again after the new start, and not
        // just in the right parent.
        var place = Control.Pieces[id].Owner.WorldPosition;
        game.Close();

        game.Start();
        Open();

        Assert.Equal(Control.Laid, Control.Pieces[id].Owner.Parent);
        Assert.Equal(place, Control.Pieces[id].Owner.WorldPosition);

        // Into the tray again, by hand.
        game.Drag(place + Control.Pieces[id].Anchor, game.Find("tray-view").WorldPosition, 0.3);
        game.Run(0.5);
        Assert.Contains(id, Control.Rules.Tray);
        // The piece hangs in the content of the list, which itself hangs in the view, so the view
        // is two steps up.
        Assert.Equal(game.Find("tray-view"), Control.Pieces[id].Owner.Parent!.Parent);
    }

    [Theory]
    [InlineData(0)] // it still clicks into place
    [InlineData(0.8)] // the light passes
    [InlineData(4)] // it hangs in its frame
    public void Who_closes_the_window_after_the_last_piece_is_paid_once_and_finds_the_next_picture(double seconds)
    {
        Open();
        while (Control.Rules.Tray.Count > 1) Lay(Control.Rules.Tray.First());
        // Lay would let 0.3 seconds pass after the release. Here the test decides itself how long
        // the game runs before it closes, from not at all to the finished popup.
        Press(Control.Rules.Tray.First());
        game.Release();
        game.Run(seconds);
        game.Close();

        game.Start();
        Open();
        game.Run(4);

        // Exactly 5 coins show that the picture was paid before the game closed and not again
        // after the start. A second payment would make more of them.
        Assert.Equal((5, 1, 1), (High.PuzzleSumCoin, High.PuzzleUnlockLevelID, Control.GameData.LevelId));
        Assert.Equal(Control.Pieces.Count, Control.Rules.Tray.Count);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    [Fact]
    public void A_hint_costs_coins_or_a_moment_and_the_first_one_nothing()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID, High.PuzzleSumCoin) = (2, 2, 15);
        Open();
        // A copy, because the tray shrinks. Hints take from its front, so pieces[0] goes with the
        // free hint, pieces[1] for the coins and pieces[2] for the video.
        var pieces = Control.Rules.Tray.ToArray();

        // While a piece flies, no other one does, and the free hint is still there.
        Control.GameData.hintState = true;
        Hint();
        Assert.Equal(pieces, Control.Rules.Tray);
        Control.GameData.hintState = false;

        Hint();
        // The free hint leaves all 15 coins, and the second one takes them.
        Assert.Equal((15, true), (High.PuzzleSumCoin, Control.Rules.IsLocked(pieces[0])));
        game.Events.Clear();
        Hint();
        Assert.Equal((0, true), (High.PuzzleSumCoin, Control.Rules.IsLocked(pieces[1])));
        // With no coins left the tool offers a video, and that offer is reported once, before
        // anybody clicks it.
        Assert.Equal(["ES Should_Show_Reward_Video"], game.Reports.Where(static report => report.Contains("reward", StringComparison.OrdinalIgnoreCase) && !report.Contains("Entrance")));
        Assert.True(game.Find("hint-video").ActiveInTree);

        game.Click("hint-tool");
        // Fifteen seconds are enough for the video and for the flight of the third piece after it.
        game.Run(15);
        Assert.Equal(pieces[3..], Control.Rules.Tray);
        Assert.Equal(Control.Laid, Control.Pieces[pieces[2]].Owner.Parent);

        // What a hint has laid can't be taken away.
        game.Drag(Control.Pieces[pieces[0]].Owner.WorldPosition + Control.Pieces[pieces[0]].Anchor, game.Find("tray-view").WorldPosition);
        game.Run(0.5);
        // The drag was let go over the tray, yet the tray is the same as before, because a hint
        // locks its piece in the bed.
        Assert.Equal(pieces[3..], Control.Rules.Tray);

        // A restart ends a flight, and the next hint comes all the same.
        Control.HintClick();
        game.Run(0.05);
        Control.ResumeGame();
        game.Run(1);
        Assert.All(Control.Pieces.Values, piece => Assert.NotEqual(Control.Laid, piece.Owner.Parent));
        Assert.True(Control.CanHint);
    }

    /// <summary>They have no button for hints yet.</summary>
    [Fact]
    public void The_first_pictures_offer_no_hint_for_a_moment()
    {
        Open();
        // Long enough for an offer to come and go unused. None is made, so the counter stays at 0.
        game.Run(6);
        Assert.Equal(0, High.rewardVideo_NoClick);
    }

    [Fact]
    public void The_list_opens_what_was_painted_even_while_the_light_passes()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (5, 5);
        Open();
        // Called directly, HintClick asks for no coins, and the loop can finish a picture with
        // none in the record. The second after each call lets the piece land, as no other hint
        // starts while one flies.
        while (Control.Rules.Tray.Count > 0)
        {
            Control.HintClick();
            game.Run(1);
        }

        game.Click("pictures-button");
        game.Run(3);
        // The list was opened before the light had passed, and the popup of the finished picture
        // must not come over it later.
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver));
        var items = game.Find("list").Find("content")!;
        // Each of the 30 pictures has a child, but just the open ones have a PuzzleItem: 0 to 5,
        // and 6, which finishing 5 has opened.
        Assert.Equal((30, 7), (items.Children.Count, items.GetAll<PuzzleItem>().Count));
        game.Click(items.Children[3].WorldPosition);
        game.Run(3);

        Assert.Equal((3, 3), (Control.GameData.LevelId, High.PuzzleCurrentLevelID));
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    [Fact]
    public void A_hint_that_lands_as_another_picture_is_chosen_ends_nothing()
    {
        Open();
        // The first run counts the frames that the last hint needs to land. The second one stops a
        // frame short of that, so that another picture is chosen at the latest moment before the
        // landing.
        var frames = 0;
        for (LastHint(); Control.GameData.hintState; frames++) game.Step();
        Control.Change(0);
        LastHint();
        for (; frames > 1; frames--) game.Step();
        Control.Change(1);
        game.Run(3);
        // A landing that still counted would have ended the new picture and opened a popup.
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());

        // Lays all but one piece and sends the last one off, without waiting for it.
        void LastHint()
        {
            while (Control.Rules.Tray.Count > 1)
            {
                Control.HintClick();
                game.Run(1);
            }

            Control.HintClick();
        }
    }

    [Fact]
    public void Who_clicks_the_light_away_sees_the_finished_picture_at_once_and_only_once()
    {
        Open();
        while (Control.Rules.Tray.Count > 0) Lay(Control.Rules.Tray.First());
        var (light, passed) = (game.Find("light-window"), 0);
        // Counts the event itself, because a popup that is shown twice would look the same as one
        // that is shown once.
        EventCenter.AddListener(EventId.PuzzleGamePass, () => passed++);
        game.RunUntil(() => light.Active);
        game.Click(light.WorldPosition);
        game.Run(0.1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver));

        game.Run(2);
        // The light would have ended by itself in these two seconds. The click must have taken
        // that end away, or the event would come a second time.
        Assert.Equal(1, passed);
    }

    [Fact]
    public void The_light_waits_for_a_hint_that_still_flies_when_the_hand_lays_the_last_piece()
    {
        Open();
        // The piece with the smallest row number is kept for the hint, and the others are laid
        // around it.
        var highest = Control.GameData.blockGroups.Values.MinBy(static piece => piece.chessIndex.Row)!.id;
        while (Control.Rules.Tray.Count > 2) Lay(Control.Rules.Tray.First(id => id != highest));
        // Of the last two pieces one is in the hand, so the hint has to take the other. It is
        // still flying when the hand lets go.
        Press(Control.Rules.Tray.First(id => id != highest));
        Control.HintClick();
        game.Release();
        // The rules count a hint's piece as laid when it sets off, so they are done before the eye
        // can see it.
        Assert.True(Control.Rules.IsDone);

        var (light, sounds) = (game.Find("light-window"), 0);
        ((SilentOutput)game.Stage.Speaker).Played += sound => sounds += sound.Clip.Name == "picture-done" ? 1 : 0;
        game.RunUntil(() => light.Active);
        // The light may appear only when each piece has arrived in the bed, the flying one
        // included.
        Assert.All(Control.Pieces.Values, static piece => Assert.Equal(Control.Laid, piece.Owner.Parent));
        game.Run(3);
        Assert.Equal(1, sounds);
    }

    [Fact]
    public void A_half_laid_picture_waits_with_its_hints_until_its_turn_comes_again()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (4, 5);
        Open();
        var (hinted, laid) = (Control.Rules.Tray.First(), Control.Rules.Tray.Last());
        Control.HintClick();
        game.Run(1);
        // The last piece lies beyond the edge of the tray and could not be caught there. The
        // number is larger than the list is long and simply means its end.
        game.Find("tray-view").Get<ScrollView>()!.Scroll = 10000;
        game.Run(0.1);
        Lay(laid);
        var (left, place) = (Control.Rules.Tray.ToArray(), Control.Rules.ChessIndex(laid));
        Choose(3);
        Assert.Equal((3, false), (Control.GameData.LevelId, Control.Rules.IsBegun));

        game.Close();
        game.Start();
        Open();
        // Picture 3 is finished so that its next button leads to 4, which was left half laid
        // before the game was closed.
        while (Control.Rules.Tray.Count > 0)
        {
            Control.HintClick();
            game.Run(1);
        }

        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        game.Run(4);
        game.Click("next-button");
        game.Run(1);

        Assert.Equal(4, Control.GameData.LevelId);
        Assert.Equal(left, Control.Rules.Tray);
        // The tray keeps its order, the hinted piece is still locked, and the one laid by hand is
        // still free and in its cell.
        Assert.Equal((true, false, place), (Control.Rules.IsLocked(hinted), Control.Rules.IsLocked(laid), Control.Rules.ChessIndex(laid)));

        // A picture that was finished begins anew.
        Choose(3);
        Assert.False(Control.Rules.IsBegun);
    }

    [Fact]
    public void A_restart_asks_before_it_takes_anything_back()
    {
        Open();
        Lay(Control.Rules.Tray.First());
        Restart();
        // The first click on the button just asks, so the laid piece is still there. The second
        // one takes it back and closes the menu.
        Assert.True(Control.Rules.IsBegun);

        game.Run(0.6);
        Restart();
        Assert.False(Control.Rules.IsBegun);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzlePopupMenu));

        void Restart()
        {
            // After the first click the menu may still be open, and then it is used again, for a
            // new one would forget the question.
            if (PopupManger.Instance.IsExistDialog(DudoZuza.PuzzlePopupMenu) is null) PopupManger.Instance.show(DudoZuza.PuzzlePopupMenu);
            game.Run(0.5);
            game.Click("restart-button");
            game.Run(0.5);
        }
    }

    [Fact]
    public void The_last_picture_promises_no_other_one()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        while (Control.Rules.Tray.Count > 0)
        {
            Control.HintClick();
            game.Run(1);
        }

        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        game.Run(4);
        // There is no picture after 29, so the button doesn't speak of a next one.
        Assert.Equal("Continue", Text("next-text"));
        game.Click("next-button");
        // Just one picture was laid here, yet all 30 count as done, since an unlock number of 29
        // stands for the ones before it.
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleComplete) is not null);

        // It comes once. Who is still pressing the key for the page before it hasn't seen it yet.
        game.Run(0.2);
        game.Stage.Keyboard.Press(Keys.Enter);
        // One frame is enough to see whether the key was obeyed. The popup has been there for 0.2
        // seconds, too short a time for a press to be meant for it.
        game.Step();
        Assert.True(PopupManger.Instance.IsStaying(DudoZuza.PuzzleComplete));
    }

    [Fact]
    public void Who_closes_the_window_on_the_last_picture_is_told_later_that_all_are_done()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        Finish();
        // The window closes before the next button is pressed, and that press would have brought
        // the message.
        game.Close();

        game.Start();
        Open();
        // With all pictures painted the scene opens with the list, so the test can choose the
        // first one without the button.
        game.Click(game.Find("list").Find("content")!.Children[0].WorldPosition);
        game.Run(3);
        Finish();
        game.Click("next-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleComplete) is not null);

        void Finish()
        {
            while (Control.Rules.Tray.Count > 0)
            {
                Control.HintClick();
                game.Run(1);
            }

            game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
            game.Run(4);
        }
    }

    [Fact]
    public void A_muddled_picture_gives_back_what_lies_wrong_and_then_can_be_finished()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        // Two pieces with the same offsets have the same shape, so either fits where the other
        // belongs.
        var twins = Control.GameData.blockGroups.Values.GroupBy(static piece => string.Join(' ', piece.Offsets)).First(static pieces => pieces.Count() > 1).Take(2).ToArray();
        // The other pieces are laid in the rules alone, which is quick but moves nothing in the
        // scene. LoadLevelData then builds the scene from them.
        foreach (var piece in Control.GameData.blockGroups.Values.Except(twins)) Control.Rules.HintAddBlockGroupToChess(piece.id);
        Control.LoadLevelData();
        game.Run(0.5);

        Lay(twins[0].id, twins[1].chessIndex);
        Lay(twins[1].id, twins[0].chessIndex);
        // The bed is full, but two pieces lie in each other's place. So the picture isn't done,
        // and a second later both are back in the tray.
        Assert.Empty(Control.Rules.Tray);
        game.Run(1);

        Assert.Equal(twins.Select(static piece => piece.id), Control.Rules.Tray);
        Assert.All(twins, piece => Assert.NotEqual(Control.Laid, Control.Pieces[piece.id].Owner.Parent));
        foreach (var piece in twins) Lay(piece.id);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
    }

    [Fact]
    public void A_bed_without_a_picture_shows_where_a_piece_will_lie_and_is_done_when_it_is_full()
    {
        const string table = """{"allData": [{"levelId": 0, "levelType": 0, "levelData": [[1, 1, 2, 2], [3, 101, 3, 4], [-1, 3, 3, 4]]}]}""";
        // A new stream for each reading, since one that was read stands at its end.
        ContentFiles.Lay(static path => path == "tables/puzzleLevelData.json" ? new(default, static () => new MemoryStream(Encoding.UTF8.GetBytes(table))) : null);
        Open();
        // The cells of this small bed are larger, and Laid carries the scale. Places in the bed
        // therefore have to go through ToWorld before a pointer can use them.
        Assert.Equal((225, 225 / 98f), (Control.GameData.BlockSize, Control.Laid.World.M11));

        // Piece 1 is held over the cells of piece 2, which has the same shape. The preview shows
        // its two cells there, and none once it is carried to where it can't lie.
        Press(1, (0, 2));
        Assert.Equal(((0, 2), 2), (Control.Preview!.ChessIndex, Control.Preview.Owner.Children.Count));
        Carry(1, (1, 1));
        Assert.Null(Control.Preview.ChessIndex);
        Carry(1, (0, 2));
        game.Release();
        game.Run(0.3);
        Assert.Empty(Control.Preview.Owner.Children);

        // Two of one shape change places, and nobody could tell.
        Lay(2, (0, 0));
        // With 1 and 2 exchanged this lays piece 3, and 4 follows by hand. Without a picture a
        // full bed is enough, whereas a painted one would give the two back.
        Control.HintClick();
        game.Run(2);
        Lay(4);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        game.Run(4);
        // Without a picture there is no name, so the number is shown, counted from 1.
        Assert.Equal("Picture 1", Text("picture-name"));
    }

    [Theory]
    [InlineData("ok-button", true)]
    [InlineData("play-now-button", false)]
    public void The_list_waits_until_new_pictures_were_announced(string answer, bool comes)
    {
        (High.PuzzleLevelISUpdate, GameConfig.ShowListTag) = (20, true);
        // The record knows 20 pictures and the table has 30, so the announcement comes first and
        // the list has to wait for its answer.
        Open();
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleLevelList));

        game.Click(answer);
        game.Run(1);

        // One button goes on to the list, the other straight to the picture, and then nothing may
        // be left open.
        Assert.Equal((comes, comes ? 1 : 0), (PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleLevelList) is not null, PopupManger.Instance.GetShowLayerCount()));
    }

    [Fact]
    public void The_free_hint_is_shown_once_new_pictures_were_announced()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID, High.PuzzleLevelISUpdate) = (2, 2, 20);
        Open();
        game.Click("ok-button");
        game.Run(1);

        // The guide may not point at the tool below the announcement. It comes after the answer
        // and goes when the hint is used.
        Assert.Single(game.Stage.GetAll<GuideManager>());
        Hint();
        Assert.Empty(game.Stage.GetAll<GuideManager>());
    }

    [Fact]
    public void The_free_hint_is_shown_once_the_ad_between_two_pictures_is_over()
    {
        // Ads are set before the start, and the one between two pictures freezes the stage while
        // it runs.
        game.Ads = """{"interstitial": {"fill": true, "seconds": 1}}""";
        game.Start();
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (1, 1);
        Open();
        while (Control.Rules.Tray.Count > 0) Lay(Control.Rules.Tray.First());
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver) is not null);
        game.Run(4);
        game.Click("next-button");
        game.RunUntil(() => game.Stage.IsFrozen);
        game.Run(0.3);

        // The click falls into the time of the ad. The guide of the free hint must stand there all
        // the same when the stage moves again.
        game.Click(Vector2.Zero);
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(1);

        Assert.Single(game.Stage.GetAll<GuideManager>());
    }

    [Fact]
    public void The_top_bar_can_lead_straight_to_the_round_below_a_banner()
    {
        (GameConfig.GameTopButtonType, GameConfig.BannerLocation) = (1, "top");
        Open();
        // The banner is at the top, so the whole scene is moved down by 100 to make room.
        Assert.Equal(-100, Control.Owner.Y);
        game.Click("pictures-button");
        game.Run(2);
        game.Click("close-button");
        game.Run(1);

        game.Click("game-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));
    }

    [Fact]
    public void New_content_may_have_fewer_pictures_than_the_number_of_the_one_on_the_table()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (9, 9);
        Open();
        // The table shrinks to one picture while number 9 is still open, so that number points
        // beyond its end when the list is opened and another picture is chosen.
        ContentFiles.Lay(static path => path == "tables/puzzleLevelData.json"
            ? new(default, static () => new MemoryStream("""{"allData": [{"levelId": 0, "picture": "potters-wall", "levelData": [[1, 2]]}]}"""u8.ToArray()))
            : null);
        Choose(0);
        Assert.Equal(0, Control.GameData.LevelId);
    }

    [Fact]
    public void The_list_of_twice_as_many_pictures_begins_at_its_top()
    {
        var table = JsonNode.Parse(ContentFiles.Get("tables/puzzleLevelData.json").ReadText())!;
        var rows = table["allData"]!.AsArray();
        // The array is made first, because the loop adds to the rows it reads. Each row is cloned,
        // for a JSON node can have one parent only. The clones go on counting where the table
        // ends, so 30 rows give the numbers 30 to 59.
        foreach (var row in rows.Select(static row => row!.DeepClone()).ToArray())
        {
            row["levelId"] = rows.Count;
            rows.Add(row);
        }

        ContentFiles.Lay(path => path == "tables/puzzleLevelData.json" ? new(default, () => new MemoryStream(Encoding.UTF8.GetBytes(table.ToJsonString()))) : null);
        Open();
        game.Stage.Resize(1366, 768);
        game.Click("pictures-button");
        game.Run(1);
        // Picture 0 is the current one, so there is no reason to scroll, however long the list is.
        Assert.Equal((60, 0f), (game.Find("list").Find("content")!.Children.Count, game.Find("list").Get<ScrollView>()!.Scroll));
    }

    [Fact]
    public void Who_has_painted_all_finds_the_gallery()
    {
        High.PuzzlePassLevelIds.AddRange(Enumerable.Range(0, 30));
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID, High.PuzzleComplete) = (29, 30, true);
        Open();
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleLevelList));
    }

    [Fact]
    public void The_full_tray_closes_up_without_a_jump_when_its_end_is_seen()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        var view = game.Find("tray-view").Get<ScrollView>()!;
        // At the end of the list nothing can follow from the right when a piece leaves, which
        // makes this the hard case.
        view.Scroll = view.Length;
        game.Run(0.1);

        var ids = Control.Rules.Tray.ToArray();
        var left = Control.Pieces.Values.Where(piece => piece.Id != ids[^2]).Select(static piece => piece.Owner).ToArray();
        Press(ids[^2]);
        // Measured while the piece is in the hand, so the frames after the release are compared
        // with the tray as it was then.
        var places = left.Select(static piece => piece.WorldPosition.X).ToArray();
        game.Release();
        for (var frame = 0; frame < 30; frame++)
        {
            game.Step();
            var now = left.Select(static piece => piece.WorldPosition.X).ToArray();
            // The gap is closed from the left: in one frame a piece may go up to 100 to the right,
            // but no more than 1 back. A jump of the whole list would break one of these bounds.
            Assert.All(now.Zip(places), static step => Assert.InRange(step.First - step.Second, -1, 100));
            places = now;
        }

        Assert.Equal(ids.Length - 1, Control.Rules.Tray.Count);
        // The list is shorter by now, and the scroll must have followed to its new end.
        Assert.Equal(view.Length, view.Scroll);

        // A hint begins where it can be seen, though its piece lies far to the left.
        Control.HintClick();
        Assert.InRange(Control.Pieces[ids[0]].Owner.WorldPosition.X, -540, 540);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void The_tray_closes_up_behind_what_leaves_it_and_rests_when_that_is_laid(int width, int height)
    {
        game.Stage.Resize(width, height);
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        game.Find("tray-view").Get<ScrollView>()!.Scroll = float.MaxValue;
        game.Run(0.1);
        var id = Control.Rules.Tray.ElementAt(Control.Rules.Tray.Count - 3);
        // Places leaves out the piece that is moved and compares the others by number and whole
        // pixel, sorted, so neither fractions nor the order of the children matter.
        var full = Places();

        // As long as it may fall back there its slot waits.
        game.Press(Control.Pieces[id].Owner.WorldPosition);
        game.Run(0.5);
        Assert.Equal(full, Places());
        // Carried away from the tray the piece gives up its slot, and the others move together.
        Carry(id);
        game.Run(0.5);
        var closed = Places();
        Assert.NotEqual(full, closed);

        // Let go where it can't lie, it finds its slot, and the player the end of the tray.
        game.MoveTo(game.Stage.CanvasSize * new Vector2(-0.5f, 0.5f));
        game.Release();
        game.Run(0.5);
        Assert.Equal(full, Places());

        Press(id);
        game.Run(0.5);
        game.Release();
        // A single frame after the release the tray must already be closed, and it must not stir
        // while the piece settles in the bed.
        game.Step();
        Assert.Equal(closed, Places());
        game.Run(0.5);
        Assert.Equal(closed, Places());

        // A hint's piece leaves it at once, too.
        var next = Control.Rules.Tray.First();
        Control.HintClick();
        game.Run(0.25);
        var hinted = Places();
        game.Run(2);
        Assert.Equal(Control.Laid, Control.Pieces[next].Owner.Parent);
        // The tray closed when the hint's piece set off, so its landing two seconds later changes
        // nothing there.
        Assert.Equal(hinted, Places());

        (int, int, int)[] Places() =>
            [.. Control.Tray.Content.Children.Select(static piece => (piece.Get<PuzzleBlockGroup>()!.Id, (int)MathF.Round(piece.WorldPosition.X), (int)MathF.Round(piece.WorldPosition.Y))).Where(place => place.Id != id).Order()];
    }

    [Theory]
    [InlineData(150)] // the last that is taken as it is
    [InlineData(1000)]
    public void However_high_the_settings_lift_a_piece_it_reaches_the_lowest_row(int height)
    {
        // The settings are changed between closing and starting, so that the new game reads them.
        game.Close();
        game.Configure($$$"""{"settings": {"Application.Puzzle.TouchHeight": "{{{height}}}"}}""");
        game.Start();
        game.Stage.Resize(1366, 768);
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        var board = Control.GameData.Board;
        // One of the first eight, so that it can be reached in the tray, and the flattest of them,
        // which has the longest way down.
        var piece = Control.Rules.Tray.Take(8).Select(static id => Control.Pieces[id]).MinBy(static piece => piece.GroupData.maxY - piece.GroupData.minY)!;
        var data = piece.GroupData;
        // The piece moves down until its lowest cell is in the last row. With 10 rows and a maxY
        // of 3 that is 6 rows further, to row 9.
        var lowest = (data.chessIndex.Row + board.Rows - 1 - data.maxY, data.chessIndex.Column);

        Press(piece.Id, lowest);

        // The hand stays in the window.
        var room = game.Stage.CanvasSize / 2;
        // A lifted piece floats above the pointer, so Press may have moved the pointer below the
        // window to get it so low. A real hand can't go there, and from the edge the piece must
        // still reach the last row.
        game.MoveTo(Vector2.Clamp(game.Stage.Pointer.Position, -room, room));
        game.Release();
        game.Run(0.5);

        var place = board.Centre(lowest.Item1, lowest.Column) - piece.Anchor;
        Assert.InRange(Vector2.Distance(place, Control.Laid.PlaceOf(piece.Owner)), 0, 0.01f);
    }

    [Fact]
    public void Another_arrangement_loses_neither_the_piece_in_the_hand_nor_a_hint_in_flight()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        var (hint, held) = (Control.Rules.Tray.First(), Control.Rules.Tray.ElementAt(1));
        game.Press(Control.Pieces[held].Owner.WorldPosition);
        // A hint flies while another piece is held, and a moment later the window changes. Both
        // are then on their way between tray and bed, where a new arrangement could lose them.
        Control.HintClick();
        game.Run(0.1);

        game.Stage.Resize(1366, 768);
        game.Run(1);

        Assert.Equal((Control.Laid, true), (Control.Pieces[hint].Owner.Parent, Control.CanHint));
        AssertLaidWhereItBelongs(hint);
        Assert.Equal(Control.Hand, Control.Pieces[held].Owner.Parent);
        // The pointer first goes to a known place in the new window. Carry then corrects it by the
        // way that the piece still has to go.
        game.MoveTo(Vector2.Zero);
        Carry(held);
        game.Release();
        game.Run(0.3);
        AssertLaidWhereItBelongs(held);

        // The tray has two columns now, and takes back what is let go over it, however high.
        var view = game.Find("tray-view");
        Assert.All(Control.Rules.Tray.Take(8), id => Assert.True(view.Bounds.Contains(view.PlaceOf(Control.Pieces[id].Owner))));
        Assert.True(game.Find("tray-arrow-right").ActiveInTree);
        // The anchor is measured in the bed, which has another scale in this window, so it is
        // multiplied before it is added to a place in the world. The goal is the upper right
        // corner of the view.
        game.Drag(Control.Pieces[held].Owner.WorldPosition + Control.Pieces[held].Anchor * Control.Laid.World.M11, view.ToWorld(view.Bounds.Max), 0.3);
        game.Run(0.5);
        Assert.Contains(held, Control.Rules.Tray);
    }

    [Fact]
    public void The_tray_shows_the_same_pieces_in_another_arrangement()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        var (view, seen) = (game.Find("tray-view"), Control.Pieces[Control.Rules.Tray.ElementAt(20)].Owner);
        view.Get<ScrollView>()!.Scroll = float.MaxValue;
        // One frame brings the scroll from the huge number back to the real end, before the window
        // changes.
        game.Step();
        game.Stage.Resize(1366, 768);
        game.Step();
        // The tray has other columns and another length now, so keeping the number of the scroll
        // would not be enough to keep this piece in view.
        Assert.True(view.Bounds.Contains(view.PlaceOf(seen)));
    }

    /// <summary>A bar of three cells is 14 pixels wide there.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void Pieces_in_the_tray_are_caught_beside_their_middle_too_and_never_another_one(int width, int height)
    {
        game.Stage.Resize(width, height);
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (25, 25);
        Open();
        var view = game.Find("tray-view");
        foreach (var (id, piece) in Control.Pieces.Where(each => view.Bounds.Contains(view.PlaceOf(each.Value.Owner))))
        {
            // Half the size of the piece in the tray, less 1 to stay just inside its edge.
            var (middle, half) = (piece.Owner.WorldPosition, piece.Owner.Size * Control.Tray.PieceScale / 2 - Vector2.One);
            foreach (var side in new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY })
            {
                // At least 40 from the middle: where half a bar is 6 wide the point lies beside
                // it, and the press must still catch this piece and not its neighbour.
                var point = middle + side * Vector2.Max(half, new(40));
                if (!view.Bounds.Contains(view.FromWorld(point))) continue;
                game.Press(point);
                Assert.Equal(id, Control.GameData.TouchId);
                game.Release();
                // The piece needs this time to fall back into its slot before the next side is
                // tried.
                game.Run(0.4);
            }
        }
    }

    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    [InlineData(14)]
    public void A_wide_piece_takes_room_of_the_one_beside_it_and_covers_none(int picture)
    {
        // In a window of this shape the tray has two columns, where a wide piece and its neighbour
        // come close.
        game.Stage.Resize(1106, 692);
        RecordData.hData.PuzzleCurrentLevelID = picture;
        Open();
        var view = game.Find("tray-view");
        (float Left, float Right)[] pieces = [.. Control.Tray.Content.Children.Select(piece => (view.FromWorld(piece.ToWorld(piece.Bounds.Min)).X, view.FromWorld(piece.ToWorld(piece.Bounds.Max)).X))];

        // One scale for all, so a wide piece isn't made smaller than the others to fit in.
        Assert.Single(Control.Tray.Content.Children.Select(static piece => piece.Scale.X).Distinct());
        Assert.All(pieces, piece => Assert.True(piece.Left >= view.Bounds.Min.X && piece.Right <= view.Bounds.Max.X));
        // Two neighbours in the list form a line, and the left one must end before the right one
        // begins. An odd last piece has nobody beside it.
        Assert.All(pieces.Chunk(2).Where(static line => line.Length == 2), static line => Assert.True(line[0].Right < line[1].Left));
    }

    [Fact]
    public void There_is_only_one_cat()
    {
        Open();
        // Found before the popup opens and looked for within the scene, so it can't be mistaken
        // for one in the popup.
        var cat = Control.Owner.Find("cat")!;
        PopupManger.Instance.show(DudoZuza.PuzzleUpdatePopup);
        game.Run(1);
        Assert.Equal(0, cat.Get<Group>()!.Alpha);

        game.Click("ok-button");
        game.Run(1);
        Assert.Equal(1, cat.Get<Group>()!.Alpha);
    }

    [Fact]
    public void The_list_shows_all_pictures_at_once_in_a_wide_window_and_scrolls_to_the_current_one_in_a_tall_one()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID) = (29, 29);
        Open();
        game.Stage.Resize(1366, 768);
        game.Click("pictures-button");
        game.Run(2);
        var list = game.Find("list");
        var items = list.Find("content")!.Children;
        // Picture 29 is the current one, and yet the first ones must be in view, so the wide list
        // has to fit without scrolling.
        Assert.All(items, item => Assert.True(list.Bounds.Contains(list.PlaceOf(item))));

        game.Stage.Resize(540, 960);
        game.Run(0.1);
        Assert.True(list.Bounds.Contains(list.PlaceOf(items[29])));
        // The pictures 0 and 5 stand in one column, as they do in rows of five.
        Assert.Equal(items[0].WorldPosition.X, items[5].WorldPosition.X, 0.01f);
    }

    /// <summary>
    /// Compares in the bed's own coordinates, so the scale and the place of the bed in the window
    /// don't matter.
    /// </summary>
    private static void AssertLaidWhereItBelongs(int id)
    {
        var piece = Control.Pieces[id];
        var (row, column) = piece.GroupData.chessIndex;
        var way = Control.Laid.PlaceOf(piece.Owner) - (Control.GameData.Board.Centre(row, column) - piece.Anchor);
        Assert.InRange(way.Length(), 0, 0.01f);
    }

    /// <summary>
    /// Looks for the label within the popup that holds the framed picture, so it can be used only
    /// while the finished picture is shown.
    /// </summary>
    private string Text(string label) => game.Find("framed").Parent!.Find(label)!.Get<Label>()!.Text;

    /// <summary>
    /// The second after the change of scene lets whatever opens by itself come up before a test
    /// looks.
    /// </summary>
    private void Open()
    {
        JigsawScreen.Enter();
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");
        game.Run(1);
    }

    /// <summary>
    /// The children of the list stand in the order of the pictures, so the number is the index. The
    /// picture must be open already, and no popup may cover the button.
    /// </summary>
    private void Choose(int picture)
    {
        game.Click("pictures-button");
        game.Run(3);
        game.Click(game.Find("list").Find("content")!.Children[picture].WorldPosition);
        game.Run(3);
    }

    /// <summary>
    /// Goes by the button, so coins, the free hint and the video count as they do for a player.
    /// </summary>
    private void Hint()
    {
        game.Click("hint-tool");
        game.Run(2);
    }

    /// <summary>Takes a piece out of the tray and drops it nearly where it belongs.</summary>
    private void Lay(int id, (int Row, int Column)? cell = null)
    {
        // The pause after the release lets the piece come to rest in the bed or start back to the
        // tray.
        Press(id, cell);
        game.Release();
        game.Run(0.3);
    }

    /// <summary>Takes a piece out of the tray and holds it nearly where it belongs.</summary>
    private void Press(int id, (int Row, int Column)? cell = null)
    {
        // The piece must be in view in the tray, or the press misses it. Then it rises into the
        // hand, and Carry has to measure it after that.
        game.Press(Control.Pieces[id].Owner.WorldPosition);
        game.Run(0.2);
        Carry(id, cell);
    }

    /// <summary>Nearly to its place, or to another one.</summary>
    private void Carry(int id, (int Row, int Column)? cell = null)
    {
        var piece = Control.Pieces[id];
        var (row, column) = cell ?? piece.GroupData.chessIndex;
        // The anchor leads from the position of the piece to the cell named by chessIndex, so the
        // centre of that cell less the anchor is where the piece belongs. The small offset makes
        // sure that it has to click into place.
        var target = Control.Laid.ToWorld(Control.GameData.Board.Centre(row, column) - piece.Anchor) + new Vector2(30, -20);
        // The pointer moves by the way that the piece lacks, for the piece floats above it. With
        // the pointer at (0, -500), the piece at (0, -400) and the target at (100, 200) it goes to
        // (100, 100).
        game.MoveTo(game.Stage.Pointer.Position + target - piece.Owner.WorldPosition);
    }
}
