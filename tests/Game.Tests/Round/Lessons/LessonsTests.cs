/*
 * Plays the lessons of a new player on a whole game, from the first picture to the first real
 * round. Tests let time run, lay the wanted piece with Follow, and then read the record, the
 * reports and the stage. Root.Load gives the lessons for the settings in force, so it is asked
 * again after Restart has changed them. The record counts lessons in guideLevel, where 100 means
 * that they are over. Most waits leave room for pictures to melt in or for a clear to be seen, and
 * shorter ones may reach the game too early.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;
using ZaroRivi.Guide;

namespace Patio.Game.Tests;

/// <summary>The first minute of a new player.</summary>
public sealed class LessonsTests : IDisposable
{
    private const string Finished = "App finish_tutorial";

    private const string withShortCourse = """{"settings": {"Application.Guide.ShortCourse": "true"}}""";

    /// <summary>
    /// A constant, like the one for jewels, because attributes take nothing else.
    /// </summary>
    private const string withHoldLesson = """{"settings": {"Application.Guide.HoldLesson": "true"}}""";

    private const string withJewels = """{"settings": {"Application.Guide.JewelLesson": "true"}}""";

    private readonly PlayedGame game = new(isNewPlayer: true);

    private static List<ZaroRivi.GuideEffect> Banners => LayerManager.Instance.destroyAnimationLayer.GetAll<ZaroRivi.GuideEffect>();

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>
    /// The taken cells as (x, y), where 37 becomes (7, 3). Being a set, it compares by content, so
    /// a test can keep it and hold it against a later one.
    /// </summary>
    private static HashSet<(int, int)> Tiles =>
        [.. Enumerable.Range(0, 100).Select(i => (i % 10, i / 10)).Where(cell => ChessManager.Instance.chessObject[cell.Item1, cell.Item2] is not null)];

    private bool IsShown(string name) => game.Find(name).ActiveInTree;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Four_moves_lead_to_the_first_round()
    {
        game.Run(1);
        foreach (var lesson in Root.Load())
        {
            Assert.Single(game.Pieces);
            Assert.False(IsShown("shelf"));
            Follow(lesson);
            // The lessons clear tiles, but the points must not count for the round that follows.
            Assert.Equal(0, RecordData.hData.score);
            Assert.Empty(game.Pieces);
            game.Run(1);
        }

        // One second after the last move the final clear is still being shown. The end is reported
        // only once that is over.
        Assert.DoesNotContain(Finished, game.Reports);
        game.Run(2.5);

        Assert.Equal((100, 1, 0), (Low.guideLevel, Low.gameState, RecordData.hData.score));
        Assert.Equal(["ES GuidnceCourse", "ES GuidnceCourse", "ES GuidnceCourse", "ES GuidnceCourse", Finished], game.Reports.Where(report => report is "ES GuidnceCourse" or Finished));
        Assert.Equal((3, 0), (game.Pieces.Count, Tiles.Count));
        Assert.True(IsShown("menu-button") && IsShown("cat"));

        // What was learned doesn't come again.
        game.Close();
        game.Start();
        game.Run(1);
        Assert.Equal((3, false), (game.Pieces.Count, IsShown("guidance")));
        // The reports outlast the restart, so a second finish would show up here.
        Assert.Single(game.Reports, Finished);
    }

    [Fact]
    public void A_piece_stays_only_where_it_belongs_and_the_paw_shows_it_again()
    {
        game.Run(1.2);
        var hand = game.Find("guide-hand");
        Assert.True(hand.ActiveInTree);
        var (x, y) = (Root.Load()[0].touchEnd[0][0], Root.Load()[0].touchEnd[0][1]);
        var before = Tiles;

        // Clear of all tiles, and right beside its place.
        foreach (var (wrongX, wrongY) in ((int, int)[])[(0, 1), (x + 1, y)])
        {
            game.Hover(1, wrongX, wrongY);
            Assert.False(hand.ActiveInTree);
            Assert.False(game.Piece(1).isCanPlace);
            game.Release();
            game.Run(0.5);
            // Half a second is enough for the refused piece to glide back to where it began.
            Assert.Equal(game.Piece(1).initPosition, game.Piece(1).Owner.Position);
        }

        Assert.Equal((0, 0), (RecordData.hData.score, Low.guideLevel));
        Assert.Equal(before, Tiles);
        game.Run(0.5);
        Assert.True(hand.ActiveInTree);
        // Being active isn't enough: a paw with an alpha of 0 would still be unseen.
        Assert.True(hand.Get<Group>()!.Alpha > 0);
    }

    /// <summary>Both stand right above the lit part of the bed.</summary>
    [Fact]
    public void The_word_for_a_clear_has_gone_when_the_next_lesson_speaks()
    {
        game.Run(1);
        var label = game.Find("guide-text").Get<Label>()!;
        var first = label.Text;
        Follow(Root.Load()[0]);
        game.Run(0.2);
        Assert.Single(LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>());

        // Waits for the text itself and not for a fixed time, so that the look falls on the first
        // moment of the new sentence.
        game.RunUntil(() => label.Text != first);
        Assert.Empty(LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>());
    }

    [Fact]
    public void A_lesson_goes_on_in_a_window_of_another_shape()
    {
        game.Run(1.2);
        game.Stage.Resize(1920, 1080);
        game.Run(0.5);

        var lesson = Root.Load()[0];
        var bed = LayerManager.Instance.chessBoardLayer;
        // Worked out after the resize, because the bed has moved and the footprints must have
        // moved with it.
        var target = bed.ToWorld(ChessManager.Instance.Grid.Centre(lesson.touchEnd[0][0], lesson.touchEnd[0][1]));
        Assert.Contains(game.Find("place-tips").Children, print => System.Numerics.Vector2.Distance(print.WorldPosition, target) < 0.1f);
        Assert.True(game.Find("guide-hand").ActiveInTree);

        // The paw stays away from a piece that the player holds.
        game.Hover(1, 0, 1);
        game.Stage.Resize(540, 960);
        game.Run(0.5);
        Assert.False(game.Find("guide-hand").ActiveInTree);
        game.Release();
        game.Run(0.5);
        Assert.True(game.Find("guide-hand").ActiveInTree);
        Follow(lesson);
        Assert.Empty(game.Pieces);
    }

    [Fact]
    public void The_points_of_a_clear_leave_the_sentence_free()
    {
        game.Stage.Resize(540, 960);
        game.Run(1);
        Follow(Root.Load()[0]);
        game.Run(1.5);
        Follow(Root.Load()[1]);
        var label = game.Stage.GetAll<GuideManager>().Single().Lable;
        // Points appear a little after the placement, so the test waits for the first of them,
        // half a second at most.
        game.RunUntil(static () => AddScore.Seen.Count > 0, atMost: 0.5);
        var points = AddScore.Seen[0].Owner.Find("pill")!;
        Assert.NotEmpty(label.Text);
        // Looks seven times, a tenth of a second apart, so that the sentence stays free for as
        // long as the points are likely to be read and not just at first.
        for (var moments = 0; moments < 7; moments++)
        {
            Assert.True(points.ToWorld(points.Bounds.Max).Y < label.Owner.WorldPosition.Y, "They lie over it");
            game.Run(0.1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_in_a_lesson_finds_it_from_its_first_step(bool mayBeSaved)
    {
        game.Run(1);
        Follow(Root.Load()[0]);
        game.Run(3);
        // Taken after the second lesson has been laid out, so this is the state in which it
        // begins.
        var (tiles, piece) = (Tiles, game.Piece(1).blockId);

        // Close lets the game save, Kill doesn't. Both must lead back to the same lesson, so its
        // number has to be stored before the player leaves.
        if (mayBeSaved) game.Close();
        else game.Kill();
        game.Start();
        game.Run(1);

        Assert.Equal((1, piece), (Low.guideLevel, game.Piece(1).blockId));
        Assert.Equal(tiles, Tiles);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData(withHoldLesson)]
    [InlineData("""{"settings": {"Application.Guide.HoldLesson": "true"}, "topics": {"topic-lt-topround-puzzle-round-design": {"if_classic_holder_exist": false}}}""")]
    [InlineData(withJewels)]
    public void Lessons_leave_no_trace_in_the_first_round(string settings)
    {
        Restart(settings);
        game.Click("skip-button");
        game.Run(3);
        // The round of someone who skipped at once is the measure. It is read before the game
        // closes, since both games work on the same static record.
        var skipped = Round();
        game.Close();

        using PlayedGame other = new(settings, isNewPlayer: true);
        other.Run(1);
        other.Close();
        other.Start();
        // The second player leaves after each lesson and comes back, so that whatever a lesson
        // stores has a chance to reach the first round.
        foreach (var lesson in Root.Load())
        {
            other.Run(1.5);
            if (lesson.IsAboutHold)
            {
                other.Hold(slot: 1);
                other.Run(1);
            }

            // Slot 3 is the hold slot. In a lesson about it the held piece goes to the first
            // target, and then the one that has come to slot 1 goes to the second.
            other.Place(lesson.IsAboutHold ? 3 : 1, lesson.touchEnd[0][0], lesson.touchEnd[0][1]);
            if (lesson.IsAboutHold) other.Place(1, lesson.touchEnd[1][0], lesson.touchEnd[1][1]);
            other.Run(1);
            other.Close();
            other.Start();
        }

        other.Run(5);
        Assert.Equal(FirstRound.LessonsOver, Low.guideLevel);
        // Compared as one text, without the three entries named below, which differ for good
        // reason.
        Assert.Equal(skipped, Round());

        // He comes to it later, and has placed something today.
        static string Round() => ClassicRound.Read("EveryDayFirstOncePutBlockTag", "ChangeBestScoreTime", "firstIntoClassicDateTime");
    }

    /// <summary>The last lesson leaves its bed, which gives way. A higher number is from no lesson, and neither is the round.</summary>
    [Theory]
    [InlineData(4, 3, 0)]
    [InlineData(5, 2, 1)]
    public void Who_leaves_after_the_last_lesson_has_learned_everything(int saved, int pieces, int tiles)
    {
        // There are four lessons, so 4 is the number left by the last one: its bed goes and three
        // new pieces come. With 5 the two pieces and the one tile are kept.
        Low.guideLevel = saved;
        RecordData.hData.bottomBlock = ["1&1&-1", "16&1&0", null];
        RecordData.hData.chessData = new int[10, 10];
        RecordData.hData.chessData[4, 4] = 1;
        game.Close();
        game.Start();
        game.Run(1);

        Assert.Equal((100, 1, pieces, tiles), (Low.guideLevel, Low.gameState, game.Pieces.Count, Tiles.Count));
        Assert.False(IsShown("guidance"));
    }

    [Fact]
    public void The_first_round_shows_little_and_the_second_one_all()
    {
        string[] later = ["hold-slot", "shelf", "undo-button", "restart-button", "bestScore"];
        game.Run(1);
        game.Click("skip-button");
        game.Run(3);
        // Joined into one text, so that a failure names what was shown too early.
        Assert.Equal("", string.Join(" ", later.Where(IsShown)));
        Assert.Equal(0, StarBar());

        // It comes with the first star, and no jar opens before it is seen.
        ScoreManager.Instance.addScore(50_000);
        RecordData.hData.starShowCount = 1;
        // Tells the game that new pieces have come, and with that the bar appears although the jar
        // stays shut.
        EventCenter.Broadcast(EventId.CreateBlockGroupEnd);
        game.Run(1);
        Assert.Equal((1f, 0, 0), (StarBar(), RecordData.hData.UnlockedBox, RecordData.hData.rotateBlockGroupCount));

        GameScene.Instance.refreshGame(true, true);
        game.Run(3);
        Assert.Equal(later, later.Where(IsShown));
        ScoreManager.Instance.addScore(1);
        // A single point is now enough for the jar to have opened and given one turn, where 50,000
        // points in the first round gave none.
        game.Run(3);
        Assert.Equal((1, 1), (RecordData.hData.UnlockedBox, RecordData.hData.rotateBlockGroupCount));

        float StarBar() => game.Find("ScoreProcess").Get<Group>()!.Alpha;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void One_click_skips_all_lessons_whatever_is_under_way(int lesson)
    {
        game.Run(1);
        if (lesson > 0) Follow(Root.Load()[0]);
        // For the second case only a tenth of a second has passed since the move, so the click
        // falls into the clear of the first lesson.
        game.Click("skip-button");
        game.Run(3);

        Assert.Equal((100, 1), (Low.guideLevel, Low.gameState));
        Assert.Equal((3, 0), (game.Pieces.Count, Tiles.Count));
        // A skip is told by the -1 in the fields of the course event, and it must not be counted
        // as a finished tutorial.
        Assert.Contains(game.Events, report => report.Name == "GuidnceCourse" && $"{report.Fields}".Contains("-1"));
        Assert.DoesNotContain(Finished, game.Reports);
        // The round has to be playable at once, and not merely look so.
        game.Place(1, 4, 4);
        Assert.NotEmpty(Tiles);
    }

    /// <summary>The pieces are there with the first picture of a lesson, since that melts in.</summary>
    [Fact]
    public void A_quick_hand_may_lay_a_piece_before_it_is_shown_where()
    {
        game.Run(1);
        Follow(Root.Load()[0]);
        // Stops as soon as the second lesson has its piece, long before the paw would point
        // anywhere.
        game.RunUntil(() => game.Pieces.Count > 0);

        var (piece, place) = (game.Piece(1), Root.Load()[1].touchEnd[0]);
        var target = LayerManager.Instance.chessBoardLayer.ToWorld(ChessManager.Instance.Grid.Centre(place[0], place[1]));
        game.Press(piece.Owner.WorldPosition);
        // The piece need not lie right under the pointer, so each move adds the distance that
        // still separates its first block from the target. A few rounds of this bring it there.
        for (var moves = 0; moves < 4; moves++) game.MoveTo(game.Stage.Pointer.Position + target - piece.blocks[0].Owner.WorldPosition, 0.034);
        game.Release();
        game.Run(0.05);
        Assert.Empty(game.Pieces);

        game.Run(3);
        Follow(Root.Load()[2]);
        Assert.Equal(3, Low.guideLevel);
    }

    /// <summary>Pressed all the time: before each lesson, in it, after it, and while the last clear is seen.</summary>
    [Theory]
    [InlineData(Keys.Escape)]
    [InlineData(Keys.Enter)]
    public void No_key_takes_the_lessons_from_him_or_opens_anything_over_them(Keys key)
    {
        foreach (var lesson in Root.Load())
        {
            Press(1.5);
            Follow(lesson);
        }

        Press(2);
        // The keys went on for 2 seconds after the last move, and still the lessons are neither
        // ended nor covered by a dialog.
        Assert.Equal((RoundStage.NewPlayer, 0), (Low.gameState, PopupManger.Instance.GetShowLayerCount()));
        game.Run(2);
        Assert.Contains(Finished, game.Reports);

        void Press(double seconds)
        {
            for (var pressed = 0.0; pressed < seconds; pressed += 0.1)
            {
                game.Stage.Keyboard.Press(key);
                game.Run(0.1);
            }
        }
    }

    [Theory]
    [InlineData(540, 960, "menu-button")]
    [InlineData(1366, 768, "home-button")]
    public void A_slow_double_click_skips_the_lessons_and_not_what_lies_below_the_button(int width, int height, string below)
    {
        game.Stage.Resize(width, height);
        game.Run(1);
        // Found before the skip, while the button is still hidden beneath the one for skipping.
        // Both clicks go to this same point.
        var place = game.Find(below).WorldPosition;
        game.Click(place);
        Assert.Equal(RoundStage.Playing, Low.gameState);
        // Slow enough for the round to have begun, so the second click would open something if the
        // button below took it already.
        game.Run(0.4);
        game.Click(place);
        game.Run(1);

        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    [Theory]
    [InlineData(PlayMode.Classic)]
    [InlineData(PlayMode.Journey)]
    public void What_begins_in_the_middle_of_a_lesson_takes_its_place(PlayMode mode)
    {
        game.Run(1);
        if (mode == PlayMode.Classic) GameScene.Instance.ReplayGame();
        else Assert.True(JourneyManager.Instance.OpenMap(0) && JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
        game.Run(3);

        Assert.Equal((mode, 100, 1), (GameScene.Instance.Mode, Low.guideLevel, Low.gameState));
        Assert.Equal((3, false), (game.Pieces.Count, game.Stage.Find("skip-button")?.ActiveInTree ?? false));
        var tiles = Tiles.Count;
        // A level of Journey may begin with tiles, so only the growth is checked and not the
        // number.
        game.Place(1, 4, 4);
        Assert.True(Tiles.Count > tiles);
    }

    [Theory]
    [InlineData("journey", 0, 0, true)]
    [InlineData("journey", 0, 4, true)]
    [InlineData("journey", 2, 0, true)]
    [InlineData("classic", 0, 0, false)]
    public void The_settings_can_lead_a_newcomer_into_Journey(string first, int roundsBefore, int lesson, bool opens)
    {
        // Set before the restart, which saves it on closing. With 4 all lessons are behind him and
        // there is nothing to skip.
        Low.guideLevel = lesson;
        Restart(
            $$$"""
            {"topics": {
                "topic-journey-strategy": {"journey_switch": true, "journey_open_guide": {"open_way": "round", "open_value": {{{roundsBefore}}} }},
                "topic-homepage-experience": {"startup_show_condition": {"app_open": {"first_open": "{{{first}}}", "default": "home_page"} }}
            }}
            """);
        if (lesson == 0) game.Click("skip-button");
        game.Run(3);

        Assert.Equal(opens, PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain) is not null);
        // Counted, because the invitation must be reported exactly once, or not at all where the
        // settings name the classic round.
        Assert.Equal(opens ? 1 : 0, game.Reports.Count(report => report == "ES GuideOpenJoureny"));
        Assert.Equal((100, 3), (Low.guideLevel, game.Pieces.Count));
        if (!opens) return;
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(3);
        Assert.Equal(PlayMode.Journey, GameScene.Instance.Mode);
    }

    [Fact]
    public void A_short_course_has_a_banner_for_each_lesson_and_a_panel_at_its_end()
    {
        Restart(withShortCourse);
        string[] words = ["Good start!", "Nicely placed!", "You’ve got it!"];
        // Zip ends with the shorter list, so the panel expected after the loop also shows that the
        // course has just these three lessons.
        foreach (var (lesson, said) in Root.Load().Zip(words))
        {
            Assert.Empty(Banners);
            Follow(lesson);
            game.Run(1.5);
            Assert.Equal(said, Assert.Single(Banners).Owner.Find("step-words")!.Get<Label>()!.Text);
            // The banner must be gone before the next lesson, which the check at the top of the
            // loop relies on.
            game.Run(2);
        }

        Assert.Empty(Banners);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.GuideFinish));
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(1);
        Assert.Equal((0, 3, 0), (PopupManger.Instance.GetShowLayerCount(), game.Pieces.Count, Tiles.Count));
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1366, 768)]
    public void A_lesson_can_be_about_the_hold_slot(int width, int height)
    {
        game.Stage.Resize(width, height);
        Restart(withHoldLesson);
        // The slot doesn't exist in the earlier lessons. It is built for its own lesson and taken
        // down again afterwards.
        Assert.Null(HoldBottomStage.Instance!.HoldGameObject);
        foreach (var earlier in Root.Load().TakeWhile(lesson => !lesson.IsAboutHold))
        {
            Follow(earlier);
            game.Run(1.5);
        }

        // Its place on the bed comes only after the slot.
        var lesson = Root.Load()[Low.guideLevel];
        var tiles = Tiles;
        Assert.True(lesson.IsAboutHold && game.Find("guide-hand").ActiveInTree);
        game.Hover(1, lesson.touchEnd[0][0], lesson.touchEnd[0][1]);
        // Even the right target is refused as long as nothing has been held, so the order of the
        // steps can't be turned round.
        game.Release();
        game.Run(0.5);
        Assert.Equal(tiles, Tiles);

        // Who leaves with a piece in the slot begins the lesson anew.
        game.Hold(slot: 1);
        game.Run(1);
        Assert.NotNull(HoldBottomStage.Instance.holdBlockGroup);
        Restart(withHoldLesson);
        // The held piece belongs to the lesson and not to the round, so a fresh start finds the
        // slot empty.
        Assert.Null(HoldBottomStage.Instance.holdBlockGroup);

        game.Hold(slot: 1);
        game.Run(1);

        // The next piece lies there, but it isn't its turn.
        game.Hover(1, lesson.touchEnd[1][0], lesson.touchEnd[1][1]);
        Assert.False(ChessManager.Instance.isDownTarget);
        game.Release();
        // From the hold slot to the first target; only then is it the turn of the piece in slot 1.
        game.Place(3, lesson.touchEnd[0][0], lesson.touchEnd[0][1]);
        game.Run(0.5);
        // Holding was the first step and is over, so the slot takes nothing more.
        game.Hold(slot: 1);
        Assert.Null(HoldBottomStage.Instance.holdBlockGroup);
        game.Hover(1, lesson.touchEnd[1][0], lesson.touchEnd[1][1]);
        game.Release();
        game.Run(0.5);
        Assert.Empty(Tiles);
        game.Run(1);
        Assert.Null(HoldBottomStage.Instance.HoldGameObject);

        Follow(Root.Load()[^1]);
        game.Run(5);
        // Nothing that was held in the lesson is counted, or the slot would later pass for one the
        // player already knows.
        Assert.Equal((100, 3, 0, 0), (Low.guideLevel, game.Pieces.Count, RecordData.hData.holdBlockTimes, Low.LtAddHoldCount));
    }

    [Theory]
    [InlineData("{}", 0)]
    [InlineData(withJewels, 24)]
    public void The_last_lesson_can_be_about_jewels(string settings, int jewels)
    {
        // Counted from 0, so this is the last of the four lessons.
        Low.guideLevel = 3;
        Restart(settings);
        Assert.Equal(jewels, ChessManager.Instance.chessObject.Cast<Block?>().Count(static tile => tile is JewelBlock));
        Assert.Equal(jewels > 0, game.Stage.Find("lesson-goal") is not null);
        if (jewels == 0) return;

        var counter = game.Find("lesson-goal").GetAll<JourneyCollection>().Single();
        Assert.Equal("24", counter.count!.Text);
        Follow(Root.Load()[^1]);
        game.Run(2.3);
        // One move takes all 24 jewels, and the counter shows its mark once they have arrived.
        Assert.True(counter.done!.ActiveInTree);

        // The first level of Journey must not ask for them.
        game.Run(3);
        Assert.Null(game.Stage.Find("lesson-goal"));
        Assert.Equal((100, 0), (Low.guideLevel, RecordData.hData.journeyNeedCollections.Count));
    }

    [Fact]
    public void Who_skips_a_short_course_hears_no_more_of_it()
    {
        Restart(withShortCourse);
        Follow(Root.Load()[0]);
        game.Run(1);
        Assert.Single(Banners);
        game.Click("skip-button");
        game.Run(0.5);
        // The banner goes with the lessons at once, and the panel for a finished course mustn't
        // follow it.
        Assert.Empty(Banners);
        game.Run(3);
        Assert.Equal((0, 100, 3), (PopupManger.Instance.GetShowLayerCount(), Low.guideLevel, game.Pieces.Count));
    }

    [Fact]
    public void Nothing_else_can_be_pressed_meanwhile()
    {
        game.Run(1);
        Assert.False(IsShown("restart-button") || IsShown("menu-button") || IsShown("rotate-tool"));
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Click("bar-reward");
        game.Run(0.5);
        Assert.Equal((0, 0), (PopupManger.Instance.GetShowLayerCount(), Low.gameState));
    }

    [Fact]
    public void The_paw_rests_while_nobody_is_there()
    {
        game.Run(45);
        // After 45 seconds without input nothing moves any more, so the game needn't draw. Moving
        // the pointer is enough to wake the paw.
        Assert.True(game.ComesToRest());

        game.MoveTo(new(10, 10));
        game.Run(1.5);
        Assert.True(game.Stage.NeedsDrawing);
    }

    /// <summary>The column beside the bed of a wide window is narrow, and nobody should have to look closely.</summary>
    [Fact]
    public void All_languages_have_room_beside_the_bed()
    {
        game.Stage.Resize(1366, 768);
        game.Run(1);
        var label = game.Find("guide-text").Get<Label>()!;
        var small = new List<string>();
        foreach (var language in Enum.GetNames<Localization.ELanguageCode>())
        {
            // The language changes before the keys are set, so that each text is measured in the
            // language it is listed under.
            game.Stage.Texts.Language = language;
            foreach (var key in Root.Load().SelectMany(lesson => lesson.guideFirstText.Concat(lesson.guideSecondText)).Distinct())
            {
                label.Key = key;
                // Gathered instead of checked one by one, so that a single run names every text
                // that shrinks below 80 percent.
                if (label.TextScale < 0.8) small.Add($"{language} {label.Text}: {label.TextScale:P0}, {label.LineCount} lines");
            }
        }

        Assert.Empty(small);
    }

    private void Restart(string settings)
    {
        // Closing stores what a test has changed in the record, and the settings must be in place
        // before the next start. The wait is long enough for the paw to be there.
        game.Close();
        game.Settings = settings;
        game.Start();
        game.Run(1.2);
    }

    private void Follow(LevelDataItem lesson)
    {
        // Lays the piece in slot 1 on the first target. A lesson with a second target needs more
        // than this, and the next lesson needs time before it can be followed.
        game.Hover(1, lesson.touchEnd[0][0], lesson.touchEnd[0][1]);
        game.Release();
        game.Run(0.1);
    }
}
