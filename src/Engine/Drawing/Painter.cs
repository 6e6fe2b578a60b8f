using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>Draws the tree: each object's own visuals, then its children, first to last.</summary>
public static class Painter
{
    /// <summary>Little colour left, and that of sun-bleached stone.</summary>
    private static readonly SKPaint grey = new()
    {
        ColorFilter = SKColorFilter.CreateColorMatrix(
        [
            0.38f, 0.50f, 0.09f, 0, 0.03f,
            0.25f, 0.61f, 0.09f, 0, 0.02f,
            0.24f, 0.48f, 0.18f, 0, 0,
            0, 0, 0, 0.85f, 0,
        ]),
    };

    /// <summary>Draws the whole stage over what the canvas holds, and marks it as drawn.</summary>
    public static void Draw(Stage stage, SKCanvas canvas)
    {
        // Cleared before, not after: what changes while drawing (a picture that got ready) needs another one.
        stage.NeedsDrawing = stage.IsUnfinished = false;
        foreach (var cover in stage.Covers) cover.Hide();
        canvas.Save();
        var start = Matrix3x2.CreateScale(stage.PixelScale);
        Draw(stage.GameRoot, canvas, start, stage.Middle, 1);
        Draw(stage.Overlay, canvas, start, stage.Middle, 1);
        canvas.Restore();
    }

    /// <summary>
    /// The part of the window outside of which nothing has changed since the last picture; none is all of it. Two clocks at
    /// opposite edges are two small parts, not all that lies between them.
    /// </summary>
    public static SKRegion? ChangedPart(Stage stage)
    {
        if (stage.HoldsLastPicture) return new();
        if (stage.Changed.Count == 0) return null;
        SKRegion all = new();
        foreach (var place in stage.Changed)
            all.Op(place.On(ToCanvas(place.Owner.World * Matrix3x2.CreateScale(stage.PixelScale), stage.Middle)), SKRegionOperation.Union);
        return all;
    }

    /// <summary>Draws over the canvas's background until every picture is there in its full sharpness.</summary>
    public static void DrawFinished(Stage stage, SKCanvas canvas, SKColor background = default)
    {
        // Time stands still in a picture, so everything in it rests. The first round asks for what the second one shows.
        var usual = stage.RestTime;
        stage.RestTime = 0;
        for (var round = 0; round < 4 && (round == 0 || stage.NeedsDrawing); round++)
        {
            canvas.Clear(background);
            Draw(stage, canvas);
            Studio.Finish();
        }

        stage.RestTime = usual;
    }

    private static void Draw(SceneObject target, SKCanvas canvas, in Matrix3x2 above, Vector2 middle, float alpha)
    {
        if (!target.ActiveInTree) return;
        var place = target.Local * above;
        if (target.KeepsToPixels) place.Translation = new(MathF.Round(place.M31), MathF.Round(place.M32));
        var components = target.ComponentList;
        var (isCut, isGrey, isOne) = (false, false, false);
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].Enabled) continue;
            if (components[i] is Group group)
            {
                alpha *= group.Alpha;
                isGrey |= group.IsGrey;
                isOne |= group.FadesAsOne;
            }

            isCut |= components[i] is IClip;
        }

        if (alpha <= 0) return;
        var saved = canvas.SaveCount;
        if (isOne && alpha < 1)
        {
            using var fading = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * alpha)) };

            // The canvas still stands as the object before has left it. If that was shrunk to nothing, so would be the layer.
            canvas.SetMatrix(ToCanvas(place, middle));
            canvas.SaveLayer(fading);
            alpha = 1;
        }

        if (isGrey)
        {
            canvas.SetMatrix(ToCanvas(place, middle));
            canvas.SaveLayer(Area(target, canvas), grey);
        }

        var stage = target.Stage;
        var light = stage.Light;
        stage.Light = Math.Max(light, target.Light);
        for (var i = 0; isCut && i < components.Count; i++)
        {
            if (!components[i].Enabled || components[i] is not IClip clip) continue;
            canvas.Save();
            canvas.SetMatrix(ToCanvas(place, middle));
            clip.Cut(canvas);
        }

        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Visual { Enabled: true, Alpha: > 0 } visual) continue;
            canvas.SetMatrix(ToCanvas(place, middle));
            visual.Draw(canvas, alpha * visual.Alpha, new Vector2(place.M11, place.M12).Length());
        }

        var (children, covered) = (target.ChildList, target.CoveredChildren);
        target.CoveredChildren = 0;
        for (var i = 0; i < children.Count; i++)
        {
            children[i].IsCovered = i < covered;
            if (i >= covered) Draw(children[i], canvas, place, middle, alpha);
        }

        stage.Light = light;
        canvas.RestoreToCount(saved);
    }

    /// <summary>
    /// What an object and its children cover, with some room for shadows: a layer as large as the canvas takes its time, and
    /// whoever sits on the object's edge must not be cut off.
    /// </summary>
    private static SKRect Area(SceneObject target, SKCanvas canvas)
    {
        if (target.Size == Vector2.Zero) return canvas.LocalClipBounds;
        var area = target.Bounds.OnCanvas;
        var children = target.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Active && children[i].Size != Vector2.Zero) area.Union(ToCanvas(children[i].Local, Vector2.Zero).MapRect(children[i].Bounds.OnCanvas));
        }

        return SKRect.Inflate(area, 64, 64);
    }

    /// <summary>The tree counts upwards, pictures count downwards.</summary>
    private static SKMatrix ToCanvas(in Matrix3x2 place, Vector2 middle) => new(
        place.M11, -place.M21, place.M31 + middle.X,
        -place.M12, place.M22, -place.M32 + middle.Y,
        0, 0, 1);
}

/// <summary>A component that lets only part of its object be seen, and of all below it.</summary>
public interface IClip
{
    /// <summary>Cuts the canvas, which stands in the object's own space, y downwards.</summary>
    void Cut(SKCanvas canvas);
}
