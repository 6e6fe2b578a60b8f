using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using ZaroRivi.Block;

namespace HotFixTag;

/// <summary>
/// The star bar of the classic game. Cleared stars fly to it, each carries its water one step on, and a full bar has turns
/// for the player. The bar only follows the record, which counts a star before it flies.
/// </summary>
public sealed partial class TopProgress : Component
{
    private readonly Opening reward;

    static TopProgress() => StaticState.OnReset(() => Instance = null);

    public TopProgress() => reward = new(OpeningRank.Reward, DudoZuza.PopupFreeRotate) { IsWanted = RewardMayCome };

    /// <summary>The bar on screen. Without one no tray carries a star.</summary>
    public static TopProgress? Instance { get; private set; }

    public TopProgressData ProgressData { get; private set; } = null!;

    public StarRewards Rewards { get; private set; } = null!;

    /// <summary>The steps to which cleared stars lead, those that the bar hasn't reached yet.</summary>
    public List<int> allProgressList { get; } = [];

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>Shows at once what the record says, as after an undo.</summary>
    public void SetProgress()
    {
        allProgressList.Clear();
        transformToTagWidth = progressSpeed = landed = 0;
        Show(Rewards.Stars * progressLength);
    }

    protected override void OnCreated()
    {
        Instance = this;
        ProgressData = new(RoundState.Current, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.TOP_PROGRESS_STAR, key, builtIn));
        Rewards = new(RoundState.Current, ProgressData);
        var hooks = RoundRules.Current.Hooks;
        hooks.StarIsDue = ProgressData.CreateStarBlock;
        hooks.TurnsAreComing = () => Rewards.AreDue;
        hooks.StarsCleared += Gather;
        LayOut();
        SetProgress();
    }

    protected override void OnEnabled()
    {
        Listen(call => Gathering.Fly += call, call => Gathering.Fly -= call, Fly);
        Listen(call => GameSceneControl.Instance?.GatherStar += call, call => GameSceneControl.Instance?.GatherStar -= call, GatherStar);
        Listen(call => EventManager.Instance.StartTopUIAnimation += call, call => EventManager.Instance.StartTopUIAnimation -= call, StartTopUIAnimation);
        Listen(call => EventManager.Instance.StopTopUiAnimation += call, call => EventManager.Instance.StopTopUiAnimation -= call, StopTopUiAnimation);
        this.Listen(EventId.StartReplayGame, SetProgress);
    }

    protected override void OnDestroyed()
    {
        var hooks = RoundRules.Current.Hooks;
        hooks.StarIsDue = hooks.TurnsAreComing = () => false;
        hooks.StarsCleared -= Gather;
        Instance = null;
    }

    protected override void OnStep()
    {
        if (transformToTagWidth > 0) Flow();
        if (allProgressList.Count == 0) OfferReward();
    }

    private void Gather(int stars)
    {
        allProgressList.AddRange(Rewards.Gather(stars));
        if (!Rewards.AreDue) return;

        // Where no lesson about turning will come, nobody need wait until it is over.
        if (!RotateStrategyManager.Current.RotateSwitch) RecordData.lData.GameRotateGuide = true;
    }

    private void Fly(int code, SceneObject thing)
    {
        if (code != (int)BlockType.Star) return;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flight = FlyEffect.FlyEffect.From(thing);
        flight.PlayFlyAnimation(flight.Owner.Parent!.PlaceOf(star), FlyEffectType.Star);
    }

    private void OfferReward()
    {
        if (RewardMayCome()) PopupManger.Instance.Gate.Ask(reward);
    }

    /// <summary>Turns that were earned with the last move of a round wait for the next one.</summary>
    private bool RewardMayCome() => Rewards.AreDue && RecordData.lData.gameState == RoundStage.Playing && !startTopAnimationTag;
}
