using System.Numerics;

namespace Patio.Game;

/// <summary>
/// Where a held piece floats: above the pointer. It follows each movement at once, while the way out of its slot is still
/// being made up for, so nothing ever lags behind the hand.
/// </summary>
/// <param name="slot">Where the piece was picked up.</param>
/// <param name="pointer">Where it was pressed.</param>
/// <param name="height">How far its middle floats above the pointer.</param>
public sealed class Grip(Vector2 slot, Vector2 pointer, float height)
{
    private float pressed = pointer.Y;
    private readonly Vector2 way = slot - pointer - new Vector2(0, height);
    private Vector2 held = pointer + new Vector2(0, height);
    private Vector2 last = pointer;

    /// <summary>What is left of the way from the slot, from 1 to 0.</summary>
    public float Left { get; set; } = 1;

    public Vector2 Place => held + way * Left;

    /// <summary>The hand is elsewhere without having moved, and so is the slot: the window has changed its shape.</summary>
    public void Carry(Vector2 to, Vector2 newSlot)
    {
        held += to - last;
        (last, pressed) = (to, newSlot.Y);
    }

    /// <param name="speed">How far the piece goes for each unit of the pointer.</param>
    public void Move(Vector2 to, float speed)
    {
        var step = (to - last) * speed;
        last = to;
        held += step;

        // Below the place where it was picked up there is little room for the hand: the piece comes half as close there,
        // and on the way up it rises to its height again.
        var above = held.Y - to.Y;
        if (step.Y < 0 && to.Y < pressed) held.Y -= Math.Clamp(above - height / 2, 0, -step.Y / 2);
        if (step.Y > 0) held.Y += Math.Clamp(height - above, 0, step.Y / 2);
    }
}
