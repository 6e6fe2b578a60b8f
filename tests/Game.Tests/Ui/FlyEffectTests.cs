using System.Numerics;
using FlyEffect;

namespace Patio.Game.Tests;

public sealed class FlyEffectTests
{
    /// <summary>A counter stands elsewhere in a wide window, and somebody may change the window at any moment.</summary>
    [Theory]
    [InlineData(FlyEffectType.Rotate, 0.3)]
    [InlineData(FlyEffectType.Rotate, 0.9)]
    [InlineData(FlyEffectType.Star, 0.8)]
    [InlineData(FlyEffectType.NewRotate, 1.2)]
    [InlineData(FlyEffectType.RotateCoin, 0.5)]
    public void What_flies_lands_where_its_counter_is_by_then(FlyEffectType type, double seconds)
    {
        using var game = new PlayedGame();
        game.Run(1);
        var counter = game.Find("menu-button");
        var flight = FlyEffect.FlyEffect.From(game.Find("slab"));
        var landed = new Vector2(float.NaN);
        FlyEffect.FlyEffect.Arrived += _ => landed = flight.Owner.WorldPosition;
        flight.PlayFlyAnimation(counter, type);
        game.Run(seconds);
        var before = counter.WorldPosition;
        game.Stage.Resize(1366, 768);
        game.RunUntil(() => !float.IsNaN(landed.X));

        Assert.InRange(Vector2.Distance(before, counter.WorldPosition), 300, 3000);
        Assert.InRange(Vector2.Distance(landed, counter.WorldPosition), 0, 1);
    }
}
