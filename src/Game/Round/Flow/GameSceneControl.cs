using System.Numerics;
using FlyEffect;
using HotFixTag.BaseDifficult;
using HotFixTag.EventSystem;
using Manager;
using Patio.Engine;
using ZaroRivi.BestScore;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>
/// Listens to what happens in a round, keeps its statistics and those of the player's days, and is where the screen's parts
/// find each other.
/// </summary>
public sealed partial class GameSceneControl : Component
{
    /// <summary>Top bar and tray come in first.</summary>
    private const float secondsToEnter = 0.5f;

    /// <summary>Names the score to beat when a round begins, or not at all: nobody waits for it with a piece in mind.</summary>
    private readonly Opening targetCard = new(OpeningRank.Record, DudoZuza.BestScoreTargetDialog)
    {
        Patience = TimeSpan.FromSeconds(2),
        Follows = [OpeningRank.Rating, OpeningRank.Reward],
        IsWanted = static () => !PopupManger.Instance.ShowRateUs && RoundState.Current.Turns.Coming == 0
            && RoundRules.Current.BestScores.WantsTargetCard(BestScoreTopicData.GetRoundStartHintShow()),
    };

    private RoundStatistics statistics = null!;
    private PlanSuccess plan = null!;
    private AudienceAbilityGradeStrategy grading = null!;

    static GameSceneControl() => StaticState.OnReset(() => Instance = null!);

    /// <summary>A star has flown to where it counts.</summary>
    public event Action? GatherStar;

    public event Action? GatherJewel;

    /// <summary>The player has more turns, or fewer.</summary>
    public event Action? ChangeRotateBlockGroupCount;

    public event Action? ChangeBonusHintCount;

    public static GameSceneControl Instance { get; private set; } = null!;

    /// <summary>Pieces of the tray may be picked up. <see cref="EventId.SetClickGroupState"/> says so.</summary>
    public bool _blockGroupClickState { get; private set; } = true;

    public StreakManager StreakInstance => RoundRules.Current.Streak;

    public BestScoreManager BestScoreManager => RoundRules.Current.BestScores;

    public RotateStrategyManager RotateStrategyManager => RotateStrategyManager.Current;

    public void PostGatherStar() => GatherStar?.Invoke();

    public void PostGatherJewel() => GatherJewel?.Invoke();

    public void PostChangeRotateBlockGorupCount() => ChangeRotateBlockGroupCount?.Invoke();

    public void PostChangeBonusHintCount() => ChangeBonusHintCount?.Invoke();

    /// <summary>Praises a combo or a streak.</summary>
    public void PlayPraiseWord(EffectManager.PraiseWordType type, int count, Func<Vector2, Vector2> place)
    {
        Vector2 found = default;
        EffectManager.playPraiseWord(type, count, size => found = place(size));
        if (type == EffectManager.PraiseWordType.Combo && EventDataManger.Instance.HasClearTips()) EffectManager.playDestroyTips(Math.Min(count, 5), _ => found);
    }

    protected override void OnCreated()
    {
        Instance = this;
        BestScoreManager.initData(BestScoreTopicData.GetBestScoreModel(), BestScoreTopicData.GetCoefficient());
        statistics = new(RoundState.Current, RoundRules.Current.Tray, StreakInstance);
        grading = new(RoundState.Current, static () => [.. RoundRules.Current.Tray.Pieces.Select(static piece => piece.Shape)]);
        var offer = BaseDifficult.Instance;
        plan = new(RoundState.Current, () => (InterferenceData.InterferenceType)offer.CurrentInterferenceType(), offer.CurrentInterferenceData);
    }

    protected override void OnEnabled()
    {
        this.Listen<bool>(EventId.SetClickGroupState, setCannotClickState);
        this.Listen(EventId.ReplayGame, replayGame);
        this.Listen(EventId.CreateBlockGropu, plan.TrayEnds);
        this.Listen<int, int, int>(EventId.DifficultPutBlockGroup, plan.PieceLands);
        this.Listen<int>(EventId.ClearCount, plan.LinesCleared);
        this.Listen(EventId.CreateBlockGroupEnd, trayDealt);
        this.Listen(EventId.PlacedBlockGroup, grading.PutBlockGroup);
        this.Listen<int, int, int>(EventId.PutBlockGroup, PutBlockGroup);
        this.Listen(EventId.GameOverDialog, gameOver);
        this.Listen(EventId.NewRecord, newRecord);
        this.Listen(EventId.ChangeScore, BestScoreManager.CheckCurrentBestScore);
        this.Listen<BestScoreType>(EventId.ChangeBestScore, EffectManager.playNewBest);
        this.Listen(EventId.BestScoreTargetDialog, showBestScoreTargetDialog);
        Listen(call => FlyEffect.FlyEffect.Arrived += call, call => FlyEffect.FlyEffect.Arrived -= call, Count);
    }

    /// <summary>The player is here. The notice of the program's start came before this screen did.</summary>
    protected override void OnStarted() => Returns.Note(RecordData.hData, RecordData.lData);

    protected override void OnStep()
    {
        StreakInstance.Update(Time.StepTime);
        EffectManager.GoOn();
    }

    /// <summary>He comes back to the window.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused) Returns.Note(RecordData.hData, RecordData.lData);
    }

    private void Count(FlyEffectType arrived)
    {
        switch (arrived)
        {
            case FlyEffectType.Star: PostGatherStar(); break;
            case FlyEffectType.Jewel: PostGatherJewel(); break;
            case FlyEffectType.NewRotate or FlyEffectType.Rotate or FlyEffectType.ShopRotate:
                BlockGroupRotate.Instance?.LabelAnimation();
                PostChangeRotateBlockGorupCount();
                break;
            case FlyEffectType.Hint: PostChangeBonusHintCount(); break;
        }
    }

    /// <summary>A round goes on. Who comes from another page has the card on it when it melts in.</summary>
    private void showBestScoreTargetDialog() => AskForTargetCard(Afterimage.HidesAll ? 0 : secondsToEnter);

    private void AskForTargetCard(float delay)
    {
        if (RoundState.Current.Mode.Kind != PlayMode.Classic) return;
        BestScoreManager.SetScoreList();
        After(delay, RoundState.Current.Here(() => PopupManger.Instance.Gate.Ask(targetCard)));
    }

    /// <summary>Where rounds have a best score to beat, that of all time is one of them, and told in its time.</summary>
    private void newRecord()
    {
        if (!BestScoreManager.NewScoreSwitch) EventCenter.Broadcast(EventId.ChangeBestScore, BestScoreType.LTScore);
    }

    private void trayDealt()
    {
        statistics.TrayDealt();
        grading.CreateBlockGroupEnd();
    }

    private void replayGame()
    {
        plan.RoundBegins();
        grading.ReplayGameEvent();
        AskForTargetCard(secondsToEnter);
    }

    private void PutBlockGroup(int id, int x, int y)
    {
        if (!RoundState.Current.IsTutorial) statistics.PiecePlaced();
    }

    private void gameOver()
    {
        statistics.RoundOver();

        // The offer asks when the last round ended to find the next one, or the first one of a day would come twice. A round that
        // was begun before midnight wasn't today's first: that is the next one.
        var (begun, now) = (RecordData.lData.StartRoundTime, Surroundings.Now);
        if (begun == default || begun.Date >= now.Date) RecordData.hData.lastRoundTime = now;
        RoundState.Current.Classic.Offer.EndRound();
        RecordData.hData.lastRoundTime = now;
    }

    private void setCannotClickState(bool canClick)
    {
        _blockGroupClickState = canClick;
        if (!canClick) EventCenter.Broadcast(EventId.CannotClickGroup);
    }
}
