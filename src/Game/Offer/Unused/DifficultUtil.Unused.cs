using Manager;

namespace BlockGroupDifficult;

public static partial class DifficultUtil
{
    public static int[,] DeepCopy(int[,] board) => (int[,])board.Clone();

    /// <summary>Whoever is done with the copy gives it back with <see cref="ArrayPool.ReturnArray"/>.</summary>
    public static int[,] DeepCopyPool(int[,] board)
    {
        var copy = ArrayPool.GetArray(board.GetLength(0), board.GetLength(1));
        Array.Copy(board, copy, board.Length);
        return copy;
    }
}
