using Patio.Engine;

namespace Patio.Game;

/// <summary>The score is glad of large clears. The drawing waits with it until their points come in.</summary>
public sealed class ZaroRiviCurrentScore : Component
{
    /// <param name="lines">Cleared by this move.</param>
    /// <param name="streak">Clearing moves in a row, this one included; from two on they count more than its lines.</param>
    public void PlayCurrentScoreAnimation(int lines, int streak)
    {
        if (Strength(lines, streak) is { } clip) Get<ClipPlayer>()!.Play(clip);
    }

    private static string? Strength(int lines, int streak) => streak switch
    {
        2 => "small",
        > 2 => "medium",
        _ => lines switch { < 2 => null, 2 => "small", 3 => "medium", _ => "large" },
    };
}
