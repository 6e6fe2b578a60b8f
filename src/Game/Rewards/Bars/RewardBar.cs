using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// A bar of the top bar that what was cleared flies to. Each carries its water one step on, and a full bar has turns for the
/// player. The bar only follows the record, which counts before anything flies.
/// </summary>
public abstract partial class RewardBar : Component
{
    private readonly Opening reward;

    /// <param name="popup">Brings the turns.</param>
    protected RewardBar(DudoZuza popup) => reward = new(OpeningRank.Reward, popup) { IsWanted = RewardMayCome };

    public abstract BarRewards Rewards { get; }

    /// <summary>The steps to which cleared ones lead, those that the bar hasn't reached yet.</summary>
    public List<BarStep> allProgressList { get; } = [];

    /// <summary>The top bar drops in with a new round: nothing sparkles on the way, and nothing opens.</summary>
    protected bool IsEntering { get; private set; }

    /// <summary>Shows at once what the record says, as after an undo.</summary>
    public void SetProgress()
    {
        allProgressList.Clear();
        transformToTagWidth = null;
        progressSpeed = landed = 0;
        Rewards.Check();
        Show(UnitsOf(Rewards.Rest));
    }

    public void StartTopUIAnimation()
    {
        IsEntering = true;
        starParticle.Clear();
    }

    public void StopTopUiAnimation()
    {
        IsEntering = false;
        if (star.Active) starParticle.Play();
    }

    /// <summary>No panel has to be closed first: the turns fly from the bar to their tool.</summary>
    protected abstract bool PaysAtOnce { get; }

    /// <summary>How high the turns hop out of the bar. In a wide window the score stands right above, and still counts.</summary>
    protected virtual float Hop => Owner.Stage.IsWide ? 0 : FlyEffect.FlyEffect.UsualHop;

    /// <summary>Whether a reward that is due may be offered now.</summary>
    protected abstract bool IsMoment();

    /// <summary>The bar's own component has made its <see cref="Rewards"/>.</summary>
    protected void Begin()
    {
        RoundRules.Current.Hooks.TurnsAreComing = () => Rewards.AreDue;
        LayOut();
        SetProgress();
    }

    protected void Gather(int count)
    {
        allProgressList.AddRange(Rewards.Gather(count));

        // Where no lesson about turning will come, nobody need wait until it is over.
        if (Rewards.AreDue && !RotateStrategyManager.Current.RotateSwitch) RecordData.lData.GameRotateGuide = true;
    }

    protected override void OnEnabled()
    {
        Listen(call => EventManager.Instance.StartTopUIAnimation += call, call => EventManager.Instance.StartTopUIAnimation -= call, StartTopUIAnimation);
        Listen(call => EventManager.Instance.StopTopUiAnimation += call, call => EventManager.Instance.StopTopUiAnimation -= call, StopTopUiAnimation);
        this.Listen(EventId.StartReplayGame, SetProgress);
    }

    protected override void OnDestroyed() => RoundRules.Current.Hooks.TurnsAreComing = static () => false;

    protected override void OnStep()
    {
        if (transformToTagWidth is { } step) Flow(step);
        if (allProgressList.Count == 0) OfferReward();
    }

    private void OfferReward()
    {
        if (!RewardMayCome()) return;
        if (!PaysAtOnce)
        {
            PopupManger.Instance.Gate.Ask(reward);
            return;
        }

        if (PopupManger.Instance.GetShowLayerCount() == 0) TurnFlight.Show(boxImage, Rewards.Collect(), FlyEffect.FlyEffectType.Rotate, Hop, isOfMove: true);
    }

    private bool RewardMayCome() => Rewards.AreDue && !IsEntering && IsMoment();
}
