using System.Diagnostics;

namespace Patio.Game.Benchmarks;

/// <summary>Plays the rounds of many players and prints what each configuration made of them.</summary>
public static class Simulator
{
    public static void Run(string[] args)
    {
        var (careers, rounds) = (int.Parse(args[0]), int.Parse(args[1]));
        var files = args[2..];
        foreach (var hand in new[] { Hand.Careless, Hand.Greedy, Hand.LookAhead })
        {
            var watch = Stopwatch.StartNew();
            List<RoundReport> reports = [];
            for (var seed = 1; seed <= careers; seed++) reports.AddRange(new Career(seed, hand, files).Play(rounds));
            Console.WriteLine($"{hand(new(1)).Name}: {reports.Count} rounds in {watch.Elapsed.TotalSeconds:0.0} s, {reports.Sum(report => report.Pieces) / watch.Elapsed.TotalSeconds:0} pieces/s");
            Console.WriteLine($"{"design",-10} {"rounds",6} {"trays",6} {"min",5} {"10%",5} {"90%",5} {"score",7} {"old",7} {"best",5} {"grey",5} {"pinch",5} {"back",5} {"miss",5}");
            foreach (var design in reports.GroupBy(report => report.Design).OrderBy(group => group.Key)) Print(design.Key, [.. design]);
            Print("all", [.. reports]);
        }
    }

    private static void Print(string name, RoundReport[] reports)
    {
        var minutes = reports.Select(report => report.Minutes).Order().ToArray();
        Console.WriteLine(
            $"{name,-10} {reports.Length,6} {reports.Average(report => report.Trays),6:0.0} {minutes[minutes.Length / 2],5:0.0} {minutes[minutes.Length / 10],5:0.0} {minutes[minutes.Length * 9 / 10],5:0.0} " +
            $"{reports.Average(report => report.Score),7:0} {reports.Average(report => report.OldScore),7:0} {reports.Average(report => report.IsBest ? 1 : 0),5:0%} " +
            $"{(double)reports.Sum(report => report.GreyTrays) / reports.Sum(report => report.Trays),5:0%} {reports.Average(report => report.Pinches),5:0.0} " +
            $"{(double)reports.Sum(report => report.Comebacks) / Math.Max(1, reports.Sum(report => report.Pinches)),5:0%} {reports.Average(report => report.IsNearMiss ? 1 : 0),5:0%}");
    }
}
