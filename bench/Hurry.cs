using System.Diagnostics;
using Patio.Game.Tests;

namespace Patio.Game.Benchmarks;

/// <summary>
/// Somebody in a hurry plays all modes in turn, each for a while, and goes on whatever happens. Tells each kind of alarm once, with its
/// way, and in the end how often each came.
/// </summary>
internal static class Hurry
{
    private const int actsInOneGame = 400;

    public static void Play(int seed, int acts)
    {
        var (alarms, opened, begun) = (new Dictionary<string, int>(), new SortedDictionary<string, int>(), Stopwatch.GetTimestamp());
        for (var left = acts; left > 0; left -= actsInOneGame, seed++)
        {
            using HurriedPlay play = new(seed, Tell);
            for (var act = 0; act < Math.Min(left, actsInOneGame); act++) play.Act();
            foreach (var (popup, times) in play.Opened) opened[$"{popup}"] = opened.GetValueOrDefault($"{popup}") + times;
        }

        Console.WriteLine($"{acts} actions in {Stopwatch.GetElapsedTime(begun).TotalSeconds:0} s");
        foreach (var (alarm, times) in alarms.OrderByDescending(static alarm => alarm.Value)) Console.WriteLine($"{times,6} × {alarm}");
        Console.WriteLine(string.Join(", ", opened.Select(static popup => $"{popup.Key} {popup.Value}")));

        void Tell(string what, string way)
        {
            // What follows the colon differs from time to time.
            var kind = what.Split(':')[0];
            if (!alarms.TryAdd(kind, 1)) alarms[kind]++;
            else Console.WriteLine($"{what}\n    {way}");
        }
    }
}
