/*
 * Compares a live frame, which advances the stage by a sixtieth of a second and draws it, with the
 * replay of a single recorded frame. SetUp starts the game in a temporary folder, waits for the
 * game screen, fills the bed and records the list only when the tiles are already moving. Both
 * benchmarks draw on the same surface.
 */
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
    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(540, 960));
    private readonly string folder = Directory.CreateTempSubdirectory("patio-bench").FullName;
    private HeadlessHost host = null!;
    private GameProgram program = null!;
    private SKPicture list = null!;

    [GlobalSetup]
    public void SetUp()
    {
        host = new HeadlessHost();
        program = new GameProgram(host.Stage, new ProgramOptions { Data = folder });
        program.Start();
        host.RunUntil(() => host.Stage.Scenes.ActiveName == "gameScene");
        host.Run(2);
        var bed = ChessManager.Instance;
        bed.ClearChessData();
        bed.CreateBlock(Enumerable.Range(0, 100), new int[10, 10]);
        for (var x = 0; x < 10; x++)
        {
            // With y at 0 and 5, two tiles in each of the ten columns move, which makes the
            // twenty.
            for (var y = 0; y < 10; y += 5) bed.chessObject[x, y]!.Owner.MoveBy(new(10, 0), 10000);
        }

        host.Run(1);
        using (host.Picture()) host.Step();
        using var recorder = new SKPictureRecorder();
        Painter.Draw(host.Stage, recorder.BeginRecording(new(0, 0, 540, 960)));
        list = recorder.EndRecording();
    }

    [GlobalCleanup]
    public void CleanUp()
    {
        // The program goes before the host whose stage it was given, and the folder last, when
        // both are done with it.
        program.Dispose();
        host.Dispose();
        Directory.Delete(folder, true);
    }

    [Benchmark(Baseline = true)]
    public void PlainList() => surface.Canvas.DrawPicture(list);

    [Benchmark]
    public void Frame()
    {
        host.Stage.Advance(1 / 60.0);
        Painter.Draw(host.Stage, surface.Canvas);
    }
}
