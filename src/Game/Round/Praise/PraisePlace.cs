using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Finds room for a word beside the lines that it praises.</summary>
public static class PraisePlace
{
    /// <summary>Between the word and a line.</summary>
    private const float gap = 12;

    /// <summary>The middle of the word: as near to the piece as it can be without covering any of the lines.</summary>
    /// <param name="piece">The middle of the piece that cleared them.</param>
    /// <param name="size">The word's.</param>
    /// <param name="lines">The stripes that they fill.</param>
    /// <param name="room">Where the word may lie. It is wider than the bed, so that there is always a place.</param>
    public static Vector2 Beside(Vector2 piece, Vector2 size, IReadOnlyCollection<Box> lines, Box room)
    {
        var half = size / 2;
        var away = half + new Vector2(gap);
        var (lowest, highest) = (room.Min + half, room.Max - half);

        // The nearest place is level with the piece, or touches a line.
        var across = lines.SelectMany(line => (float[])[line.Min.X - away.X, line.Max.X + away.X]).Append(piece.X);
        var up = lines.SelectMany(line => (float[])[line.Min.Y - away.Y, line.Max.Y + away.Y]).Append(piece.Y).ToArray();
        var places =
            from x in across
            from y in up
            let place = Vector2.Clamp(new(x, y), lowest, highest)
            where !lines.Any(line => IsOver(place, line))
            orderby Vector2.DistanceSquared(place, piece)
            select (Vector2?)place;
        return places.FirstOrDefault() ?? new(Math.Clamp(piece.X, lowest.X, highest.X), highest.Y);

        bool IsOver(Vector2 place, Box line) =>
            place.X + half.X > line.Min.X && place.X - half.X < line.Max.X && place.Y + half.Y > line.Min.Y && place.Y - half.Y < line.Max.Y;
    }
}
