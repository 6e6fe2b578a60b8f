using System.Globalization;
using Patio.Game;

namespace Tools;

public static partial class ArrayTools
{
    /// <summary>Row by row, with a comma after every number, the last one too.</summary>
    public static string IntArrayToString(int[,] array) =>
        string.Concat(array.Cast<int>().Select(value => value.ToString(CultureInfo.InvariantCulture) + ","));

    /// <summary>Fails on a piece that is no number, an empty one included.</summary>
    public static int[] SplitStringToIntArray(string? targetString, char symbol) =>
        string.IsNullOrEmpty(targetString) ? [] : Array.ConvertAll(targetString.Split(symbol), piece => int.Parse(piece, CultureInfo.InvariantCulture));

    /// <summary>
    /// Shuffles in place, on purpose not evenly: the last one always leaves its place, and two always swap. The tray
    /// would feel different with a fair shuffle.
    /// </summary>
    public static void outOfOrderListRandom<T>(IList<T> sources) => outOfOrderListRandom(sources, Surroundings.Random);

    public static void outOfOrderListRandom<T>(IList<T> sources, Random random)
    {
        for (var i = 0; i < sources.Count; i++)
        {
            var j = random.Next(sources.Count - 1);
            (sources[i], sources[j]) = (sources[j], sources[i]);
        }
    }
}
