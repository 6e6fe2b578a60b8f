using System.Globalization;
using HotFixTag.Journey;

namespace Patio.Levels;

/// <summary>What a Journey level is about, as <c>journey.txt</c> tells it.</summary>
/// <param name="Number">Counted through all maps, from 0.</param>
/// <param name="Kinds">What is collected; none where points are the goal.</param>
/// <param name="Amount">How much of it; none where it has to be found.</param>
/// <param name="Pieces">What kind of pieces come, by the settings' names. "tide" stands for "tide-1", "tide-2" and so on.</param>
/// <param name="Cells">The board's beginning in level codes.</param>
/// <param name="First">Ids of the shapes that come first.</param>
internal sealed record JourneyIdea(
    int Number, string Name, IReadOnlyList<int> Kinds, int? Amount, string Pieces, IReadOnlyList<int> Cells, IReadOnlyList<int> First)
{
    public const int InMap = 20;

    private const int lastMap = 2;
    private const int size = 10;
    private const int letterBox = 20;
    private const int tree = 21;

    public int Map => Number / InMap;

    /// <summary>Letter boxes and trees stand on the board. Pieces bring jewels only.</summary>
    private bool IsFixed => Kinds is [letterBox or tree];

    /// <summary>How much the level may ask for: of apples no more than there are, and no more jewels than a top bar can show well.</summary>
    public int Most => Kinds switch
    {
        [] => 80,
        [tree] => Cells.Count(static code => code / 100 == tree) * 3,
        [_, _] => 15,
        _ => 30,
    };

    /// <summary>A single apple is no goal.</summary>
    public int Least => Kinds.Count == 1 ? 3 : 2;

    public static IReadOnlyList<JourneyIdea> ReadAll()
    {
        using StreamReader text = new(typeof(JourneyIdea).Assembly.GetManifestResourceStream("journey.txt")!);
        List<JourneyIdea> ideas = [];
        foreach (var part in text.ReadToEnd().Split("\n==").Skip(1).SelectMany(static map => map.Split("\n\n").Skip(1))) ideas.Add(Read(ideas.Count, part.TrimEnd().Split('\n')));
        return ideas;
    }

    /// <summary>The level that asks for so much of its goal: half lines, or pieces of each kind.</summary>
    public LevelData Ask(int amount, int degree) => new(
        Number % InMap, Kinds.Count == 0 ? "score" : "jewel", degree,
        Kinds.Count == 0 ? $"0,{amount * 5}" : string.Join(';', Kinds.Select(kind => $"{kind},{amount}")),
        Cells, IsFixed || Kinds.Count == 0 ? [1, 0, 0, 0] : [2, 4, 2, 1], [.. Kinds.Select(_ => IsFixed ? 0 : 1)],

        // A second chance throws jewels away that have come already.
        [.. Kinds.Select(_ => IsFixed ? 0 : amount + 8)], First, Map);

    private static JourneyIdea Read(int number, string[] lines)
    {
        var (name, rest) = (lines[0].Split(": ")[0], lines[0].Split(": ")[1].Split("; "));
        var map = number / InMap;
        var goal = rest[0].Split(' ');
        int? amount = int.TryParse(goal[^1], CultureInfo.InvariantCulture, out var given) ? given : null;
        int[] kinds = goal[0] == "score" ? [] : [.. goal.Where(static part => char.IsLetter(part[0])).Select(part => Kind(part[0], map))];
        List<int> cells = [];
        for (var row = 1; row < lines.Length; row++)
        {
            if (lines.Length != size + 1 || lines[row].Length != size) throw new FormatException($"The board of \"{name}\" isn't {size} × {size}");
            for (var x = 0; x < size; x++)
            {
                if (lines[row][x] != '.') cells.Add(Kind(lines[row][x], map) * 100 + x * 10 + size - row);
            }
        }

        return new(number, name, kinds, amount, rest[1], cells, [.. rest.Skip(2).SelectMany(static ids => ids.Split(' ')).Select(static id => int.Parse(id, CultureInfo.InvariantCulture))]);
    }

    private static int Kind(char letter, int map) => letter switch
    {
        '#' => 0,
        '%' => 2,
        'L' => letterBox,
        'T' => tree,

        // The kinds stand in the order of their stones: the sea has ruby and amber, since emerald is lost on turquoise.
        'a' or 'b' => 10 + (lastMap - map) * 2 + letter - 'a',
        _ => throw new FormatException($"No cell is called '{letter}'"),
    };
}
