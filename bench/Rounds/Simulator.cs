namespace Patio.Game.Benchmarks;

/// <summary>Plays the rounds of many players and prints what each configuration made of them.</summary>
public static class Simulator
{
    private const string Usage =
        """
        rounds PLAYER COUNT ROUNDS [PICTURE.svg] [SETTINGS.json …]
          PLAYER    careless, greedy, look-ahead or all
          COUNT     players of that kind, each from the first round on
          ROUNDS    that each of them plays
          PICTURE   a drawing of the outcome
          SETTINGS  files that lie over the shipped settings
        """;

    public static void Run(string[] args)
    {
        if (args is not [var who, var count, var rounds, .. var files] || !int.TryParse(count, out var careers) || !int.TryParse(rounds, out var length))
        {
            Console.WriteLine(Usage);
            return;
        }

        List<(string, IReadOnlyList<RoundReport>)> players = [];
        foreach (var hand in new[] { Hand.Careless, Hand.Greedy, Hand.LookAhead })
        {
            var name = hand(new()).Name;
            if (who != "all" && who != name) continue;
            List<RoundReport> reports = [];
            List<double> deals = [];
            for (var seed = 1; seed <= careers; seed++)
            {
                Career career = new(seed, hand, files.Where(file => file.EndsWith(".json", StringComparison.Ordinal)));
                reports.AddRange(career.Play(length));
                deals.AddRange(career.DealMilliseconds);
            }

            // The very first tray waits for the compiler.
            deals.RemoveAt(0);
            Print(name, reports, [.. deals.Order()]);
            players.Add((name, reports));
        }

        foreach (var picture in files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal))) Picture.Draw(picture, players);
    }

    private static void Print(string player, IReadOnlyList<RoundReport> reports, double[] deals)
    {
        Console.WriteLine($"{player}: a tray takes {deals[deals.Length / 2]:0.00} ms to choose, one in a thousand {deals[deals.Length * 999 / 1000]:0.0} ms, the slowest {deals[^1]:0.0} ms");
        Console.WriteLine("           rounds  trays  min (10% 50% 90%)   score  best  grey  pinch back solvable  miss  full cells by tenths of the round");
        foreach (var design in reports.GroupBy(report => report.Design).OrderBy(group => group.Key, StringComparer.Ordinal)) Print(design.Key, [.. design]);
        Print("first 3", [.. reports.Where(report => report.Number <= 3)]);
        Print("from 11th", [.. reports.Where(report => report.Number > 10)]);
    }

    private static void Print(string name, RoundReport[] reports)
    {
        if (reports.Length == 0) return;
        var minutes = reports.Select(report => report.Minutes).Order().ToArray();
        var filled = Enumerable.Range(0, 10).Select(tenth => reports.Average(report => report.Filled[report.Filled.Count * tenth / 10]));
        Console.WriteLine(
            $"{name,-10} {reports.Length,6} {reports.Average(report => report.Trays),6:0.0} {minutes[minutes.Length / 10],6:0.0}{minutes[minutes.Length / 2],6:0.0}{minutes[minutes.Length * 9 / 10],6:0.0} " +
            $"{reports.Average(report => report.Score),9:0} {Share(reports.Count(report => report.IsBest), reports.Length)} " +
            $"{Share(reports.Sum(report => report.GreyTrays), reports.Sum(report => report.Trays))} {reports.Average(report => report.Pinches),5:0.0} " +
            $"{Share(reports.Sum(report => report.Comebacks), reports.Sum(report => report.Pinches))} {Share(reports.Count(report => report.WasSolvable), reports.Length)}   " +
            $"{Share(reports.Count(report => report.IsNearMiss), reports.Length)}   {string.Join(' ', filled.Select(cells => $"{cells:0}"))}");
    }

    private static string Share(int part, int all) => $"{(double)part / Math.Max(all, 1),5:0%}";
}
