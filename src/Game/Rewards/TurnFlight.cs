using System.Numerics;
using FlyEffect;
using Patio.Engine;

namespace Patio.Game;

/// <summary>How the player sees turns that he has earned: they fly to where he sees their number, which rises when they arrive.</summary>
/// <remarks>The record has them before: who closes the game while they fly must not lose any.</remarks>
public static class TurnFlight
{
    /// <summary>Begins at an object.</summary>
    /// <param name="type">How they set out: <see cref="FlyEffectType.NewRotate"/> as large as a popup shows them, all others out of something small.</param>
    /// <param name="hop">How high they hop first, out of something small.</param>
    /// <param name="beside">So far from the middle they begin.</param>
    /// <param name="isOfMove">An undo of the last move takes them back.</param>
    public static void Show(SceneObject start, int turns, FlyEffectType type, float hop = FlyEffect.FlyEffect.UsualHop, Vector2 beside = default, bool isOfMove = false)
    {
        if (PopupShop.Instance is { } shop)
        {
            Fly(shop.icon, FlyEffectType.ShopRotate, () =>
            {
                if (shop.Exists()) shop.ChangeRotateCount();
            });
        }
        else if (BlockGroupRotate.Instance is { } tool)
        {
            Fly(tool.AwaitTurns(), type, null);
        }

        void Fly(SceneObject counter, FlyEffectType way, Action? arrived)
        {
            var flight = FlyEffect.FlyEffect.From(start);
            flight.Hop = hop;
            flight.IsOfMove = isOfMove;
            flight.Owner.Position += beside;
            flight.PlayFlyAnimation(counter, way, turns, arrived);
        }
    }
}
