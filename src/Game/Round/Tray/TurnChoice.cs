using static Patio.Game.RotateStrategyManager;

namespace Patio.Game;

/// <summary>Into which shape of its family a piece turns.</summary>
/// <param name="fits">Whether a shape fits anywhere now.</param>
public sealed class TurnChoice(RotateStrategyManager settings, ShapeTable shapes, Random random, Func<Shape, bool> fits)
{
    /// <summary>
    /// The shape and how many quarters that is, clockwise. None for a piece that looks the same from all sides. No quarters
    /// mean that the piece is better left as it is.
    /// </summary>
    public (Shape Shape, int Quarters)? For(Shape shape)
    {
        var family = shapes.Family(shape).ToList();
        if (family.Count < 2) return null;
        if (settings.RotateMode == nameof(RotateModeType.random)) return After(random.Next(1, family.Count));
        if (settings.RotateUseMode != nameof(RotateUseModeType.click)) return After(1);

        // The player can't choose how each piece turns, so it turns until it fits.
        for (var quarters = 1; quarters < family.Count; quarters++)
        {
            if (fits(After(quarters).Shape)) return After(quarters);
        }

        return fits(shape) ? (shape, 0) : After(1);

        (Shape Shape, int Quarters) After(int quarters) => (family[(family.IndexOf(shape) + quarters) % family.Count], quarters);
    }
}
