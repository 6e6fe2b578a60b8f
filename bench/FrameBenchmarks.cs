using System.Numerics;
using BenchmarkDotNet.Attributes;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Benchmarks;

/// <summary>
/// A frame of the game screen with a full bed and twenty tiles on the move, against the same pictures drawn from a
/// plain list. Both draw with the processor.
/// </summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    private const float Pitch = 94;

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(540, 960));
    private HeadlessHost host = null!;
    private SKPicture list = null!;

    [GlobalSetup]
    public void SetUp()
    {
        host = new HeadlessHost();
        Drawings.Load("classic").Copy();
        var cells = host.Find("cells");
        for (var cell = 0; cell < 100; cell++)
        {
            var tile = Drawings.Load("tiles").Find("turquoise-" + "abcd"[cell % 4])!.Copy(cells);
            tile.Position = Pitch * new Vector2(cell % 10 - 4.5f, cell / 10 - 4.5f);
            if (cell % 5 == 0) tile.MoveBy(new(10, 0), 10000);
        }

        host.Run(1);
        using (host.Picture()) host.Step();
        using var recorder = new SKPictureRecorder();
        Painter.Draw(host.Stage, recorder.BeginRecording(new(0, 0, 540, 960)));
        list = recorder.EndRecording();
    }

    [GlobalCleanup]
    public void CleanUp() => host.Dispose();

    [Benchmark(Baseline = true)]
    public void PlainList() => surface.Canvas.DrawPicture(list);

    [Benchmark]
    public void Frame()
    {
        host.Stage.Advance(1 / 60.0);
        Painter.Draw(host.Stage, surface.Canvas);
    }
}
