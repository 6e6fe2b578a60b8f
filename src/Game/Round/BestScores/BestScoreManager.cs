using HotFixTag.EventSystem;
using IQ;
using Patio.Game;
using Tools;

namespace ZaroRivi.BestScore;

/// <summary>
/// The best scores of the day, the week, the month, the year and all time, and which of them this round is to beat. A period
/// ends when a round begins, never during one: nobody loses a best score at midnight that he is about to beat.
/// </summary>
/// <param name="newScoreSwitch">Rounds have a best score to beat. Otherwise only reports know of them.</param>
/// <param name="coefficient">The part of a best score that the last round must have reached for it to be within reach now.</param>
public sealed partial class BestScoreManager(RoundState round, bool newScoreSwitch, double coefficient)
{
    /// <summary>
    /// A best score below this comes from a round that was hardly begun. No card asks anybody to beat it, and who has beaten it hears so
    /// once he is past this.
    /// </summary>
    public const int WorthBeating = 500;

    private const int periods = (int)BestScoreType.End;

    /// <summary>The best rating when the round began, for which records have no field.</summary>
    private const string ratingBefore = "IQ.BestBefore";

    /// <summary>The card that names the score to beat has been seen since the program was started.</summary>
    private bool isTargetCardSeen;

    /// <summary>What this round has beaten, and nobody has told yet.</summary>
    private BestScoreType? untold;

    /// <summary>A rating has a single best. Those of the periods wait for usual scores.</summary>
    public bool NewScoreSwitch => newScoreSwitch && !IQManager.IsRated;

    /// <summary>The period whose best score is the next to beat.</summary>
    public BestScoreType CurrentType =>
        NewScoreSwitch && Low.recordBestData.Item1 is >= 0 and < periods and var period ? (BestScoreType)period : BestScoreType.End;

    public int GetCurrentBestScore => Low.recordBestData.Item2;

    private RecordData.HighFrequencyData High => round.High;

    private RecordData.LowFrequencyData Low => round.Low;

    /// <summary>A best score counts from the first one on: who has none has nothing to beat.</summary>
    public int GetBestScore(BestScoreType period) => Low.BestScoreList.ElementAtOrDefault((int)period);

    /// <summary>What it was before this round.</summary>
    public int GetEarlierBestScore(BestScoreType period) => IQManager.IsRated ? StoredSettings.GetInt(ratingBefore) : Low.PrevBestScore.ElementAtOrDefault((int)period);

    /// <summary>A game screen opens, and the settings may have changed since the last one did.</summary>
    public void initData(bool isOn, double share) => (newScoreSwitch, coefficient) = (isOn, share);

    /// <summary>A round begins, or a saved one goes on.</summary>
    public void SetScoreList()
    {
        if (IQManager.IsRated)
        {
            if (!High.newHightScore) StoredSettings.SetWithRecords(ratingBefore, High.bestScore);
            TellTarget();
            return;
        }

        FillLists();
        if (!newScoreSwitch)
        {
            // Some last pages name it all the same.
            if (!High.newHightScore) Low.PrevBestScore[0] = High.bestScore;
            return;
        }

        // One that was begun when rounds had nothing to beat gets something now.
        if (High.score == 0 || Low.recordBestData == default || CurrentType == BestScoreType.End)
        {
            EndPeriods();
            ChooseTarget();
        }

        SeeWhatIsUntold();
        TellTarget();
    }

    /// <summary>The round should begin with the card that names the score to beat.</summary>
    /// <param name="when">As <see cref="BestScoreTopicData.GetRoundStartHintShow"/> has it.</param>
    public bool WantsTargetCard(string when) => NewScoreSwitch && GetCurrentBestScore >= WorthBeating && High is { score: 0, showBestScoreDialog: true } && when switch
    {
        "daily_1st_round" => !Low.isDaily_1st_RoundShow,
        "coldstart_1st_round" => !isTargetCardSeen,
        "none" => false,
        _ => true,
    };

    public void TargetCardSeen()
    {
        (isTargetCardSeen, Low.isDaily_1st_RoundShow, High.showBestScoreDialog) = (true, true, false);
        DataStorage.setLdata();
        DataStorage.setHdata();
    }

    /// <summary>The score has risen.</summary>
    public void CheckCurrentBestScore()
    {
        if (!NewScoreSwitch) return;
        untold = Raise() ?? untold;
        TellTarget();
        if (untold is not { } period || High.score < WorthBeating) return;
        untold = null;
        EventCenter.Broadcast(EventId.ChangeBestScore, period);
    }

    /// <summary>A move was undone, and with it what it had beaten.</summary>
    public void TakeBack()
    {
        if (!NewScoreSwitch) return;
        Low.BestScoreList = [.. Low.PrevBestScore];
        (High.LTScore, Low.breakBestType) = (false, periods);
        SetTarget(Low.CurrentBestType);
        if (High.score > 0) Raise();
        else DataStorage.setLdata();
        SeeWhatIsUntold();
        TellTarget();
    }

    private void SeeWhatIsUntold() => untold = High.score < WorthBeating && Low.breakBestType < periods ? (BestScoreType)Low.breakBestType : null;

    /// <summary>New players have empty lists, and files may hold any.</summary>
    private void FillLists()
    {
        Low.BestScoreList = Fill(Low.BestScoreList);
        Low.PrevBestScore = Fill(Low.PrevBestScore);
        if (Low.CurrentBestType is < 0 or >= periods) Low.CurrentBestType = (int)BestScoreType.LTScore;
        if (Low.breakBestType < 0) Low.breakBestType = periods;

        // It also rises in rounds that have nothing to beat.
        Low.BestScoreList[0] = Math.Max(Low.BestScoreList[0], High.bestScore);
    }

    private static List<int> Fill(List<int> list) => [.. list.Concat(new int[periods]).Take(periods)];

    private void EndPeriods()
    {
        // Weeks go by dates. By the hour, Sunday evening and Monday morning are one week, and it wouldn't end for who plays then.
        var (last, now) = (Low.ChangeBestScoreTime, round.Now.DateTime);
        if (last.Year != now.Year) SetBestScore(BestScoreType.YScore, 0);
        else if (last.Month != now.Month) SetBestScore(BestScoreType.MScore, 0);
        else if (!TimeTools.IsInSameWeek(last.Date, now.Date)) SetBestScore(BestScoreType.WScore, 0);
        else if (last.Date != now.Date) SetBestScore(BestScoreType.DScore, 0);
        Low.ChangeBestScoreTime = now;
        Low.PrevBestScore = [.. Low.BestScoreList];
    }

    /// <summary>The longest period whose best score the last round came close to; otherwise that of today, if there is one.</summary>
    private void ChooseTarget()
    {
        var last = Low.upRoundScore;
        var near = Low.BestScoreList.FindIndex(best => (int)(coefficient * best) is var close and > 0 && last >= close);
        var usual = GetBestScore(BestScoreType.DScore) > 0 ? BestScoreType.DScore : BestScoreType.LTScore;
        Low.CurrentBestType = near >= 0 ? near : (int)usual;
        SetTarget(Low.CurrentBestType);
    }

    private void SetTarget(int period) => Low.recordBestData = (period, Low.BestScoreList[period]);

    private void TellTarget() => EventCenter.Broadcast(EventId.SetBestScore, CurrentType, GetCurrentBestScore);

    /// <summary>Raises all best scores that the round has passed, and its target. Gives the longest period that is news.</summary>
    private BestScoreType? Raise()
    {
        var score = High.score;
        var (period, best) = Low.recordBestData;
        BestScoreType? beaten = null;
        if (score < best)
        {
            for (var shorter = period + 1; shorter < periods; shorter++) Low.BestScoreList[shorter] = Math.Max(Low.BestScoreList[shorter], score);
        }
        else
        {
            beaten = Pass(period, score);
        }

        // Periods without a best score are filled silently. What was news stays beaten, also where the score has only come up to it.
        var longest = Low.PrevBestScore.FindIndex(earlier => earlier > 0 && score > earlier);
        Low.breakBestType = new[] { Low.breakBestType, longest >= 0 ? longest : periods, (int)(beaten ?? BestScoreType.End) }.Min();
        DataStorage.setLdata();
        return beaten;
    }

    /// <summary>The target is reached: goes on to the next longer period that still has more.</summary>
    private BestScoreType? Pass(int period, int score)
    {
        var (reached, isNews) = (period, false);
        while (period > 0 && !isNews)
        {
            SetBestScore((BestScoreType)period, score);
            reached = period--;
            isNews = Low.BestScoreList[period] >= score;
        }

        var next = Low.BestScoreList[period];
        if (next < score)
        {
            SetBestScore(BestScoreType.LTScore, score);
            reached = 0;
            isNews = !High.LTScore;
            High.LTScore = true;
        }

        SetTarget(period);
        return isNews && next > 0 ? (BestScoreType)reached : null;
    }

    /// <summary>The best of a period is at least that of all shorter ones.</summary>
    private void SetBestScore(BestScoreType period, int score)
    {
        for (var shorter = (int)period; shorter < periods; shorter++) Low.BestScoreList[shorter] = score;
    }
}
