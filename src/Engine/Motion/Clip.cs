using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// A named movement that lives with a drawing. All its values count from the drawn pose, so a clip fits every copy
/// of the drawing, wherever it stands. A <see cref="ClipPlayer"/> plays it.
/// </summary>
/// <param name="Name">What game code plays it by.</param>
/// <param name="Length">In seconds.</param>
/// <param name="Tracks">What moves.</param>
/// <param name="Events">What it calls on its way, in the order of their times.</param>
/// <param name="Loops">It goes on until something else is played; game code may ask for the opposite.</param>
public sealed record Clip(string Name, float Length, ClipTrack[] Tracks, ClipEvent[] Events, bool Loops = false)
{
    /// <summary>Of two clips with one name this one is for a wide (true) or a tall window.</summary>
    public bool? OnlyWide { get; init; }
}

/// <summary>One value of one object over the time of a clip. Before the first key and after the last one it stays.</summary>
/// <param name="Target">The object's name below the player's own object; empty for that object itself.</param>
/// <param name="Value">Which of its values.</param>
/// <param name="Keys">In the order of their times; at least one.</param>
public sealed record ClipTrack(string Target, ClipValue Value, ClipKey[] Keys);

/// <param name="Time">Seconds from the start of the clip.</param>
/// <param name="Value">See <see cref="ClipValue"/>; where a single number is meant, it stands in X.</param>
/// <param name="Ease">Of the way from the key before to this one; linear where none is given.</param>
/// <param name="Picture">Only for <see cref="ClipValue.Picture"/>.</param>
public readonly record struct ClipKey(float Time, Vector2 Value, Ease? Ease = null, string? Picture = null);

/// <summary>Calls a method without arguments, or with one text, on a component of the player's object.</summary>
public readonly record struct ClipEvent(float Time, string Method, string? Text = null);

public enum ClipValue
{
    /// <summary>Canvas units from the drawn place, y upwards.</summary>
    Position,

    /// <summary>Degrees against the clock from the drawn turn, about the object's origin.</summary>
    Rotation,

    /// <summary>Times the drawn scale: (1, 1) is as drawn.</summary>
    Scale,

    /// <summary>How much shows of the object and all below it, 0 to 1.</summary>
    Alpha,

    /// <summary>
    /// Of the target's children only the one named by the key is shown: a frown in place of a smile. Until the first key it
    /// is the one that the clip before has left.
    /// </summary>
    Picture,
}

/// <summary>The clips of one drawing, shared by all its copies.</summary>
public sealed class ClipSet(params Clip[] clips)
{
    public IReadOnlyList<Clip> All => clips;

    /// <summary>Some movements differ between a wide and a tall window.</summary>
    internal bool KnowsWide { get; } = Array.Exists(clips, static clip => clip.OnlyWide is not null);
}
