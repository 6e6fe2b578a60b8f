using System.Diagnostics;
using System.Numerics;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Benchmarks;

/// <summary>
/// A frame of the game screen with a full bed, twenty tiles on the move and a piece in the hand, against the same
/// pictures drawn from a plain list. Both draw with the processor, in turns, so that a busy machine slows down both:
/// <code>dotnet run -c Release --project bench -- frame 1920x1080</code>
/// </summary>
internal sealed class FrameCost : IDisposable
{
    private const int Frames = 3000;
    private const int WarmUp = 300;

    /// <summary>The hand goes round and round, as fast as a hand does.</summary>
    private const int Round = 60;

    private readonly SKSurface surface;
    private readonly HeadlessHost host;
    private readonly GameProgram game;
    private readonly SKPicture list;

    private FrameCost(int width, int height)
    {
        surface = SKSurface.Create(new SKImageInfo(width, height));
        host = new(width, height);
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
        Painter.Draw(host.Stage, recorder.BeginRecording(new(0, 0, width, height)));
        list = recorder.EndRecording();
    }

    public static void Measure(int width, int height)
    {
        using var cost = new FrameCost(width, height);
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

        // What other programs cost comes now here, now there. What the game costs comes in every round at the same place.
        var slowest = Enumerable.Range(0, Round).Max(place => Median([.. whole.Where((_, frame) => frame % Round == place)]));
        Console.WriteLine($"the slowest place   {slowest:0.00} ms");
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
        var (y, x) = MathF.SinCos(frame * MathF.Tau / Round);
        host.Stage.Pointer.Move(host.Stage.PixelSize / 2 + host.Stage.PixelScale * 300 * new Vector2(x, y));
        host.Stage.Advance(1 / 60.0);
        Painter.Draw(host.Stage, surface.Canvas);
    }
}
