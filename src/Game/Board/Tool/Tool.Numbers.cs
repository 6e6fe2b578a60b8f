using System.Globalization;
using System.Numerics;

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

    /// <summary>Every ordered choice of so many different elements, in the order of the elements. Equal ones count as one.</summary>
    public static IEnumerable<IEnumerable<T>> GetPermutations<T>(IEnumerable<T> list, int length) => length < 1
        ? [[]]
        : GetPermutations(list, length - 1).SelectMany(chosen => list.Where(next => !chosen.Contains(next)), (chosen, next) => chosen.Append(next));

    /// <summary>Both ends included.</summary>
    public static int GetNumFromRange(int min, int max) => Surroundings.Random.Next(min, max + 1);

    /// <summary>Both ends included.</summary>
    public static float RandomZeroToOneValue() => (float)Surroundings.Random.NextDouble();

    /// <summary>Cuts off what comes after so many decimals.</summary>
    public static float FloatRetainN(float value, int count)
    {
        // As floats: a double would see that 2.3 is a little less, and make it 2.29.
        var power = MathF.Pow(10, count);
        return MathF.Truncate(value * power) / power;
    }

    /// <summary>Of the whole population; 0 without numbers.</summary>
    public static double CalculateStdDev(IReadOnlyCollection<int> values)
    {
        if (values.Count == 0) return 0;
        var mean = values.Average();
        return Math.Sqrt(values.Average(value => (value - mean) * (value - mean)));
    }

    public static double GetTwoPositionDistance(Vector2 p1, Vector2 p2) => Vector2.Distance(p1, p2);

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

    /// <summary>Whether the player has come so far, counted in rounds, sessions or days. Any other unit is no condition.</summary>
    public static bool JudgeUnitTimeSwitch(string unit, int num) => RecordData.lData is { } record && unit switch
    {
        "round" => record.surverGameOverCout >= num,
        "session" => record.sessionCount >= num,
        "day" => record.loginNumberDay >= num,
        _ => true,
    };

    /// <summary>Names a text by a number, and reports which text that was.</summary>
    public static string GenerateStringID(string text, string topicName)
    {
        var id = HashOf(text).ToString(CultureInfo.InvariantCulture);
        EventDataManger.Instance.LogEsTopicMD5Data(text, id, topicName);
        return id;
    }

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
