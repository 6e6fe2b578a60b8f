using HotFixTag.EventSystem;
using Patio.Game;
using static ZaroRivi.BestScore.BestScoreManager;

namespace ZaroRivi.TopUi;

/// <summary>
/// The cat's mind. What happens on the board only leaves a wish in <see cref="NextState"/>; the cat takes it up when it has
/// finished what it does, so that it never jumps from one mood into the next.
/// </summary>
public sealed class Moods
{
    private readonly OldManStateData data;
    private readonly Func<RecordData.HighFrequencyData> record;
    private readonly MoodState[] states;

    /// <param name="data">What moves the cat.</param>
    /// <param name="actor">Shows it.</param>
    /// <param name="record">Of the round that is played now; another mode has another one.</param>
    public Moods(OldManStateData data, IActor actor, Func<RecordData.HighFrequencyData> record)
    {
        (this.data, this.record, Actor) = (data, record, actor);
        states =
        [
            new IdleState(this), new ALevel1State(this), new ALevel2State(this),
            new NervousState(this), new StartNervousState(this), new EndNervousState(this),
        ];
        Current = states[0];
    }

    public OldManState NextState { get; private set; }

    public MoodState Current { get; private set; }

    /// <summary>For how long the cat worries at most.</summary>
    public int NervousKeepSeconds => data.ConfigNervousData?.MaxKeepSecond ?? 10;

    internal IActor Actor { get; }

    internal RecordData.HighFrequencyData Round => record();

    public void Start()
    {
        NextState = OldManState.Idle;
        Change<IdleState>();
    }

    public void Update(float realSeconds) => Current.Update(realSeconds);

    /// <summary>Begins to follow the play.</summary>
    public void Watch()
    {
        EventCenter.AddListener<int>(EventId.ClearCount, clearTrigger);
        EventCenter.AddListener<int>(EventId.ContinuousClear, continuousClearTrigger);
        EventCenter.AddListener<BestScoreType>(EventId.ChangeBestScore, setBestScoreTrigger);
        EventCenter.AddListener(EventId.SetOldManIdleSate, SetIdleState);
        EventCenter.AddListener(EventId.StartReplayGame, SetIdleState);
        EventCenter.AddListener<int>(EventId.GetGreyBlockCout, setNervousTrigger);
        RoundState.Current.Hooks.MoveTakenBack += SetIdleState;
    }

    public void LookAway()
    {
        EventCenter.RemoveListener<int>(EventId.ClearCount, clearTrigger);
        EventCenter.RemoveListener<int>(EventId.ContinuousClear, continuousClearTrigger);
        EventCenter.RemoveListener<BestScoreType>(EventId.ChangeBestScore, setBestScoreTrigger);
        EventCenter.RemoveListener(EventId.SetOldManIdleSate, SetIdleState);
        EventCenter.RemoveListener(EventId.StartReplayGame, SetIdleState);
        EventCenter.RemoveListener<int>(EventId.GetGreyBlockCout, setNervousTrigger);
        RoundState.Current.Hooks.MoveTakenBack -= SetIdleState;
    }

    internal void Change<T>() where T : MoodState
    {
        Current = states.OfType<T>().Single();
        Current.Enter();
    }

    private void clearTrigger(int lines)
    {
        if (data.ComboData.TryGetValue(lines, out var state)) NextState = state;
        else if (NextState == OldManState.Idle && Current is IdleState idle) idle.SmileAtClear();
    }

    private void continuousClearTrigger(int moves) => NextState = data.StreakData.GetValueOrDefault(moves, NextState);

    private void setBestScoreTrigger(BestScoreType period)
    {
        // In a player's first round every score is a best one, and in the first of a day every score is the day's best.
        if (Round.sumCount == 1 || (period == BestScoreType.DScore && Round.oneDayRestartGame <= 0)) return;
        NextState = data.BestScoreData.GetValueOrDefault(period, NextState);
    }

    private void SetIdleState() => NextState = OldManState.Idle;

    /// <param name="greyCount">Pieces that fit nowhere.</param>
    private void setNervousTrigger(int greyCount)
    {
        if (data.ConfigNervousData is not { } nervous) return;

        // The tray is looked through right after a clear. Joy about that clear comes first, or it would never be seen.
        if (NextState is OldManState.Level1State or OldManState.Level2State) return;
        if (greyCount >= nervous.StartGreyBlock) NextState = OldManState.Nervous;
        else if (greyCount <= nervous.EndGreyBlock) NextState = OldManState.Idle;
    }
}
