namespace Manager;

/// <summary>Scratch boards for the offer engine, which tries out thousands of them.</summary>
public static class ArrayPool
{
    private const int maxSize = 10;
    private static readonly Dictionary<(int, int), Stack<int[,]>> pool = [];

    static ArrayPool() => Patio.Game.StaticState.OnReset(pool.Clear);

    /// <summary>What is in it is left over from its last use.</summary>
    public static int[,] GetArray(int size1, int size2) =>
        pool.TryGetValue((size1, size2), out var idle) && idle.TryPop(out var array) ? array : new int[size1, size2];

    public static void ReturnArray(int[,] arr)
    {
        var size = (arr.GetLength(0), arr.GetLength(1));
        if (!pool.TryGetValue(size, out var idle)) pool[size] = idle = [];
        if (idle.Count < maxSize) idle.Push(arr);
    }
}
