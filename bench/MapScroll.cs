/*
 * Drags the open map with a simulated pointer and reports how long the frames took and how many
 * were unfinished. Measure first opens maps and sets a level so that there is something to scroll,
 * then makes twelve sweeps each way, twice over. Play steps and draws the game at display pace and
 * hands its frames to Report, which also prints where the scroll stands.
 */
using System.Diagnostics;
using System.Numerics;
using Patio.Engine;
using Patio.Game.Tests;
using SkiaSharp;

namespace Patio.Game.Benchmarks;

/// <summary>
/// How evenly Journey's map scrolls from its latest level to its first and back, the first time and once more: <code>bench/effects map 1920x1080</code>
/// </summary>
internal static class MapScroll
{
    private const double Frame = 1000 / 60.0;

    public static void Measure(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var game = new PlayedGame();
        game.Stage.Resize(width, height);
        Play(game, surface, 3);
        RecordData.lData.guideLevel = FirstRound.LessonsOver;
        // Ends only when the current map has reached 2, so each call has to bring it further. Both
        // flags are set anew before each call.
        while (RecordData.hData.journeyCurrentMap < 2)
        {
            (RecordData.hData.isJourneyOpen, RecordData.hData.isNeedOpenJourney) = (false, true);
            JourneyManager.Instance.SetJourneyOpenStatus(true);
        }

        RecordData.hData.journeyLevel = RecordData.hData.levelWhenPlayButton = 18;
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
        Report("it opens", Play(game, surface, 1));
        for (var time = 1; time <= 2; time++)
        {
            // The sign turns the whole drag round: with -1 the pointer goes from y = 400 to -400,
            // with 1 from -400 to 400.
            foreach (var way in (float[])[-1, 1])
            {
                List<(double, bool)> frames = [];
                for (var sweep = 0; sweep < 12; sweep++)
                {
                    var pointer = game.Stage.Pointer;
                    pointer.Move(game.Stage.ToPixels(new(0, -way * 400)));
                    pointer.Down(game.Stage.ToPixels(new(0, -way * 400)));
                    // Nine moves, 100 apart, with one frame after each. The first repeats the
                    // place where the pointer went down.
                    for (var step = 0; step <= 8; step++)
                    {
                        pointer.Move(game.Stage.ToPixels(new(0, way * (step * 100 - 400))));
                        frames.AddRange(Play(game, surface, 1 / 60.0));
                    }

                    pointer.Up(game.Stage.ToPixels(new(0, way * 400)));
                    // Eighteen frames after the release let the scroll run on. With the nine of
                    // the drag, a sweep has 27 frames, and twelve sweeps have 324.
                    frames.AddRange(Play(game, surface, 0.3));
                }

                Report($"{(way < 0 ? "down" : "up")} {time}", frames);
                Report("rest", Play(game, surface, 1));
            }
        }
    }

    private static void Report(string what, List<(double Time, bool Unfinished)> frames)
    {
        var times = frames.Select(static frame => frame.Time).Order().ToArray();
        // The times are sorted upwards, so of 324 frames the median is entry 162 and the 95 % mark
        // entry 307. There must be at least one frame.
        Console.WriteLine($"{what}: median {times[times.Length / 2]:0.0}, 95 % {times[times.Length * 95 / 100]:0.0}, slowest {string.Join(", ", times.Reverse().Take(6).Select(static time => $"{time:0}"))} ms; {frames.Count(static frame => frame.Unfinished)} of {frames.Count} lack a picture; scroll {ScrollNow():0}");
    }

    /// <summary>
    /// Needs the map's popup to be open, so Report may be called only after it is shown.
    /// </summary>
    private static float ScrollNow() => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)!.GetAll<ScrollView>()[0].Scroll;

    private static List<(double, bool)> Play(PlayedGame game, SKSurface surface, double seconds)
    {
        List<(double, bool)> frames = [];
        // Rounded, not cut off: 1 / 60.0 times 60 could come out just below 1 and would then play
        // no frame at all.
        for (var left = (int)Math.Round(seconds * 60); left > 0; left--)
        {
            var start = Stopwatch.GetTimestamp();
            game.Step();
            if (game.Stage.NeedsDrawing) Painter.Draw(game.Stage, surface.Canvas);
            var took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            frames.Add((took, game.Stage.IsUnfinished));
            // Waits out the rest of the 16.7 ms. A frame that took longer is followed at once by
            // the next, without catching up.
            if (took < Frame) Thread.Sleep(TimeSpan.FromMilliseconds(Frame - took));
        }

        return frames;
    }
}
