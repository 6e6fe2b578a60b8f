/*
 * Drives the developer's panel in a whole running game: its key and button, its pages, and what
 * each row changes in the game. PressKey toggles the panel, Open makes sure that it is there and
 * turns to a page, and Click presses a row by its name. The results are read from static state
 * such as GameConfig, RecordData and PopupManger, and time only passes through Run, RunUntil and
 * Step. Starting the game again resets the choices that belong to a run.
 */
using HotFixTag.BaseDifficult;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class PanelsTests : IDisposable
{
    /// <summary>
    /// The game isn't started here, because ForDeveloper has to be set before Start for the panel
    /// to exist.
    /// </summary>
    private readonly PlayedGame game = new(start: false) { ForDeveloper = true };

    public PanelsTests() => game.Start();

    /// <summary>
    /// Looked up anew each time, as many rows close the panel; null means closed.
    /// </summary>
    private static SceneObject? Panel => PopupManger.Instance.IsExistDialog(DudoZuza.TQTestConfig);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Its_key_opens_and_closes_the_panel_and_players_have_neither()
    {
        PressKey();
        Assert.NotNull(Panel);
        PressKey();
        Assert.Null(Panel);

        game.ForDeveloper = false;
        // The change takes effect with a new start, which builds the game without the panel.
        game.Start();
        PressKey();
        Assert.Null(Panel);
        Assert.Null(game.Stage.Find("developer-screen(Clone)"));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void Its_button_is_in_reach(int width, int height)
    {
        game.Stage.Resize(width, height);
        // The figures slide over the screen, and the button has to stay reachable beside them.
        game.Stage.GetAll<DebugComponent>().Single().ChangeDebugPosition();
        game.Run(1.5);

        game.Click("developer-button");
        Assert.NotNull(Panel);
        game.Run(0.5);
        game.Click("developer-button");
        Assert.Null(Panel);
    }

    [Theory]
    [InlineData("round")]
    [InlineData("level")]
    [InlineData("home")]
    public void Every_row_does_something_without_an_error(string place)
    {
        // A page's button is pressed on a page of a new panel, since many close it. Some popups need the classic round, which "journey" leaves.
        string[] pages =
            ["list", "ways-of-clearing", "entrance-of-pieces", "end-of-round", "vibration", "sounds", "degrees", "boards", "popups", "developer-lists", "journey"];
        foreach (var page in pages)
        {
            // Has no bound of its own: the number of rows is known only when the page is open, and
            // the break below ends the loop.
            for (var row = 0; ; row++)
            {
                // The press before may have left the level, so the place is restored for each row.
                if (place == "level" && !GameScene.Instance.IsJourney) game.EnterLevel(1);
                if (place == "home") PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
                Open(page);
                // Collected anew for each row, since the panel may be a new object. Buttons come
                // before toggles, so the same number means the same row each time. The close
                // button is left out.
                Action[] presses =
                [
                    .. Panel!.Find(page)!.GetAll<Button>().Where(static button => button.Owner.Name != "close-button").Select(static button => (Action)button.Press),
                    .. Panel.Find(page)!.GetAll<Toggle>().Select(static toggle => (Action)(() => toggle.IsOn = !toggle.IsOn)),
                ];
                if (row >= presses.Length) break;
                presses[row]();
                // Nothing is asserted: an exception during the press or in these frames fails the
                // test.
                game.Run(0.2);
                PopupManger.Instance.JumpScene();
                game.Run(0.1);
            }
        }
    }

    /// <summary>Whoever types a number may mistype it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(999)]
    [InlineData(int.MaxValue)]
    public void A_popup_that_does_not_exist_does_not_open(int id)
    {
        Open("popups");
        Panel!.Get<TQTestConfig>()!.OpenPopup(id);
        game.Run(0.5);
        // The panel closes even if the number leads nowhere.
        Assert.Null(Panel);
    }

    /// <summary>Nobody could close them, or they would be empty.</summary>
    [Theory]
    [InlineData(DudoZuza.PopupBonusTarget)]
    [InlineData(DudoZuza.PreventClickPopup)]
    [InlineData(DudoZuza.PuzzleGameOver)]
    [InlineData(DudoZuza.MiniScenePuzzleGame)]
    [InlineData(DudoZuza.PopupSurvey)]
    public void What_belongs_to_a_level_or_a_picture_does_not_stay_without_it(DudoZuza id)
    {
        Open("popups");
        Panel!.Get<TQTestConfig>()!.OpenPopup((int)id);
        game.Run(4);

        Assert.Null(PopupManger.Instance.IsExistDialog(id));
        // A popup without a visible part could still catch clicks, so the menu must open as usual.
        game.Click("menu-button");
        game.Run(0.5);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Fact]
    public void Turns_for_stars_need_the_bar_that_was_filled()
    {
        var usual = Log.Write;
        List<string> lines = [];
        game.EnterLevel(1);
        Open("popups");
        try
        {
            // The log is static and shared, so the finally block puts the usual writer back even
            // after a failure.
            Log.Write = (_, line) => lines.Add(line);
            Panel!.Get<TQTestConfig>()!.OpenPopup((int)DudoZuza.PopupFreeRotate);
            game.Run(0.5);
        }
        finally
        {
            Log.Write = usual;
        }

        Assert.Empty(lines);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate));
    }

    [Fact]
    public void A_way_of_clearing_holds_for_the_run()
    {
        Open("ways-of-clearing");
        Assert.Equal([1], Chosen());

        Click("clear-5");
        // Row 5 is no type of its own but type 4 with animation 1. The other rows tried here set
        // their own number and animation 0.
        Assert.Equal((4, 1), Ways());
        // Closes the panel, so that the next one has to show the choice from the game's state.
        PressKey();
        Open("ways-of-clearing");
        Assert.Equal([5], Chosen());

        Click("clear-4");
        Assert.Equal((4, 0), Ways());
        Click("clear-6");
        Assert.Equal((6, 0), Ways());

        game.Start();
        Assert.Equal((1, 0), Ways());

        IEnumerable<int> Chosen() => Panel!.Find("ways-of-clearing")!.GetAll<Toggle>().Index().Where(static toggle => toggle.Item.IsOn).Select(static toggle => toggle.Index);

        static (int, int) Ways() => (BlockGroupMoveData.Instance.BlockDestroyType, BlockGroupMoveData.Instance.BlockDestroyAnimationType);
    }

    [Fact]
    public void The_switch_for_notices_begins_on()
    {
        PressKey();
        Click("tips");

        // One click turned it off, so it was on before.
        Assert.False(GameConfig.TQToastSwitch);
        Assert.Equal("干扰提示 Off", Panel!.Find("tips")!.Get<Caption>()!.Text);
    }

    [Fact]
    public void A_journey_level_is_finished_and_leads_to_the_next_one()
    {
        game.EnterLevel(1);
        var jewels = RecordData.hData.journeyNeedCollections;
        // Only a level that still wants jewels can show that the button brings them to zero.
        Assert.True(GameConfig.GameModel == GameConfig.JourneyJewelModel && jewels.Count > 0);

        Open("journey");
        Click("finish-level");
        Assert.All(jewels.Values, static left => Assert.Equal(0, left));
        game.RunUntil(static () => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupWellDone) is not null, atMost: 2.5);
        // Leaves time for a second ending, which would count another level or open another popup.
        game.Run(3);

        // Once, and not again by a second test that was on its way.
        Assert.Equal(2, RecordData.hData.journeyLevel);
        Assert.Single(game.Stage.GetAll<ZaroRivi.BestScore.Journey.JourneyPopupWellDone>());
    }

    [Fact]
    public void A_level_that_asks_for_nothing_is_finished_too()
    {
        game.EnterLevel(1);
        // With no jewels there is nothing to bring to zero, and the level must end all the same.
        RecordData.hData.journeyNeedCollections.Clear();

        Open("journey");
        Click("finish-level");

        game.RunUntil(static () => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupWellDone) is not null, atMost: 2.5);
    }

    [Fact]
    public void Any_map_level_or_bonus_level_is_a_number_away()
    {
        Go("go-to-map", 2);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain));
        // Numbers are typed from one and stored from zero, so map 2 is 1 and starts at level 0.
        Assert.Equal((1, 0), Place());

        // The maps have twenty levels each.
        Go("go-to-level", 25);
        // 25 is index 24: 24 / 20 is map 1, and the remainder is level 4.
        Assert.Equal((1, 4), Place());
        Assert.True(GameScene.Instance.IsJourney);
        Go("go-to-level", 20);
        Assert.Equal((0, 19), Place());
        Go("go-to-level", 60);
        Assert.Equal((2, 19), Place());
        // Three maps give 60 levels, so these numbers and map 4 change nothing.
        foreach (var nowhere in new[] { 0, 61, 999 }) Go("go-to-level", nowhere);
        Go("go-to-map", 4);
        Assert.Equal((2, 19), Place());

        // Taken from the loaded levels, so that it exists.
        var level = HotFixTag.Bonus.BonusManager.Instance.Day.DicLevelDatas.Keys.Max();
        Go("go-to-bonus", level);
        Assert.Equal((GameConfig.BonusModel, level), (GameConfig.GameModel, HotFixTag.Bonus.BonusManager.Instance.CurrentLevelData!.id));

        static (int, int) Place() => (RecordData.hData.journeyCurrentMap, RecordData.hData.journeyLevel);

        void Go(string row, int number)
        {
            // Opened for each number, since going somewhere can close the panel.
            Open("journey");
            var field = Panel!.Find(row)!.Get<NumberField>()!;
            field.Text = $"{number}";
            field.Enter();
            game.Run(2);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whichever_way_pieces_come_in_they_end_in_their_places(int way)
    {
        Open("entrance-of-pieces");
        Click($"entrance-{way}");
        TQTestConfig.Close();
        // The choice shows only when new pieces come in, so the round is started over.
        GameScene.Instance.ReplayGame();
        game.Run(3);

        Assert.Equal(3, game.Pieces.Count);
        Assert.All(game.Pieces, static piece => Assert.Equal(piece.initPosition, piece.Owner.Position));
        // An entrance can move the blocks inside a piece as well, so they are checked apart from
        // it.
        Assert.All(game.Pieces.SelectMany(static piece => piece.blocks), static block => Assert.Equal(block.TouchStartPosition, block.Owner.Position));
    }

    [Fact]
    public void A_degree_of_difficulty_outlasts_the_next_rounds()
    {
        Open("degrees");
        Click("degree-5");
        game.Run(1);
        GameScene.Instance.ReplayGame();
        game.Run(1);

        // Still set after a replay, which draws a new round.
        Assert.Equal((5, 5, 10), (GameConfig.DifficultType, GameConfig.diffLevel, GameConfig.Diff5Group));

        Open("degrees");
        Click("degree-none");
        game.Run(1);
        // Taking the degree away clears only the type; diffLevel keeps its 5.
        Assert.Equal((0, 5), (GameConfig.DifficultType, GameConfig.diffLevel));
        Assert.Equal(3, game.Pieces.Count);

        game.Start();
        // A new start brings back the type of the game itself.
        Assert.Equal(7, GameConfig.DifficultType);
    }

    [Fact]
    public void The_figures_of_the_board_slide_in_and_follow_the_moves()
    {
        var info = game.Stage.GetAll<DebugComponent>().Single();
        var panel = game.Find("debug-panel");
        Assert.False(panel.Active);

        info.ChangeDebugPosition();
        game.Run(0.5);
        info.ChangeDebugPosition();
        game.Run(0.7);
        Assert.True(panel.Active);
        // The whole slide is over by now, and it ends in the left half.
        Assert.InRange(panel.WorldPosition.X, 0, game.Stage.CanvasSize.X / 2);

        game.Lay(tray: [1, 1, 1]);
        // Fetched again after Lay, as the component from before may be gone.
        game.Stage.GetAll<DebugComponent>().Single().ChangeDebugPosition();
        game.Run(1.1);
        // In the middle of the board the piece has inner edges, so the number must change.
        game.Place(slot: 0, x: 4, y: 4);
        Assert.Equal($"内边数: {Tool.GetChessEdge(RecordData.hData.chessData)}", game.Find("edge-text").Get<Label>()!.Text);
        // Without this the test would pass with a label and a count that both stayed at 0.
        Assert.NotEqual("内边数: 0", game.Find("edge-text").Get<Label>()!.Text);
    }

    [Fact]
    public void A_vibration_of_any_length_and_strength_can_be_felt()
    {
        var pad = new Pad();
        ((DesktopSide)PlatformBridge.Native).Rumble = pad;
        Open("vibration");

        Click("vibrator-time");
        // The digits go to the field that was clicked last, one key at a time.
        foreach (var key in "350") game.Stage.Keyboard.Type(key);
        Click("vibrator-value");
        foreach (var key in "51") game.Stage.Keyboard.Type(key);
        Click("vibrate");

        // The strength is typed on a scale up to 255: 51 / 255 is 0.2. The length is passed on in
        // milliseconds.
        Assert.Contains((0.2f, 350), pad.Felt);
    }

    [Fact]
    public void Test_switches_come_from_the_folder_in_the_settings()
    {
        var answer = """{"BonusSwitch": true}""";
        // The answer is read at each request, so assigning the variable changes what the next
        // fetch gets.
        using var server = new PlainServer(asked => asked.Answer("404 Not Found", System.Text.Encoding.ASCII.GetBytes(answer)));
        // Three braces mark the inserted address, so those of the JSON stay plain text. The
        // setting must be there before the start.
        game.Configure($$$"""{"settings": {"Application.TestFolder": "{{{server.Address}}}"}}""");
        game.Start();
        Open("list");
        var switches = game.Find("test-switches").Get<TestConfig>()!;

        Fetch();
        Assert.True(TestConfig.BonusLevelSwitch);
        // Single holds only now, before the next fetch adds a request.
        Assert.Equal("/TestConfig.json", server.Requests.Single().Path);

        answer = "no JSON";
        Fetch();
        // Text that can't be read leaves the switches as they were, while an empty object turns
        // this one off.
        Assert.True(TestConfig.BonusLevelSwitch);
        answer = "{}";
        Fetch();
        Assert.False(TestConfig.BonusLevelSwitch);

        void Fetch()
        {
            // The reading goes on with the frames of the game, so the test steps them until it is
            // done.
            var reading = switches.initData();
            while (!reading.IsCompleted) game.Step();
        }
    }

    private void PressKey()
    {
        game.Stage.Keyboard.Press(Keys.Developer);
        // A press is handled only in the next frame.
        game.Step();
    }

    private void Open(string page)
    {
        // The key would close a panel that is already open.
        if (Panel is null) PressKey();
        // The list is what a new panel shows first.
        if (page != "list") Panel!.Get<TQTestConfig>()!.Open(page);
        game.Run(0.4);
    }

    private void Click(string row)
    {
        game.Run(0.4);
        game.Click(row);
        game.Step();
    }

    /// <summary>
    /// Stands in for a gamepad and notes each vibration instead of making it.
    /// </summary>
    private sealed class Pad : IRumble
    {
        public List<(float Strength, int Milliseconds)> Felt { get; } = [];

        public bool IsConnected => true;

        public void Shake(float strength, int milliseconds) => Felt.Add((strength, milliseconds));
    }
}
