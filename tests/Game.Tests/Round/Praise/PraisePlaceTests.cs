using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>On a bed of 940 units with cells of 94, the origin in its lower left corner.</summary>
public sealed class PraisePlaceTests
{
    private static readonly Box room = new(new(-50, 0), new(990, 1110));

    /// <param name="columns">The first and the last of those that were cleared side by side, and so the rows.</param>
    [Theory]
    [InlineData("", "0 1", 4, 0, 400)]
    [InlineData("", "8 9", 4, 9, 400)]
    [InlineData("", "0 4", 9, 2, 600)]
    [InlineData("4 5", "", 4, 4, 400)]
    [InlineData("9 9", "9 9", 9, 9, 400)]
    [InlineData("3 6", "3 6", 5, 5, 600)]
    public void A_word_lies_near_the_piece_but_never_over_a_cleared_line(string columns, string rows, int x, int y, float width)
    {
        List<Box> lines = [];
        if (Span(columns) is var (left, right)) lines.Add(new(new(left, 0), new(right, 940)));
        if (Span(rows) is var (low, high)) lines.Add(new(new(0, low), new(940, high)));
        Vector2 size = new(width, 130), piece = new Vector2(x + 0.5f, y + 0.5f) * 94;

        var place = PraisePlace.Beside(piece, size, lines, room);

        Box word = new(place - size / 2, place + size / 2);
        Assert.True(room.Contains(word.Min) && room.Contains(word.Max));
        Assert.DoesNotContain(lines, line => word.Min.X < line.Max.X && word.Max.X > line.Min.X && word.Min.Y < line.Max.Y && word.Max.Y > line.Min.Y);
        Assert.InRange(Vector2.Distance(place, piece), 0, 640);
    }

    private static (float From, float To)? Span(string lines) =>
        lines.Split(' ') is [var first, var last] ? (int.Parse(first) * 94, (int.Parse(last) + 1) * 94) : null;
}
