namespace Patio.Game;

/// <summary>The screen of a level whose winner may choose a jar.</summary>
public interface IHasJars
{
    /// <summary>How many turns the jars hold, in the order in which they are opened.</summary>
    IReadOnlyList<int> Jars { get; }

    /// <summary>Turns that the same win has brought him, and that he hears of after the jars.</summary>
    int LaterTurns => 0;

    /// <summary>The player has taken his turns out of that many jars.</summary>
    void LeaveJars(int opened, int turns);
}
