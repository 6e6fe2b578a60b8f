/*
 * Checks when offers of extra turns appear, what they pay and when they stay away: the
 * combo-rotate button after a great clear, and the lucky draw in the panel of the full star bar.
 * Begin starts a round on a prepared bed, Clear drops the upright piece into its gap, and Bring
 * lays another bed in the running round. Conditions such as finished rounds, gathered stars or the
 * time of the last offer are written straight into the static records.
 */
using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>With the shipped settings, but that three stars fill the star bar, which has its panel. The bed lacks one upright line of three, which clears three rows.</summary>
public sealed class OffersTests : IDisposable
{
    private const int Upright = 5, Cube = 19;

    /// <summary>
    /// Seven empty rows lie above three that lack only their last cell.
    /// </summary>
    private static readonly string gap = string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Concat(Enumerable.Repeat("#########.\n", 3));

    private readonly PlayedGame game = new(WithStarPanel());

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private bool OfferIsSeen => game.Find("combo-rotate").Active;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_great_clear_brings_turns_for_a_moment_which_an_undo_leaves_alone()
    {
        Begin(rounds: 2);
        Clear();
        game.RunUntil(() => OfferIsSeen);
        game.Run(2);
        game.Click("combo-rotate");
        game.RunUntil(() => High.rotateBlockGroupCount == 2);

        // Not shown yet, but his for good.
        Assert.True(game.Stage.IsFrozen);
        // The game stands still while the moment lasts, so the label can only follow after it.
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(3);
        Assert.Equal(("×2", false), (game.Find("rotate-count").Get<Label>()!.Text, OfferIsSeen));

        game.Click("undo-button");
        Assert.Equal(3, game.Pieces.Count);
        Assert.Equal(2, High.rotateBlockGroupCount);
    }

    /// <summary>Nor does it keep away that of the next one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_great_clear_that_is_taken_back_or_left_with_its_round_brings_none(bool isUndone)
    {
        Begin(rounds: 2);
        Clear();
        // Both happen right after the clear, before any wait for the offer.
        if (isUndone) game.Click("undo-button");
        else GameScene.Instance.ReplayGame();

        // No card of the new round comes before it.
        High.showBestScoreDialog = false;
        game.Run(5);
        Assert.False(OfferIsSeen);

        // The undo has brought back the bed with its gap and the upright piece. A new round has
        // neither, so they must be laid first.
        if (!isUndone) Bring(gap);
        Clear();
        game.RunUntil(() => OfferIsSeen, 3);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1106, 692)]
    public void It_lies_beside_all_ways_out_of_the_round(int width, int height)
    {
        game.Stage.Resize(width, height);
        (High.rotateBlockGroupCount, High.sumCount, High.sumPlaceBlockCount) = (3, 20, 1000);
        ScoreManager.Instance.setBestScore(9000);
        Begin(rounds: 20);
        game.RunUntil(() => game.Stage.Find("story-entrance-button") is not null);
        Clear();
        game.RunUntil(() => OfferIsSeen);
        EventCenter.Broadcast(EventId.ShowBonusTips);
        game.Run(0.6);

        var (low, high) = Edges("combo-rotate");
        foreach (var other in new[] { "story-entrance-button", "bonus-entrance-button", "bonus-tips", "rotate-txt-bg", "rotate-button", "hold-slot" })
        {
            var (left, right) = Edges(other);
            // A hidden thing would tell nothing about the room on the screen, so each has to be
            // visible before its edges count.
            Assert.True(game.Find(other).ActiveInTree, other);
            // Two rectangles overlap only if they do so in both directions. Edges that merely
            // touch are allowed.
            Assert.False(low.X < right.X && high.X > left.X && low.Y < right.Y && high.Y > left.Y, $"{low} to {high} covers {other}");
        }

        (Vector2 Low, Vector2 High) Edges(string name) => game.Find(name) is var thing ? (thing.ToWorld(thing.Bounds.Min), thing.ToWorld(thing.Bounds.Max)) : default;
    }

    [Theory]
    [InlineData(PlayMode.Journey)]
    [InlineData(PlayMode.Daily)]
    public void A_great_clear_in_a_level_brings_them_too(PlayMode mode)
    {
        Begin(rounds: 2);
        if (mode == PlayMode.Journey)
        {
            game.EnterLevel(0);
            // With so many points to reach, the one clear does not finish the level.
            High.journeyNeedScore = 100000;
        }
        else
        {
            DailyChallengeManager.Instance.SetDailyChallengeData(DailyChallengeManager.Instance.Days.Today);
            DailyChallengeManager.Instance.ChangeGameModel();
            game.Run(4);
        }

        // Whatever bed the level has, Clear needs the gap and the upright piece in slot 0.
        Bring(gap);
        Clear();
        game.RunUntil(() => OfferIsSeen, 3);
    }

    [Fact]
    public void A_plan_that_cant_be_read_offers_nothing_by_itself_and_leaves_the_tool_its_button()
    {
        // The closing brace is missing, so the 10 is not taken over: the frequency is 0, while the
        // switch and the daily limit have usable values.
        HotFixTag.ComboRotateManager plan = new(RoundState.Current, static (_, _) => "{\"frequency\": 10");
        Assert.Equal((0, true, 3), (plan.Frequency, plan.Switch, plan.DailyLimitCount));
    }

    /// <summary>Clears of three lines and more are counted, the one that asks among them. In a Journey without effects none is.</summary>
    [Theory]
    [InlineData(3, 2, false)]
    [InlineData(3, 3, true)]
    [InlineData(2, 1, false)]
    [InlineData(2, 2, true)]
    [InlineData(3, 2, true, true)]
    public void So_many_great_clears_lie_between_two_offers(int lines, int counted, bool asks, bool isInJourney = false)
    {
        if (isInJourney) game.EnterLevel(0);
        HotFixTag.ComboRotateManager plan = new(RoundState.Current, static (_, _) => """{"frequency": 2, "combo_num": 2}""");
        (High.stepClearCount, Low.lastComboRotate) = (lines, counted);
        // Two great clears have to lie between. A clear of three lines is in the count already, so
        // the count must be 3. A clear of two lines, or one in a Journey, is not in it, and 2 is
        // enough.
        Assert.Equal(asks, plan.IsGreatClear);
    }

    /// <summary>The last one may seem to lie ahead, after the computer's clock was set right.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    [InlineData(-86400, true)]
    public void So_many_seconds_lie_between_two_offers(int passed, bool asks)
    {
        // The function hands back the built-in plan, for which ten seconds are enough. The run of
        // twenty rounds below checks the shipped settings for three minutes.
        HotFixTag.ComboRotateManager plan = new(RoundState.Current, static (_, builtIn) => builtIn);
        (High.stepClearCount, Low.lastComboRotateTime) = (3, RoundState.Current.Now.AddSeconds(-passed).ToUnixTimeMilliseconds());
        // A time that lies a day ahead counts as long enough ago. Otherwise no offer would come
        // until the clock had caught up.
        Assert.Equal(asks, plan.IsGreatClear);
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 3, false)]
    public void A_great_clear_in_a_streak_brings_none_whatever_was_cleared_before(int clearsInARow, int linesBefore, bool isOffered)
    {
        Begin(rounds: 2);
        (High.ContinuedClearCount, High.stepClearCount) = (clearsInARow, linesBefore);
        Clear();
        game.Run(3);
        // Without a clear right before it, this one is offered turns, even if the last clear had
        // one line. With one right before it there is no offer, even if that one had three lines.
        Assert.Equal(isOffered, OfferIsSeen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_goes_when_nobody_wants_it_and_a_moment_that_is_closed_early_pays_nothing(bool asks)
    {
        Begin(rounds: 2);
        Clear();
        game.RunUntil(() => OfferIsSeen);
        if (asks)
        {
            game.Run(0.5);
            game.Click("combo-rotate");
            game.Run(1);
            // Closes the moment about a second after it began, too early for any turns.
            game.Stage.Keyboard.Press(Keys.Escape);
            game.Run(1);
        }
        else
        {
            // The offer is still there after ten seconds and gone after fifteen.
            game.Run(10);
            Assert.True(OfferIsSeen);
            game.Run(5);
        }

        Assert.Equal((false, 0), (OfferIsSeen, High.rotateBlockGroupCount));
    }

    /// <summary>
    /// The star bar pays two turns. Field 1 shows ×3 and makes them 6, field 3 shows ×5 and makes
    /// them 10. Who closes the moment early keeps the plain 2.
    /// </summary>
    [Theory]
    [InlineData(1, true, 6)]
    [InlineData(3, true, 10)]
    [InlineData(3, false, 2)]
    public void The_field_below_the_pointer_says_how_often_a_moment_pays(int field, bool waits, int turns)
    {
        game.Settings = WithStarPanel("""{"frequency": 1, "award_num": [1, 3, 4, 5]}""");
        (Low.GameRotateGuide, Low.LTUseRoateCount, High.gatherStarCount) = (true, 1, 3);
        game.Lay([Upright, Cube, Cube]);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate) is not null);
        game.Run(1);
        // The multipliers run up to the last one and back again, so four of them fill seven
        // fields.
        Assert.Equal(["×1", "×3", "×4", "×5", "×4", "×3", "×1"], game.Find("strip").GetAll<HotFixTag.FreeRotateItem>().OrderBy(item => item.Owner.X).Select(item => item.Owner.GetAll<Label>()[0].Text));

        // Who closes the moment early gets his turns as they are.
        game.RunUntil(() => PlatformBridge.isRewardVideoReady() && Math.Abs(game.Find("pointer").X - (field - 3) * 108) < 25);
        // The click falls while the pointer is within 25 of the field's centre. Fields lie 108
        // apart with field 3 at 0, so field 1 is at -216.
        game.Click("watch-button");
        Assert.Equal($"×{2 * new[] { 1, 3, 4, 5, 4, 3, 1 }[field]}", game.Find("draw-count").Get<Label>()!.Text);
        game.Run(1);
        if (!waits) game.Stage.Keyboard.Press(Keys.Escape);
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(1);
        Assert.Equal(turns, High.rotateBlockGroupCount);
    }

    [Theory]
    [InlineData("[5]", 1)]
    [InlineData("[2, 3, 4, 5, 6, 7]", 11)]
    public void Any_number_of_fields_finds_room_in_the_row(string multipliers, int count)
    {
        game.Settings = WithStarPanel($$"""{"frequency": 1, "award_num": {{multipliers}}}""");
        (Low.GameRotateGuide, Low.LTUseRoateCount, High.gatherStarCount) = (true, 1, 3);
        game.Lay([Upright, Cube, Cube]);
        game.RunUntil(() => game.Stage.Find("lucky-draw") is { ActiveInTree: true });

        var strip = game.Find("strip");
        var fields = strip.GetAll<HotFixTag.FreeRotateItem>().Select(static item => item.Owner).ToList();
        // The last multiplier stands once in the middle and the others on both sides: one gives 1
        // field, six give 2 * 6 - 1 = 11.
        Assert.Equal(count, fields.Count);
        // The outer edge of a field is its distance from the middle plus half its scaled width. It
        // must not pass the end of the strip.
        Assert.All(fields, field => Assert.InRange(Math.Abs(field.X) + field.Size.X * field.Scale.X / 2, 0, strip.Size.X / 2));
    }

    [Fact]
    public void Who_closes_the_window_before_he_takes_his_turns_can_still_multiply_them()
    {
        game.Settings = WithStarPanel("""{"frequency": 2, "award_num": [1, 3, 4, 5]}""");
        (Low.GameRotateGuide, Low.LTUseRoateCount, Low.lastTimePlayCollectstar, High.gatherStarCount) = (true, 1, 2, 3);
        game.Lay([Upright, Cube, Cube]);
        // The second pass shows that closing the window with the panel open has not used up the
        // draw.
        for (var time = 0; time < 2; time++)
        {
            game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate) is not null);
            Assert.True(game.Find("lucky-draw").Active);
            game.Close();
            game.Start();
        }
    }

    [Fact]
    public void In_twenty_rounds_no_two_offers_come_within_three_minutes_and_none_in_the_first_two()
    {
        Random player = new(4);
        List<(int Round, string What, DateTimeOffset When)> offers = [];
        Begin(rounds: 0);
        for (var round = 0; round < 20; round++)
        {
            Low.surverGameOverCout = round;
            for (var clear = 0; clear < 12; clear++)
            {
                // Now and then the clear fills the star bar, too.
                High.gatherStarCount = 2;
                // About one time in three the full rows carry a star each. Two are gathered
                // already and three fill the bar, so the clear then brings the panel as well.
                Bring(player.Next(3) == 0 ? gap.Replace("#########.", "###*#####.") : gap);
                Clear();
                Watch(3);
                // Up to 39 seconds pass at once, without frames, so some clears come before the
                // three minutes are over and some after.
                game.Clock.Turn(TimeSpan.FromSeconds(player.Next(40)));
            }

            GameScene.Instance.ReplayGame();
            Watch(2);
        }

        Assert.All(offers, offer => Assert.True(offer.Round >= 2));
        // Both kinds of offer are in one list, so the distance also holds between a combo and a
        // draw.
        Assert.All(offers.Zip(offers.Skip(1)), pair => Assert.True(pair.Second.When - pair.First.When >= TimeSpan.FromSeconds(180), $"{pair}"));
        // If one kind never came, the checks above would say nothing about it.
        Assert.Equal(["combo", "draw"], offers.Select(offer => offer.What).Distinct().Order());

        void Watch(double seconds)
        {
            for (; seconds > 0; seconds -= 0.25)
            {
                // The state before each step is kept, so an offer is noted once, in the quarter
                // second in which it appears, and not for as long as it stays.
                var (combo, draw) = (OfferIsSeen, game.Stage.Find("lucky-draw") is { ActiveInTree: true });
                game.Run(0.25);
                if (!combo && OfferIsSeen) Note("combo");
                if (!draw && game.Stage.Find("lucky-draw") is { ActiveInTree: true }) Note("draw");
            }

            // An open panel would keep the next clear from the board, so its turns are collected
            // without the draw.
            if (PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate)?.Get<HotFixTag.PopupFreeRotate>() is not { } reward) return;
            reward.NormalCollectCallBack();
            game.Run(1);

            void Note(string what) => offers.Add((Low.surverGameOverCout, what, game.Clock.GetUtcNow()));
        }
    }

    [Fact]
    public void Moments_at_the_empty_tool_pay_three_times_a_day_and_again_the_next_day()
    {
        High.sumRotateUserCount = 1;
        High.AFRoundoverGetrotate = true;
        game.Lay([8, 1, 1]);
        for (var time = 1; time <= 3; time++)
        {
            // The tool has to be empty for its button to lead to a moment, so the turn that was
            // just won is taken away and the screen is told.
            High.rotateBlockGroupCount = 0;
            GameSceneControl.Instance.PostChangeRotateBlockGorupCount();
            game.RunUntil(PlatformBridge.isRewardVideoReady);
            game.Click("rotate-button");
            game.Run(1);
            game.Click("watch-button");
            game.RunUntil(() => High.AdGetRotateCount == time);
            game.Run(5);
            Assert.Equal(1, High.rotateBlockGroupCount);
        }

        PopupManger.Instance.show(DudoZuza.PopupFreeRotateAd);
        game.Run(1);
        // Only the first twelve characters are compared, which leaves out the digits that tick on.
        // Between 13:50 and 13:59 are left until midnight, so the 14 hours below go past it.
        Assert.Equal((false, "Back in 13:5"), (game.Find("ad-bottom").Active, game.Find("back-in").Get<Label>()!.Text[..12]));

        // It stays open past midnight.
        game.Clock.Turn(TimeSpan.FromHours(14));
        game.Run(3);
        Assert.Equal((true, 0), (game.Find("ad-bottom").Active, High.AdGetRotateCount));
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Click("watch-button");
        game.Run(1);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        // The moment was closed early: the one turn is still from the day before, and the new
        // day's count stays at 0.
        Assert.Equal((1, 0), (High.rotateBlockGroupCount, High.AdGetRotateCount));
    }

    [Theory]
    [InlineData(DudoZuza.PopupFreeRotateAd)]
    [InlineData(DudoZuza.PopupShop)]
    public void What_is_left_today_is_told_anew_at_midnight(DudoZuza popup)
    {
        High.AdGetRotateCount = 2;
        PopupManger.Instance.show(popup);
        game.Run(1);
        // Three are allowed in a day and two are used.
        Assert.Equal("1 left today", Left());

        // The popup stays open while the day changes, so it has to notice this by itself.
        game.Clock.Turn(TimeSpan.FromDays(1));
        game.Run(1);
        Assert.Equal("3 left today", Left());

        string Left() => game.Find("left-today").Get<Label>()!.Text;
    }

    /// <summary>
    /// The num of 2 gives the two turns that the draw multiplies. A plan for the draw is added only
    /// if one is given, else the shipped one holds.
    /// </summary>
    private static string WithStarPanel(string? draw = null)
    {
        var offers = draw is null ? "" : $", \"topic-reward-ads-classic\": {{\"entrance_plan_collectstar\": {draw}}}";
        return $"{{\"topics\": {{\"topic-top-progress-star\": {{\"getbox\": {{\"para\": 60}}, \"reward_box\": {{\"type\": \"rotate\", \"num\": 2}}}}{offers}}}}}";
    }

    /// <summary>
    /// Sets how many rounds the player has finished, of which an offer needs two. This comes before
    /// Lay, which closes and starts the game, so the new program has to find it in the saved
    /// record. Returns when a reward video is ready.
    /// </summary>
    private void Begin(int rounds)
    {
        (Low.surverGameOverCout, Low.GameRotateGuide) = (rounds, true);
        game.Lay([Upright, Cube, Cube], gap);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
    }

    /// <summary>
    /// Rows are counted from the bottom here: the highest of the three cells comes to lie in row 2
    /// of the last column, the others in rows 1 and 0, which completes three rows.
    /// </summary>
    private void Clear() => game.Place(0, 9, 2);

    /// <summary>Another bed and tray in the same round.</summary>
    private void Bring(string board)
    {
        // Takes the old blocks off the screen before the record is replaced.
        GameScene.Instance.ClearGameSceneBlock();
        RoundState.Current.Board = BoardPicture.Read(board);
        // The last number is the position index, one less than the slot, so the upright piece lies
        // in slot 0, where Clear takes it.
        RoundState.Current.Tray = [new TrayEntry(Upright, 1, -1).ToString(), new TrayEntry(Cube, 1, 0).ToString(), new TrayEntry(Cube, 1, 1).ToString()];
        // Builds the scene from the board and tray in the record, so both must be set before.
        GameScene.Instance.readRecord();
        game.Run(0.3);
    }
}
