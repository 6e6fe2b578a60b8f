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

    static FlyEffect() => StaticState.OnReset(() => Arrived = null);

    /// <summary>Something has reached its counter.</summary>
    public static event Action<FlyEffectType>? Arrived;

    public float Hop { get; set; }

    private SceneObject Icon => image.Owner;

    /// <summary>One that lies over the middle of an object.</summary>
    /// <param name="layer">Where it flies. Without one it is in front of the game screen and behind popups, if that screen is there.</param>
    public static FlyEffect From(SceneObject start, SceneObject? layer = null)
    {
        layer ??= LayerManager.Instance.Exists() ? LayerManager.Instance.destroyAnimationLayer : LayerManager.AbovePopups;
        var thing = AssetManager.Instance.getFlyPrefab();
        thing.AttachTo(layer);
        thing.Position = layer.PlaceOf(start);
        thing.Scale = Vector2.One;
        var flight = thing.Get<FlyEffect>()!;
        flight.Hop = UsualHop;
        return flight;
    }

    /// <summary>Flies to the middle of an object, wherever that is by then, and goes back to its pool.</summary>
    /// <param name="callBack">Called when this one has arrived. It is lost with the layer, so it must only show something.</param>
    /// <param name="sprite">How it looks, for what comes in many kinds.</param>
    /// <param name="beside">So far from the middle it lands.</param>
    /// <param name="isBezier">Else it takes the shortest way.</param>
    public void PlayFlyAnimation(SceneObject target, FlyEffectType type, int count = 0, Action? callBack = null, Art? sprite = null, Vector2 beside = default, bool isBezier = true)
    {
        SetImage(type, count, sprite);
        var layer = Owner.Parent!;
        var end = layer.PlaceOf(target) + beside;
        var bend = isBezier ? (Random.Shared.NextSingle() * 2 - 1) * widestBend : 0;
        var middle = (Owner.Position + end) / 2 + new Vector2(bend, 0);
        var route = Route.Bezier(middle, middle, end);
        var drift = Vector2.Zero;
        Func<float, Tween> way = seconds => Owner.MoveAlong(route, seconds, () => drift = target.Exists() ? layer.PlaceOf(target) + beside - end : drift);
        var flight = type switch
        {
            FlyEffectType.Star => playStarFlyAnimation(way, callBack),
            FlyEffectType.NewRotate => playNewRotateFlyAnimation(way, callBack),
            FlyEffectType.Rotate or FlyEffectType.ShopRotate or FlyEffectType.Hint or FlyEffectType.Coin or FlyEffectType.Key => playRotateFlyAnimation(way, type, callBack),
            FlyEffectType.MiniGameStar => playMiniGameStarFlyAnimation(way, callBack),
            FlyEffectType.RotateCoin => playRotateCoinFlyAnimation(way, callBack),
            FlyEffectType.Jewel => playJewelFlyAnimation(way, type, AudioManager.Instance.playJourneyJewelCollected, callBack),
            FlyEffectType.Apple => playJewelFlyAnimation(way, type, AudioManager.Instance.playJourneyAppleCollected, callBack),

            // Flowers: their cells ring themselves.
            _ => playJewelFlyAnimation(way, type, static () => { }, callBack),
        };
        flight.Unscaled().OnDone(() => ObjectPool.recycleObj(Owner));
    }

    public void RecycleObj() => Owner.StopTweens();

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
    private Sequence playStarFlyAnimation(Func<float, Tween> way, Action? callBack)
    {
        Icon.Scale = new(0.8f);
        return Owner.Sequence()
            .Then(Icon.ScaleTo(1.6f, 0.2f))
            .Wait(0.1)
            .Then(Icon.ScaleTo(1.45f, 0.3f))
            .Then(way(0.5f).Ease(Ease.QuadIn))
            .With(Icon.ScaleTo(1, 0.5f))
            .Then(() => Land(FlyEffectType.Star))
            .Wait(0.75)
            .Then(() =>
            {
                AudioManager.Instance.PlayRotateProgressAudio();
                callBack?.Invoke();
            });
    }

    /// <summary>It is seen for a moment, and then goes where stars pay for something.</summary>
    private Sequence playMiniGameStarFlyAnimation(Func<float, Tween> way, Action? callBack)
    {
        Icon.Scale = default;
        return Owner.Sequence()
            .Then(Icon.ScaleTo(0.8f, 0.2f).Ease(Ease.BackOut))
            .Wait(0.3)
            .Then(way(0.3f).Ease(Ease.QuartIn))
            .Then(AudioManager.Instance.PlayRotateProgressAudio)
            .Then(() =>
            {
                Land(FlyEffectType.MiniGameStar);
                callBack?.Invoke();
            })
            .Wait(0.5);
    }

    /// <summary>As a star does, but a tile has often several: they are not held up as long.</summary>
    private Sequence playJewelFlyAnimation(Func<float, Tween> way, FlyEffectType type, Action sound, Action? callBack)
    {
        Icon.Scale = new(0.8f);
        return Owner.Sequence()
            .Then(Icon.ScaleTo(1.3f, 0.2f))
            .Wait(0.1)
            .Then(Icon.ScaleTo(1.1f, 0.3f))
            .Then(sound)
            .Then(way(0.7f).Ease(Ease.QuadIn))
            .With(Icon.ScaleTo(1, 0.7f))
            .Then(() =>
            {
                Land(type);
                callBack?.Invoke();
            })
            .Wait(0.5);
    }

    /// <summary>It begins as large as a popup shows it.</summary>
    private Sequence playNewRotateFlyAnimation(Func<float, Tween> way, Action? callBack)
    {
        Owner.Scale = new(1.79f);
        return Owner.Sequence()
            .Wait(0.6)
            .Then(AudioManager.Instance.PlayGetRotate)
            .Then(way(0.7f).Ease(Ease.QuartIn))
            .With(Owner.ScaleTo(1, 0.7f).Ease(Ease.QuartIn))
            .Then(() =>
            {
                EventCenter.Broadcast(EventId.Button_click);
                callBack?.Invoke();
                Land(FlyEffectType.NewRotate);
            })
            .Wait(1);
    }

    /// <summary>It hops out of something small, and is seen there before it goes.</summary>
    private Sequence playRotateFlyAnimation(Func<float, Tween> way, FlyEffectType type, Action? callBack)
    {
        Owner.Scale = new(0.2f);
        return Owner.Sequence()
            .Then(Owner.MoveBy(new(0, Hop), 0.35f).Ease(Ease.BackOut))
            .With(Owner.ScaleTo(1, 0.35f).Ease(Ease.BackOut))
            .Wait(0.25)
            .Then(AudioManager.Instance.PlayGetRotate)
            .Then(way(0.6f).Ease(Ease.QuadIn))
            .Then(() =>
            {
                if (type == FlyEffectType.Hint) EventCenter.Broadcast(EventId.Button_click);
                callBack?.Invoke();
                Land(type);
            })
            .Wait(1);
    }

    /// <summary>Straight away and without a sound, as one of many.</summary>
    private Sequence playRotateCoinFlyAnimation(Func<float, Tween> way, Action? callBack) => Owner.Sequence()
        .Then(way(0.7f).Ease(Ease.QuadIn))
        .Then(() =>
        {
            callBack?.Invoke();
            Land(FlyEffectType.RotateCoin);
        })
        .Wait(1);

    /// <summary>The counter takes over from here; only the trail is still in the air.</summary>
    private void Land(FlyEffectType type)
    {
        tuowei1.Stop();
        Icon.Active = dec.Active = false;
        Arrived?.Invoke(type);
    }
}
