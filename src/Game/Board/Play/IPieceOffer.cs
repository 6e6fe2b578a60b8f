namespace Patio.Game;

/// <summary>Chooses the pieces of a tray, each by its place in the shape table.</summary>
public interface IPieceOffer
{
    /// <summary>The ids of the shapes that it deals at the moment. None allows every shape.</summary>
    IReadOnlyCollection<int> AllowedIds { get; }

    /// <summary>The call of the latest tray whose piece fits snugly after a turn, if the player shall be shown so.</summary>
    int? TurnedFit => null;

    /// <summary>Who chooses the pieces that a second chance doesn't bring itself.</summary>
    IPieceOffer ForRescue => this;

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
    /// For a tray that was dealt for another board than the one that is there now: the same pieces, and others only in place of those
    /// with which it wouldn't deal it here.
    /// </summary>
    IReadOnlyList<int> Repair(IReadOnlyList<int> pieces) => pieces;

    /// <summary>What a test round wants in this slot, counted from 0. Without a list for them it gets what comes.</summary>
    int GetTestPiece(int slot) => GetBlockGroupID(slot - 1);
}
