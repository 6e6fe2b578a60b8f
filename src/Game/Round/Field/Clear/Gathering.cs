using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Sends what a cleared cell held to where it is counted. Who owns the counters of the top bar sets <see cref="Fly"/>;
/// without them only a star is seen flying, and nothing else has a place to go.
/// </summary>
public static class Gathering
{
    static Gathering()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    /// <summary>
    /// Takes the board's code of the cell, and the thing as it still lies there: its picture is to fly, but it belongs to the
    /// cell.
    /// </summary>
    public static Action<int, SceneObject> Fly { get; set; } = null!;

    private static void Forget() => Fly = StarFlight.Begin;
}
