using System.Globalization;
using System.Numerics;
using Tools;

namespace Patio.Game;

public static partial class Tool
{
    public static void CopyIntArray(int[,] target, int[,] source)
    {
        for (var x = 0; x < GameConfig.chessRank; x++)
        {
            for (var y = 0; y < GameConfig.chessRank; y++) target[x, y] = source[x, y];
        }
    }

    /// <summary>Shuffles in place.</summary>
    public static void outOfOrderArr<T>(T[] array) => Surroundings.Random.Shuffle(array);

    /// <summary>Shuffles in place.</summary>
    public static void outOfOrderList<T>(List<T> list) => Surroundings.Random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));

    /// <summary>Every ordered choice of so many different elements, in the order of the elements. Equal ones count as one.</summary>
    public static IEnumerable<IEnumerable<T>> GetPermutations<T>(IEnumerable<T> list, int length) => length < 1
        ? [[]]
        : GetPermutations(list, length - 1).SelectMany(chosen => list.Where(next => !chosen.Contains(next)), (chosen, next) => chosen.Append(next));

    /// <summary>Both ends included.</summary>
    public static int GetNumFromRange(int min, int max) => Surroundings.Random.Next(min, max + 1);

    /// <summary>Both ends included.</summary>
    public static float RandomZeroToOneValue() => (float)Surroundings.Random.NextDouble();

    public static double GetTwoPositionDistance(Vector2 p1, Vector2 p2) => Vector2.Distance(p1, p2);

    /// <summary>The way from the one to the other, in degrees.</summary>
    public static float GetTwoPosintAngle(Vector2 p1, Vector2 p2) => float.RadiansToDegrees(MathF.Atan2(p2.Y - p1.Y, p2.X - p1.X));

    /// <summary>A cubic Bézier curve as so many steps, both ends included.</summary>
    public static Vector2[] GetPointsFromBezier(int pointNum, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        return [.. Enumerable.Range(0, pointNum + 1).Select(step => At(step / (float)pointNum))];

        Vector2 At(float t)
        {
            var rest = 1 - t;
            return rest * rest * rest * p0 + 3 * t * rest * rest * p1 + 3 * t * t * rest * p2 + t * t * t * p3;
        }
    }

    /// <summary>Names a text by a number, and reports which text that was.</summary>
    public static string GenerateStringID(string text, string topicName)
    {
        var id = HashOf(text).ToString(CultureInfo.InvariantCulture);
        EventDataManger.Instance.LogEsTopicMD5Data(text, id, topicName);
        return id;
    }

    /// <summary>"1:2,3:4" as pairs. What is no pair is left out.</summary>
    public static List<List<float>> getTopicList(string text) =>
        [.. text.Split(',').Select(static part => part.Split(':')).Where(static part => part.Length == 2).Select(static part => part.Select(StringTools.ToFloat).ToList())];

    /// <summary>Numbers that fill one or two bytes count as signed bytes and shorts: the ids in old reports were made so.</summary>
    internal static long HashOf(string text)
    {
        var hash = text.Aggregate(0u, (hash, letter) => BitOperations.RotateLeft(hash, 4) ^ letter);
        return Math.Abs(hash switch
        {
            >= 0x80 and <= 0xFF => (sbyte)hash,
            >= 0x8000 and <= 0xFFFF => (short)hash,
            _ => (long)(int)hash,
        });
    }
}
