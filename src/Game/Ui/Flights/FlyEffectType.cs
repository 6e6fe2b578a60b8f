namespace FlyEffect;

/// <summary>What flies, and with that the counter to which it flies.</summary>
public enum FlyEffectType
{
    /// <summary>From a cleared tile to the star bar.</summary>
    Star,
    Rotate,
    Key,
    ShopRotate,

    /// <summary>Also letters.</summary>
    Flower,
    Coin,
    RotateCoin,

    /// <summary>Several turns at once, with their number, to the rotate tool.</summary>
    NewRotate,
    Apple,
    MiniGameStar,
    Jewel,
    Hint,
}
