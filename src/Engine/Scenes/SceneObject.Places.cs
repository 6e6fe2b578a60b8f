using System.Numerics;

namespace Patio.Engine;

/// <summary>Where things are: conversions between the spaces of objects.</summary>
public sealed partial class SceneObject
{
    /// <summary>From this object's own space to its parent's.</summary>
    public Matrix3x2 Local => LocalWith(pressed);

    /// <summary>The same while nobody presses it. There it is touched: what gives way under a finger is still below it.</summary>
    internal Matrix3x2 LocalAtRest => LocalWith((1, 0));

    /// <summary>From this object's own space to the canvas, whose origin is its middle.</summary>
    public Matrix3x2 World
    {
        get
        {
            var world = Local;
            for (var above = Parent; above is not null; above = above.Parent) world *= above.Local;
            return world;
        }
    }

    /// <summary>Its origin on the canvas.</summary>
    public Vector2 WorldPosition
    {
        get => World.Translation;
        set
        {
            var place = (Parent?.FromWorld(value) ?? value) - shift;
            Position = Wide is not null && Stage.IsWide && Matrix3x2.Invert(WidePlace, out var back) ? Vector2.Transform(place, back) : place;
        }
    }

    /// <summary>The size of the canvas as it is seen from here.</summary>
    public Vector2 CanvasSize => Stage.CanvasSize / Fit;

    private Matrix3x2 WidePlace =>
        (Wide!.Place ?? Matrix3x2.Identity) * (Wide.Needs is null ? Matrix3x2.Identity : Matrix3x2.CreateScale(Fit / (Parent?.Fit ?? 1)));

    /// <summary>How large the screen or popup is shown to which it belongs.</summary>
    private float Fit
    {
        get
        {
            if (!Stage.IsWide) return 1;
            for (var at = this; at is not null; at = at.Parent)
            {
                if (at.Wide?.Needs is { } needs) return Math.Min(Stage.CanvasSize.X / needs.X, Stage.CanvasSize.Y / needs.Y);
            }

            return 1;
        }
    }

    public Vector2 ToWorld(Vector2 point) => Vector2.Transform(point, World);

    public Vector2 FromWorld(Vector2 point) =>
        Matrix3x2.Invert(World, out var back) ? Vector2.Transform(point, back) : Vector2.Zero;

    /// <summary>Where another object's origin lies in this one's space.</summary>
    public Vector2 PlaceOf(SceneObject other) => FromWorld(other.WorldPosition);

    internal void Place(Matrix3x2 local)
    {
        Position = local.Translation;
        Rotation = MathF.Atan2(local.M12, local.M11) * 180 / MathF.PI;
        var width = new Vector2(local.M11, local.M12).Length();
        Scale = new(width, width == 0 ? 0 : local.GetDeterminant() / width);
    }

    private Matrix3x2 LocalWith((float Scale, float Depth) press)
    {
        var turn = rotation == 0 ? Matrix3x2.Identity : Matrix3x2.CreateRotation(rotation * MathF.PI / 180);
        var local = Matrix3x2.CreateScale(scale * press.Scale) * turn;
        local.Translation = position - new Vector2(0, press.Depth);
        if (Wide is not null && Stage.IsWide) local *= WidePlace;
        local.Translation += shift;
        return local;
    }

    /// <summary>What is left for its own place, since the window's edge and width move and scale it all the same.</summary>
    private Matrix3x2 WithoutWindow(Matrix3x2 local)
    {
        local.Translation -= shift;
        return Wide is not null && Stage.IsWide && Matrix3x2.Invert(WidePlace, out var back) ? local * back : local;
    }
}
