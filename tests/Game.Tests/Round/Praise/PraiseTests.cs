/*
 * Checks the words, points, bursts, shaking and light that follow a clear, and when they appear,
 * give way or are withdrawn. Most tests use Clear, which lays rows with a gap in column 4 and
 * fills it with a bar through PlaceBar; BeatTheBestWith prepares the scores first. The effects
 * follow later, so a test runs the game for a given time and then reads Words, AddScore.Seen or
 * the scene. ContinuedClearCount in the global record carries a streak from move to move, and
 * tests set it to begin in the middle of one or to end it.
 */
using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class PraiseTests : IDisposable
{
    private readonly LaidBed bed = new();

    /// <summary>
    /// Counts words that are still invisible too, since it asks for the objects and not for their
    /// alpha.
    /// </summary>
    private string[] Words => [.. LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>().Select(word => word.Owner.Find("words")!.Get<Label>()!.Text)];

    private float ScoreScale => bed.Game.Find("score-number").Scale.X;

    public void Dispose() => bed.Dispose();

    /// <param name="clears">Lines of each move.</param>
    [Theory]
    [InlineData("1", "")]
    [InlineData("2", "Combo ×2")]
    [InlineData("5", "Combo ×5")]
    [InlineData("11", "Streak ×2")]
    [InlineData("111", "Streak ×3")]
    [InlineData("1114", "Streak ×4")]
    public void The_last_clear_is_praised_for_what_it_was(string clears, string praise)
    {
        // Each digit is a move with that many lines. A streak counts the moves and goes before a
        // combo: "1114" ends with four lines at once and is still praised as "Streak ×4".
        foreach (var lines in clears)
        {
            // Three seconds let the word of the move before disappear, so that only the last one
            // is left to compare.
            bed.Game.Run(3);
            Clear(lines - '0');
        }

        Assert.Equal(praise, string.Join(' ', Words));
        bed.Game.Run(1.5);
        Assert.Empty(Words);
    }

    /// <summary>In a wide window the bed reaches down to the edge.</summary>
    [Theory]
    [InlineData(540, 960, 2)]
    [InlineData(1366, 768, 1)]
    [InlineData(1366, 768, 5)]
    public void Word_and_points_lie_over_the_cleared_rows_once_they_have_burst(int width, int height, int lines)
    {
        var game = bed.Game;
        game.Stage.Resize(width, height);
        // Two clears are taken as done, so that even a single line makes a streak of three and
        // gets a word.
        RecordData.hData.ContinuedClearCount = 2;
        Clear(lines);
        // The rows cleared are 0 to lines - 1, so two lines have their middle at row 0.5 and five
        // at row 2.
        var middle = LayerManager.Instance.chessBoardLayer.ToWorld(ChessManager.Instance.Grid.Centre(4, (lines - 1) / 2f));
        var word = game.Find("spoken");
        game.Run(0.25);
        // The word exists at once but is kept invisible until the tiles below it have burst.
        Assert.Equal(0, word.Get<Group>()!.Alpha);
        game.Run(0.25);
        Assert.Equal(1, word.Get<Group>()!.Alpha);
        Assert.InRange(Vector2.Distance(game.Find("pill").WorldPosition, middle), 0, 20);

        game.RunUntil(() => AddScore.Seen.Count > 0);
        // The points come up in the same place, so the word has to be gone by then.
        Assert.Empty(Words);
        game.Run(0.4);
        Assert.InRange(Vector2.Distance(game.Find("rising-points").WorldPosition, middle), 0, 20);
    }

    /// <summary>After a word they take its place. Those of the clears before have long gone.</summary>
    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(540, 960, 2)]
    [InlineData(1366, 768, 0)]
    [InlineData(1366, 768, 2)]
    public void Points_lie_over_the_gap_each_time_the_same_row_clears(int width, int height, int streak)
    {
        bed.Game.Stage.Resize(width, height);
        var gap = LayerManager.Instance.chessBoardLayer.Position + ChessManager.Instance.Grid.Centre(4, 4);
        // The same clear four times over: a place that was taken by something long gone, or a
        // shift that adds up, would push the later points off the gap. Single also fails if old
        // points were left.
        for (var time = 0; time < 4; time++)
        {
            RecordData.hData.ContinuedClearCount = streak;
            bed.Lay(LaidBed.Row(4, without: 4));
            bed.Place(1, 4, 4);
            bed.Game.RunUntil(static () => AddScore.Seen.Count > 0);
            Assert.InRange(Vector2.Distance(gap, AddScore.Seen.Single().Owner.Position), 0, 0.1f);
            bed.Game.Run(3);
        }
    }

    /// <summary>The piece passes over the word on its way.</summary>
    [Fact]
    public void Word_and_points_give_way_only_while_the_next_piece_is_held_there()
    {
        var game = bed.Game;
        // Column 4 is open in rows 0 to 2, and the bar of three clears them together. The word
        // then lies over the gap, which is where the next piece is taken.
        game.Lay([5, 1, 1], string.Join('\n', Enumerable.Repeat("..........", 7).Concat(Enumerable.Repeat("####.#####", 3))));
        game.Place(0, 4, 2);
        game.Run(0.2);
        var word = LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>().Single().Owner.Get<Group>()!;
        game.Press(game.Piece(1).Owner.WorldPosition);
        game.Run(0.1);
        // Holding a piece is not enough to hide the word; it must be over it.
        Assert.Equal(1, word.Alpha);

        MoveOver(1);
        Assert.Equal(0, word.Alpha);
        MoveOver(7);
        Assert.Equal(1, word.Alpha);

        game.RunUntil(() => AddScore.Seen.Count > 0);
        var points = AddScore.Seen.Single().Owner;
        Assert.Equal(1, points.Get<Group>()!.Alpha);
        MoveOver(1);
        game.Release();
        game.Run(0.2);
        // The points stay hidden under the piece as it lands, and the piece gets onto the board in
        // spite of them.
        Assert.Equal((0, 1), (points.Get<Group>()!.Alpha, RecordData.ChessData[4, 1]));

        void MoveOver(int row)
        {
            game.MoveTo(LayerManager.Instance.chessBoardLayer.ToWorld(ChessManager.Instance.Grid.Centre(4, row)), 0.05);
            // Gives the fading time to finish, so that the alpha is exactly 0 or 1 when it is
            // compared.
            game.Run(0.17);
        }
    }

    /// <summary>He clears one row after the other, each before the points of the one before are due.</summary>
    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(540, 960, 2)]
    [InlineData(1366, 768, 0)]
    [InlineData(1366, 768, 2)]
    public void Who_plays_quickly_sees_the_points_of_each_clear_in_full_and_nothing_over_them(int width, int height, int streak)
    {
        var game = bed.Game;
        game.Stage.Resize(width, height);
        game.Lay([1, 1, 1], string.Join('\n', Enumerable.Repeat("..........", 4).Concat(Enumerable.Repeat("####.#####", 3)).Concat(Enumerable.Repeat("..........", 3))));
        RecordData.hData.ContinuedClearCount = streak;
        Dictionary<string, int> seen = [];
        for (var step = 0; step < 240; step++)
        {
            // Half a second lies between the moves at 60 steps a second. The rows are 3, 4 and 5,
            // as step / 30 gives 0, 1 and 2.
            if (step is 0 or 30 or 60) bed.Place(1, 4, 3 + step / 30);
            game.Step();
            var said = LayerManager.Instance.destroyAnimationLayer.GetAll<FadesUnderPiece>().Where(IsSeen).ToArray();
            foreach (var points in said.Where(each => each.Get<AddScore>() is not null))
            {
                var text = points.Owner.Find("points")!.Get<Label>()!.Text;
                // Counts the steps in which a text can be read. The three clears have to give
                // different numbers, since equal ones would share an entry and the count of 3
                // below would fail.
                seen[text] = seen.GetValueOrDefault(text) + 1;
                Assert.All(said.Where(each => each != points), other => Assert.Equal(0, other.Place.SharedWith(points.Place)));
            }
        }

        Assert.Equal(3, seen.Count);
        // From 45 to 60 steps are three quarters of a second to a full one: no points are cut
        // short by the next clear, and none stay longer for it.
        Assert.All(seen.Values, steps => Assert.InRange(steps, 45, 60));

        static bool IsSeen(FadesUnderPiece said) => said.Owner.Children[0].Get<Group>() is { Alpha: > 0.5f };
    }

    /// <summary>There is no time for a word, and what says that it is over would lie in front of the points.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_points_of_the_last_clear_come_and_go_before_the_page_that_ends_the_round(bool isInAHurry)
    {
        var game = bed.Game;
        RecordData.lData.secondChanceShow = true;
        // The square piece fills the gap of two rows and clears them. What remains in the tray and
        // on hold is of shape 19, for which the crowded board has no room.
        game.Lay([16, 19, 19], BoardPicture.Crowded.Replace("######.###\n###.######", "####..####\n####..####"), hold: 19);
        game.Place(0, 4, 2);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup));
        game.Run(0.7);
        // Two lines would otherwise bring "Combo ×2", but the word would take the time that the
        // points need.
        Assert.Empty(Words);
        var points = Assert.Single(AddScore.Seen).Owner.Find("rising-points")!.Get<Group>()!;
        Assert.Equal(1, points.Alpha);
        // A tap cuts the wait short. The points are removed then too, but need not have faded
        // first, so their alpha is checked only without it.
        if (isInAHurry) game.Click(Vector2.Zero);
        game.RunUntil(static () => PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup) is null);
        Assert.Empty(AddScore.Seen);
        if (!isInAHurry) Assert.InRange(points.Alpha, 0, 0.1f);
        game.Run(1);
        Assert.Equal((0, 0), (Words.Length, AddScore.Seen.Count));
    }

    [Theory]
    [InlineData(0.15)]
    [InlineData(0.4)]
    public void Nothing_of_a_clear_bursts_on_the_bed_of_the_next_round(double seconds)
    {
        Clear(2);
        bed.Game.Run(seconds);
        // Some bursts must be there already, or their absence in the next round would prove
        // nothing. At 0.15 seconds others may still be due.
        Assert.NotEmpty(Bursts());
        GameScene.Instance.ReplayGame();
        // Looks before the first step as well, so both bursts that were left over and those that
        // start late are caught.
        for (var step = 0; step < 60; step++, bed.Game.Step()) Assert.Empty(Bursts());

        static List<ZaroRivi.BasePool> Bursts() => LayerManager.Instance.EffectLayer.GetAll<ZaroRivi.BasePool>();
    }

    [Fact]
    public void No_points_rise_in_a_level_that_counts_none()
    {
        RecordData.hData.firstShowOrClickBonus = true;
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        bed.Game.Run(0.5);
        bed.Game.Click("daily-title");
        bed.Game.Run(3);
        Assert.Equal(PlayMode.Daily, GameScene.Instance.Mode);

        Clear(1);
        Assert.Empty(AddScore.Seen);
    }

    [Fact]
    public void A_new_word_takes_over_from_the_one_before()
    {
        Clear(2);
        bed.Game.Run(0.5);
        Clear(3);
        bed.Game.Run(0.4);

        // The second move clears three lines, but as a second clear in a row it counts as a
        // streak. The word of the first move must be gone although its time wasn't up.
        Assert.Equal(["Streak ×2"], Words);
    }

    /// <summary>Its points come up where the word may still be.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "New best!")]
    public void A_clear_without_a_word_ends_that_of_the_one_before_but_no_new_best_score(bool isBest, string left)
    {
        if (isBest) BeatTheBestWith(lines: 1);
        else Clear(2);
        bed.Game.Run(1);
        // Ends the streak, so that the next single line earns no word of its own.
        RecordData.hData.ContinuedClearCount = 0;
        Clear(1);
        bed.Game.Run(0.4);

        Assert.Equal(left, string.Join(' ', Words));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_new_best_score_is_told_after_the_word_for_its_move_unless_the_round_is_over(int gameState, bool isTold)
    {
        BeatTheBestWith(lines: 2);
        bed.Game.Run(1);
        // The record is known before it is told: at this moment the combo is still showing. A
        // round that ends in between keeps it untold.
        Assert.True(RecordData.hData.newHightScore);
        Assert.Equal(["Combo ×2"], Words);

        RecordData.lData.gameState = gameState;
        bed.Game.Run(0.5);
        Assert.Equal(isTold ? ["New best!"] : [], Words);
        bed.Game.Run(2);
        Assert.Empty(Words);
    }

    [Fact]
    public void A_new_best_score_needs_no_other_word()
    {
        BeatTheBestWith(lines: 1);
        bed.Game.Run(1);

        Assert.Equal(["New best!"], Words);
    }

    /// <summary>The nearest place for the next word would be behind it.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void A_new_best_score_stays_for_who_goes_on_at_once_and_other_words_keep_off(int width, int height)
    {
        var game = bed.Game;
        game.Stage.Resize(width, height);
        BeatTheBestWith(lines: 1);
        game.RunUntil(() => Words.Length > 0);
        bed.Lay(LaidBed.Row(6, without: 4));
        // The bar fills the gap in row 6 and stands up to row 9. Its clear is the second in a row
        // and brings a word while the new best score is still showing.
        PlaceBar(4, lowest: 6);
        game.Run(0.5);

        Assert.Equal(["New best!", "Streak ×2"], Words);
        var pills = LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>().Select(word => word.Owner.Find("pill")!).ToArray();
        var apart = pills[0].WorldPosition.Y - pills[1].WorldPosition.Y;
        // The distance between the middles must be at least half of both heights, so the two don't
        // overlap. The heights are multiplied by the scale on the screen, and the word for the new
        // best score has to be the upper one.
        Assert.True(apart >= pills.Sum(pill => pill.Size.Y * pill.World.M22) / 2, $"{apart}");
    }

    /// <summary>He has opened it right after his move.</summary>
    [Theory]
    [InlineData("menu-button", "continue-button")]
    [InlineData("home-button", "classic-button")]
    public void A_new_best_score_is_told_when_the_player_sees_his_round_again(string page, string back)
    {
        var game = bed.Game;
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        BeatTheBestWith(lines: 1);
        game.Click(page);
        game.Run(4);
        // Four seconds are longer than the word would have lasted. It must not have been spent
        // behind the page, nor its sound played there.
        Assert.Equal((0, false), (Words.Length, heard.Contains("best")));

        game.Click(back);
        game.Run(1);
        Assert.Equal(["New best!"], Words);
        Assert.Contains("best", heard);
    }

    [Fact]
    public void A_new_best_score_waits_for_who_plays_a_level_in_between()
    {
        BeatTheBestWith(lines: 1);
        bed.Game.EnterLevel(0);
        bed.Game.Run(4);
        Assert.Empty(Words);

        GameScene.Instance.ChangeNormalGame();
        bed.Game.Run(1);
        Assert.Equal(["New best!"], Words);
    }

    /// <summary>They count before its lines do.</summary>
    [Fact]
    public void A_new_best_score_by_the_tiles_of_a_combo_is_told_after_it_too()
    {
        // With 600 to beat, the two tiles alone lift 599 to 601 before the lines count. The combo
        // still has to be told first.
        BeatTheBestWith(lines: 2, score: 599);
        bed.Game.Run(0.5);
        Assert.Equal(["Combo ×2"], Words);
        bed.Game.Run(1);
        Assert.Equal(["New best!"], Words);
    }

    /// <summary>Its last points come in as the round ends.</summary>
    [Fact]
    public void A_new_best_score_is_not_told_once_its_word_was_withdrawn()
    {
        EffectManager.playNewBest(ZaroRivi.BestScore.BestScoreManager.BestScoreType.LTScore);
        // No time passes between the two calls, so the word is withdrawn while it is still
        // waiting.
        EffectManager.Withdraw();
        bed.Game.Run(0.2);
        Assert.Empty(Words);
    }

    /// <summary>A move is taken back, or the round begun anew, in the middle of its word.</summary>
    [Fact]
    public void A_word_that_was_withdrawn_holds_up_no_other()
    {
        Clear(2);
        bed.Game.Run(0.3);
        // The word is taken away in the middle of its time. If it were still counted as showing,
        // the one asked for below would have to wait for it.
        EffectManager.Withdraw();
        bed.Game.Run(1);
        Assert.Empty(Words);

        RecordData.hData.newHightScore = true;
        EffectManager.playNewBest(ZaroRivi.BestScore.BestScoreManager.BestScoreType.LTScore);
        bed.Game.Run(0.2);
        Assert.Equal(["New best!"], Words);
    }

    /// <summary>In a wide window the bed reaches up to the edge.</summary>
    [Theory]
    [InlineData(540, 960, 4)]
    [InlineData(1366, 768, 8)]
    public void In_their_second_look_word_and_points_come_together_beside_each_other(int width, int height, int row)
    {
        var game = bed.Game;
        game.Settings = """{"topics": {"topic-bestscore": {"roundstart_hint_show_strategy": {"combo_score_effect": "bright"}}}}""";
        game.Stage.Resize(width, height);
        game.Start();
        // The topmost line of text is row 9, so 9 - y is the row. Columns 4 and 5 are open in the
        // given row and the one below it, and the square piece fills both.
        game.Lay(tray: [16, 1, 1], board: string.Join('\n', Enumerable.Range(0, 10).Select(y => 9 - y == row || 9 - y == row - 1 ? "####..####" : "..........")));
        game.Place(0, 4, row);
        Assert.Equal(["Combo ×2"], Words);
        game.Run(0.3);
        var points = game.Find("bright-rising").Find("pill")!;
        var said = LayerManager.Instance.destroyAnimationLayer.GetAll<FadesUnderPiece>();
        // Here the word doesn't have to leave before the points come: both are there after 0.3
        // seconds and share no area.
        Assert.Equal((2, 0), (said.Count, said[0].Place.SharedWith(said[1].Place)));
        // The middle plus half the height must stay within half the canvas, which is tight for row
        // 8 in the wide window.
        Assert.InRange(Math.Abs(points.WorldPosition.Y) + points.Size.Y / 2, 0, game.Stage.CanvasSize.Y / 2);
        game.Run(2);
        Assert.Empty(Words);

        // The settings want the first look again, in which the points go by themselves.
        game.Configure("{}");
        game.Run(1);
        // Shown directly and without a clear, to see that the change of settings has brought back
        // the look in which points rise alone.
        AddScore.show(static _ => default, 10, hasWord: false);
        game.Run(0.5);
        var plain = game.Find("rising-points").Get<Group>()!;
        Assert.Equal(1, plain.Alpha);
        game.Run(2);
        Assert.Empty(AddScore.Seen);
    }

    [Fact]
    public void The_next_piece_can_be_laid_through_a_word()
    {
        var game = bed.Game;
        game.Lay(tray: [1, 1, 1], board: string.Join('\n', Enumerable.Repeat("..........", 4).Append("####.#####").Concat(Enumerable.Repeat("..........", 5))));
        RecordData.hData.ContinuedClearCount = 2;
        game.Place(0, 4, 5);
        Assert.Equal(["Streak ×3"], Words);

        // The gap has just been cleared and the word lies over it. The second piece goes to the
        // very same cell without waiting.
        game.Place(1, 4, 5);
        Assert.Equal(1, RecordData.ChessData[4, 5]);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1.05)]
    [InlineData(3, 1.08)]
    [InlineData(5, 1.12)]
    public void The_score_swells_when_the_points_of_a_large_clear_come_in(int lines, double scale)
    {
        Clear(lines);
        // The points are not in yet at 0.85 seconds, so the number still has its usual size. It
        // swells by 1.05 seconds, and not at all for a single line.
        bed.Game.Run(0.85);
        Assert.Equal(1, ScoreScale);

        bed.Game.Run(0.2);
        Assert.Equal(scale, ScoreScale, 2);
        bed.Game.Run(1);
        Assert.Equal(1, ScoreScale);
    }

    [Fact]
    public void Only_a_very_large_clear_shakes_the_bed_and_never_much()
    {
        var shaken = LayerManager.Instance.chessBoardLayer;
        var rest = shaken.WorldPosition;
        Clear(3);
        Assert.Equal(0, Farthest(0.5));

        // Ends the streak, so that the shaking can only come from the four lines.
        RecordData.hData.ContinuedClearCount = 0;
        Clear(4);
        var farthest = Farthest(0.2);

        // Another one before the first has ended.
        EventCenter.Broadcast(EventId.ChessShake);
        // The second shake starts from a bed that may be out of its place. It must neither add up
        // to more than 6 units nor take that place for the one to return to.
        Assert.InRange(Math.Max(farthest, Farthest(0.5)), 1, 6);
        Assert.Equal(rest, shaken.WorldPosition);

        float Farthest(double seconds)
        {
            var most = 0f;
            // One step is a sixtieth of a second. The largest distance is kept, because a shaking
            // bed passes through its resting place in between.
            for (; seconds > 0; seconds -= 1 / 60.0)
            {
                bed.Game.Step();
                most = Math.Max(most, Vector2.Distance(rest, shaken.WorldPosition));
            }

            return most;
        }
    }

    [Fact]
    public void The_inlay_of_the_bed_shines_while_a_streak_lasts()
    {
        var light = bed.Game.Find("streak-light");
        Clear(1);
        Clear(1);
        bed.Game.Run(1);
        // Two clears in a row are not enough; the light comes with the third.
        Assert.False(light.Active);

        Clear(1);
        bed.Game.Run(0.6);
        Clear(1);
        // Read right after the fourth clear, without a step: the light must stay at full strength
        // and not fade in anew.
        Assert.Equal((true, 1f), (light.Active, light.Get<Group>()!.Alpha));

        bed.Lay();
        // A single tile on an empty board clears nothing, and one such move ends the streak.
        bed.Place(1, 0, 0);
        bed.Game.Run(0.6);
        Assert.False(light.Active);
    }

    /// <summary>A bar completes so many rows at once.</summary>
    private void Clear(int lines)
    {
        // The rows are 0 to lines - 1, each open in column 4 only. The count of the result is
        // checked, so a test can't go on with a clear that did not happen.
        bed.Lay(Enumerable.Range(0, lines).SelectMany(y => LaidBed.Row(y, without: 4)));
        Assert.Equal(lines, PlaceBar(lines, 0).Lines.Count);
    }

    private MoveResult PlaceBar(int length, int lowest)
    {
        // Finds the first shape that is a straight upright bar of this length; First throws if
        // there is none. y is how far it reaches below its anchor: with cells at 0, -1 and -2 it
        // is 2, so a lowest row of 6 puts the anchor in row 8.
        var (bar, y) = (
            from id in Enumerable.Range(1, ShapeTable.Current.Count)
            let cells = ShapeTable.Current.At(id - 1).Offsets
            where cells.Count == length && cells.All(cell => cell.X == 0)
            select (id, -cells.Min(cell => cell.Y))).First();
        return bed.Place(bar, 4, lowest + y);
    }

    private void BeatTheBestWith(int lines, int score = 500)
    {
        // The best score and the counts of rounds are set before SetScoreList is called, and the
        // running score after it. From 500 the tiles alone don't reach 600, so the new best score
        // comes only with the points of the lines.
        ScoreManager.Instance.setBestScore(600);
        RecordData.hData.sumCount = 5;
        RecordData.lData.changeBestScoreRoundCount = 1;
        RoundRules.Current.BestScores.SetScoreList();
        RecordData.hData.score = score;
        Clear(lines);
    }
}
