using System.Diagnostics;
using System.Runtime.InteropServices;
using Patio.Engine;
using Patio.Game.Tests;
using SkiaSharp;

namespace Patio.Game.Benchmarks;

/// <summary>
/// The game at the pace of a display, since pictures are made on other threads meanwhile. It draws as the window does, and
/// remembers what was slow, with the moment it belongs to. What counts is the processor time of the game's own thread, so that
/// other programs matter little.
/// </summary>
internal sealed partial class WatchedGame : PlayedGame
{
    /// <summary>In milliseconds, as long as a display shows a picture.</summary>
    private const double Frame = 1000 / 60.0;

    private readonly Sheets sheets;
    private readonly List<(string Moment, double Seconds, double Time, double Drawing, double Collecting)> slow = [];
    private double sinceMoment;

    public WatchedGame(int width, int height)
        : base(start: false)
    {
        Stage.Resize(width, height);
        sheets = new(width, height);
        Stage.LastPicture = sheets.Keep;
    }

    /// <summary>What the player is doing now, for the list of slow pictures.</summary>
    public string Moment
    {
        get;
        set => (field, sinceMoment) = (value, 0);
    } = "start";

    public int Turns { get; private set; }

    public int Pictures { get; private set; }

    /// <summary>Of them those that had to draw the whole window.</summary>
    public int WholePictures { get; private set; }

    public IReadOnlyList<(string Moment, double Seconds, double Time, double Drawing, double Collecting)> Slow => slow;

    public override void Step()
    {
        var (start, collected) = (ThreadTime(), GC.GetTotalPauseDuration());
        base.Step();
        var middle = ThreadTime();
        if (Stage.NeedsDrawing) Draw();
        var end = ThreadTime();
        var (took, drawing, collecting) = (end - start, end - middle, (GC.GetTotalPauseDuration() - collected).TotalMilliseconds);
        Turns++;
        sinceMoment += Frame / 1000;
        if (took > Frame) slow.Add((Moment, sinceMoment, took, drawing, collecting));
        else Thread.Sleep(TimeSpan.FromMilliseconds(Frame - took));
    }

    /// <summary>Lets time pass as the window does while nobody touches anything: it sleeps until something is due.</summary>
    public void Rest(double seconds)
    {
        for (var end = Clock.GetTimestamp() + seconds * Clock.TimestampFrequency; Clock.GetTimestamp() < end;)
        {
            var turn = Math.Max(Frame / 1000, Stage.Quiet);
            Clock.Turn(TimeSpan.FromSeconds(turn));
            Stage.Advance(turn);
            if (Stage.NeedsDrawing) Draw();
            Turns++;
            Thread.Sleep(1);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        sheets.Dispose();
    }

    /// <summary>What this thread has worked, in milliseconds. Where the system doesn't tell it so, the clock has to do.</summary>
    internal static unsafe double ThreadTime()
    {
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1000d / Stopwatch.Frequency;
        const int threadClock = 3;
        var time = stackalloc long[2];
        _ = GetTime(threadClock, time);
        return time[0] * 1000 + time[1] / 1e6;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static unsafe partial int GetTime(int clock, long* time);

    /// <summary>As the window does while nothing moves.</summary>
    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    public static partial int GiveBack(nuint kept);

    private void Draw()
    {
        var canvas = sheets.Canvas;
        canvas.Save();
        Pictures++;
        using var part = Painter.ChangedPart(Stage);
        if (part is not null) canvas.ClipRegion(part);
        else WholePictures++;
        canvas.Clear();
        Painter.Draw(Stage, canvas);
        canvas.Restore();
    }
}
