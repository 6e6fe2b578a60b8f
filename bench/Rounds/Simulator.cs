using System.Diagnostics;

namespace Patio.Game.Benchmarks;

/// <summary>Plays the rounds of many players and prints what each configuration made of them.</summary>
public static class Simulator
{
    private const string Usage = "rounds [careless|greedy|look-ahead|all] [players] [rounds of each] [settings files that lie over the shipped ones…]";

    public static void Run(string[] args)
    {
        if (args is not [var who, var players, var rounds, .. var files] || !int.TryParse(players, out var careers) || !int.TryParse(rounds, out var count))
        {
            Console.WriteLine(Usage);
            return;
        }

        foreach (var hand in new[] { Hand.Careless, Hand.Greedy, Hand.LookAhead })
        {
            var name = hand(new()).Name;
            if (who != "all" && who != name) continue;
            var watch = Stopwatch.StartNew();
            List<RoundReport> reports = [];
            List<double> deals = [];
            for (var seed = 1; seed <= careers; seed++)
            {
                Career career = new(seed, hand, files);
                reports.AddRange(career.Play(count));
                deals.AddRange(career.DealMilliseconds);
            }

            // The very first one waits for the compiler.
            deals.RemoveAt(0);
            deals.Sort();
            Console.WriteLine($"{name}: {reports.Count} rounds in {watch.Elapsed.TotalSeconds:0} s; a tray takes {deals[deals.Count / 2]:0.00} ms to choose, one in a thousand {deals[deals.Count * 999 / 1000]:0.0} ms, the slowest {deals[^1]:0.0} ms");
            Console.WriteLine("design     rounds  trays  min (10% 50% 90%)   score    old  best  grey  pinch back solvable 1 cell  filled by tenths");
            foreach (var design in reports.GroupBy(report => report.Design).OrderBy(group => group.Key, StringComparer.Ordinal)) Print(design.Key, [.. design]);
            Print("first 3", [.. reports.Where(report => report.Number <= 3)]);
            Print("from 11th", [.. reports.Where(report => report.Number > 10)]);
        }
    }

    private static void Print(string name, RoundReport[] reports)
    {
        if (reports.Length == 0) return;
        var minutes = reports.Select(report => report.Minutes).Order().ToArray();
        var filled = Enumerable.Range(0, 10).Select(tenth => reports.Average(report => report.Filled[report.Filled.Count * tenth / 10]));
        Console.WriteLine(
            $"{name,-10} {reports.Length,6} {reports.Average(report => report.Trays),6:0.0} {minutes[minutes.Length / 10],6:0.0}{minutes[minutes.Length / 2],6:0.0}{minutes[minutes.Length * 9 / 10],6:0.0} " +
            $"{reports.Average(report => report.Score),9:0}{reports.Average(report => report.OldScore),7:0} {Share(reports.Count(report => report.IsBest), reports.Length)} " +
            $"{Share(reports.Sum(report => report.GreyTrays), reports.Sum(report => report.Trays))} {reports.Average(report => report.Pinches),5:0.0} " +
            $"{Share(reports.Sum(report => report.Comebacks), reports.Sum(report => report.Pinches))} {Share(reports.Count(report => report.WasSolvable), reports.Length)}   {Share(reports.Count(report => report.LackedOneCell), reports.Length)}    {string.Join(' ', filled.Select(cells => $"{cells:0}"))}");
    }

    private static string Share(int part, int all) => $"{(double)part / Math.Max(all, 1),5:0%}";
}
