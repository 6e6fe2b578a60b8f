using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Finds room on the bed for what is said of a clear. Where lines have just gone it hides nothing that the player looks at next.</summary>
public static class PraisePlace
{
    /// <summary>So much of a cell it may hide to lie one unit nearer.</summary>
    private const float nearness = 0.002f;

    /// <summary>So many cells it may rather hide than one that something else is said over.</summary>
    private const float respect = 100;

    /// <summary>The middle of the place that hides least. All is measured from the middle of the bed.</summary>
    /// <param name="near">Where it would lie if it hid nothing there.</param>
    /// <param name="size">What is said, with its pill.</param>
    /// <param name="room">Where it may lie.</param>
    /// <param name="taken">What is said there already.</param>
    /// <param name="worth">How much the player needs to see a cell.</param>
    public static Vector2 Find(BoardGrid bed, Vector2 near, Vector2 size, Box room, IReadOnlyCollection<Box> taken, Func<int, int, float> worth)
    {
        var (lowest, highest) = (room.Min + size / 2, room.Max - size / 2);

        // In the middle of cells, and between them: so it lies well on one row as on two.
        var steps = Enumerable.Range(0, 2 * bed.Size - 1).Select(half => bed.Centre(half / 2f, half / 2f)).ToArray();
        var places =
            from x in steps.Select(static step => step.X).Append(near.X)
            from y in steps.Select(static step => step.Y)
            select Vector2.Clamp(new(x, y), lowest, highest);
        return places.MinBy(place => Hidden(new(place - size / 2, place + size / 2)) + nearness * Vector2.Distance(place, near));

        float Hidden(Box under)
        {
            var sum = respect * taken.Sum(under.SharedWith) / (bed.Pitch.X * bed.Pitch.Y);
            for (var x = 0; x < bed.Size; x++)
            {
                for (var y = 0; y < bed.Size; y++)
                {
                    var (middle, half) = (bed.Centre(x, y), bed.Pitch / 2);
                    var share = under.SharedWith(new(middle - half, middle + half)) / (bed.Pitch.X * bed.Pitch.Y);
                    if (share > 0) sum += share * worth(x, y);
                }
            }

            return sum;
        }
    }
}
