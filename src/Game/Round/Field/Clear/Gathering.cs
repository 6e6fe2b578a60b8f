using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Sends what a cleared cell held to where it is counted. Who owns a counter of the top bar adds himself to <see cref="Fly"/>;
/// what nobody counts just goes with its tile.
/// </summary>
public static class Gathering
{
    static Gathering() => StaticState.OnReset(() => Fly = null);

    /// <summary>
    /// Takes the board's code of the cell, and the thing as it still lies there: its picture is to fly, but it belongs to the
    /// cell.
    /// </summary>
    public static Action<int, SceneObject>? Fly { get; set; }

    /// <summary>
    /// What a counter shows of things that are still wanted when one more has arrived. The record has counted all that a move clears
    /// before the first of it sets out. More may fly than are wanted.
    /// </summary>
    public static int CountDown(int shown, int left) => Math.Max(shown - 1, left);
}
