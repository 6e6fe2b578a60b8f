using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using ZaroRivi;

namespace FlyEffect;

/// <summary>
/// Something small that flies from where it was earned to where it counts, on another way each time. It only shows what the
/// records know already: who closes the game meanwhile must not lose anything.
/// </summary>
public sealed class FlyEffect : Component, BasePool
{
    /// <summary>How far the way may bend to either side.</summary>
    private const float widestBend = 300;

    [FromDrawing("icon")] public Picture image = null!;

    /// <summary>Says how many there are, for what flies in numbers.</summary>
    [FromDrawing("badge")] public SceneObject dec = null!;

    [FromDrawing("count")] public Label num = null!;

    [FromDrawing("trail")] public Particles tuowei1 = null!;

    /// <summary>How high turns hop out of something small, as long as nothing is said.</summary>
    public const float UsualHop = 90;

    /// <summary>Tells whoever waits for it. None once it has landed.</summary>
    private Action? arrive;

    /// <summary>It lands on the popup on which it began, and goes with it.</summary>
    private bool isOfPopup;

    /// <summary>It flies over the bed, or what else lies behind all popups.</summary>
    private bool isBehindPopups;

    static FlyEffect() => StaticState.OnReset(() => Arrived = null);

    /// <summary>Something has reached its counter.</summary>
    public static event Action<FlyEffectType>? Arrived;

    public float Hop { get; set; }

    /// <summary>How much larger it flies than it lay there.</summary>
    public float Growth { get; set; }

    /// <summary>Its move can be undone: then it leaves, since what it brings was taken back.</summary>
    public bool IsOfMove { get; set; }

    private SceneObject Icon => image.Owner;

    /// <summary>One that lies over the middle of an object, on the page to which that belongs: whatever opens next covers it.</summary>
    public static FlyEffect From(SceneObject start)
    {
        var page = PopupManger.PageOf(start)
            ?? (LayerManager.Instance.Exists() ? LayerManager.Instance.destroyAnimationLayer : start.Stage.Scenes.Root.Find("Canvas")!);
        var thing = AssetManager.Instance.getFlyPrefab();
        thing.AttachTo(page);
        thing.Position = page.PlaceOf(start);
        thing.Scale = Vector2.One;
        var flight = thing.Get<FlyEffect>()!;
        (flight.Hop, flight.Growth) = (UsualHop, 1);
        return flight;
    }

    /// <summary>Flies to the middle of an object, wherever that is by then, and goes back to its pool.</summary>
    /// <param name="callBack">Called when this one has arrived, or when the popup on which it flies has gone.</param>
    /// <param name="sprite">How it looks, for what comes in many kinds.</param>
    /// <param name="beside">So far from the middle it lands.</param>
    /// <param name="isBezier">Else it takes the shortest way.</param>
    public void PlayFlyAnimation(SceneObject target, FlyEffectType type, int count = 0, Action? callBack = null, Art? sprite = null, Vector2 beside = default, bool isBezier = true)
    {
        SetImage(type, count, sprite);
        arrive = () =>
        {
            callBack?.Invoke();
            if (type is FlyEffectType.NewRotate or FlyEffectType.Rotate or FlyEffectType.ShopRotate) Ring(static () => AudioManager.Instance.PlayFile("counted"));
            Arrived?.Invoke(type);
        };
        ChooseLayer(target);
        var layer = Owner.Parent!;
        var end = layer.PlaceOf(target) + beside;
        var bend = isBezier ? (Random.Shared.NextSingle() * 2 - 1) * widestBend : 0;
        var middle = (Owner.Position + end) / 2 + new Vector2(bend, 0);
        var route = Route.Bezier(middle, middle, end);
        var drift = Vector2.Zero;
        Func<float, Tween> way = seconds => Owner.MoveAlong(route, seconds, () => drift = target.Exists() ? layer.PlaceOf(target) + beside - end : drift);
        var flight = type switch
        {
            FlyEffectType.Star => playStarFlyAnimation(way),
            FlyEffectType.NewRotate => playNewRotateFlyAnimation(way),
            FlyEffectType.Rotate or FlyEffectType.ShopRotate or FlyEffectType.Hint or FlyEffectType.Coin or FlyEffectType.Key => playRotateFlyAnimation(way, type),
            FlyEffectType.MiniGameStar => playMiniGameStarFlyAnimation(way),
            FlyEffectType.RotateCoin => playRotateCoinFlyAnimation(way),
            FlyEffectType.Jewel => playJewelFlyAnimation(way, AudioManager.Instance.playJourneyJewelCollected),
            FlyEffectType.Apple => playJewelFlyAnimation(way, AudioManager.Instance.playJourneyAppleCollected),

            // Flowers: their cells ring themselves.
            _ => playJewelFlyAnimation(way, static () => { }),
        };
        flight.Unscaled().OnDone(() => ObjectPool.recycleObj(Owner));
    }

    /// <summary>The round or level in which it was earned is left. Whoever waits for it hears now that it is there.</summary>
    public void LandAtOnce()
    {
        Land();
        ObjectPool.recycleObj(Owner);
    }

    public void RecycleObj()
    {
        Owner.StopTweens();
        arrive = null;
        isOfPopup = IsOfMove = false;
    }

    protected override void OnEnabled()
    {
        var hooks = RoundState.Current.Hooks;
        Listen(call => hooks.MoveTakenBack += call, call => hooks.MoveTakenBack -= call, TakeBack);
    }

    /// <summary>Others than the popup may wait, too: turns have their number in the round behind it.</summary>
    protected override void OnDestroyed()
    {
        if (isOfPopup) arrive?.Invoke();
    }

    private void TakeBack()
    {
        if (IsOfMove) ObjectPool.recycleObj(Owner);
    }

    /// <summary>What flies out of a popup must not go with it, since that often closes as soon as it sets out.</summary>
    private void ChooseLayer(SceneObject target)
    {
        var page = Owner.Parent!;
        isBehindPopups = !PopupManger.ShowLayer.ContainsValue(page);
        if (isBehindPopups) return;
        isOfPopup = target.IsWithin(page);
        if (isOfPopup) return;
        Owner.AttachInPlace(page.Parent!);
        Owner.SiblingIndex = page.SiblingIndex + 1;
    }

    private void SetImage(FlyEffectType type, int count, Art? sprite)
    {
        image.Art = sprite ?? Drawings.Get("flying").Art(type switch
        {
            FlyEffectType.Star or FlyEffectType.MiniGameStar => "star",
            FlyEffectType.Hint => "hint",
            FlyEffectType.Coin => "coin",
            _ => "turns",
        });
        Icon.Active = true;
        Icon.Scale = Vector2.One;
        dec.Active = count > 0;
        num.Text = $"×{count}";
        tuowei1.Play();
    }

    /// <summary>It grows out of its tile and waits to be seen.</summary>
    private Sequence playStarFlyAnimation(Func<float, Tween> way)
    {
        Icon.Scale = new(0.8f);
        return Owner.Sequence()
            .Then(Icon.ScaleTo(1.6f, 0.2f))
            .Wait(0.1)
            .Then(Icon.ScaleTo(1.45f, 0.3f))
            .Then(way(0.5f).Ease(Ease.QuadIn))
            .With(Icon.ScaleTo(1, 0.5f))
            .Then(Land)
            .Wait(0.75)
            .Then(() => Ring(AudioManager.Instance.PlayRotateProgressAudio));
    }

    /// <summary>It is seen for a moment, and then goes where stars pay for something.</summary>
    private Sequence playMiniGameStarFlyAnimation(Func<float, Tween> way)
    {
        Icon.Scale = default;
        return Owner.Sequence()
            .Then(Icon.ScaleTo(0.8f, 0.2f).Ease(Ease.BackOut))
            .Wait(0.3)
            .Then(way(0.3f).Ease(Ease.QuartIn))
            .Then(AudioManager.Instance.PlayRotateProgressAudio)
            .Then(Land)
            .Wait(0.5);
    }

    /// <summary>As a star does, but a tile has often several: they are not held up as long.</summary>
    private Sequence playJewelFlyAnimation(Func<float, Tween> way, Action sound)
    {
        Icon.Scale = new(0.8f);
        return Owner.Sequence()
            .Then(Icon.ScaleTo(1.3f * Growth, 0.2f))
            .Wait(0.1)
            .Then(Icon.ScaleTo(1.1f * Growth, 0.3f))
            .Then(sound)
            .Then(way(0.7f).Ease(Ease.QuadIn))
            .With(Icon.ScaleTo(Growth, 0.7f))
            .Then(Land)
            .Wait(0.5);
    }

    /// <summary>It begins as large as a popup shows it.</summary>
    private Sequence playNewRotateFlyAnimation(Func<float, Tween> way)
    {
        Owner.Scale = new(1.79f);
        return Owner.Sequence()
            .Wait(0.6)
            .Then(() => Ring(AudioManager.Instance.PlayGetRotate))
            .Then(way(0.7f).Ease(Ease.QuartIn))
            .With(Owner.ScaleTo(1, 0.7f).Ease(Ease.QuartIn))
            .Then(() =>
            {
                EventCenter.Broadcast(EventId.Button_click);
                Land();
            })
            .Wait(1);
    }

    /// <summary>It hops out of something small, and is seen there before it goes.</summary>
    private Sequence playRotateFlyAnimation(Func<float, Tween> way, FlyEffectType type)
    {
        Owner.Scale = new(0.2f);
        return Owner.Sequence()
            .Then(Owner.MoveBy(new(0, Hop), 0.35f).Ease(Ease.BackOut))
            .With(Owner.ScaleTo(1, 0.35f).Ease(Ease.BackOut))
            .Wait(0.25)
            .Then(() => Ring(AudioManager.Instance.PlayGetRotate))
            .Then(way(0.6f).Ease(Ease.QuadIn))
            .Then(() =>
            {
                if (type == FlyEffectType.Hint) EventCenter.Broadcast(EventId.Button_click);
                Land();
            })
            .Wait(1);
    }

    /// <summary>Straight away and without a sound, as one of many.</summary>
    private Sequence playRotateCoinFlyAnimation(Func<float, Tween> way) => Owner.Sequence()
        .Then(way(0.7f).Ease(Ease.QuadIn))
        .Then(Land)
        .Wait(1);

    private void Ring(Action sound)
    {
        if (isBehindPopups) AudioManager.RingInRound(sound);
        else sound();
    }

    /// <summary>The counter takes over from here; only the trail is still in the air.</summary>
    private void Land()
    {
        tuowei1.Stop();
        Icon.Active = dec.Active = false;
        var told = arrive;
        arrive = null;
        told?.Invoke();
    }
}
