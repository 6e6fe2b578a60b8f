using System.Globalization;
using HotFixTag.Journey;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>
/// The levels of Journey. What each is about stands in the lists below; how much it asks for is found by trying: the first
/// five are for everybody, then it rises in waves, and who looks ahead always gets through.
/// </summary>
internal static class JourneyLevels
{
    public const int InMap = 20;

    private const int everybody = 5;
    private const int tries = 60;

    /// <summary>A picture, then "score" or the letters of what is to be collected; and shapes that come first.</summary>
    private static readonly string[][] maps =
    [
        [
            "empty score", "corners a", "steps score", "nets a", "wall score", "pond a", "path score 7,7,7", "sail a", "fences score", "island ab",
            "empty score 6,6,6,7,7,7", "letters L", "corners ab", "steps a 16,16,16", "wall a", "lanterns a", "path ab", "fences a 18,17,18", "island score", "sail ab",
        ],
        [
            "terrace a", "steps score 17,17,18", "well a", "empty ab 3,3,2", "wall score", "orchard T", "gate a", "path a 4,5,4", "fences score", "terrace ab",
            "pond score", "letters L", "well ab", "nets a 16,16,16", "empty score 19,16,19", "sail a", "corners ab", "gate ab", "orchard T 5,5,4", "terrace score",
        ],
        [
            "lanterns a", "market a", "empty score 8,9,10", "moon a", "islands a", "steps ab", "crown a", "letters L 7,6,7", "wall score 19,3,2", "market ab",
            "gate a 6,6,6", "moon ab", "fences score 17,18,17", "orchard T", "islands ab", "lanterns score", "crown ab", "nets ab", "market score", "crown ab 16,16,16",
        ],
    ];

    private static readonly Dictionary<string, string[]> pictures = ReadPictures();

    /// <summary>Finds the goal of a level, and says how it is won.</summary>
    public static (LevelData Level, double Careless, double LookingAhead) Tune(int map, int place)
    {
        var number = map * InMap + place;
        var (wanted, degree) = Wanted(number);
        var (low, high) = (1, 60);
        while (low < high)
        {
            var goal = (low + high + 1) / 2;
            if (Most(map, place) is { } most && goal > most) high = goal - 1;
            else if (IsEnough(Make(map, place, goal, degree), wanted)) low = goal;
            else high = goal - 1;
        }

        var level = Make(map, place, low, degree);
        return (level, JourneyRun.Wins(level, Hand.Careless, tries), JourneyRun.Wins(level, Hand.LookAhead, tries));
    }

    private static bool IsEnough(LevelData level, double wanted) =>
        JourneyRun.Wins(level, Hand.Careless, tries) >= wanted && JourneyRun.Wins(level, Hand.LookAhead, 25) >= 0.95;

    /// <summary>How many of a hundred careless players should win, and how kind the pieces are. After a hard level comes a breather.</summary>
    private static (double Wins, int Degree) Wanted(int number)
    {
        if (number < everybody) return (0.98, 1);
        var way = (number - everybody) / (3d * InMap - everybody);
        double[] wave = [0, -0.05, -0.1, 0.1];
        return (Math.Clamp(0.8 - 0.42 * way + wave[number % 4], 0.35, 0.85), Math.Clamp(1 + (int)(way * 8) + (number % 4 == 3 ? -2 : 0), 1, 10));
    }

    /// <summary>Letter boxes and trees don't come with pieces: each gives two letters or three apples.</summary>
    private static int? Most(int map, int place)
    {
        var picture = string.Concat(pictures[maps[map][place].Split(' ')[0]]);
        return maps[map][place].Split(' ')[1] switch
        {
            "L" => picture.Count(static cell => cell == 'L') * 2,
            "T" => picture.Count(static cell => cell == 'T') * 3,
            _ => null,
        };
    }

    private static LevelData Make(int map, int place, int goal, int degree)
    {
        var parts = maps[map][place].Split(' ');
        int[] kinds = parts[1] switch { "score" => [], "L" => [20], "T" => [21], _ => [.. parts[1].Select(letter => KindOf(map, letter))] };
        var isFixed = kinds is [20 or 21];
        List<int> cells = [];
        for (var row = 0; row < 10; row++)
        {
            for (var x = 0; x < 10; x++)
            {
                var kind = pictures[parts[0]][row][x] switch
                {
                    '.' => -1,
                    '#' => 0,
                    'L' => 20,
                    'T' => 21,
                    var letter => kinds.Contains(KindOf(map, letter)) ? KindOf(map, letter) : kinds.Length > 0 && !isFixed ? kinds[0] : 0,
                };
                if (kind >= 0) cells.Add(kind * 100 + x * 10 + 9 - row);
            }
        }

        // Score goals count tenths of a line: half a line is the smallest step.
        return new(
            place, kinds.Length == 0 ? "score" : "jewel", degree,
            kinds.Length == 0 ? $"0,{goal * 5}" : string.Join(';', kinds.Select(kind => $"{kind},{goal}")),
            cells, isFixed || kinds.Length == 0 ? [1, 0, 0, 0] : [2, 4, 2, 1], [.. kinds.Select(_ => isFixed ? 0 : 1)], [.. kinds.Select(_ => isFixed ? 0 : goal + 8)],
            [.. parts.Skip(2).SelectMany(static ids => ids.Split(',')).Select(static id => int.Parse(id, CultureInfo.InvariantCulture))], map);
    }

    private static int KindOf(int map, char letter) => 10 + map * 2 + (letter - 'a');

    private static Dictionary<string, string[]> ReadPictures()
    {
        using StreamReader text = new(typeof(JourneyLevels).Assembly.GetManifestResourceStream("pictures.txt")!);
        var lines = text.ReadToEnd().Split('\n').Where(static line => line.Length > 0 && !line.StartsWith("# ", StringComparison.Ordinal)).ToArray();
        return lines.Chunk(11).ToDictionary(static picture => picture[0], static picture => picture[1..]);
    }
}
