using Patio.Game;

namespace HotFixTag;

/// <summary>The jewel bar of Journey: each jewel that is cleared, wanted or not, brings the next gift box nearer.</summary>
public sealed class TopProgressJewel() : RewardBar(DudoZuza.PopupFreeRotateJewel)
{
    private JewelRewards rewards = null!;
    private TopProgressDataJewel plan = null!;

    static TopProgressJewel() => StaticState.OnReset(() => Instance = null);

    public static TopProgressJewel? Instance { get; private set; }

    public override BarRewards Rewards => rewards;

    protected override bool PaysAtOnce => !plan.HasPanel;

    protected override void OnCreated()
    {
        Instance = this;
        plan = new();
        rewards = new(RoundState.Current, plan);
        Begin();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var score = ScoreManager.Instance;
        Listen<Action<int>>(call => score.SetCollectionCountEvent += call, call => score.SetCollectionCountEvent -= call, Collect);
        Listen(call => GameSceneControl.Instance?.GatherJewel += call, call => GameSceneControl.Instance?.GatherJewel -= call, Land);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Instance = null;
    }

    /// <summary>Here the goal stands above the bar in any window.</summary>
    protected override float Hop => 0;

    protected override bool StaysFull => !IsMoment();

    /// <summary>A box that the last move of a level fills waits for the next one.</summary>
    protected override bool IsMoment() => !RoundRules.Current.Tray.IsOver && !RoundState.Current.Mode.IsWon;

    protected override void SoundLanding() => AudioManager.Instance.PlayStarAuido();

    private void Collect(int code)
    {
        if (ZaroRivi.Block.JewelBlock.StoneOf(code) is not null && FirstRound.AreLessonsOver) Gather(1);
    }
}
