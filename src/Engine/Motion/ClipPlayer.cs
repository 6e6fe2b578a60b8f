namespace Patio.Engine;

/// <summary>Plays the clips of a drawing on the objects below its own.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>Set by the drawing; a copy plays the same ones.</summary>
    public ClipSet? Clips { get; set; }

    /// <summary>The clip that loops from the start, if there is one.</summary>
    public string? Starting { get; set; }
}
