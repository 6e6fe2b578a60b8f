using System.Numerics;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>Shows what a move did to the bed, once the rules have settled it.</summary>
public sealed class ChessBlockManager : MonoSingleton<ChessBlockManager>
{
    /// <summary>The cells of the piece that has just landed: those in full lines are lit, the others lie.</summary>
    public void ChangeBlockSprite(IEnumerable<Block> placed, IReadOnlyList<int> lines) { }

    /// <summary>
    /// Lets the cleared cells go, with their sound, their collected things and the points. To be called in the same frame as
    /// <see cref="MoveRules.Resolve"/>, when the piece's cells stand in <see cref="ChessManager.chessObject"/>.
    /// </summary>
    public void DestroyChessBlock(Placement move, MoveResult result) { }

    /// <summary>Keeps a word of praise inside the bed.</summary>
    public Vector2 CalculatePosition(int lines, Vector2 position) => position;
}
