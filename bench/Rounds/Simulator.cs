/*
 * Plays seeded careers for up to three kinds of player and prints one table for each. Run reads
 * the arguments, lets a Career play for each seed and gathers round reports and tray times per
 * kind. The first Print then shows the times and hands groups of rounds to the second, which
 * writes a row for each group. PrintScripts follows where rounds report modules. Pictures come
 * last, since they need the results of all chosen kinds.
 */
namespace Patio.Game.Benchmarks;

/// <summary>Plays the rounds of many players and prints what each configuration made of them.</summary>
public static class Simulator
{
    private const string Usage =
        """
        rounds PLAYER COUNT ROUNDS [FIRST] [PICTURE.svg] [SETTINGS.json …]
          PLAYER    careless, greedy, look-ahead or all
          COUNT     players of that kind, each from the first round on
          ROUNDS    that each of them plays
          FIRST     the number of the first player; the same number plays the same rounds again. 1 unless you say so
          PICTURE   a drawing of the outcome
          SETTINGS  files that lie over the shipped settings
        """;

    public static void Run(string[] args)
    {
        // The list pattern needs at least three arguments; whatever follows them lands in files,
        // which may be empty.
        if (args is not [var who, var count, var rounds, .. var files] || !int.TryParse(count, out var careers) || !int.TryParse(rounds, out var length))
        {
            Console.WriteLine(Usage);
            return;
        }

        // Only the first extra argument can be the number. "7" ends in neither .json nor .svg, so
        // the later filters pass over it, and a picture in its place leaves the start at 1.
        var first = files is [var number, ..] && int.TryParse(number, out var given) ? given : 1;
        List<(string, IReadOnlyList<RoundReport>)> players = [];
        foreach (var hand in new[] { Hand.Careless, Hand.Greedy, Hand.LookAhead })
        {
            // This hand is made only to ask its name; the careers make their own from the same
            // delegate.
            var name = hand(new()).Name;
            if (who != "all" && who != name) continue;
            List<RoundReport> reports = [];
            List<double> deals = [];
            // With FIRST 5 and COUNT 3 the seeds are 5, 6 and 7. Each kind of player gets the same
            // ones, so that their rows can be compared.
            for (var seed = first; seed < first + careers; seed++)
            {
                Career career = new(seed, hand, files.Where(file => file.EndsWith(".json", StringComparison.Ordinal)));
                reports.AddRange(career.Play(length));
                deals.AddRange(career.DealMilliseconds);
            }

            // The very first tray waits for the compiler.
            deals.RemoveAt(0);
            // Print reads the times by position, so they have to arrive in ascending order.
            Print(name, reports, [.. deals.Order()]);
            players.Add((name, reports));
        }

        foreach (var picture in files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal))) Picture.Draw(picture, players);
    }

    private static void Print(string player, IReadOnlyList<RoundReport> reports, double[] deals)
    {
        // Of 2000 sorted times these are numbers 1000 and 1998, counted from 0. Below 1001 times
        // the rare one is the slowest itself.
        var (usual, rare) = (deals[deals.Length / 2], deals[deals.Length * 999 / 1000]);
        Console.WriteLine($"{player}: a tray takes {usual:0.00} ms to choose, one in a thousand {rare:0.0} ms, the slowest {deals[^1]:0.0} ms");
        Console.WriteLine("           rounds  trays  min (10% 50% 90%)   score  best turns  jars offers stars  tiny  grey  pinch back solvable   mean   miss  full cells by tenths of the round");
        foreach (var design in reports.GroupBy(report => report.Design).OrderBy(group => group.Key, StringComparer.Ordinal)) Print(design.Key, [.. design]);
        Print("first 3", [.. reports.Where(report => report.Number <= 3)]);
        // Rounds 4 to 10 count in the rows by design but in neither of these two. Careers of ten
        // rounds or fewer leave this group empty, and no row appears.
        Print("from 11th", [.. reports.Where(report => report.Number > 10)]);
        if (reports.Any(report => report.Modules.Count > 0)) PrintScripts(reports);
    }

    /// <summary>Where scripts led: which modules rounds came to, in which they ended, and what dealt their trays.</summary>
    private static void PrintScripts(IReadOnlyList<RoundReport> reports)
    {
        Console.WriteLine("module                          begins at score (half)   rounds  end in it");
        // The place within the round stays with each module, so one that comes first and again
        // third gets two rows.
        var modules = reports.SelectMany(report => report.Modules.Select((module, place) => (place, module.Name, module.Score, IsLast: place == report.Modules.Count - 1)));
        foreach (var module in modules.GroupBy(module => (module.place, module.Name)).OrderBy(group => group.Key.place).ThenByDescending(group => group.Count()))
        {
            // Leaves out what fewer than 2% of the rounds came to: of 1000 rounds, 19 are too few
            // (950 < 1000) and 20 are enough.
            if (module.Count() * 50 < reports.Count) continue;
            var scores = module.Select(entry => entry.Score).Order().ToArray();
            Console.WriteLine($"{module.Key.place + 1,2}. {module.Key.Name,-30} {scores[scores.Length / 2],18} {(double)module.Count() / reports.Count,8:0%} {(double)module.Count(entry => entry.IsLast) / reports.Count,10:0%}");
        }

        // A double, or the shares below would be divided as whole numbers.
        double trays = reports.Sum(report => report.Weapons.Values.Sum());
        var weapons = reports.SelectMany(report => report.Weapons).GroupBy(weapon => weapon.Key, weapon => weapon.Value).OrderByDescending(group => group.Sum());
        Console.WriteLine("trays by " + string.Join(", ", weapons.Select(weapon => $"{weapon.Key} {weapon.Sum() / trays:0%}")));
    }

    private static void Print(string name, RoundReport[] reports)
    {
        if (reports.Length == 0) return;
        var minutes = reports.Select(report => report.Minutes).Order().ToArray();
        // Of 20 sorted rounds these are numbers 2, 10 and 18, counted from 0.
        var (low, middle, high) = (minutes[minutes.Length / 10], minutes[minutes.Length / 2], minutes[minutes.Length * 9 / 10]);
        // Stretches each round to ten samples, whatever its length: 40 entries give numbers 0, 4,
        // 8 up to 36, and 5 entries give each one twice. The averages are therefore over the same
        // part of a round, not the same tray.
        var filled = Enumerable.Range(0, 10).Select(tenth => $"{reports.Average(report => report.Filled[report.Filled.Count * tenth / 10]):0}");
        // Widths and order have to match the heading that the other Print writes. Tiny pieces are
        // divided by three a tray, so 30 of them in 100 trays make 10%. Comebacks are divided by
        // at least 1, so that rounds without a pinch show 0%.
        string[] columns =
        [
            $"{name,-10} {reports.Length,6} {reports.Average(report => report.Trays),6:0.0} {low,6:0.0}{middle,6:0.0}{high,6:0.0}",
            $"{reports.Average(report => report.Score),9:0} {Share(report => report.IsBest)} {reports.Average(report => report.Turns),5:0.0}",
            $"{reports.Average(report => report.Chests),5:0.0} {reports.Average(report => report.Offers),6:0.0} {reports.Average(report => report.Stars),5:0.0}",
            $"{reports.Sum(report => report.TinyPieces) / 3d / reports.Sum(report => report.Trays),5:0%}",
            $"{(double)reports.Sum(report => report.GreyTrays) / reports.Sum(report => report.Trays),5:0%}",
            $"{reports.Average(report => report.Pinches),5:0.0}",
            $"{(double)reports.Sum(report => report.Comebacks) / Math.Max(reports.Sum(report => report.Pinches), 1),5:0%}",
            $"{Share(report => report.WasSolvable)}  {(double)reports.Count(report => report.IsMean) / reports.Length,5:0.0%}  {Share(report => report.IsNearMiss)}   {string.Join(' ', filled)}",
        ];
        Console.WriteLine(string.Join(' ', columns));

        string Share(Func<RoundReport, bool> has) => $"{(double)reports.Count(has) / reports.Length,5:0%}";
    }
}
