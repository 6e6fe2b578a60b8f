/*
 * Plays bonus levels in a simulated game: tasks that open them, the way in from the home page, a
 * classic round or Journey, hints, the guide, loss and win, and the jars with turns at the end.
 * Most tests work on Item, the third level of the day, and go through Enter and Solve, then
 * OpenJar for the reward. The tests share the static managers and the record High with the game,
 * so they prepare a state there, let game time run and look at popups, reports and record.
 * Settings are read at a start, so a test that changes them starts the game again.
 */
using System.Text.Json.Nodes;
using HotFixTag;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Bonus levels as the player has them: from the task that opens one to the turns that it brings.</summary>
public sealed class BonusLevelTests : IDisposable
{
    /// <summary>
    /// Nine empty rows and a lowest one that lacks its first cell. A single cell laid at (0, 0)
    /// clears it.
    /// </summary>
    private static readonly string oneRow = string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########";

    /// <summary>
    /// The fixed seed keeps the draw of levels and pieces the same from run to run.
    /// </summary>
    private readonly PlayedGame game = new(seed: 3);

    /// <summary>
    /// Begins with a classic round of 50 points, two rounds played and the explanation of the first
    /// level already seen (state 3). Tests of that explanation set the state back to 0.
    /// </summary>
    public BonusLevelTests()
    {
        game.Lay([1, 16, 7], score: 50);
        game.Run(2);
        (High.NewBonusGuideState, High.sumCount) = (3, 2);
    }

    private static BonusManager Manager => BonusManager.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// The third entry of the day, and so of the third degree, which has jars. Read anew at each
    /// use, because a new day replaces the list.
    /// </summary>
    private static BonusItemData Item => Manager.Day.CurrentItemDatas[2];

    /// <summary>
    /// Follows the id in Item at each call, so a test can choose another level by changing that id
    /// before it enters.
    /// </summary>
    private static LevelData Level => Manager.Day.DicLevelDatas[Item.levelDataId];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The way back depends on the way in: from home he returns to the home page, from a classic
    /// round or Journey to that round with the list over it.
    /// </summary>
    [Theory]
    [InlineData(BonusReturn.Home)]
    [InlineData(BonusReturn.Classic)]
    [InlineData(BonusReturn.Journey)]
    public void Who_wins_takes_his_turns_back_to_where_he_came_from(BonusReturn from)
    {
        var owned = High.rotateBlockGroupCount;
        Item.UnlockState = BonusUnlockState.Ready;
        if (from == BonusReturn.Journey)
        {
            BeginJourney();
            // Marks the Journey round, to show below that the level in between has neither
            // restarted it nor counted moves in it.
            High.journeyPlaceCount = 7;
        }

        if (from == BonusReturn.Home) Open(DudoZuza.JourneyPopupHome);
        Open(DudoZuza.PopupBonusEntrance);
        game.Click(Entry("play-button"));
        game.Run(4);
        Assert.True(GameScene.Instance.IsBonus);

        Solve();

        // Whichever jar he takes first: the third degree has 2, then 3, then 5.
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        OpenJar("jar-right");
        Assert.Equal(["jar-shake", "jar-open", "jar-gift"], heard.Where(static sound => sound.StartsWith("jar", StringComparison.Ordinal)));
        // Opened jars add up here first: 2, and 2 + 3 + 5 = 10 with the others. The turns reach
        // the player's own count after the done button.
        Assert.Equal(2, High.GetRotateCountAnim);
        // The jar that was opened can't be clicked again, while the other two still offer
        // themselves.
        Assert.Equal([true, true, false], new[] { "jar-left", "jar-middle", "jar-right" }.Select(jar => game.Find(jar).Get<Button>()!.IsClickable));
        OpenJar("left-watch");
        OpenJar("jar-middle");
        Assert.Equal(10, High.GetRotateCountAnim);
        game.Click("done-button");
        game.Run(5);

        // All ten have moved over and nothing is left waiting; a rest would be paid out a second
        // time later.
        Assert.Equal((owned + 10, 0), (High.rotateBlockGroupCount, High.GetRotateCountAnim));
        Assert.Equal(BonusUnlockState.Finish, Item.UnlockState);
        // The report carries the 50 points of the classic round that was interrupted, not those of
        // the level.
        Assert.Equal(50, (int)Fields("BonusRound").Single()["CurrentScore"]!);
        Assert.Equal(from == BonusReturn.Home, IsOpen(DudoZuza.JourneyPopupHome));
        Assert.Equal(from != BonusReturn.Home, IsOpen(DudoZuza.PopupBonusEntrance));
        Assert.Equal(from == BonusReturn.Journey ? (PlayMode.Journey, 7) : (PlayMode.Classic, 0), (GameScene.Instance.Mode, High.journeyPlaceCount));

        // The same level has nothing more to give.
        if (from != BonusReturn.Home) return;
        // Enters the finished level once more. It can be won again, but no jars come and the count
        // of turns stays.
        Enter();
        Solve();
        Assert.False(IsOpen(DudoZuza.SpecialLevelGameReward));
        Assert.Equal((owned + 10, 0), (High.rotateBlockGroupCount, High.GetRotateCountAnim));
    }

    [Theory]
    [InlineData(BonusReturn.Home)]
    [InlineData(BonusReturn.Classic)]
    public void Turns_from_a_jar_stay_when_the_move_before_the_level_is_taken_back(BonusReturn from)
    {
        Item.UnlockState = BonusUnlockState.Ready;
        // A move in the classic round before the level. Its undo must bring the piece back, and
        // must not bring back the old count of turns.
        game.Place(0, 4, 4);
        if (from == BonusReturn.Home) Open(DudoZuza.JourneyPopupHome);
        Enter();
        Solve();
        OpenJar("jar-left");
        game.Click("done-button");
        game.Run(5);
        // From the home page the round has to be opened again, while in the other case it lies
        // just under the list.
        if (from == BonusReturn.Home) game.Click("classic-button");
        else PopupManger.Instance.recyclePopLayer(DudoZuza.PopupBonusEntrance);
        game.Run(1);
        // Two turns from the one opened jar, and two pieces because one was laid before the level.
        Assert.Equal((2, 2), (High.rotateBlockGroupCount, game.Pieces.Count));

        game.Click("undo-button");
        Assert.Equal((2, 3), (High.rotateBlockGroupCount, game.Pieces.Count));
    }

    [Fact]
    public void Jars_hop_only_as_long_as_somebody_is_there()
    {
        Item.UnlockState = BonusUnlockState.Ready;
        Enter();
        Solve();

        Assert.True(Hops());
        // Ten seconds without input are enough to let the jars rest; a mere movement of the
        // pointer wakes them again.
        game.Run(10);
        Assert.False(Hops());
        game.MoveTo(new(100, 100));
        Assert.True(Hops());

        // Watches the middle jar for 180 frames and answers whether it left its place at any of
        // them. Comparing just the first and last frame could miss a hop that has landed.
        bool Hops()
        {
            var (jar, isHopping) = (game.Find("jar-middle"), false);
            var place = jar.Position;
            for (var frames = 180; frames > 0; frames--)
            {
                game.Step();
                isHopping |= jar.Position != place;
            }

            return isHopping;
        }
    }

    /// <summary>
    /// Each way but waiting counts as something begun, and then the list must stay away and the
    /// thing that was begun must go on.
    /// </summary>
    [Theory]
    [InlineData("menu")]
    [InlineData("turn")]
    [InlineData("place")]
    [InlineData("press")]
    [InlineData("wait")]
    public void The_list_comes_again_unless_he_has_begun_something_else_while_his_turns_flew(string does)
    {
        WinFromList();

        // He can play on at once; only the turns themselves have to be there.
        game.Run(does == "turn" ? 1.8 : 0.5);
        // The pointer is held down and not released: a press alone already keeps the list from
        // coming.
        if (does == "press") game.Stage.Pointer.Down(game.Stage.ToPixels(game.Find("cat").WorldPosition));
        if (does == "menu") game.Stage.Keyboard.Press(Keys.Escape);
        if (does == "turn") game.Click("rotate-button");
        if (does == "place") game.Place(0, 4, 4);
        game.Run(4);

        Assert.Equal(does == "wait", IsOpen(DudoZuza.PopupBonusEntrance));
        // The longer wait before the click on the rotate button lets the turns arrive; with none
        // there the switch would not go on.
        Assert.Equal((does == "menu", does == "turn"), (IsOpen(DudoZuza.PopupMenu), BlockGroupRotate.Instance!.rotateSwitch));
        if (does == "place") Assert.Equal(2, game.Pieces.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_round_in_which_only_a_turned_piece_fits_waits_for_turns_that_fly(bool isHeldUp)
    {
        // Numbers of shapes, as the tray takes them. After the single cell is laid, the lying line
        // finds room only when it is turned upright.
        const int Single = 1, LyingLine = 4, Cube = 19;

        // The settings may want him to watch them.
        game.Settings = $$$"""{"settings": {"Application.Rotate.holdsUp": "{{{isHeldUp}}}"}}""";
        game.Start();

        // The first column goes, and leaves room for nothing that lies.
        game.Lay([Single, LyingLine, Cube], BoardPicture.Crowded.Replace(".#########", ".########."));
        game.Run(2);
        // Acts out the gift of a jar: the assignment notes two turns as on their way, and its
        // value is passed on with the event that lets them fly.
        EventCenter.Broadcast(EventId.GetBonusBoxRotate, High.GetRotateCountAnim = 2);
        game.Place(0, 0, 0);
        game.Run(0.5);
        // When the settings hold him up, the move is not accepted while the turns fly, so all
        // three pieces are left. Otherwise the column goes and two remain.
        Assert.Equal((isHeldUp ? 3 : 2, false), (game.Pieces.Count, BlockGroupRotate.Instance!.rotateSwitch));

        // The tool has come with his first turns, and stays.
        for (var frames = 180; frames > 0; frames--)
        {
            // Looks at every single frame, since a tool that vanishes for a moment would not show
            // at the end.
            game.Step();
            Assert.True(BlockGroupRotate.Instance.tool.ActiveInTree);
        }

        // The round was not ended although nothing fits as it lies. Where the move was made,
        // turning has been switched on by itself; where it was held back, it has not.
        Assert.Equal((RoundStage.Playing, !isHeldUp, 2), (RecordData.lData.gameState, BlockGroupRotate.Instance!.rotateSwitch, High.rotateBlockGroupCount));
    }

    /// <summary>
    /// Both want to open after the win. The card with the score goes first, and the list may follow
    /// once the card is closed or closing.
    /// </summary>
    [Fact]
    public void The_list_waits_for_the_card_with_the_score_to_beat()
    {
        game.Lay([1, 16, 7]);
        game.Run(2);
        // Together with the list of best scores and its time below, this makes the card due when
        // he is back in the round.
        High.showBestScoreDialog = true;
        (RecordData.lData.BestScoreList, RecordData.lData.ChangeBestScoreTime) = ([9000, 8000, 2000, 1300, 1250], Surroundings.Now);
        WinFromList();
        game.RunUntil(static () => IsOpen(DudoZuza.BestScoreTargetDialog), 3);

        game.RunUntil(static () => IsOpen(DudoZuza.PopupBonusEntrance), 4);
        Assert.True(PopupManger.Instance.IsExistDialog(DudoZuza.BestScoreTargetDialog)?.Get<BasePopup>()!.IsLeaving ?? true);
    }

    /// <summary>Before "Well done", while it is shown, and before the jars, of which none was opened yet.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(1.2)]
    [InlineData(2.5)]
    [InlineData(6)]
    public void Who_closes_the_window_has_won_all_the_same(double seconds)
    {
        // The win has to be saved as soon as the last piece is laid, not when the jars are opened.
        Item.UnlockState = BonusUnlockState.Ready;
        Enter();
        Solve(seconds);

        // Nobody is told now that a round is over, nor can leave by a hasty click.
        Assert.False(game.Stage.Find("no-room")?.ActiveInTree ?? false);
        // The button that normally leaves the level must have no effect from the win on, at
        // whichever moment of the ending it is pressed.
        game.Click("home-button");
        game.Run(0.1);
        Assert.True(GameScene.Instance.IsBonus);

        game.Close();
        game.Start();
        game.Run(5);

        // No jar was opened, and yet the next start pays two turns, as much as the first jar would
        // have held, and leaves none on their way.
        Assert.Equal((BonusUnlockState.Finish, 2, 0), (Item.UnlockState, High.rotateBlockGroupCount, High.GetRotateCountAnim));
    }

    /// <summary>
    /// Loses the level twice: the first time he tries again, the second time he leaves.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_stuck_may_try_again_or_leave_and_finds_the_list_only_if_he_came_from_it(bool isFromList)
    {
        // Opened before Enter, so that the way back is chosen while the list is there.
        if (isFromList) PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
        High.placeBlockCount = 5;
        Enter();
        // A copy is needed, because the board itself changes with the moves. The retry must
        // restore both it and the tray.
        var (board, pieces) = (RoundState.Current.Board.Clone(), Pieces());
        // One right move first, so that the retry has something to take back and the report of the
        // loss has one laid piece to tell of.
        Place(Level.Solution[0]);
        Fill();
        game.Run(4);
        Assert.Equal(Whereabouts.BetweenRounds, GameScene.curGameState);
        game.Click("retry-button");
        game.Run(1);
        Assert.Equal(board, RoundState.Current.Board);
        Assert.Equal(pieces, Pieces());
        // The loss tells of the one piece that was laid, the restart already of a fresh level with
        // none.
        Assert.Equal((1, 0), ((int)Fields("BonusLevelLose").Single()["PlacedBlocks"]!, (int)Fields("BonusLevelRestart").Single()["PlacedBlocks"]!));

        Fill();
        game.Run(4);
        game.Click("failed-leave-button");
        game.Run(1);

        Assert.Equal((PlayMode.Classic, Whereabouts.ClassicRound, isFromList), (GameScene.Instance.Mode, GameScene.curGameState, IsOpen(DudoZuza.PopupBonusEntrance)));
        // Leaving is no win, and the entry was not made ready in this test, so its state is
        // unchanged.
        Assert.Equal(BonusUnlockState.Normal, Item.UnlockState);

        // The round tells at its end how often it was left for a level.
        Assert.Equal(1, High.entranceEndLevel);

        // The entries of the tray as one text, so that two moments can be compared by value.
        static string Pieces() => string.Join(' ', RoundRules.Current.Tray.Pieces.Select(static piece => piece.Entry));
    }

    /// <summary>He is about to click the page away that tells him, and it goes by itself.</summary>
    [Fact]
    public void Who_is_stuck_does_not_leave_by_a_press_that_was_meant_for_the_page_before()
    {
        // Two pages follow each other here, and a click meant for the first must neither hurry it
        // away nor hit the button on the second.
        Item.UnlockState = BonusUnlockState.Ready;
        Enter();
        Fill();
        game.RunUntil(static () => IsOpen(DudoZuza.BonusPopupNoMoveLeft));
        game.Run(0.15);
        // This early click lands 0.15 seconds after the page appeared. It is ignored: 0.4 seconds
        // later the page for the lost level has still not come.
        game.Click(ChessManager.Instance.bottomStage!.Owner.WorldPosition);
        game.Run(0.4);
        Assert.False(IsOpen(DudoZuza.EndingLevelFailed));
        game.RunUntil(static () => IsOpen(DudoZuza.EndingLevelFailed));
        // A quarter of a second after the second page has opened, its button does not react yet.
        game.Run(0.25);
        game.Click("failed-leave-button");
        game.Run(0.1);
        Assert.True(IsOpen(DudoZuza.EndingLevelFailed) && GameScene.Instance.IsBonus);
    }

    /// <summary>
    /// A hint is paid for when it is shown. A second click during that time, or a board on which no
    /// way is found, takes nothing from the count.
    /// </summary>
    [Fact]
    public void A_hint_is_taken_only_when_it_helps()
    {
        Enter();
        Hint();
        Assert.Equal((1, true), (High.bonushintCount, IsGrey()));

        // A second click while it is shown costs nothing.
        Hint();
        Assert.Equal(1, High.bonushintCount);
        // The first step of the solution is what the hint has shown. Laying it ends the hint and
        // gives the button its colour back.
        Place(Level.Solution[0]);
        Assert.False(SpecialHint.Instance!.isUseState || IsGrey());

        // A wall of his own keeps the player from the goal.
        for (var cell = 0; cell < 10; cell++) RoundState.Current.Board[cell, cell] = RoundState.Current.Board[cell, 9 - cell] = 0;
        for (var x = 0; x < 10; x++) RoundState.Current.Board[x, x] = LevelGoal.Filler;
        // A tile that must go, put on a board whose diagonal is now filled. The search finds no
        // way to clear it, so a warning comes instead of a hint.
        RoundState.Current.Board[0, 9] = 1;
        Hint();

        Assert.Equal((1, true), (High.bonushintCount, IsOpen(DudoZuza.BonusHintWarning)));

        // The pattern is false also when the button has no group at all.
        bool IsGrey() => game.Find("hint-button").Get<Group>() is { IsGrey: true };
    }

    /// <summary>Later settings may bring the button, and more hints with it.</summary>
    [Fact]
    public void Nobody_gets_his_first_hints_before_there_is_a_button_for_them()
    {
        // Needs a new start, because the settings with the button switched off have to be there
        // before the level is entered.
        game.Close();
        game.Settings = """{"topics": {"topic-bonusgame-design": {"hint_strategy": {"hint_switch": "off", "hint_free_num": 1}}}}""";
        game.Start();
        game.Run(2);
        Enter();
        // -1 marks that no free hints were given out yet. A 0 would look like hints that are used
        // up, and later settings could not tell the two apart.
        Assert.Equal((true, false, -1), (GameScene.Instance.IsBonus, game.Find("hint-button").ActiveInTree, High.bonushintCount));
    }

    /// <summary>A row and a column, each without one cell. Where they cross, the first line takes only the cover, or nothing: letter boxes and trees may stay.</summary>
    [Theory]
    [InlineData(0, 253)]
    [InlineData(1, 453)]
    [InlineData(0, 2053)]
    [InlineData(0, 2153)]
    public void A_level_with_cells_that_outlast_a_clear_is_won_with_hints(int type, int crossing)
    {
        // The last two digits of a number give the cell as 10x + y, so each crossing ending in 53
        // lies at (5, 3). The rest fills the row y = 3 except (0, 3) and the column x = 5 except
        // (5, 0).
        int[] cells = [crossing, .. Enumerable.Range(1, 9).Where(static x => x != 5).Select(static x => x * 10 + 3), .. Enumerable.Range(1, 9).Where(static y => y != 3).Select(static y => 50 + y)];
        // Two single cells close the gaps, at 3 = (0, 3) and 50 = (5, 0), and the answer names the
        // same places in this order. The first clears the row, the second the column, so the
        // crossing is struck twice.
        Manager.CurrentLevelData = new() { id = 900, type = type, sumblockCount = type, degree = 1, blockIds = cells, blockGroupIdPos = [[1, 3], [1, 50]], answer = "1:0,3;1:5,0" };
        Manager.EntranceBonusGame();
        game.Run(4);
        foreach (var spot in Manager.CurrentLevelData.Solution)
        {
            // Asks before each step, so the search has to cope also with the board that the first
            // clear has left.
            Hint();
            Assert.True(SpecialHint.Instance!.isUseState);
            Place(spot);
        }

        Assert.Equal(0, PuzzleScreen.Current!.Goal.Left);
    }

    /// <summary>Four cells in a row, in the direction in which the pieces follow each other.</summary>
    [Theory]
    [InlineData(540, 960, 6)]
    [InlineData(1366, 768, 7)]
    public void Many_pieces_lie_beside_each_other(int width, int height, int shape)
    {
        // An upright and a wide window, in which the tray runs in different directions.
        game.Stage.Resize(width, height);
        // Eight pieces of one shape, more than a classic tray has; the single tile is there just
        // to give the level a goal.
        Manager.CurrentLevelData = new() { id = 900, blockIds = [3], blockGroupIdPos = [.. Enumerable.Repeat<int[]>([shape], 8)] };
        Manager.EntranceBonusGame();
        game.Run(4);

        // The places of all cells in the world, piece by piece, because the middles of two pieces
        // may be apart while their ends overlap.
        var pieces = ChessManager.Instance.bottomGameObjectArr.Select(static piece => piece.blocks.Select(static block => block.Owner.WorldPosition).ToArray()).ToArray();
        // Each piece must end before the next begins, either from left to right or from top to
        // bottom.
        Assert.All(pieces.Zip(pieces.Skip(1)), static pair => Assert.True(
            pair.First.Max(static cell => cell.X) < pair.Second.Min(static cell => cell.X) || pair.First.Min(static cell => cell.Y) > pair.Second.Max(static cell => cell.Y)));
    }

    /// <summary>The level's own way needs no search, but ends where the player has gone another one.</summary>
    [Fact]
    public void A_hint_that_was_paid_with_a_film_shows_the_levels_own_way()
    {
        // Calls the search directly. Without the reward it shows nothing; with it the level's own
        // solution is shown.
        Enter();
        var hint = SpecialHint.Instance!;
        Assert.False(hint.checkCanplace(isreward: false) || hint.isUseState);
        Assert.True(hint.checkCanplace(isreward: true) && hint.isUseState);

        // Blocks each place that the solution would use. Its next step no longer fits, so even a
        // paid hint ends with the warning.
        foreach (var spot in Level.Solution.SelectMany(static spot => spot.Places)) RoundState.Current.Board[spot.X, spot.Y] = LevelGoal.Filler;
        Assert.False(hint.checkCanplace(isreward: true));
        Assert.True(IsOpen(DudoZuza.BonusHintWarning));
    }

    /// <summary>
    /// The task still becomes ready, since the count must not depend on what is on the screen; just
    /// the notice and its report are left out.
    /// </summary>
    [Fact]
    public void A_task_that_is_finished_during_a_guide_is_not_told_of()
    {
        GuideManager.Open(LayerManager.AbovePopups, LayerManager.AbovePopups);
        Assert.Equal(BonusUnlockState.Ready, FinishTask().ItemData.UnlockState);
        Assert.Empty(Fields("DailyTaskComplete"));
    }

    /// <summary>
    /// With no hint left, the button opens the offer of a film. The reward is one hint, which the
    /// next click spends.
    /// </summary>
    [Fact]
    public void Who_has_no_hint_left_can_watch_for_one()
    {
        Enter();
        High.bonushintCount = 0;
        Hint();
        // Stands for a film that was watched to its end; the popup passes the reward on as it
        // would after a real one.
        PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeHintAd)!.Get<PopupFreeHintAd>()!.GetHintReward(isSuccess: true);
        game.Run(4);
        Assert.Equal((1, "1"), (High.bonushintCount, SpecialHint.Instance!.HintNumText.Text));

        Hint();

        Assert.Equal((0, true), (High.bonushintCount, SpecialHint.Instance!.isUseState));
    }

    /// <summary>Two long ones that meet would look like one.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void Five_pieces_keep_apart_in_the_tray(int width, int height)
    {
        game.Stage.Resize(width, height);
        // Five pieces share the width of the tray, which makes the slots narrow.
        Item.levelDataId = Manager.Day.DicLevelDatas.First(static level => level.Value.blockGroupIdPos.Count == 5).Key;
        Enter();

        var tray = ChessManager.Instance.bottomStage!;
        // The length of four cells at the largest scale in the tray may fill at most 97% of a
        // slot, so that two neighbours of that length keep a gap.
        Assert.InRange(4 * GameConfig.blockHeight * tray.Shown().Max(static piece => piece.Owner.Scale.Y), 0, 0.97f * tray.SlotWidth);
    }

    [Fact]
    public void Its_explanations_stand_beside_what_they_tell_of_also_in_the_smallest_wide_window()
    {
        game.Stage.Resize(1106, 692);
        High.NewBonusGuideState = 0;
        Enter();
        var (bed, text) = (LayerManager.Instance.chessBoardLayer, Reach());
        // The text must neither run out of the canvas on the left nor, as the next line checks,
        // reach into the bed on its right.
        Assert.InRange(text.Left, -game.Stage.CanvasSize.X / 2, text.Right);
        Assert.InRange(text.Right, text.Left, bed.ToWorld(bed.Bounds.Min).X);

        // A click on an empty place goes on to the second explanation, which stands beside the
        // tray.
        game.Click(new System.Numerics.Vector2(20, 500));
        game.Run(0.5);
        var tray = ChessManager.Instance.bottomStage!.BlockGroupBg;
        // At or left of the edge of the tray, but no further than 100 units away from it.
        Assert.InRange(tray.ToWorld(tray.Bounds.Min).X - Reach().Right, 0, 100);

        (float Left, float Right) Reach()
        {
            // Takes the measured size of the text and not that of its box, because the words are
            // what may run over an edge.
            var label = game.Find("guide-text").Get<Label>()!;
            return (label.Owner.ToWorld(-label.TextSize / 2).X, label.Owner.ToWorld(label.TextSize / 2).X);
        }
    }

    /// <summary>
    /// Goes through the guide by its state: 0 before it, 1 at the goal, 2 at the pieces, 3 when it
    /// is over and hints work.
    /// </summary>
    [Fact]
    public void The_first_level_is_explained_once()
    {
        High.NewBonusGuideState = 0;
        Enter(secondsToLook: 1);

        // Its goal lies over all: who presses the button for hints there has no use for one yet.
        game.Click("hint-button");
        // The press on the button above came too early to be a hint, and must not have kept the
        // explanation from coming.
        game.RunUntil(() => game.Stage.Find("guide-text") is not null);
        Assert.False(SpecialHint.Instance!.isUseState);

        // Whoever has pressed the button before it twice hasn't read anything yet.
        game.Click(new System.Numerics.Vector2(20, 500));
        // The click came right when the text appeared. The state must still be 1, so it was not
        // taken for a sign that he has read it.
        game.Run(1);
        Assert.Equal(1, High.NewBonusGuideState);
        Assert.Equal(Level.type == 0 ? "These tiles must go" : "These flowers must go", game.Find("guide-text").Get<Label>()!.Text);
        // Nor does he want a hint, whatever lies in the dusk where he goes on.
        Hint();
        // The button lies in the dusk, so this click moves the guide on instead of showing a hint.
        Assert.Equal(2, High.NewBonusGuideState);
        Assert.False(SpecialHint.Instance!.isUseState);

        // The pieces lie in the light: whoever takes one needn't click the words away.
        game.Click(ChessManager.Instance.bottomGameObjectArr[0].Owner.WorldPosition);
        // Touching a piece finishes the last step; from here the hint button does its usual work.
        game.Run(1.5);
        Assert.Equal(3, High.NewBonusGuideState);
        Hint();
        Assert.True(SpecialHint.Instance!.isUseState);
        Enter();
        // The state is 3 now, so entering again brings no text.
        Assert.Null(game.Stage.Find("guide-text"));
    }

    [Fact]
    public void Who_takes_a_piece_before_he_can_have_read_the_explanation_is_rid_of_it()
    {
        High.NewBonusGuideState = 0;
        Enter(secondsToLook: 0);
        game.RunUntil(() => game.Stage.Find("guide-text") is not null);
        // Takes the first piece to the middle of the world within a tenth of a second, as soon as
        // the text is there.
        game.Drag(ChessManager.Instance.bottomGameObjectArr[0].Owner.WorldPosition, default, 0.1);
        game.Run(0.5);
        Assert.Null(game.Stage.Find("guide-text"));
    }

    /// <summary>
    /// The text is open and no move is made: the home button must end both the level and its
    /// explanation.
    /// </summary>
    [Fact]
    public void Who_leaves_his_first_level_at_once_hears_no_more_of_it()
    {
        High.NewBonusGuideState = 0;
        Enter(secondsToLook: 0);
        game.RunUntil(() => game.Stage.Find("guide-text") is not null);
        game.Click("home-button");
        game.Run(0.5);

        Assert.False(GameScene.Instance.IsBonus);
        Assert.Null(game.Stage.Find("guide-text"));
    }

    [Fact]
    public void The_explanation_of_the_first_level_does_not_follow_him_into_a_daily_one()
    {
        High.NewBonusGuideState = 0;
        Enter(secondsToLook: 0);
        game.RunUntil(() => game.Stage.Find("guide-text") is not null);
        // Changes the mode directly, without going through the home button, so the explanation has
        // to be closed by the change itself.
        GameScene.Instance.ChangeGameModel(201);
        game.Run(0.5);

        Assert.Null(game.Stage.Find("guide-text"));
    }

    /// <summary>
    /// Like a click elsewhere, the menu must not close the explanation, but it has to be drawn over
    /// the dusk that belongs to it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_menu_comes_over_the_explanation_of_the_first_level(bool byKey)
    {
        High.NewBonusGuideState = 0;
        Enter();
        if (byKey) game.Stage.Keyboard.Press(Keys.Escape);
        else game.Click("menu-button");
        game.Run(1);
        Assert.True(game.Stage.Find("guide-text")!.ActiveInTree);
        using var picture = game.Picture();
        // The rim of the close button, above its middle. A red over 200 shows that no shade lies
        // on it.
        var rim = game.Stage.ToPixels(game.Find("close-button").WorldPosition + new System.Numerics.Vector2(0, 30));
        Assert.True(picture.GetPixel((int)rim.X, (int)rim.Y).Red > 200, "It lies in the dusk");
    }

    /// <summary>
    /// A second interstitial right after the first is refused. After 31 seconds of running time it
    /// is allowed again.
    /// </summary>
    [Fact]
    public void Between_two_interstitials_lies_some_play()
    {
        game.Ads = """{"interstitial": {"fill": true}}""";
        game.Start();
        game.Run(2);
        RecordData.lData.sumClickBonus = 5;
        Enter();
        game.RunUntil(PlatformBridge.isInterstitialReady);
        Assert.True(Manager.OfferAd(eBonusInterstitial.BonusWin));
        Assert.False(Manager.DisplayAd(eBonusInterstitial.BonusWin));
        // The game stands still while the film is shown, so the time for play can be counted only
        // from its end.
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(31);
        Assert.True(Manager.DisplayAd(eBonusInterstitial.BonusWin));
    }

    [Fact]
    public void A_finished_task_is_a_mark_on_the_last_page_and_nothing_opens_over_it()
    {
        // Lets a task finish during the round, so that the end page has something to mark.
        FinishTask();
        Assert.Single(game.Reports, "ES DailyTaskComplete");
        Assert.Equal(1, (int)Fields("DailyTaskComplete").Single()["SumCompleteTasks"]!);

        // In the story something can be mended, too, but one badge is enough.
        High.sumCount = 11;
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(10);
        Assert.Equal((true, false), (game.Find("story-button").ActiveInTree, game.Find("story-mend-badge").ActiveInTree));
        // One layer is the end page itself; even after ten seconds no dialog has opened over it.
        Assert.Equal(1, PopupManger.Instance.GetShowLayerCount());
        Assert.Equal((true, "1"), (game.Find("bonus-badge").ActiveInTree, game.Find("bonus-badge-count").Get<Label>()!.Text));
        // The reports of the page in their order: first the page, then one for each shortcut on
        // it.
        Assert.Equal(
            ["Show", "Journey_Shortcut_Show", "BonusGame_Shortcut_Show", "Minigame_Shortcut_Show"],
            Fields("ClassicEndPage").Select(static page => $"{page["Action"]}"));
        game.Click("replay-button");
        // The replay must leave a clean new round: no popup, no points and a full tray.
        game.Run(2);
        Assert.Equal((0, 0, 3), (PopupManger.Instance.GetShowLayerCount(), High.score, game.Pieces.Count));
    }

    /// <summary>
    /// With this setting the news waits for the end page, while the task itself is ready at once.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Settings_may_tell_of_a_finished_task_when_the_round_is_over_or_the_next_one_if_he_was_gone_by_then(bool isGone)
    {
        TellAtRoundEnd();
        var item = FinishTask();
        Assert.Equal((BonusUnlockState.Ready, false), (item.ItemData.UnlockState, IsOpen(DudoZuza.PopupBonusDialog)));
        if (isGone)
        {
            // He quits two seconds after the end page came, before the dialog has opened. The news
            // must then not be lost, but come with the next end page.
            PopupManger.Instance.show(DudoZuza.GameOverDialog);
            game.Run(2);
            game.Close();
            game.Start();
            game.Run(2);
            PopupManger.Instance.JumpScene();
        }

        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(6);
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PopupBonusDialog)!.Find("play-button")!.WorldPosition);
        game.Run(1);

        // The button in the dialog leads straight into the level whose task was finished, not just
        // into the list.
        Assert.Equal((true, item.ItemData.levelDataId), (GameScene.Instance.IsBonus, Manager.CurrentLevelData!.id));
    }

    /// <summary>
    /// The title names the degree, except for the easiest one, which has no reward to show either.
    /// </summary>
    [Theory]
    [InlineData(1, "Bonus level!", false)]
    [InlineData(3, "Bonus level: medium", true)]
    [InlineData(5, "Bonus level: hard", true)]
    public void Settings_may_show_how_hard_a_level_is_and_what_is_left_of_the_day(int degree, string title, bool hasReward)
    {
        game.Settings = """
            {"settings": {"Application.Bonus.Looks": "true"}, "topics": {"topic-traffic-control": {"shortcut_icon_strategy": {"classic_endpage_shortcut": {"bonus": "on"}}}}}
            """;
        game.Start();
        // The dialog shows the entry that this index points to, so the same entry is changed here
        // and in the next lines.
        var item = Manager.Day.UnderwayItemData[Manager.bonusTaskIndex = 1];
        item.ItemData.UnlockState = BonusUnlockState.Ready;
        item.ItemData.levelDataId = Manager.Day.DicLevelDatas.Values.First(level => level.degree == degree).id;
        Open(DudoZuza.PopupBonusDialog);
        Assert.Equal((title, hasReward), (game.Find("title").Get<Label>()!.Text, game.Find("reward-target").Active));
        game.Click("close-button");
        game.Run(1);

        foreach (var isWon in new[] { false, true })
        {
            // Sets all entries alike, once ready and once won: the light on the home page calls
            // him while there is something to play, and gives way to the mark when all is won.
            foreach (var level in Manager.Day.CurrentItemDatas) level.UnlockState = isWon ? BonusUnlockState.Finish : BonusUnlockState.Ready;
            Open(DudoZuza.JourneyPopupHome);
            Assert.Equal((!isWon, isWon), (game.Find("bonus-light").Active, game.Find("bonus-all-won").Active));
            // Closes what is open, so that the names searched for next are found on the end page
            // and not on the home page.
            PopupManger.Instance.JumpScene();
            Open(DudoZuza.GameOverDialog);
            game.RunUntil(() => game.Find("bonus-button").ActiveInTree);
            Assert.Equal(isWon, game.Find("bonus-all-won").ActiveInTree);
            PopupManger.Instance.JumpScene();
        }
    }

    /// <summary>The ring shows the first task that runs, and so does the badge.</summary>
    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void Settings_may_show_each_step_of_a_task(string setting, bool isShown)
    {
        game.Settings = $$$"""{"settings": {"Application.Bonus.Progress": "{{{setting}}}"}}""";
        game.Start();
        game.Run(2);
        // The first running task; the ring follows this one, whatever else is counted.
        var first = Manager.Day.UnderwayItemData[0];

        var (steps, all) = (game.Find("bonus-steps"), first._BonusUnlockData.num);

        // What only another task counts is no step of this one.
        BonusTasks.Count(Manager.Day.UnderwayItemData.First(item => item.UnlockType != first.UnlockType).UnlockType);
        Assert.False(steps.Active);

        // First one step, then all the others at once: for a target of 5 that is 1 and then 4
        // more, and the label reads 1/5 and 5/5.
        foreach (var done in new[] { 1, all })
        {
            BonusTasks.Count(first.UnlockType, done == all ? all - 1 : 1);
            game.Run(0.5);
            Assert.Equal(isShown, steps.ActiveInTree);
            if (isShown) Assert.Equal($"{done}/{all}", steps.Find("progress-label")!.Get<Label>()!.Text);
        }

        // The ring hides by itself after a while, also when the task is finished.
        game.Run(7);
        Assert.False(steps.Active);
    }

    /// <summary>
    /// The game starts before bonus levels are open and passes the needed number of rounds while it
    /// runs. The step that is counted then must find the task, though no ring was made ready at the
    /// start.
    /// </summary>
    [Fact]
    public void The_round_that_opens_the_levels_may_be_a_step_itself()
    {
        game.Settings = """{"settings": {"Application.Bonus.Progress": "true"}}""";
        High.sumCount = 0;
        game.Start();
        game.Run(2);
        High.sumCount = 2;
        var task = Manager.Day.UnderwayItemData[0];
        BonusTasks.Count(task.UnlockType, task._BonusUnlockData.num);
        Assert.Equal(BonusUnlockState.Ready, task.ItemData.UnlockState);
    }

    [Theory]
    [InlineData(BonusUnlockType.TotalClearCount, true)]
    [InlineData(BonusUnlockType.SumContinueClearCount, false)]
    public void Settings_may_tell_of_each_step_but_a_streak_that_is_too_short_is_none(BonusUnlockType type, bool isTold)
    {
        // A target above 1, so that the single step below doesn't finish the task. It is changed
        // before the restart, from which the new id takes effect.
        Manager.Day.CurrentItemDatas[0].unlockDataId = Manager.Day.DicUnlockDatas.Values.First(task => task.type == type && task.num > 1).id;
        game.Settings = """{"topics": {"topic-bonusgame-popup": {"popup": {"unlockadvance": ["tips"]}}}}""";
        game.Close();
        game.Start();
        game.Run(2);

        BonusTasks.Count(type);

        // One clear is a step towards a total. For a streak it is none, as one that falls short of
        // its target keeps no value.
        Assert.Equal(isTold, game.Find("bonus-tips").Active);
    }

    /// <summary>Who comes back from a jigsaw hasn't started the game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Settings_may_tell_of_levels_once_for_each_start(bool isReady)
    {
        var level = Manager.Day.UnderwayItemData[0].ItemData;
        if (isReady) level.UnlockState = BonusUnlockState.Ready;
        game.Settings = """{"topics": {"topic-bonusgame-popup": {"popup": {"sessionopen": ["tips", "bonuslist"]}}}}""";
        game.Close();
        game.Start();
        var tips = 0;
        // Added after the start but before the first frame has run, so the tip of this start is
        // caught as well.
        EventCenter.AddListener(EventId.ShowBonusTips, () => tips++);
        game.Run(4);
        Assert.Equal((1, isReady), (tips, IsOpen(DudoZuza.PopupBonusEntrance)));

        // Gives the list a reason to open in both cases, so that its staying away after the jigsaw
        // is due to the start that was already told of.
        Manager.Day.UnderwayItemData[0].ItemData.UnlockState = BonusUnlockState.Ready;
        PuzzleGame.JigsawScreen.Open();
        game.RunUntil(() => game.Stage.Scenes.ActiveName == PuzzleGame.JigsawScreen.Scene);
        PuzzleGame.JigsawScreen.Leave(isToHome: false);
        // The scene has to be the active one again before the four seconds begin, or the check
        // could come too early.
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(4);
        Assert.Equal((1, false), (tips, IsOpen(DudoZuza.PopupBonusEntrance)));
    }

    [Fact]
    public void A_level_that_no_task_opens_is_told_of_with_its_goal()
    {
        // A table with one task of type None and target 0: there is nothing to count, so its level
        // is ready as soon as it is drawn.
        var table = """{"AllUnlockDatas": [{"id": 1, "degree": 501, "type": "None", "num": 0, "tips": "", "uiText": ""}]}"""u8.ToArray();
        // Puts the table over that one path; null for others leaves them as they are.
        ContentFiles.Lay(path => path == "tables/BonusUnlockData.json" ? new(default, () => new MemoryStream(table)) : null);
        try
        {
            game.Start();
            // The levels of today were drawn with the old table. A new day forces a draw from this
            // one.
            game.Clock.Turn(TimeSpan.FromDays(1));
            Manager.InitBonusData();
            Assert.True(Manager.FindReady());
            Open(DudoZuza.PopupBonusDialog);
            // Without a task there is no text for it, so the dialog falls back on the goal of the
            // level, tiles or flowers.
            Assert.Matches("^(Clear all tiles|Gather all flowers)$", game.Find("task-text").Get<Label>()!.Text);
        }
        finally
        {
            // The overlay is static and would reach into other tests if it stayed after a failure.
            ContentFiles.Lay(null);
        }
    }

    [Fact]
    public void A_level_without_jars_leads_straight_back()
    {
        // The rewards are set for degree 1 alone, and Item has degree 3, so no jars come and the
        // win goes back to the round by itself.
        game.Settings = """{"topics": {"topic-bonusgame-design": {"reward_strategy": [{"leveldegree": [1], "reward_num": [1, 2, 3]}]}}}""";
        game.Start();
        game.Run(2);
        Enter();
        Solve();
        Assert.False(GameScene.Instance.IsBonus || IsOpen(DudoZuza.SpecialLevelGameReward));
    }

    [Fact]
    public void A_level_of_yesterday_is_not_told_of()
    {
        TellAtRoundEnd();
        var item = Manager.Day.UnderwayItemData[1];
        BonusTasks.Count(item.UnlockType, item._BonusUnlockData.num);
        // The end page has started to bring the news, but midnight passes after two seconds,
        // before the dialog opens.
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(2);
        game.Clock.Turn(TimeSpan.FromDays(1));
        // Replaces the list, and the level that was to be told of is gone with it.
        Manager.InitBonusData();
        game.Run(5);

        Assert.False(IsOpen(DudoZuza.PopupBonusDialog));
    }

    /// <summary>A quick hand clears the next line before the flowers of the last one have arrived.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("restart-button")]
    [InlineData("home-button")]
    public void Flowers_count_when_they_arrive_and_leave_with_their_level(string pressed)
    {
        // A level with flowers, and more than two of them, so that the two which are picked here
        // don't end it.
        Item.levelDataId = Manager.Day.DicLevelDatas.Values.First(static level => level.type != 0 && level.sumblockCount > 2).id;
        Enter();
        var (count, left) = (game.Find("goal-count").Get<Label>()!, Level.sumblockCount);
        Pick();
        game.Run(0.7);
        Pick();
        game.Run(0.4);
        // 1.1 seconds after the first pick both flowers are still in the air and the label shows
        // the full number.
        Assert.Equal(($"{left}", 2), (count.Text, Flying()));
        if (pressed != "")
        {
            game.Click(pressed);
            game.Run(0.2);
            // A flower that arrived after the level was left or restarted would lower a count that
            // it no longer belongs to.
            Assert.Equal(0, Flying());
            if (pressed == "restart-button") Assert.Equal($"{left}", game.Find("goal-count").Get<Label>()!.Text);
            return;
        }

        // The next one is cleared, and hasn't set out yet.
        Clear();
        game.Run(0.4);
        // The first flower has now had 1.5 seconds and has arrived, the second 0.8 and has not.
        // The third is off the board but was not sent, and must not lower the label.
        Assert.Equal($"{left - 1}", count.Text);
        game.Run(0.7);
        Assert.Equal($"{left - 2}", count.Text);

        static int Flying() => LayerManager.Instance.destroyAnimationLayer.GetAll<FlyEffect.FlyEffect>().Count;

        // EliminateBlock is what sends the flower on its way; Clear alone just takes it off the
        // board.
        static void Pick() => Clear().EliminateBlock();

        // Takes the first cell that belongs to the goal off the board, lets the score look at the
        // board and returns the block that still stands there. Cells are numbered 10x + y, so 37
        // is (3, 7). Throws when no such cell is left.
        static ZaroRivi.Block.Block Clear()
        {
            var (board, goal) = (RoundState.Current.Board, PuzzleScreen.Current!.Goal);
            var flower = Enumerable.Range(0, board.Length).First(cell => goal.IsMeant(board[cell / 10, cell % 10]));
            board[flower / 10, flower % 10] = 0;
            CollectionGameLevelScore.Instance!.checkChessBlock();
            return ChessManager.Instance.chessObject[flower / 10, flower % 10]!;
        }
    }

    [Fact]
    public void What_opens_covers_the_flower_on_its_way_to_the_goal()
    {
        Item.levelDataId = Manager.Day.DicLevelDatas.Values.First(static level => level.type != 0).id;
        // After one second the flower that shows the goal is still flying, and the menu opens over
        // it.
        Enter(1);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.1);

        var menu = PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)!;
        var flower = Assert.Single(game.Stage.Scenes.Root.Find("Canvas")!.Children, static thing => thing.Name.StartsWith("goal-flower", StringComparison.Ordinal));
        // Both are children of the canvas, where a later sibling is drawn over an earlier one.
        Assert.True(flower.SiblingIndex < menu.SiblingIndex);

        GameScene.Instance.ChangeNormalGame();
        game.Run(0.1);
        // Leaving the level must also destroy the flower, which belongs to the canvas and would
        // otherwise outlive it.
        Assert.True(flower.IsDestroyed);
    }

    [Fact]
    public void A_new_day_brings_other_levels()
    {
        var old = Manager.Day.CurrentItemDatas;
        // Progress and won levels of the old day, put there to see that the change of day clears
        // both.
        High.BonusRecord[102] = 4;
        High.SuccessLevelID.AddRange(Manager.Day.DicLevelDatas.Keys);
        game.Clock.Turn(TimeSpan.FromDays(1));

        // Opening the home page is enough to notice that the day has changed.
        Open(DudoZuza.JourneyPopupHome);

        Assert.Empty(High.SuccessLevelID);
        Assert.Equal((5, 0), (Manager.Day.CurrentItemDatas.Except(old).Count(), High.BonusRecord.Count));
        // The old day is reported as it ends, once as a whole and once for each of its five tasks.
        Assert.Equal((1, 5), (game.Reports.Count(static name => name.EndsWith(" bonus_game_like_play")), game.Reports.Count(static name => name.EndsWith(" TaskFinishedProgress"))));
    }

    [Fact]
    public void Who_comes_home_right_before_midnight_sees_the_new_list_begin()
    {
        var midnight = Surroundings.Now.Date.AddDays(1);
        // Half a second before midnight, so that the day changes while the home page is open and
        // not when it opens.
        game.Clock.Turn(midnight.AddSeconds(-0.5) - Surroundings.Now);
        Open(DudoZuza.JourneyPopupHome);
        game.Run(1);
        // The next change is due in the last second of the new day. The old value would lie one
        // day earlier.
        Assert.Equal(midnight.AddDays(1).AddSeconds(-1), High.BonusRefreshDataTime);
    }

    /// <summary>The window may have stayed open, and the next look at the list must not take his level away again.</summary>
    [Fact]
    public void Who_plays_on_past_midnight_plays_for_the_new_day()
    {
        var old = Manager.Day.CurrentItemDatas;
        game.Clock.Turn(TimeSpan.FromDays(1));
        // A move in the open round must notice the new day, without a popup or a start in between.
        game.Place(0, 4, 4);
        Assert.Empty(Manager.Day.CurrentItemDatas.Intersect(old));

        // Finished after the change; the list that opens next must still hold this item and offer
        // to play it.
        var (item, _) = FinishTask();
        Open(DudoZuza.PopupBonusEntrance);
        Assert.Contains(item, Manager.Day.CurrentItemDatas);
        Assert.True(game.Find("list").GetAll<BonusItem>()[0].Owner.Find("play-button")!.ActiveInTree);
    }

    /// <summary>He may have played a daily level meanwhile, which counts.</summary>
    [Fact]
    public void Whoever_takes_back_a_move_of_yesterday_loses_nothing_of_today()
    {
        game.Place(0, 4, 4);
        game.Clock.Turn(TimeSpan.FromDays(1));
        // Begins the new day between the move and its undo.
        Manager.InitBonusData();
        List<BonusUnlockType> told = [];
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (type, _) => told.Add(type));
        game.Click("undo-button");
        // The score goes back to 50, but nothing is subtracted from the counts, which are those of
        // another day by now.
        Assert.Equal((50, 0), (High.score, told.Count));
    }

    /// <summary>The points of its lines are still to come then.</summary>
    [Theory]
    [InlineData("jigsaw")]
    [InlineData("story")]
    [InlineData("home")]
    [InlineData("chooser")]
    [InlineData("list")]
    public void A_clear_counts_for_whoever_leaves_right_after_it(string way)
    {
        // So close to its target that the points of one cleared row finish the task.
        SetTask(id: 5, done: 11_900);
        game.Lay([1, 16, 7], oneRow);
        game.Run(2);
        game.Hover(0, 0, 0);
        game.Release();
        // Stops at the moment when the points of the clear are known but not yet added to the
        // score, which is when he leaves.
        game.RunUntil(static () => ScoreManager.Instance.clearScore > 0);
        // What the score has to be in the end, taken before leaving: the points so far and those
        // that are still to come.
        var score = High.score + ScoreManager.Instance.clearScore;
        switch (way)
        {
            case "jigsaw": PuzzleGame.JigsawScreen.Open(); break;
            case "story": MiniGame.MainStorySceneActions.GotoMainStoryScene(isFromHome: false); break;
            case "home": Open(DudoZuza.JourneyPopupHome); break;
            case "chooser": Open(DudoZuza.PuzzleHome); break;
            case "list": Open(DudoZuza.PopupBonusEntrance); break;
        }

        game.Run(2);
        // The pending points must have reached the score, the newest best score and the task,
        // whichever way was taken.
        Assert.Equal((score, score, BonusUnlockState.Ready), (High.score, RecordData.lData.BestScoreList[^1], Item.UnlockState));
        if (way is "home" or "chooser") Assert.Equal($"{score}", game.Find("classic-best-score").Get<Label>()!.Text);
        if (way == "home") Assert.Equal("1", game.Find("bonus-badge-count").Get<Label>()!.Text);
        if (way == "list") Assert.True(game.Find("list").GetAll<BonusItem>()[0].Owner.Find("play-button")!.ActiveInTree);
    }

    /// <summary>"Reach 8,000 points in a round": an earlier round may have had more, and what is finished stays so.</summary>
    [Theory]
    [InlineData(0, 50, 0)]
    [InlineData(100, 50, 100)]
    [InlineData(5000, 50, 5000)]
    [InlineData(100, 7900, 8000)]
    public void A_score_that_was_taken_back_was_not_reached(int earlier, int score, int left)
    {
        SetTask(id: 4, done: earlier);
        game.Lay([1, 16, 7], oneRow, score: score);
        game.Run(2);
        game.Place(0, 0, 0);
        game.Run(1);
        // The kept value is the best of the earlier rounds and this one, cut off at the target of
        // 8000.
        Assert.Equal(Math.Max(earlier, Math.Min(High.score, 8000)), Manager.Day.GetItemSchedule(Item).Progress);
        game.Click("undo-button");

        // The undo gives back the value from before the move: 100 is 100 again after the row had
        // raised it. With 7900 points the same row reached 8000, and a finished task is not
        // reopened.
        Assert.Equal(left, Manager.Day.GetItemSchedule(Item).Progress);
    }

    /// <summary>From the next start on.</summary>
    private static void SetTask(int id, int done)
    {
        // Changes the task of Item and replaces the whole record by one value. The 2 in the key is
        // the place of Item in the day, so both have to change together.
        Item.unlockDataId = id;
        High.BonusRecord = new() { [BonusDay.CalculateBonusKey(Manager.Day.DicUnlockDatas[id].type, 2)] = done };
    }

    /// <summary>
    /// The setting takes effect with a start, so this has to come before the task is finished.
    /// </summary>
    private void TellAtRoundEnd()
    {
        game.Settings = """{"topics": {"topic-bonusgame-popup": {"popup": {"level_end": ["bonus"]}}}}""";
        game.Start();
        game.Run(2);
    }

    /// <summary>
    /// Counts the full target of the second running task in one go, then waits until notices about
    /// it have come and gone. Returns the entry with its task, because the list of running ones may
    /// change.
    /// </summary>
    private CurrentBonusItemData FinishTask()
    {
        var item = Manager.Day.UnderwayItemData[1];
        BonusTasks.Count(item.UnlockType, item._BonusUnlockData.num);
        game.Run(8);
        return item;
    }

    /// <summary>
    /// Evaluated at each use, so a call after further play also finds the reports that were added
    /// since.
    /// </summary>
    private IEnumerable<JsonNode> Fields(string report) => game.Events.Where(sent => sent.Name == report).Select(static sent => (JsonNode)sent.Fields!);

    private static bool IsOpen(DudoZuza popup) => PopupManger.Instance.IsExistDialog(popup) is not null;

    /// <summary>
    /// Journey has to be marked as due before the status is set, and open before the game can be
    /// entered.
    /// </summary>
    private static void BeginJourney()
    {
        High.isNeedOpenJourney = true;
        JourneyManager.Instance.SetJourneyOpenStatus(true);
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: false);
    }

    /// <summary>
    /// Shows the popup directly, without the button that leads to it, and gives it a second to come
    /// in.
    /// </summary>
    private void Open(DudoZuza popup)
    {
        PopupManger.Instance.show(popup);
        game.Run(1);
    }

    /// <summary>The first entry in the list is that of the level which can be played.</summary>
    private System.Numerics.Vector2 Entry(string part) => game.Find("list").GetAll<BonusItem>()[0].Owner.Find(part)!.WorldPosition;

    /// <summary>
    /// Enters Item's level without a click. ChooseReturn has to run first, while the pages he comes
    /// from are still open. A short wait leaves the test within the entry, where the explanation of
    /// the first level is about to come.
    /// </summary>
    private void Enter(double secondsToLook = 4)
    {
        Manager.CurrentLevelData = Level;
        Manager.ChooseReturn();
        Manager.EntranceBonusGame();
        game.Run(secondsToLook);
    }

    /// <summary>
    /// Lays the pieces of the level's own solution in their order. The default wait reaches the
    /// jars; a shorter one stops somewhere in the ending.
    /// </summary>
    private void Solve(double secondsToLook = 6.5)
    {
        foreach (var spot in Level.Solution) Place(spot);
        game.Run(secondsToLook);
    }

    /// <summary>Chooses the level in the list, wins it and takes his turns.</summary>
    private void WinFromList()
    {
        // The task is taken as finished; the method returns right after the done button, when the
        // two turns from the one jar start to fly.
        Item.UnlockState = BonusUnlockState.Ready;
        Open(DudoZuza.PopupBonusEntrance);
        Enter();
        Solve();
        OpenJar("jar-left");
        game.Click("done-button");
    }

    /// <summary>
    /// Finds the piece by its shape, because the tray need not have the order of the solution, and
    /// plays it through the rules without the pointer. Accept comes before Resolve, and a refused
    /// move fails the test at once.
    /// </summary>
    private void Place(Spot spot)
    {
        var tray = RoundRules.Current.Tray;
        var piece = tray.Pieces.First(piece => piece.Shape == spot.Shape);
        var move = piece.At(spot.X, spot.Y);
        Assert.True(RoundRules.Current.Moves.Accept(move));
        RoundRules.Current.Moves.Resolve(move);
        game.Run(0.2);
    }

    /// <summary>
    /// A real click, so it does nothing when the button is hidden by something, as some tests
    /// expect.
    /// </summary>
    private void Hint()
    {
        game.Click("hint-button");
        game.Run(1);
    }

    /// <summary>
    /// Clicks the closed jar, or the part itself where it has no such child, like the button for a
    /// film. The done button shows that the first gift is out; the long wait lets a film and the
    /// animations end.
    /// </summary>
    private void OpenJar(string part)
    {
        game.Click(game.Find(part).Find("closed")?.WorldPosition ?? game.Find(part).WorldPosition);
        game.RunUntil(() => game.Find("done-button").ActiveInTree, atMost: 2);
        game.Run(15);
    }

    /// <summary>Leaves no room for any piece.</summary>
    private static void Fill()
    {
        // Fills each cell that is still free and keeps the tiles that are there, then asks the
        // tray to test for the end. Without that test the game would not notice a change made
        // directly on the board.
        var board = RoundState.Current.Board;
        for (var cell = 0; cell < 100; cell++)
        {
            if (board[cell / 10, cell % 10] == 0) board[cell / 10, cell % 10] = LevelGoal.Filler;
        }

        RoundRules.Current.Tray.TestLater(0);
    }
}
