namespace Patio.Game;

/// <summary>
/// The clock, the chance and the folder that the whole game shares. The program sets them once at start; a test turns
/// the clock, seeds the random source and gives an empty folder. Rules that can be decided without a scene get them
/// handed in instead.
/// </summary>
public static class Surroundings
{
    static Surroundings() => StaticState.OnReset(() => (Clock, Random, DataFolder) = (TimeProvider.System, new Random(), UsualDataFolder));

    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    public static Random Random { get; set; } = new();

    /// <summary>Where the player's records are unless he names another place. Tests put it elsewhere, or they would play in his round.</summary>
    public static string UsualDataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Patio");

    /// <summary>Where saved records and settings live.</summary>
    public static string DataFolder { get; set; } = UsualDataFolder;

    public static DateTime Now => Clock.GetLocalNow().DateTime;
}
