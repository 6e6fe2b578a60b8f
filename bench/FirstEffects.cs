using System.Diagnostics;
using Patio.Engine;
using Patio.Game.Tests;
using SkiaSharp;

namespace Patio.Game.Benchmarks;

/// <summary>
/// The slowest frames of what is first seen in a program, next to those of the same thing seen again. Only code that is
/// compiled ahead, as the player's is, tells anything: <code>bench/effects</code>
/// </summary>
internal sealed class FirstEffects : IDisposable
{
    private const double Frame = 1000 / 60.0;
    private const string Gap = "####.####*";
    private const string Empty = "..........";

    private static readonly DudoZuza[] pages =
        [DudoZuza.PopupMenu, DudoZuza.PopupFreeRotate, DudoZuza.JourneyPopupHome, DudoZuza.JourneyPopupMain, DudoZuza.DailyChallengePopup];

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(540, 960));
    private readonly PlayedGame game = new();

    public static void Measure()
    {
        using var bench = new FirstEffects();
        bench.game.Lay([1, 1, 1], string.Join('\n', Gap, Empty, Empty, Gap, Empty, Empty, Gap, Empty, Empty, Empty));

        // Whatever the game does after its start, it has three seconds for it: nobody clears earlier. The window does this, too.
        Task.Run(PracticeTray.Deal);
        bench.Play(3);
        for (var slot = 0; slot < 3; slot++)
        {
            bench.game.Hover(slot, 4, 9 - 3 * slot);
            bench.game.Stage.Pointer.Up(bench.game.Stage.ToPixels(bench.game.Stage.Pointer.Position));
            bench.Report($"clear {slot + 1}", 2);
        }

        foreach (var page in pages)
        {
            for (var time = 1; time <= 2; time++)
            {
                bench.game.Stage.Post(() => PopupManger.Instance.show(page));
                bench.Report($"{page} {time}", 1);
                PopupManger.Instance.IsExistDialog(page)?.Get<BasePopup>()!.ClosePopup();
                bench.Report("… and back", 1);
            }
        }
    }

    public void Dispose()
    {
        game.Dispose();
        surface.Dispose();
    }

    private void Report(string what, double seconds) =>
        Console.WriteLine($"{what}: {string.Join(", ", Play(seconds).OrderDescending().Take(4).Select(static time => $"{time:0}"))} ms");

    /// <summary>At the pace of a display, since pictures are made on other threads meanwhile.</summary>
    private List<double> Play(double seconds)
    {
        List<double> frames = [];
        for (var left = (int)(seconds * 60); left > 0; left--)
        {
            var start = Stopwatch.GetTimestamp();
            game.Step();
            if (game.Stage.NeedsDrawing) Painter.Draw(game.Stage, surface.Canvas);
            var took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            frames.Add(took);
            if (took < Frame) Thread.Sleep(TimeSpan.FromMilliseconds(Frame - took));
        }

        return frames;
    }
}
