using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>
/// Gives the game one turn for each picture of the display, or sixty a second while nothing moves, and sleeps in
/// between.
/// </summary>
internal sealed class Pace
{
    private const ulong Second = 1_000_000_000;
    private const ulong Usual = Second / 60;

    /// <summary>Seconds between two turns while nothing moves.</summary>
    public const double Turn = (double)Usual / Second;

    private ulong period = Usual;
    private ulong due;
    private ulong told = SDL_GetTicksNS();

    /// <summary>Pictures a second that the display shows; 0 where it doesn't say.</summary>
    public float DisplayRate
    {
        set => period = value > 0 ? (ulong)(Second / value) : Usual;
    }

    /// <summary>Seconds since the last turn.</summary>
    public double Next()
    {
        // What was rounded up may still lie ahead.
        var passed = Math.Max(SDL_GetTicksNS(), told) - told;

        // Turns come a little early or late, pictures don't. What is left over counts in the next turn.
        var pictures = (passed + period / 2) / period;
        if (pictures is > 0 and < 5 && Math.Abs((double)passed - pictures * period) < 0.3 * period) passed = pictures * period;
        told += passed;
        return (double)passed / Second;
    }

    /// <param name="drawn">There was a picture, so the next one should come as soon as the display can show it.</param>
    /// <param name="waited">Showing it has waited for the display already. Some drivers only say so.</param>
    public void Rest(bool drawn, bool waited)
    {
        var turn = !drawn ? Math.Max(period, Usual) : waited ? period * 9 / 10 : period;
        var now = SDL_GetTicksNS();
        due = Math.Max(due + turn, now);
        if (due > now) SDL_DelayNS(due - now);
    }
}
