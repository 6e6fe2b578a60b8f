using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>Draws the tree: each object's own visuals, then its children, first to last.</summary>
public static class Painter
{
    /// <summary>Draws the whole stage over what the canvas holds, and marks it as drawn.</summary>
    public static void Draw(Stage stage, SKCanvas canvas)
    {
        // Cleared before, not after: what changes while drawing (a picture that got ready) needs another one.
        stage.NeedsDrawing = false;
        canvas.Save();
        var start = Matrix3x2.CreateScale(stage.PixelScale);
        Draw(stage.GameRoot, canvas, start, stage.PixelSize / 2, 1);
        Draw(stage.Overlay, canvas, start, stage.PixelSize / 2, 1);
        canvas.Restore();
    }

    private static void Draw(SceneObject target, SKCanvas canvas, in Matrix3x2 above, Vector2 middle, float alpha)
    {
        if (!target.ActiveInTree) return;
        var place = target.Local * above;
        var components = target.ComponentList;
        IClip? clip = null;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].Enabled) continue;
            if (components[i] is Group group) alpha *= group.Alpha;
            else if (components[i] is IClip found) clip = found;
        }

        if (alpha <= 0) return;
        if (clip is not null)
        {
            canvas.Save();
            canvas.SetMatrix(ToCanvas(place, middle));
            clip.Begin(canvas);
        }

        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Visual { Enabled: true, Alpha: > 0 } visual) continue;
            canvas.SetMatrix(ToCanvas(place, middle));
            visual.Draw(canvas, alpha * visual.Alpha, new Vector2(place.M11, place.M12).Length());
        }

        var children = target.ChildList;
        for (var i = 0; i < children.Count; i++) Draw(children[i], canvas, place, middle, alpha);
        if (clip is null) return;
        canvas.SetMatrix(ToCanvas(place, middle));
        clip.End(canvas);
        canvas.Restore();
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
    void Begin(SKCanvas canvas);

    void End(SKCanvas canvas);
}
