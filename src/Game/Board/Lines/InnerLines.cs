namespace Patio.Game;

/// <summary>What becomes of a line that is full but for its ends, which lie on the edge of the bed.</summary>
public enum InnerLines
{
    /// <summary>Only whole lines clear.</summary>
    None,

    /// <summary>The middle clears by itself. A whole line still goes with its ends.</summary>
    Too,

    /// <summary>The middle clears by itself, and the ends never go with it: they wait for the lines along the edge.</summary>
    Alone,
}
