using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

public sealed class VignetteTests : IDisposable
{
    private readonly PlayedGame game = new();
    private readonly SKBitmap kept = new(540, 960);
    private readonly SKBitmap whole = new(540, 960);

    public void Dispose()
    {
        game.Dispose();
        kept.Dispose();
        whole.Dispose();
    }

    [Fact]
    public void While_only_the_cat_moves_only_its_part_is_drawn_and_nobody_sees_a_difference()
    {
        // Once the effects are rehearsed, and a little later, all other pictures are final.
        for (var (frame, rest) = (0, 30); rest > 0; frame++)
        {
            Assert.True(frame < 20_000, "the rehearsal never ends");
            Step(frame);
            Draw(kept, null);
            if (game.Stage.Find("rehearsal") is null) rest--;
        }

        var pictures = 0;
        for (var frame = 0; frame < 240; frame++)
        {
            Step(frame);
            if (!game.Stage.NeedsDrawing) continue;
            pictures++;
            using var part = Painter.ChangedPart(game.Stage);
            Assert.NotNull(part);

            // Begins what is still to be made: it would be there for one of the two and not for the other.
            Draw(whole, null);
            Draw(kept, part);
            Draw(whole, null);
            Assert.True(kept.GetPixelSpan().SequenceEqual(whole.GetPixelSpan()), $"frame {frame} is not the same");
        }

        Assert.InRange(pictures, 40, 240);
    }

    /// <summary>Somebody is there and moves the pointer a little, or the cat would rest.</summary>
    private void Step(int frame)
    {
        game.Stage.Pointer.Move(new(5 + frame % 2, 5));
        game.Step();
    }

    private void Draw(SKBitmap target, SKRegion? part)
    {
        using SKCanvas canvas = new(target);
        if (part is not null) canvas.ClipRegion(part);
        canvas.Clear(SKColors.White);
        Painter.Draw(game.Stage, canvas);
        Drawings.Finish();
    }
}
