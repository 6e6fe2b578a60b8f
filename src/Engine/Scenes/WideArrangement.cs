using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// What an object does otherwise in a wide window. All of it lies on top of the object's own place, scale and size and never
/// in them: popups end at scale 1, clips and flights at places of their own, and would undo it.
/// </summary>
internal sealed record WideArrangement
{
    /// <summary>Leads from its place in a tall window to that in a wide one.</summary>
    public Matrix3x2? Place { get; init; }

    public Vector2? Size { get; init; }

    /// <summary>It is there in a wide (true) or in a tall window only.</summary>
    public bool? Only { get; init; }

    /// <summary>
    /// What a whole screen or popup, or a group in it, needs of the canvas: where there is less, all of it shrinks. It grows
    /// where it needs less than the canvas is high. One that knows no wide window needs the tall design, and is a strip there.
    /// </summary>
    public Vector2? Needs { get; init; }

    /// <summary>Most objects say nothing at all.</summary>
    public static WideArrangement? Of(Matrix3x2? place, Vector2? size, bool? only, Vector2? needs) =>
        place is null && size is null && only is null && needs is null ? null : new() { Place = place, Size = size, Only = only, Needs = needs };

    /// <summary>For an object that has changed sides.</summary>
    public WideArrangement Mirrored(float middle)
    {
        if (Place is not { } place) return this;
        place.M31 = 2 * middle * (1 - place.M11) - place.M31;
        return this with { Place = place };
    }
}
