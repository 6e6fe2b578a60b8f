/*
 * Writes an SVG file with two panels: on the left a curve per player of the full cells from first
 * to last tray, on the right bars for how long rounds last. Draw collects the elements as strings,
 * DrawPlayer adds those of one player, and Y and X turn cells and minutes into coordinates. Each
 * player needs at least one round, and each round at least one tray, or averaging fails.
 */
using System.Globalization;

namespace Patio.Game.Benchmarks;

/// <summary>Draws what rounds were like: how the board fills in their course, and how long they last.</summary>
public static class Picture
{
    private const int Width = 720, Height = 300, Left = 48, Top = 56, Bottom = 252, Panel = 290, Gap = 70;
    private const int MostCells = 70, MostMinutes = 30;

    private static readonly string[] colours = ["#F2745C", "#149C9B", "#1D434D"];

    public static void Draw(string file, IReadOnlyList<(string Player, IReadOnlyList<RoundReport> Rounds)> players)
    {
        // SVG paints in this order, so the background comes first, then the grid, then the
        // players.
        List<string> parts =
        [
            $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {Width} {Height}" font-family="Open Sans, sans-serif" font-size="12" fill="#6B5A44">""",
            $"""<rect width="{Width}" height="{Height}" rx="12" fill="#FFFBF3"/>""",
            Text(Left, 28, "Full cells in the course of a round", "font-weight=\"700\""),
            Text(Left + Panel + Gap, 28, "Minutes of a round: 10 %, half and 90 % are shorter", "font-weight=\"700\""),
        ];
        for (var cells = 0; cells <= MostCells; cells += 20) parts.AddRange(Rule(Left, Y(cells), $"{cells}"));
        for (var minutes = 0; minutes <= MostMinutes; minutes += 10)
            parts.Add(Text(X(minutes), Bottom + 20, $"{minutes}", "text-anchor=\"middle\"") + Line(X(minutes), Top, X(minutes), Bottom, "#EADFCC", 1));
        for (var i = 0; i < players.Count; i++) parts.AddRange(DrawPlayer(i, players[i].Player, players[i].Rounds));
        parts.Add(Text(Left, Bottom + 20, "first tray") + Text(Left + Panel, Bottom + 20, "last tray", "text-anchor=\"end\""));
        File.WriteAllLines(file, [.. parts, "</svg>"]);
    }

    private static IEnumerable<string> DrawPlayer(int index, string name, IReadOnlyList<RoundReport> rounds)
    {
        var colour = colours[index % colours.Length];
        // Stretches rounds of any length over 21 points. With 11 trays, step 10 reads index 10 *
        // 10 / 20 = 5, the middle one; steps 0 and 20 always read the first and last tray.
        var points = Enumerable.Range(0, 21).Select(step =>
            $"{Left + Panel * step / 20},{Y(rounds.Average(round => round.Filled[(round.Filled.Count - 1) * step / 20])):0}");
        yield return $"""<polyline points="{string.Join(' ', points)}" fill="none" stroke="{colour}" stroke-width="3" stroke-linejoin="round"/>""";

        // Blocks are 64 apart: three players start at 74, 138 and 202, and the third one's lower
        // bar lies at 234, above Bottom.
        var y = Top + 18 + index * 64;
        yield return Text(Left + Panel + Gap, y, name, $"font-weight=\"700\" fill=\"{colour}\"");
        var parts = rounds.ToLookup(round => round.Number <= 3);
        foreach (var (label, part, offset) in new[] { ("first three", parts[true], 14), ("later", parts[false], 32) })
        {
            if (!part.Any()) continue;
            double[] minutes = [.. part.Select(round => round.Minutes).Order()];
            // Positions in the sorted minutes: 20 rounds give indexes 2, 10 and 18, a single round
            // gives 0 for all three.
            var (low, middle, high) = (X(minutes[minutes.Length / 10]), X(minutes[minutes.Length / 2]), X(minutes[minutes.Length * 9 / 10]));
            yield return Text(Left + Panel + Gap, y + offset + 4, label, "font-size=\"11\"") + Line(low, y + offset, high, y + offset, colour, 5)
                + $"""<circle cx="{middle}" cy="{y + offset}" r="6" fill="#FFFBF3" stroke="{colour}" stroke-width="3"/>""";
        }
    }

    private static IEnumerable<string> Rule(int x, double y, string label) =>
        [Line(x, y, x + Panel, y, "#EADFCC", 1), Text(x - 8, (int)y + 4, label, "text-anchor=\"end\"")];

    /// <summary>
    /// SVG counts downwards, so more cells mean a smaller value: 0 gives 252, 35 gives 154 and 70
    /// gives 56.
    /// </summary>
    private static double Y(double cells) => Math.Round(Bottom - (Bottom - Top) * cells / MostCells);

    /// <summary>
    /// The 76 leaves room for the labels. 0 minutes lie at 484, 15 at 589 and 30 at 694; longer
    /// rounds are drawn at 694 too.
    /// </summary>
    private static int X(double minutes) => (int)(Left + Panel + Gap + 76 + 210 * Math.Min(minutes, MostMinutes) / MostMinutes);

    private static string Text(int x, int y, string text, string more = "") => $"""<text x="{x}" y="{y}" {more}>{text}</text>""";

    /// <summary>
    /// The invariant culture keeps a decimal point in the numbers, as SVG needs it.
    /// </summary>
    private static string Line(double x1, double y1, double x2, double y2, string colour, int width) => string.Create(CultureInfo.InvariantCulture,
        $"""<line x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}" stroke="{colour}" stroke-width="{width}" stroke-linecap="round"/>""");
}
