namespace Patio.Game;

/// <summary>Chooses the pieces of a tray, each by its place in the shape table.</summary>
public interface IPieceOffer
{
    /// <summary>Prepares for the board as it is now. The new tray isn't counted yet.</summary>
    void SetStepData();

    /// <summary>Asked three times for a tray, with −1, 0 and 1. The answers go into shuffled slots.</summary>
    int GetBlockGroupID(int call);

    /// <summary>What a test round wants in this slot, counted from 0.</summary>
    int GetTestPiece(int slot);
}
