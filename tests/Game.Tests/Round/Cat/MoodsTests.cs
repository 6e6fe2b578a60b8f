/*
 * Drives Moods directly, with a Body that only remembers the clip it was last told to play. Tests
 * broadcast what a move would tell through EventCenter, let time pass with Update and finish clips
 * with EndClip. Some changes follow at once from the end of a clip, others need the next Update,
 * so the order of these calls is part of what is tested. The round's counters show which reactions
 * were really given.
 */
using HotFixTag.EventSystem;
using ZaroRivi.TopUi;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game.Tests;

/// <summary>The cat's mind without its body: a clip ends when the test says so.</summary>
public sealed class MoodsTests : IDisposable
{
    /// <summary>
    /// Praise of level 1 comes at 3 lines, and worry begins at 2 pieces that fit nowhere: Worry(1)
    /// changes nothing, Worry(2) brings the frown.
    /// </summary>
    private const string Worries = """{"expression_mode":{"appreciation_level_1":{"combo_number":[3]},"nervous":{"start":{"grey_block":2}}}}""";

    private readonly Player player = new();
    private readonly Body body = new();
    private readonly RecordData.HighFrequencyData round = new() { sumCount = 2 };
    private Moods moods = null!;

    public MoodsTests() => Wake(GameUITopicData.BuiltInExpressions);

    public void Dispose()
    {
        moods.LookAway();
        player.Dispose();
    }

    /// <summary>
    /// Lines and streak are judged separately: 3 lines or a streak of 2 give the first level, 5
    /// lines or a streak of 4 the second. A streak of 5 with one line gives only a smile, so
    /// passing 4 is not enough.
    /// </summary>
    [Theory]
    [InlineData(3, 1, "ThumbUp_1")]
    [InlineData(5, 1, "ThumbUp_2")]
    [InlineData(1, 2, "ThumbUp_1")]
    [InlineData(1, 4, "ThumbUp_2")]
    [InlineData(2, 1, "smile")]
    [InlineData(1, 5, "smile")]
    public void Clears_please_it_more_or_less(int lines, int streak, string clip)
    {
        Clear(lines, streak);
        moods.Update(0.02f);
        Assert.Equal(clip, body.Clip);

        body.EndClip();
        moods.Update(0.02f);
        Assert.Equal("Smile_1", body.Clip);
        // Praise is counted once under its own level, and a mere smile under neither.
        Assert.Equal((clip == "ThumbUp_1" ? 1 : 0, clip == "ThumbUp_2" ? 1 : 0), (round.Appreciation_1_NUM, round.Appreciation_2_NUM));
    }

    [Fact]
    public void A_clear_during_praise_is_praised_afterwards()
    {
        Clear(3, 1);
        moods.Update(0.02f);
        Clear(5, 1);
        moods.Update(0.02f);
        Assert.Equal("ThumbUp_1", body.Clip);

        body.EndClip();
        moods.Update(0.02f);
        Assert.Equal("ThumbUp_2", body.Clip);
    }

    /// <summary>
    /// A day's best needs a restart on that day: two rounds with one restart are praised, two
    /// without are not. A week's best does without the restart, and LTScore gets nothing in the
    /// first round, even with a restart.
    /// </summary>
    [Theory]
    [InlineData(BestScoreType.DScore, 2, 1, "ThumbUp_1")]
    [InlineData(BestScoreType.DScore, 2, 0, "Smile_1")]
    [InlineData(BestScoreType.WScore, 2, 0, "ThumbUp_2")]
    [InlineData(BestScoreType.LTScore, 1, 1, "Smile_1")]
    public void A_beaten_best_score_counts_where_there_was_one_to_beat(BestScoreType period, int rounds, int restartsToday, string clip)
    {
        (round.sumCount, round.oneDayRestartGame) = (rounds, restartsToday);
        EventCenter.Broadcast(EventId.ChangeBestScore, period);
        moods.Update(0.02f);
        Assert.Equal(clip, body.Clip);
    }

    [Fact]
    public void It_worries_until_the_pieces_fit_or_it_has_seen_enough()
    {
        Wake(Worries);
        Worry(1);
        Assert.Equal("Smile_1", body.Clip);

        Worry(2);
        Assert.Equal("Frown", body.Clip);
        // The frown leads into the loop without an Update in between, while leaving the loop takes
        // an Update, here the one within Worry.
        body.EndClip();
        Assert.Equal("LookAroundNervously", body.Clip);
        Worry(1);
        Assert.Equal("StretchBrows_1", body.Clip);
        body.EndClip();

        Worry(2);
        body.EndClip();
        // Nothing gets better for the pieces here, so only time can end the worry. It still looks
        // around after 9.9 seconds and stops once 0.2 more have passed.
        moods.Update(9.9f);
        Assert.Equal("LookAroundNervously", body.Clip);
        moods.Update(0.2f);
        Assert.Equal("StretchBrows_1", body.Clip);
        body.EndClip();
        moods.Update(0.02f);
        Assert.Equal("Smile_1", body.Clip);
        Assert.Equal(2, round.Nervous_Num);
    }

    [Fact]
    public void A_combo_ends_the_worry_and_is_praised_though_a_piece_still_fits_nowhere()
    {
        Wake(Worries);
        Worry(2);
        body.EndClip();
        Clear(3, 1);
        // Two pieces still fit nowhere, which alone would keep the worry going; the waiting praise
        // ends it.
        Worry(2);
        Assert.Equal("StretchBrows_1", body.Clip);

        body.EndClip();
        moods.Update(0.02f);
        Assert.Equal("ThumbUp_1", body.Clip);
    }

    [Fact]
    public void A_smile_at_a_clear_is_not_cut_short_by_worries()
    {
        Wake(Worries);
        Clear(1, 1);
        // The clear has not been shown yet when the worry arrives. The smile goes first, and the
        // worry is kept until it ends.
        Worry(2);
        Assert.Equal("smile", body.Clip);

        body.EndClip();
        moods.Update(0.02f);
        Assert.Equal("Frown", body.Clip);
    }

    [Fact]
    public void A_restart_takes_back_what_was_not_shown_yet()
    {
        Clear(5, 1);
        // The restart must come before the first Update, as the praise would otherwise have begun
        // already.
        EventCenter.Broadcast(EventId.StartReplayGame);
        moods.Update(0.02f);
        Assert.Equal("Smile_1", body.Clip);
    }

    [Fact]
    public void It_falls_asleep_when_nobody_plays_and_wakes_with_the_next_smile()
    {
        body.EndClip();
        Assert.Equal("Smile_2", body.Clip);
        body.IsAlone = true;
        body.EndClip();
        moods.Update(0.02f);
        Assert.Equal("fall-asleep", body.Clip);

        body.IsAlone = false;
        moods.Update(0.02f);
        Assert.Equal("wake", body.Clip);
        body.EndClip();
        // Sleep doesn't start the row of smiles again: after Smile_2 it goes on with Smile_3.
        Assert.Equal("Smile_3", body.Clip);
    }

    /// <summary>
    /// The first text isn't JSON at all, the second is but has a word where a number belongs.
    /// Either way three lines still earn the built-in praise.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("""{"expression_mode":{"appreciation_level_1":{"combo_number":["many"]}}}""")]
    public void Malformed_settings_leave_it_as_it_is(string settings)
    {
        Wake(settings);
        Clear(3, 1);
        moods.Update(0.02f);
        Assert.Equal("ThumbUp_1", body.Clip);
    }

    private void Wake(string settings)
    {
        // Null only when the constructor calls this. Later the former mind has to look away first,
        // or both would answer the same broadcasts and play on one body.
        moods?.LookAway();
        moods = new(OldManStateData.Read(settings), body, () => round);
        moods.Watch();
        moods.Start();
    }

    /// <summary>In the order in which a move tells it.</summary>
    private static void Clear(int lines, int streak)
    {
        EventCenter.Broadcast(EventId.ContinuousClear, streak);
        EventCenter.Broadcast(EventId.ClearCount, lines);
    }

    private void Worry(int pieces)
    {
        EventCenter.Broadcast(EventId.GetGreyBlockCout, pieces);
        // Lets the mind react at once, unlike Clear, which leaves the Update to the test so that
        // more can happen before it.
        moods.Update(0.02f);
    }

    private sealed class Body : IActor
    {
        private Action? done;

        public string Clip { get; private set; } = "";

        public bool IsAlone { get; set; }

        public void Play(string clip, Action? done, bool loop) => (Clip, this.done) = (clip, done);

        /// <summary>
        /// Calls back for the clip played last, which may start the next one before this returns. A
        /// clip played without a callback can't be ended this way.
        /// </summary>
        public void EndClip() => done!();
    }
}
