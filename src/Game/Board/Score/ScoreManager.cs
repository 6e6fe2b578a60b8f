using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using IQ;
using Libs;

namespace Patio.Game;

/// <summary>
/// Turns moves into points and keeps the best score. There are two formulas: players who began with the older one keep
/// it, and for everybody a copy by the older one goes along, since the offer engine measures progress against that.
/// </summary>
public sealed class ScoreManager(RoundState round, ScoreSettings settings, Action<float, Action> after)
{
    private const float clearDelay = 0.9f;

    /// <summary>
    /// No move is worth more for its lines. Settings can let each combo of a round raise the next one, and a long round would else
    /// grow beyond what a score can hold, and fall to 0.
    /// </summary>
    private const int mostPoints = 10_000_000;

    private static ScoreManager? instance;

    /// <summary>Rises when waiting points have come or are dropped: their timer would else bring those of the next clear too early.</summary>
    private int clearRound;

    /// <summary>A save was put off until the waiting points are in the score.</summary>
    private bool isSaveDue;

    static ScoreManager() => StaticState.OnReset(() => instance = null);

    public event Action? AddScoreEvent;
    public event Action? AddBestScoreEvent;
    public event Action? AddJourneyScoreEvent;
    public event Action? SetScoreEvent;
    public event Action? SetBestScoreEvent;
    public event Action? SetJourneyScoreEvent;

    // Goals of levels. A collection is told by the code of its cell.
    public event Action<int>? SetClearCountEvent;
    public event Action<int>? AddClearCountEvnet;
    public event Action<int>? AddBlockCountEvent;
    public event Action<int>? SetCollectionCountEvent;
    public event Action? ClearCollectionCountEvent;
    public event Action<int>? SetCoinCountEvent;

    /// <summary>A label has counted up to its score.</summary>
    public event Action? ScoreChangeEndEvent;

    /// <summary>The round beat the best score, which happens once a round: the moment for the screen to celebrate.</summary>
    public event Action? NewRecordEvent;

    /// <summary>The score of the running game, by the settings of the moment when it is first asked for.</summary>
    public static ScoreManager Instance => instance ??= Create();

    /// <summary>Points of cleared lines that aren't in the score yet. An undo must count them to the moves before.</summary>
    public int clearScore { get; private set; }

    private RecordData.HighFrequencyData High => round.High;

    private RecordData.LowFrequencyData Low => round.Low;

    /// <summary>What a move of so many cells and lines is worth.</summary>
    public int GetStepScore(int count, int eliminateNumber)
    {
        var isNewFormula = Low.newScoreTag == 1;
        var score = isNewFormula
            ? eliminateNumber * settings.Base
            : count + eliminateNumber * (eliminateNumber + 1) * settings.Base;

        ScoreFacts facts = new(High.CreateBlockGroupStep, High.ContinuedClearCount, eliminateNumber, High.starGetCount,
            Low.SumPlaceBlockGroupCount, Low.surverGameOverCout, High.roundComboCount);
        foreach (var buff in settings.Buffs) score = buff.ChangeScore(score, facts);
        score = Math.Min(score, mostPoints);
        return isNewFormula ? score + count : score;
    }

    /// <summary>Counts the move by the older formula too.</summary>
    public int SetOldScore(int count, int eliminateNumber)
    {
        var score = count + eliminateNumber * (eliminateNumber + 1) * 40;
        High.showStarScore += score;
        if (High.isInNormalGame)
        {
            High.oldScore += score;
            High.oldBestScore = Math.Max(High.oldBestScore, High.oldScore);
        }

        return score;
    }

    public void addScore(int num)
    {
        switch (round.Mode.Scoring)
        {
            case Scoring.None: return;
            case Scoring.Level:
                High.currentJourneyScore += num;
                AddJourneyScoreEvent?.Invoke();
                return;
        }

        switch (GameConfig.OtherBoard)
        {
            case 0 when IQManager.IsRated:
                High.IQCount = Math.Max(High.IQCount + num, 0);
                break;
            case 0:
                High.normalScore += num;
                High.normalSumScore += num;
                CountForBonus(High.normalScore);
                break;
            case GameConfig.NineModel:
                High.sprite9Score += num;
                High.sprite9SumScore += num;
                CountForBonus(High.sprite9Score);
                break;
            default:
                CountForBonus(High.score + num);
                break;
        }

        High.score = Math.Max(High.score + num, 0);
        High.sumScore += num;
        High.CurrProgressScore += num;

        AddScoreEvent?.Invoke();
        logAFScore();
        updateBestScore();
        EventCenter.Broadcast(EventId.ChangeScore);

        void CountForBonus(int reached)
        {
            BonusTasks.Count(BonusUnlockType.ClassicAttainScore, reached);
            BonusTasks.Count(BonusUnlockType.ClassicGrandTotalScore, num);
        }
    }

    /// <summary>
    /// Adds the points of cleared lines a little later than those of the cells, so that both are seen. Points that wait
    /// already take new ones along.
    /// </summary>
    public void AddClearScore(int score)
    {
        if (score <= 0) return;
        clearScore += score;
        var begun = clearRound;
        after(clearDelay, () =>
        {
            if (begun == clearRound) AddAllWaiting();
        });
    }

    /// <summary>Adds what still waits at once: before the round is saved for good or left for another mode.</summary>
    public void AddWaitingScore()
    {
        if (clearScore > 0) AddAllWaiting();
    }

    /// <summary>A classic round begins, usually without a point.</summary>
    public void BeginRound()
    {
        // Should the rating be switched off in the middle of the round, the points of an older one must not come back.
        if (GameConfig.OtherBoard == 0) High.normalScore = 0;
        setScore(IQManager.IsRated ? IQManager.Instance.MinIQCount : 0);
    }

    /// <summary>
    /// A move is undone: its points leave all sums, and the way to the next chest, or the same move could fill one again and again.
    /// </summary>
    public void TakeFromSums(int points)
    {
        High.sumScore -= points;
        High.CurrProgressScore -= points;
        if (GameConfig.OtherBoard == GameConfig.NineModel) High.sprite9SumScore -= points;
        else if (GameConfig.OtherBoard == 0 && !IQManager.IsRated) High.normalSumScore -= points;
    }

    /// <summary>Sets the score of a new, restored or undone round. Points that still wait belonged to the one before.</summary>
    public void setScore(int num)
    {
        clearScore = 0;
        clearRound++;
        High.score = num;
        if (IQManager.IsRated) High.IQCount = num;
        else if (GameConfig.OtherBoard == 0) High.normalScore = num;
        else if (GameConfig.OtherBoard == GameConfig.NineModel) High.sprite9Score = num;
        SetScoreEvent?.Invoke();
        DataStorage.setHdata();
    }

    public void setBestScore(int num)
    {
        KeepBest(num);
        SetBestScoreEvent?.Invoke();
        DataStorage.setHdata();
    }

    public void setJourneyScore(int num)
    {
        High.currentJourneyScore = num;
        SetJourneyScoreEvent?.Invoke();
    }

    public void SetClearCount(int count) => SetClearCountEvent?.Invoke(count);

    public void AddClearCount(int count) => AddClearCountEvnet?.Invoke(count);

    public void AddBlockCount(int count) => AddBlockCountEvent?.Invoke(count);

    public void SetCollectionEvent(int code) => SetCollectionCountEvent?.Invoke(code);

    public void ClearCollectionCount() => ClearCollectionCountEvent?.Invoke();

    public void SetPuzzleCoinEvent(int count) => SetCoinCountEvent?.Invoke(count);

    internal void TellCounted() => ScoreChangeEndEvent?.Invoke();

    private static ScoreManager Create()
    {
        ScoreManager score = new(RoundState.Current, ScoreSettings.Load(), CoroutineUtil.DispatchAfter);
        DataStorage.Saving += score.AddForSave;
        DataStorage.IsPutOff = score.PutOffSave;
        return score;
    }

    /// <summary>Whoever plays quickly would else see his score jump before the points rise from the bed.</summary>
    private bool PutOffSave() => isSaveDue = clearScore > 0;

    /// <summary>That save writes them, too: they need none of their own.</summary>
    private void AddForSave()
    {
        isSaveDue = false;
        AddWaitingScore();
    }

    private void AddAllWaiting()
    {
        var waiting = clearScore;
        clearScore = 0;
        clearRound++;
        addScore(waiting);
        DataStorage.setHdata();
        if (!isSaveDue) return;

        // They may have come with the next piece, which has changed nothing yet. A moment later others could wait.
        isSaveDue = false;
        DataStorage.Save();
    }

    private void logAFScore()
    {
        if (High.score < 6000 || Low.AFBestScoreTag) return;
        EventDataManger.Instance.logAFScore();
        Low.AFBestScoreTag = true;
        DataStorage.setLdata();
    }

    private void updateBestScore()
    {
        if (High.bestScore >= High.score) return;
        if (High.bestScore == 0 && (Low.changeBestScoreRoundCount == -1 || IQManager.IsRated))
        {
            Low.changeBestScoreRoundCount = High.sumCount;
            DataStorage.setLdata();
        }

        // In the first round that scores at all, every move beats the best: nothing to celebrate.
        var isFirstRound = Low.changeBestScoreRoundCount == -1 || Low.changeBestScoreRoundCount == High.sumCount;
        if (!isFirstRound && !High.newHightScore) CelebrateRecord();

        KeepBest(High.score);
        EventDataManager.SendBestScoreEvent();
        AddBestScoreEvent?.Invoke();
    }

    /// <summary>Each board has a best score of its own, and so has the rating. The one in play is a copy.</summary>
    private void KeepBest(int score)
    {
        High.bestScore = score;
        if (IQManager.IsRated) High.IQCountBest = score;
        else if (GameConfig.OtherBoard == 0) High.normalBestScore = score;
        else if (GameConfig.OtherBoard == GameConfig.NineModel) High.sprite9BestScore = score;
    }

    private void CelebrateRecord()
    {
        NewRecordEvent?.Invoke();
        High.newHightScore = true;
        EventCenter.Broadcast(EventId.NewRecord);
        High.sumBestScoreCount++;
        if (High.sumBestScoreCount is 1 or 2 or 3 or 4 or 6) EventDataManger.Instance.roundover_bestscore(High.sumBestScoreCount);
    }
}
