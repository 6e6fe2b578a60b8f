/*
 * Takes a BestScoreManager through rounds without a screen and checks which best score a round has
 * to beat, what is told when it falls and what is stored. Begin writes the best scores and the
 * last round's score into the static records and calls SetScoreList, which picks the target; Score
 * then sets the total and calls CheckCurrentBestScore. News arrive by event in a list. The five
 * best scores stand in one order throughout: all time, year, month, week, day.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.BestScore;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game.Tests;

public sealed class BestScoreManagerTests : IDisposable
{
    private readonly Player player = new();

    /// <summary>A Wednesday.</summary>
    private readonly TurnedClock clock = new(new(2026, 12, 23, 12, 0, 0, TimeSpan.Zero));

    private readonly List<BestScoreType> news = [];
    private readonly BestScoreManager scores;

    public BestScoreManagerTests()
    {
        // The best scores count as changed just now. With an older time SetScoreList would take
        // periods for ended and clear their scores before a test begins.
        Low.ChangeBestScoreTime = clock.GetLocalNow().DateTime;
        scores = New(isOn: true);
        EventCenter.AddListener<BestScoreType>(EventId.ChangeBestScore, news.Add);
    }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The longest period comes first: 900 is close enough to 1000, while 898 is not and gets the
    /// 950 of the year, ahead of the equal one of the month. A last round of 10 or 0 comes close to
    /// nothing and gets the best of the day. If the day has none yet, the target is that of all
    /// time.
    /// </summary>
    [Theory]
    [InlineData(900, "1000 950 950 500 500", BestScoreType.LTScore, 1000)]
    [InlineData(898, "1000 950 950 500 500", BestScoreType.YScore, 950)]
    [InlineData(700, "9000 8000 2000 700 650", BestScoreType.WScore, 700)]
    [InlineData(10, "9000 8000 2000 700 650", BestScoreType.DScore, 650)]
    [InlineData(10, "9000 8000 2000 700 0", BestScoreType.LTScore, 9000)]
    [InlineData(0, "9000 8000 2000 700 650", BestScoreType.DScore, 650)]
    [InlineData(0, "0 0 0 0 0", BestScoreType.LTScore, 0)]
    public void A_round_is_to_beat_the_longest_best_score_that_the_last_one_came_close_to(int last, string bests, BestScoreType period, int target)
    {
        Begin(bests, last);

        Assert.Equal((period, target), (scores.CurrentType, scores.GetCurrentBestScore));
    }

    [Fact]
    public void What_is_passed_at_once_is_told_once_and_the_next_longer_period_is_to_beat()
    {
        // 460 is close to the 500 of the week but far from the 600 of the month, so the week is to
        // beat.
        Begin("9000 2000 600 500 400", last: 460);
        Assert.Equal(BestScoreType.WScore, scores.CurrentType);

        // Today's is no news while that of the week is to beat, but it counts.
        Score(450);
        Assert.Equal(("9000 2000 600 500 450", (int)BestScoreType.DScore), (Bests, Low.breakBestType));
        Assert.Empty(news);

        // 650 passes the week's 500 and the month's 600 in one step. The news names the longer of
        // the two, all three shorter periods take the new score, and the year's 2000 is next.
        Score(650);
        Assert.Equal(("9000 2000 650 650 650", (int)BestScoreType.MScore), (Bests, Low.breakBestType));
        Assert.Equal([BestScoreType.MScore], news);
        Assert.Equal((BestScoreType.YScore, 2000), (scores.CurrentType, scores.GetCurrentBestScore));

        Score(9100);
        // The best score of all time has fallen already, so a higher total is stored without
        // another word.
        Score(9200);
        Assert.Equal([BestScoreType.MScore, BestScoreType.LTScore], news);
        Assert.Equal(("9200 9200 9200 9200 9200", (int)BestScoreType.LTScore), (Bests, Low.breakBestType));
    }

    [Fact]
    public void Who_only_comes_up_to_the_score_to_beat_has_his_new_best_until_the_round_is_over()
    {
        Begin("9000 2000 600 500 400", last: 460);
        Score(500);
        // To draw level is enough for the news, and a second check with the same total must not
        // repeat it.
        Score(500);

        Assert.Equal([BestScoreType.WScore], news);
        Assert.Equal((int)BestScoreType.WScore, Low.breakBestType);
    }

    [Fact]
    public void A_new_player_hears_only_of_best_scores_that_he_had()
    {
        // A best score of 0 means there was none. Such a score is filled in, but breakBestType
        // stays at End as if nothing had been beaten.
        Begin("0 0 0 0 0", last: 0);
        Score(40);
        Score(300);
        Assert.Equal(("300 300 300 300 300", (int)BestScoreType.End), (Bests, Low.breakBestType));
        Assert.Empty(news);

        // Few points are beaten soon. That is worth a word once there are more.
        Begin(last: 300);
        Score(290);
        Score(310);
        // Picking the target again in the middle of a round must not lose the news that is still
        // owed: 310 and 320 stay silent and 500 tells it, once.
        scores.SetScoreList();
        Score(320);
        Assert.Empty(news);
        Score(500);
        Score(520);
        Assert.Equal([BestScoreType.LTScore], news);

        // The first round of the next day has none of that day to beat.
        news.Clear();
        clock.Turn(TimeSpan.FromDays(1));
        Begin(last: 520);
        Score(100);
        Assert.Equal(("520 520 520 520 100", (int)BestScoreType.End), (Bests, Low.breakBestType));
        Assert.Empty(news);
    }

    /// <summary>
    /// The clock stands on a Wednesday, so the day before is in the same week and ends just the
    /// day. A week, a month and a year back each end one period more, whose score becomes 0.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23", "9 8 7 6 5")]
    [InlineData("2026-12-22", "9 8 7 6 0")]
    [InlineData("2026-12-16", "9 8 7 0 0")]
    [InlineData("2026-11-23", "9 8 0 0 0")]
    [InlineData("2025-12-23", "9 0 0 0 0")]
    public void Periods_end_when_a_round_begins(string last, string left)
    {
        Low.ChangeBestScoreTime = DateTime.Parse(last, null);
        Begin("9 8 7 6 5", last: 0);
        Assert.Equal(left, Bests);

        // At midnight the round goes on for what it was begun for.
        Score(1);
        var target = (scores.CurrentType, scores.GetCurrentBestScore);
        clock.Turn(TimeSpan.FromDays(1));
        New(isOn: true).SetScoreList();
        Assert.Equal(target, (scores.CurrentType, scores.GetCurrentBestScore));
    }

    [Fact]
    public void A_week_ends_on_Sunday_also_for_who_plays_late_and_early()
    {
        // Sunday at 22:00 and Monday at 9:00 are eleven hours apart, yet both the day and the week
        // have to end. The calendar decides, not the time that has passed.
        clock.Turn(new DateTime(2026, 12, 28, 9, 0, 0) - new DateTime(2026, 12, 23, 12, 0, 0));
        Low.ChangeBestScoreTime = new(2026, 12, 27, 22, 0, 0);
        Begin("9 8 7 6 5", last: 0);
        Assert.Equal("9 8 7 0 0", Bests);
    }

    [Fact]
    public void A_record_that_makes_no_sense_stops_no_round()
    {
        (High.score, Low.recordBestData, Low.BestScoreList, Low.PrevBestScore) = (50, (7, 3), [90], [1, 2, 3, 4, 5, 6, 7]);
        Assert.Equal(BestScoreType.End, scores.CurrentType);

        // The stored list has one entry and the kept one seven, and the stored type 7 is out of
        // range. A round begun on such a record still ends with five proper scores.
        scores.SetScoreList();
        Score(100);

        Assert.Equal("100 100 100 100 100", Bests);

        (Low.recordBestData, Low.CurrentBestType, Low.breakBestType) = ((3, 100), 9, -1);
        // This time the numbers for the types are out of range: the -1 is put back to End, and the
        // 9 leads TakeBack to the score of all time.
        scores.SetScoreList();
        Assert.Equal((int)BestScoreType.End, Low.breakBestType);
        scores.TakeBack();
        Assert.Equal(BestScoreType.LTScore, scores.CurrentType);
    }

    [Fact]
    public void An_undone_move_has_beaten_nothing()
    {
        Begin("900 800 700 600 500", last: 550);
        Score(560);
        var before = (Bests, Low.breakBestType, scores.CurrentType, scores.GetCurrentBestScore);
        Score(950);
        news.Clear();

        // The total has to be lowered before TakeBack. The 950 had beaten all five scores, and all
        // of that must go, while the day's best from 560 stays.
        High.score = 560;
        scores.TakeBack();
        Assert.Equal(before, (Bests, Low.breakBestType, scores.CurrentType, scores.GetCurrentBestScore));
        Assert.Empty(news);

        // The news was taken back along with the move, so the same score is told again.
        Score(950);
        Assert.Equal([BestScoreType.LTScore], news);
    }

    [Fact]
    public void Without_something_to_beat_reports_still_tell_of_beaten_scores()
    {
        // A manager that is switched off has no target and tells no news, but its reports are
        // still sent when a round ends.
        var off = New(isOn: false);
        Finish(100);
        Finish(90);
        // The first 100 follows no earlier best score and 90 beats nothing, so neither is
        // reported.
        Assert.Empty(player.Events);

        High.sumCount += 6;
        clock.Turn(TimeSpan.FromDays(2.5));
        Finish(150);

        Assert.Equal(["all_time", "yearly", "monthly", "weekly", "daily"], player.Events.Select(sent => Fields(sent)["type"]!.ToString()));
        var report = Fields(player.Events[0]);
        // From 100 to 150 is a growth of 0.5. The six rounds are those added to sumCount, and 2.5
        // days count as 2 whole ones.
        Assert.Equal((150, 0.5, 6, 2), ((int)report["CurrentBestScore"]!, (double)report["BestScoreGrowth"]!, (int)report["IntervalRound"]!, (int)report["IntervalDay"]!));
        Assert.Equal((BestScoreType.End, 5), (off.CurrentType, Low.breakBestType));
        Assert.Empty(news);

        // Ends a round the way the reports need it: the total is in the records before the target
        // is picked and checked, and BeatBestScore comes last.
        void Finish(int score)
        {
            (High.score, High.bestScore) = (score, Math.Max(High.bestScore, score));
            off.SetScoreList();
            off.CheckCurrentBestScore();
            off.BeatBestScore();
        }
    }

    [Theory]
    [InlineData("all", true, true, true)]
    [InlineData("daily_1st_round", true, false, true)]
    [InlineData("coldstart_1st_round", true, false, false)]
    [InlineData("none", false, false, false)]
    public void The_card_comes_as_often_as_the_settings_say(string when, bool first, bool second, bool nextDay)
    {
        Assert.Equal((first, second), (Comes(), Comes()));
        // Clearing the flag makes it the first round of a day without turning the clock, so the
        // best scores stay as they are. The manager stays the same too, which is why the card for
        // a cold start does not come again.
        Low.isDaily_1st_RoundShow = false;
        Assert.Equal(nextDay, Comes());

        bool Comes()
        {
            Begin("900 800 700 600 500", last: 550);
            var comes = scores.WantsTargetCard(when);
            if (comes) scores.TargetCardSeen();
            // Once seen, the card must not be wanted again in the same round, not even with the
            // setting for all rounds.
            Assert.False(comes && scores.WantsTargetCard(when));
            return comes;
        }
    }

    [Fact]
    public void No_card_asks_to_beat_a_round_that_was_hardly_begun()
    {
        Begin("3 3 3 3 3", last: 3);
        Assert.False(scores.WantsTargetCard("all"));
    }

    private static System.Text.Json.Nodes.JsonNode Fields(GameEvent sent) => (System.Text.Json.Nodes.JsonNode)sent.Fields!;

    private static string Bests => string.Join(' ', Low.BestScoreList);

    /// <summary>
    /// Managers made here share the static records, so a second one can carry on a round that the
    /// first began.
    /// </summary>
    private BestScoreManager New(bool isOn) => new(new(High, Low, clock), isOn, BestScoreTopicData.GetCoefficient());

    /// <summary>
    /// Without best scores the stored ones stay, which lets a test play several rounds in a row.
    /// The total goes to 0 before SetScoreList, because that is how it knows a new round.
    /// </summary>
    private void Begin(string? bests = null, int last = 0)
    {
        if (bests is not null) Low.BestScoreList = [.. bests.Split(' ').Select(int.Parse)];
        (High.score, High.LTScore, High.showBestScoreDialog) = (0, false, true);
        (Low.upRoundScore, Low.breakBestType) = (last, (int)BestScoreType.End);
        scores.SetScoreList();
    }

    /// <summary>
    /// Takes the total of the round, not the points to add.
    /// </summary>
    private void Score(int score)
    {
        High.score = score;
        scores.CheckCurrentBestScore();
    }
}
