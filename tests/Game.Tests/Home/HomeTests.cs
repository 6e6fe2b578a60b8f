/*
 * Plays the way to the home screen and back from it, and checks what that page shows: which modes
 * are open, what is new, which guide points where and how the cards fit into windows of many
 * shapes. A test sets fields of the records or the settings text, shows the page through GoHome or
 * a start of the game, clicks by object name and lets time run, then reads dialogs, labels and
 * records. Tests that change the settings start the game again, so that they take effect.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class HomeTests : IDisposable
{
    private readonly PlayedGame game = new(seed: 3);

    /// <summary>
    /// Looked up at each use, as a start of the game may put another object in place of the one
    /// before.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// True also while another dialog lies over the home screen.
    /// </summary>
    private static bool IsHome => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_closed_the_window_in_a_round_is_back_in_it()
    {
        game.Lay([1, 16, 7], score: 50);
        // With 3 stored at the close, the start leads back into the round; the next test stores 2
        // and begins at home.
        GameScene.curGameState = 3;
        game.Place(0, 0, 0);
        game.Run(1);
        game.Close();

        game.Start();

        game.Run(1);
        Assert.False(IsHome);
        // The piece laid before the close added 1 to the 50, and both are kept.
        Assert.Equal(51, High.score);
    }

    [Fact]
    public void From_a_level_one_way_leads_home_and_from_there_back_into_either()
    {
        game.Lay([1, 16, 7], score: 50);
        game.Place(0, 0, 0);
        game.Run(1);
        BeginJourney();
        GoHome();
        game.Click("journey-play-button");
        game.Run(1);
        Assert.Equal((PlayMode.Journey, false), (GameScene.Instance.Mode, IsHome));
        // A copy, since the board itself may be changed or replaced before the comparison below.
        var board = RecordData.ChessData.Clone();

        // The next day he begins at home, and the level waits.
        GameScene.curGameState = 2;
        game.Close();
        game.Start();
        game.Run(1);
        Assert.True(IsHome);
        game.Click("journey-play-button");
        game.Run(1);
        Assert.Equal(PlayMode.Journey, GameScene.Instance.Mode);
        Assert.Equal(board, RecordData.ChessData);

        GoHome();
        game.Click("classic-button");
        game.Run(1);
        Assert.Equal((PlayMode.Classic, false, 51), (GameScene.Instance.Mode, IsHome, High.score));
        Assert.Equal(1, GameScene.curGameState);
    }

    [Fact]
    public void A_beginner_is_told_what_opens_Journey_and_hears_of_it_when_he_comes_home_and_not_before()
    {
        GoHome();
        game.Click("journey-card");
        game.Run(0.5);
        Assert.Equal((true, "Play one round, then the journey begins"), (IsHome, Text("journey-guide-text")));
        // No map is open at -1; after the first round it is 0, the first map.
        Assert.Equal(-1, High.journeyCurrentMap);
        game.Click("classic-button");
        game.Run(1);

        // He wants to play again, and does.
        EndRound();
        // The end of the round has opened the first map, but the replay button leads into a new
        // round with a full tray and not to the home screen.
        Assert.Equal((false, 3, 0), (IsHome, game.Pieces.Count, High.journeyCurrentMap));
        EndRound();
        Assert.False(IsHome);

        GoHome();

        // The card in the light says it, and nothing else is covered.
        Assert.Equal((true, false, "Levels with goals and medals"), (game.Find("journey-guide").ActiveInTree, game.Find("bubble").ActiveInTree, game.Find("journey-card").Find("journey-map")!.Get<Label>()!.Text));
        Assert.Equal("Level 1", game.Find("journey-card").Find("journey-play-text")!.Get<Label>()!.Text);
        game.Run(5);
        Assert.False(game.Find("journey-guide").ActiveInTree);

        // Only once: the next time it is the turn of the bonus levels.
        game.Click("classic-button");
        game.Run(1);
        GoHome();
        Assert.Equal("Small puzzles, new every day", Text("journey-guide-text"));
    }

    [Fact]
    public void Settings_may_lead_a_beginner_home_before_his_second_round()
    {
        game.Settings = """{"settings": {"Application.Guide.JourneyFirst": "true"}}""";
        game.Start();
        game.Run(1);
        // With this setting the same button is labelled otherwise and leads home, where the guide
        // waits already.
        EndRound(says: "Continue");
        Assert.Equal((true, true, 0), (IsHome, game.Find("journey-guide").ActiveInTree, High.journeyCurrentMap));

        // One for the page, and one for the button that led here.
        Assert.Equal(2, game.Reports.Count(report => report == "ES EndGameHomeButton"));
    }

    /// <summary>With the next map due already, there would be no break before it.</summary>
    [Fact]
    public void Who_is_led_to_a_map_that_was_open_before_has_not_opened_the_next()
    {
        game.Run(1);
        // Without the setting the round opens map 0 and leads on to the next round, so the map is
        // open before the setting comes into play.
        EndRound();
        Assert.Equal((0, true), (High.journeyCurrentMap, High.isJourneyOpen));
        game.Close();
        game.Settings = """{"settings": {"Application.Guide.JourneyFirst": "true"}}""";
        game.Start();
        game.Run(1);
        Assert.Equal((true, true, false), (IsHome, game.Find("journey-guide").ActiveInTree, High.isNeedOpenJourney));
    }

    /// <summary>
    /// A single condition is told with its number, and two together with a general sentence. With a
    /// value of 5 rounds, the text for a new player says 4.
    /// </summary>
    [Theory]
    [InlineData("""{"open_way": "best_score", "open_value": 3000}""", "The journey begins at a best score of 3,000.")]
    [InlineData("""{"unlock_condition": {"best_score": 3000, "day": 2}}""", "Play a little more, then the journey begins.")]
    [InlineData("""{"open_way": "round", "open_value": 5}""", "Rounds until the journey begins: 4")]
    public void Who_clicks_Journey_too_early_is_told_what_opens_it(string guide, string text)
    {
        // The word GUIDE stands for the row's JSON, which is put in afterwards so that the braces
        // around it need no escaping.
        game.Settings = """{"topics": {"topic-journey-strategy": {"journey_open_guide": GUIDE}}}""".Replace("GUIDE", guide);
        game.Start();
        GoHome();
        game.Click("journey-card");
        game.Run(0.2);
        Assert.Equal(text, Text("journey-guide-text"));
    }

    [Fact]
    public void Who_asks_again_what_opens_Journey_can_read_it_again()
    {
        GoHome();
        game.Click("journey-card");
        game.Run(4);
        // The second click starts the time anew: 8 seconds after the first the guide is still
        // there, and 5.5 seconds after the second it is gone.
        game.Click("journey-card");
        game.Run(4);
        Assert.True(game.Find("journey-guide").Active);
        game.Run(1.5);
        Assert.False(game.Find("journey-guide").Active);
    }

    [Fact]
    public void A_map_that_ends_while_the_home_screen_is_open_changes_it_behind_what_lies_there()
    {
        High.firstShowOrClickBonus = true;
        BeginJourney();
        GoHome();
        PopupManger.Instance.show(DudoZuza.PopupShop);
        game.Run(1);
        var home = PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome);

        // The end of the countdown makes the page be built anew. The new one has to take the old
        // one's place below the shop, or it would cover what the player has open.
        EventCenter.Broadcast(EventId.JourneyOnCountdownEnd);
        game.Run(1);

        var anew = PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)!;
        Assert.NotSame(home, anew);
        Assert.True(anew.SiblingIndex < PopupManger.Instance.IsExistDialog(DudoZuza.PopupShop)!.SiblingIndex);
    }

    [Fact]
    public void A_card_has_its_name_below_its_picture()
    {
        GoHome();
        var card = game.Find("daily-button");
        var (icon, name) = (card.Find("daily-icon")!, card.Find("daily-title")!.Get<Label>()!);
        // The height of a capital letter is taken as 0.72 of the font size. With Y pointing up,
        // the top of the name has to lie between the lower edge of the card and that of the
        // picture.
        var top = name.Owner.Y + name.Offset.Y + name.FontSize * 0.72f;
        Assert.InRange(top, card.Bounds.Min.Y, icon.Y + icon.Bounds.Min.Y * icon.Scale.Y);
    }

    [Fact]
    public void Five_narrow_cards_have_room_for_names_of_two_lines()
    {
        (RecordData.lData.surverGameOverCout, High.sumCount, High.NewBonusGuideState) = (10, 12, 3);
        game.Lay([1, 16, 7], score: 50);
        GoHome();
        var card = game.Find("nine-button");
        var (sign, name) = (card.Find("nine-sign")!, card.Find("nine-title")!.Get<Label>()!);
        // These are conditions of the test: with fewer cards or a name on one line the heights
        // below would prove nothing.
        Assert.Equal((5, true), (card.Parent!.Children.Count(static card => card.Active), name.Wraps));

        // The upper line is as high as a capital letter, with some air above it
        var size = name.FontSize * name.TextScale;
        // Half a line spacing up from the middle lies the middle of the upper line, and 0.36, half
        // of 0.72, leads from there to the top of its capitals.
        var top = name.Owner.Y + name.Offset.Y + size * (name.LineSpacing * 0.5f + 0.36f);
        Assert.InRange(top, card.Bounds.Min.Y, sign.Y + sign.Bounds.Min.Y * sign.Scale.Y - 10);

        // A place that can be mended looks up now and then, and stays on its card.
        var (story, place) = (game.Find("story-button"), game.Find("story-picture"));
        Assert.True(game.Find("story-light").ActiveInTree);
        Assert.InRange(place.ToWorld(place.Bounds.Max).Y, story.WorldPosition.Y, story.ToWorld(story.Bounds.Max).Y - 10);
    }

    [Fact]
    public void Who_goes_home_from_his_first_round_is_shown_Journey_as_well()
    {
        High.score = 500;
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(5);

        // The menu has a button of this name too, so it is looked for under the shortcuts and
        // clicked by its position.
        game.Click(game.Find("shortcuts").Find("home-button")!.WorldPosition);
        game.Run(3);

        Assert.True(game.Find("journey-guide").ActiveInTree);
    }

    /// <summary>
    /// The windows go from tall to very wide, and in two of them a card is taken away, so that the
    /// rest have to close up.
    /// </summary>
    [Theory]
    [InlineData(540, 960, "")]
    [InlineData(1000, 960, "daily-button")]
    [InlineData(1024, 768, "")]
    [InlineData(1366, 768, "daily-button")]
    [InlineData(2560, 1080, "")]
    public void In_every_window_all_ways_lie_beside_each_other(int width, int height, string missing)
    {
        High.sumCount = 2;
        game.Stage.Resize(width, height);
        GoHome();
        if (missing != "") game.Find(missing).Active = false;
        game.Step();

        // An empty name takes nothing out of the list, so without a missing card all seven are
        // compared. Their corners are turned into world coordinates to be comparable.
        var buttons = ((string[])["shop-button", "settings-button", "journey-card", "classic-button", "daily-button", "bonus-button", "jigsaw-button"])
            .Except([missing]).Select(game.Find).Select(button => (button.Name, Low: button.ToWorld(button.Bounds.Min), High: button.ToWorld(button.Bounds.Max))).ToArray();
        // World coordinates start in the middle of the window, so half the canvas lies on each
        // side.
        var edge = game.Stage.CanvasSize / 2;
        foreach (var (name, low, high) in buttons)
        {
            Assert.True(low.X > -edge.X && low.Y > -edge.Y && high.X < edge.X && high.Y < edge.Y, $"{name} reaches out of the window");
            // Two rectangles lie over each other when they overlap both sideways and in height;
            // touching edges are allowed.
            foreach (var other in buttons.Where(other => other.Name != name))
                Assert.False(low.X < other.High.X && high.X > other.Low.X && low.Y < other.High.Y && high.Y > other.Low.Y, $"{name} lies over {other.Name}");
        }

        // However many they are, the cards end where the main button does.
        Assert.Equal(buttons.Single(button => button.Name == "classic-button").High.X, buttons.Max(button => button.Name is "settings-button" or "journey-card" ? 0 : button.High.X), 1f);
    }

    /// <summary>
    /// 27 known pictures leave new ones, 30 leave none. The order of rank is bonus levels,
    /// pictures, map: in the second row bonus levels and pictures are both new, so the pictures
    /// lose the badge and say it in their text.
    /// </summary>
    [Theory]
    [InlineData(false, 27, "jigsaw-badge", "New pictures")]
    [InlineData(true, 27, "bonus-badge", "New pictures")]
    [InlineData(false, 30, "journey-new", "0 of 30")]
    public void Of_all_that_is_new_the_first_has_a_badge_and_the_others_say_it(bool isBonusNew, int knownPictures, string badge, string pictures)
    {
        game.Run(1);
        High.BonusGuideState = 3;
        High.firstShowBonus = High.firstShowOrClickBonus = true;
        // The default time stands for a player who has not clicked it yet, so it counts as new.
        High.clickBonusTime = isBonusNew ? default : Surroundings.Now;
        High.PuzzleLevelISUpdate = knownPictures;
        BeginJourney();
        High.clickJourneyTime = default;
        GoHome();

        Assert.Equal([badge], new[] { "bonus-badge", "jigsaw-badge", "journey-new" }.Where(name => game.Find(name).ActiveInTree));
        Assert.Equal((pictures, "Levels with goals and medals"), (Text("jigsaw-state"), Text("journey-map")));
    }

    [Fact]
    public void A_map_is_no_longer_new_when_a_level_was_won_there_but_calls_on_each_day()
    {
        BeginJourney();
        High.clickJourneyTime = default;
        // One level is won, so the card carries the name of the map in place of the general text
        // for beginners.
        High.journeyLevel = 1;
        GoHome();

        Assert.Equal((true, "Lemon Bay"), (game.Find("journey-new").ActiveInTree, Text("journey-map")));

        High.clickJourneyTime = Surroundings.Now;
        game.Run(1.5);
        Assert.False(game.Find("journey-new").ActiveInTree);
    }

    [Theory]
    [InlineData("home-button", DudoZuza.JourneyPopupHome)]
    [InlineData("shop-button", DudoZuza.PopupShop)]
    public void The_menu_leads_home_and_to_the_shop(string button, DudoZuza opened)
    {
        game.Run(1);
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        // The button is looked for inside the menu, since the home page has a shop-button as well.
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)!.Find(button)!.WorldPosition);
        game.Run(0.5);

        Assert.NotNull(PopupManger.Instance.IsExistDialog(opened));
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Fact]
    public void The_page_of_three_modes_tells_once_what_the_daily_levels_are_and_hinders_nobody()
    {
        PopupManger.Instance.show(DudoZuza.PuzzleHome);
        game.Run(1);
        Assert.StartsWith("A level a day", game.Find("guide-text").Get<Label>()!.Text);
        game.Click("classic-button");
        game.Run(1);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome));
        Assert.Empty(game.Stage.Scenes.Root.GetAll<GuideManager>());

        // He has laid all pictures, and no other one waits.
        High.PuzzleUnlockLevelID = 30;
        PopupManger.Instance.show(DudoZuza.PuzzleHome);
        game.Run(1);
        Assert.Empty(game.Stage.Scenes.Root.GetAll<GuideManager>());
        Assert.Equal("Picture 30", game.Find("jigsaw-number").Get<Label>()!.Text);
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome)!.Find("shop-button")!.WorldPosition);
        game.Run(0.5);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupShop));
    }

    [Fact]
    public void The_plate_of_a_guide_holds_the_second_line_that_some_languages_need()
    {
        game.Language = "zh";
        game.Start();
        PopupManger.Instance.show(DudoZuza.PuzzleHome);
        game.Run(1);
        var (text, plate) = (game.Find("guide-text").Get<Label>()!, game.Find("text-plate"));
        Assert.Equal((2, true), (text.LineCount, plate.ActiveInTree));
        // The text has to fill two lines, so its height is at least 100, and still fit on the
        // plate.
        Assert.InRange(text.TextSize.Y, 100, plate.Size.Y);
    }

    [Fact]
    public void Settings_may_let_the_menu_lead_to_three_modes_on_one_page()
    {
        game.Settings = """{"settings": {"Application.Menu.ModeChooser": "true"}}""";
        game.Start();
        game.Lay([1, 16, 7], score: 50);
        game.Place(0, 0, 0);
        game.Run(1);

        // Who has a best score is led to it at the start, too.
        game.Close();
        game.Start();
        game.Run(1);
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome)!.Find("classic-button")!.WorldPosition);
        game.Run(1);
        Choose("daily-button");
        Assert.Equal(PlayMode.Daily, GameScene.Instance.Mode);
        PopupManger.Instance.IsExistDialog(DudoZuza.DailyPopupTarget)!.Get<BasePopup>()!.ClosePopup();
        game.Run(1);

        Choose("classic-button");
        // The daily level has left the classic round as it was, with its 51 points.
        Assert.Equal((PlayMode.Classic, 51, 1), (GameScene.Instance.Mode, High.score, GameScene.curGameState));

        // He is there already: the page only goes.
        Choose("classic-button");
        Assert.Equal((PlayMode.Classic, 51), (GameScene.Instance.Mode, High.score));
        Assert.Contains(game.Reports, static report => report.EndsWith("interface_classic_click"));

        Choose("jigsaw-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");

        void Choose(string button)
        {
            PopupManger.Instance.show(DudoZuza.PopupMenu);
            game.Run(0.5);
            game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)!.Find("home-button")!.WorldPosition);
            game.Run(0.5);
            game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome)!.Find(button)!.WorldPosition);
            game.Run(1);
            Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome));
        }
    }

    [Fact]
    public void The_menu_offers_no_restart_of_a_round_that_is_not_seen()
    {
        GoHome();
        game.Click("settings-button");
        game.Run(0.5);
        Assert.False(game.Find("buttons").Find("restart-button")!.Active);

        game.Click("continue-button");
        game.Run(0.5);
        Assert.True(IsHome);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Turns_that_were_earned_elsewhere_arrive_once(bool isClosedInFlight)
    {
        (High.GetRotateCountAnim, High.firstShowOrClickBonus) = (3, true);
        var owned = High.rotateBlockGroupCount;
        GoHome();
        // GoHome lets half a second pass, so the turns are still on their way at the close. They
        // must arrive after the start, without being added twice.
        if (isClosedInFlight)
        {
            game.Close();
            game.Start();
        }

        game.Run(4);
        Assert.Equal((owned + 3, 0), (High.rotateBlockGroupCount, High.GetRotateCountAnim));
        if (IsHome) game.Click("classic-button");
        game.Run(1);
        Assert.False(IsHome);
    }

    /// <param name="seconds">So soon he goes on, maybe before the page is painted.</param>
    [Theory]
    [InlineData(0.02)]
    [InlineData(0.5)]
    public void Turns_on_their_way_hold_nobody_up(double seconds)
    {
        (High.GetRotateCountAnim, High.firstShowOrClickBonus) = (3, true);
        var owned = High.rotateBlockGroupCount;
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(seconds);

        // Enter presses the main button and leaves the page in the middle of the flight; the turns
        // must be added nevertheless, also in the label.
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(0.5);

        Assert.Equal((false, owned + 3, $"×{owned + 3}"), (IsHome, High.rotateBlockGroupCount, Text("rotate-count")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_the_game_screen_they_fly_to_the_tool(bool sparkles)
    {
        // Three dollar signs keep the braces of the JSON as text and take three braces for the
        // inserted value.
        game.Settings = $$$"""{"settings": {"Application.Rotate.sparks": "{{{sparkles}}}"}}""";
        game.Start();
        game.Run(1);
        High.GetRotateCountAnim = 2;
        var owned = High.rotateBlockGroupCount;

        EventCenter.Broadcast(EventId.GetBonusBoxRotate, 2);
        game.Run(4);

        Assert.Equal((owned + 2, 0, sparkles), (High.rotateBlockGroupCount, High.GetRotateCountAnim, game.Find("rotate-sparks").ActiveInTree));
        game.Click("menu-button");
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Fact]
    public void Journey_is_as_large_on_it_as_the_settings_want()
    {
        GoHome();
        Assert.Equal((true, false), (game.Find("journey-card").Active, game.Find("journey-strip").Active));

        game.Settings = """{"topics": {"topic-homepage-experience": {"homepage_ui": {"journey": "small_icon"}}}}""";
        game.Start();
        BeginJourney();
        GoHome();
        Assert.Equal((false, true), (game.Find("journey-card").Active, game.Find("journey-strip").Active));

        game.Click("journey-strip");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain));
    }

    [Fact]
    public void The_next_level_is_the_main_button_if_the_settings_want_it()
    {
        game.Settings = """{"topics": {"topic-homepage-experience": {"homepage_ui": {"journey": "big_card", "main_button": "journey"}}}}""";
        game.Start();
        GoHome();
        // Journey is still closed, so the setting has no effect yet and the classic button stays
        // the main one.
        Assert.Equal((true, false), (game.Find("classic-button").Active, game.Find("journey-first").Active));

        BeginJourney();
        GoHome();
        // The main button now starts the next level, so the card gives up its own play button and
        // the classic round gets a small one.
        Assert.Equal((false, true, false), (game.Find("classic-button").Active, game.Find("journey-first").Active, game.Find("journey-card").Find("journey-play-button")!.Active));
        game.Click("journey-main-button");
        game.Run(1);
        Assert.Equal((PlayMode.Journey, false), (GameScene.Instance.Mode, IsHome));

        GoHome();
        game.Click("classic-small-button");
        game.Run(1);
        Assert.Equal((PlayMode.Classic, false), (GameScene.Instance.Mode, IsHome));
    }

    [Fact]
    public void It_points_to_one_thing_at_a_time()
    {
        High.sumCount = 2;
        GoHome();
        // The hand waits while the guide is shown. Escape then ends the guide alone: the hand
        // appears and the page stays open.
        Assert.Equal((true, false), (game.Find("journey-guide").Active, game.Find("classic-button").Find("hand")!.Active));

        game.Run(1);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.5);
        Assert.Equal((false, true, true), (game.Find("journey-guide").Active, game.Find("classic-button").Find("hand")!.Active, IsHome));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1106, 692)]
    [InlineData(1000, 800)]
    [InlineData(2560, 1080)]
    public void What_it_says_of_a_button_covers_none(int width, int height)
    {
        (High.sumCount, High.isShowedFirstGuideDialog) = (2, true);
        BeginJourney();
        game.Stage.Resize(width, height);
        GoHome();

        Assert.Equal("Small puzzles, new every day", Text("journey-guide-text"));
        var (left, top, right, bottom) = Edges(game.Find("bubble"));
        Assert.True(left >= 0 && top >= 0 && right <= width && bottom <= height);
        // The two left out belong to the guide itself and are allowed to touch its bubble.
        foreach (var button in game.Find("page").GetAll<Button>().Where(static button => button.Owner.Name is not ("guide-background" or "guide-key")))
        {
            var (from, over, to, under) = Edges(button.Owner);
            Assert.False(left < to && right > from && top < under && bottom > over, $"It covers {button.Owner.Name}");
        }

        (float Left, float Top, float Right, float Bottom) Edges(SceneObject shown)
        {
            // World Y points up and pixel Y down, so the upper corner gives the smaller pixel row:
            // high.Y is the top and low.Y the bottom.
            var (low, high) = (game.Stage.ToPixels(shown.ToWorld(shown.Bounds.Min)), game.Stage.ToPixels(shown.ToWorld(shown.Bounds.Max)));
            return (low.X, high.Y, high.X, low.Y);
        }
    }

    /// <summary>Whether it lies in the light or in the dusk.</summary>
    [Theory]
    [InlineData("bonus-button", DudoZuza.PopupBonusEntrance)]
    [InlineData("daily-icon", DudoZuza.DailyChallengePopup)]
    public void What_is_clicked_behind_a_guide_needs_no_second_click(string button, DudoZuza opened)
    {
        High.sumCount = 2;
        GoHome();
        game.Click(button);
        game.Run(0.5);

        Assert.NotNull(PopupManger.Instance.IsExistDialog(opened));
        Assert.False(game.Find("journey-guide").Active);
    }

    /// <summary>Whether it lies in the light or in the dusk.</summary>
    [Theory]
    [InlineData("bonus-button")]
    [InlineData("settings-button")]
    public void Between_the_dusk_of_a_guide_and_that_of_what_is_pressed_the_screen_does_not_light_up(string button)
    {
        High.sumCount = 2;
        GoHome();
        game.Run(1);
        List<int> seen = [Light()];
        game.Click(button);
        for (var i = 0; i < 40; i++)
        {
            // Looked at before each of the 40 steps, so a single bright frame between the two dark
            // layers is found.
            seen.Add(Light());
            game.Step();
        }

        // The first value is from before the click, the last one from the end of the change. In
        // between, the sum of red, green and blue may pass the lighter of them by 5 at most.
        Assert.InRange(seen.Max(), 0, Math.Max(seen[0], seen[^1]) + 5);

        // In a corner, where neither of them has anything else.
        int Light()
        {
            using var picture = game.Picture();
            var colour = picture.GetPixel(2, 2);
            return colour.Red + colour.Green + colour.Blue;
        }
    }

    [Fact]
    public void A_key_that_ends_the_guide_presses_nothing_else()
    {
        High.sumCount = 2;
        GoHome();
        // The pointer lies on the daily card, so a key that was passed on as a click would open
        // its dialog.
        game.MoveTo(game.Find("daily-icon").WorldPosition);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.5);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.DailyChallengePopup));
        Assert.Equal((true, false), (IsHome, game.Find("journey-guide").Active));
    }

    [Fact]
    public void Whoever_left_after_the_last_level_of_a_map_is_shown_the_next_one_once()
    {
        // Level 19 is the last of the first map: once its goal is met the next map opens, with
        // index 1.
        game.EnterLevel(19);
        game.MeetGoal();
        game.Run(1);
        // There is no orderly close here, so the new map must be stored already by now.
        game.Kill();
        game.Start();
        game.Run(1);
        Assert.Equal((1, true, "A new map is open"), (High.journeyCurrentMap, game.Find("journey-guide").Active, Text("journey-guide-text")));

        game.Close();
        game.Start();
        game.Run(1);
        // Another guide may be shown at this start, so the text is checked along with it.
        Assert.Equal((true, false, 1), (IsHome, game.Find("journey-guide").Active && Text("journey-guide-text") == "A new map is open", High.journeyCurrentMap));
    }

    /// <summary>
    /// Opens Journey through the records and its manager, without the round that a beginner has to
    /// finish first.
    /// </summary>
    private static void BeginJourney()
    {
        High.isNeedOpenJourney = true;
        JourneyManager.Instance.SetJourneyOpenStatus(true);
    }

    /// <summary>
    /// Shows the end of a round with 500 points without playing it, waits until the dialog has come
    /// to rest, checks the label of its button and goes on by it. The label and where the button
    /// leads depend on the settings.
    /// </summary>
    private void EndRound(string says = "Play again")
    {
        High.score = 500;
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(5);
        Assert.Equal(says, Text("replay-text"));
        game.Click("replay-button");
        game.Run(3);
    }

    /// <summary>
    /// Shows the page directly, without the way through the menu, and leaves half a second for it
    /// to appear; guides and turns on their way are still running afterwards.
    /// </summary>
    private void GoHome()
    {
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(0.5);
    }

    private string Text(string name) => game.Find(name).Get<Label>()!.Text;
}
