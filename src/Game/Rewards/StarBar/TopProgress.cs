/*
 * Ties the star bar to the running round. On creation it builds the settings and the rewards, then
 * hooks into the round's rules, which ask it whether a tray carries a star and report cleared
 * stars and moves taken back. Stars fly to the bar and count as landed on arrival. Destruction
 * undoes the hooks.
 */
using FlyEffect;
using Patio.Engine;
using Patio.Game;
using ZaroRivi.Block;

namespace HotFixTag;

/// <summary>The star bar of the classic game.</summary>
public sealed partial class TopProgress() : RewardBar(DudoZuza.PopupFreeRotate)
{
    private StarRewards rewards = null!;

    static TopProgress() => StaticState.OnReset(() => Instance = null);

    /// <summary>The bar on screen. Without one no tray carries a star.</summary>
    public static TopProgress? Instance { get; private set; }

    /// <summary>
    /// With the built-in settings, 5 stars in 50 trays and 30 trays a bar, ProgressCount is 30 /
    /// (50 / 5) = 3.
    /// </summary>
    public TopProgressData ProgressData { get; private set; } = null!;

    public override BarRewards Rewards => rewards;

    protected override bool PaysAtOnce => !ProgressData.HasPanel;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void GatherStar() => Land();

    protected override void OnCreated()
    {
        Instance = this;
        ProgressData = new(RoundState.Current, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.TOP_PROGRESS_STAR, key, builtIn));
        // Needs ProgressData, from which it takes the size of the bar and its turns.
        rewards = new(RoundState.Current, ProgressData);
        var hooks = RoundRules.Current.Hooks;
        hooks.StarIsDue = ProgressData.CreateStarBlock;
        hooks.StarsCleared += Gather;
        hooks.MoveTakenBack += SetProgress;
        Begin();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(call => Gathering.Fly += call, call => Gathering.Fly -= call, Fly);
        Listen(call => GameSceneControl.Instance?.GatherStar += call, call => GameSceneControl.Instance?.GatherStar -= call, GatherStar);
    }

    protected override void OnDestroyed()
    {
        var hooks = RoundRules.Current.Hooks;
        // Replaced, not just removed, so that whoever asks still gets an answer, and openboxStep
        // no longer counts.
        hooks.StarIsDue = () => false;
        hooks.StarsCleared -= Gather;
        hooks.MoveTakenBack -= SetProgress;
        Instance = null;
        base.OnDestroyed();
    }

    /// <summary>Turns that were earned with the last move of a round wait for the next one.</summary>
    protected override bool IsMoment() => RecordData.lData.gameState == RoundStage.Playing;

    protected override void SoundLanding() => AudioManager.Instance.PlayStarAuido();

    protected override void BeFull()
    {
        // Logged before the reset below: openboxStep holds the trays counted since the bar was
        // last full.
        PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "openbox_step", High.openboxStep);
        PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "openbox");
        High.openboxStep = 0;
        base.BeFull();
    }

    private void Fly(int code, SceneObject thing)
    {
        // Its tile may leave after the move was taken back: then nothing waits for it.
        if (code != (int)BlockType.Star || allProgressList.Count == 0) return;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flight = FlyEffect.FlyEffect.From(thing);
        flight.IsOfMove = true;
        flight.PlayFlyAnimation(star, FlyEffectType.Star);
    }
}
