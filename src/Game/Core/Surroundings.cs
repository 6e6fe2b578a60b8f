namespace Patio.Game;

/// <summary>
/// The clock and the chance that the whole game shares. The program sets them once at start; a test turns the
/// clock and seeds the random source. Rules that can be decided without a scene get them handed in instead.
/// </summary>
public static class Surroundings
{
    static Surroundings() => StaticState.OnReset(() => (Clock, Random) = (TimeProvider.System, new Random()));

    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    public static Random Random { get; set; } = new();

    public static DateTime Now => Clock.GetLocalNow().DateTime;
}
