using System.Numerics;
using FlyEffect;
using HotFixTag.EventSystem;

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

    [Theory]
    [InlineData(FlyEffectType.NewRotate)]
    [InlineData(FlyEffectType.Hint)]
    public void Turns_and_hints_of_a_popup_are_felt_when_they_arrive(FlyEffectType type)
    {
        using var game = new PlayedGame();
        game.Run(1);
        var (felt, hasLanded) = (0, false);
        EventCenter.AddListener(EventId.Button_click, () => felt++);
        FlyEffect.FlyEffect.From(game.Find("slab")).PlayFlyAnimation(game.Find("menu-button"), type, callBack: () => hasLanded = true);
        game.RunUntil(() => hasLanded);

        Assert.Equal(1, felt);
    }
}
