using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

public sealed class VignetteTests
{
    [Fact]
    public void While_only_the_cat_moves_only_its_part_is_drawn_and_nobody_sees_a_difference()
    {
        using PlayedGame game = new();
        game.Run(5);
        using SKBitmap kept = new(540, 960), whole = new(540, 960);
        using SKCanvas canvas = new(kept), wholeCanvas = new(whole);
        var (all, parts) = (0, 0);
        for (var frame = 0; frame < 240; frame++)
        {
            game.Step();
            if (!game.Stage.NeedsDrawing) continue;

            // Pictures that are being made would come between the two.
            Drawings.Finish();
            var part = all == 0 ? null : Painter.ChangedPart(game.Stage);
            if (part is null) all++;
            else parts++;
            Draw(canvas, part);
            Draw(wholeCanvas, null);
            Assert.True(kept.GetPixelSpan().SequenceEqual(whole.GetPixelSpan()), $"frame {frame} is not the same");
        }

        Assert.True(parts > 10 * all, $"{all} whole pictures for {parts} of the cat");

        void Draw(SKCanvas target, SKRectI? part)
        {
            target.Save();
            if (part is { } area) target.ClipRect(area);
            target.Clear(SKColors.White);
            Painter.Draw(game.Stage, target);
            target.Restore();
        }
    }
}
