using System.Diagnostics;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Benchmarks;

/// <summary>
/// A frame of the game screen with a full bed, twenty tiles on the move and a piece in the hand, against the same
/// pictures drawn from a plain list. Both draw with the processor, in turns, so that a busy machine slows down both:
/// <code>dotnet run -c Release --project bench -- frame</code>
/// </summary>
internal sealed class FrameCost : IDisposable
{
    private const int Frames = 3000;
    private const int WarmUp = 300;

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(540, 960));
    private readonly HeadlessHost host = new();
    private readonly GameProgram game;
    private readonly SKPicture list;

    private FrameCost()
    {
        var folder = Directory.CreateTempSubdirectory("patio").FullName;
        LessonCourse.MarkAsTaken(folder);
        game = new GameProgram(host.Stage, new() { Data = folder, Seed = 1 });
        game.Start();
        host.RunUntil(() => host.Stage.Scenes.ActiveName == "gameScene");
        host.Run(2);
        var bed = ChessManager.Instance;
        bed.ClearChessData();
        bed.CreateBlock(Enumerable.Range(0, 100), new int[10, 10]);
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y += 5) bed.chessObject[x, y]!.Owner.MoveBy(new(10, 0), 10000);
        }

        host.Run(1);
        host.Press(host.Find("slot-left").WorldPosition);
        using (host.Picture()) host.Step();
        using var recorder = new SKPictureRecorder();
        Painter.Draw(host.Stage, recorder.BeginRecording(new(0, 0, 540, 960)));
        list = recorder.EndRecording();
    }

    public static void Measure()
    {
        using var cost = new FrameCost();
        var (plain, whole, bytes) = (new double[Frames], new double[Frames], new long[Frames]);
        for (var frame = -WarmUp; frame < Frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            cost.surface.Canvas.DrawPicture(cost.list);
            var middle = Stopwatch.GetTimestamp();
            var before = GC.GetAllocatedBytesForCurrentThread();
            cost.Play(frame);
            var after = GC.GetAllocatedBytesForCurrentThread();
            var end = Stopwatch.GetTimestamp();
            if (frame >= 0) (plain[frame], whole[frame], bytes[frame]) = (middle - start, end - middle, after - before);
        }

        Array.Sort(bytes);
        var (first, second) = (Median(plain), Median(whole));
        Console.WriteLine($"the pictures alone  {first:0.00} ms");
        Console.WriteLine($"the whole frame     {second:0.00} ms, {second / first:0.00} times as long");
        Console.WriteLine($"memory in a frame   {bytes[Frames / 2]} bytes; {bytes.Count(count => count > 0)} of {Frames} frames take any");
    }

    public void Dispose()
    {
        game.Dispose();
        host.Dispose();
        Directory.Delete(Surroundings.DataFolder, recursive: true);
    }

    private static double Median(double[] ticks) => ticks.Order().ElementAt(ticks.Length / 2) * 1000 / Stopwatch.Frequency;

    private void Play(int frame)
    {
        // Round and round, as fast as a hand does it.
        var (y, x) = MathF.SinCos(frame * 0.1f);
        host.Stage.Pointer.Move(new(270 + 150 * x, 480 + 150 * y));
        host.Stage.Advance(1 / 60.0);
        Painter.Draw(host.Stage, surface.Canvas);
    }
}
