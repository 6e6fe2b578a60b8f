namespace Patio.Game;

/// <summary>A piece that comes down on the board.</summary>
/// <param name="Position">The slot it came from: −1, 0, 1 in the tray, 2 in the hold slot.</param>
/// <param name="X">Column of its anchor.</param>
/// <param name="Y">Row of its anchor.</param>
/// <param name="Quarters">How far it was turned since it was dealt: less than a full round.</param>
/// <param name="IsTurned">It lies otherwise than it was dealt. A line doesn't after half a round.</param>
/// <param name="Cells">What it covers, the anchor first, each with the code it writes.</param>
public sealed record Placement(TrayPiece Piece, int Position, int X, int Y, int Quarters, bool IsTurned, IReadOnlyList<(int X, int Y, int Code)> Cells)
{
    /// <summary>The shape that was dealt, also when the piece was turned since.</summary>
    public int Id => Piece.Id;
}
