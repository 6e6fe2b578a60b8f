namespace Patio.Game;

/// <summary>Chooses the pieces of a tray, each by its place in the shape table.</summary>
public interface IPieceOffer
{
    /// <summary>The ids of the shapes that it deals at the moment. None allows every shape.</summary>
    IReadOnlyCollection<int> AllowedIds { get; }

    /// <summary>The call of the latest tray whose piece fits snugly after a turn, if the player shall be shown so.</summary>
    int? TurnedFit => null;

    /// <summary>A new round, or a level that is entered: from now on it offers what the settings say at this moment.</summary>
    void BeginRound() { }

    /// <summary>The saved round goes on. Nothing is decided anew.</summary>
    void GoOn() { }

    /// <summary>The round is lost for good.</summary>
    void EndRound() { }

    /// <summary>Prepares for the board as it is now. The new tray isn't counted yet.</summary>
    void SetStepData();

    /// <summary>Asked three times for a tray, with −1, 0 and 1. The answers go into shuffled slots.</summary>
    int GetBlockGroupID(int call);

    /// <summary>
    /// The tray that was just chosen gives way to one that had been dealt before, and taken back. Gives that one, by places in the
    /// shape table, with others for those that can't come on the board as it is now.
    /// </summary>
    IReadOnlyList<int> DealAgain(IReadOnlyList<int> tray) => tray;

    /// <summary>What a test round wants in this slot, counted from 0. Without a list for them it gets what comes.</summary>
    int GetTestPiece(int slot) => GetBlockGroupID(slot - 1);
}
