using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Patio.Game.Benchmarks;

if (args is ["records", var folder])
{
    RecordStart.Measure(folder);
    return;
}

if (args is ["rounds", ..])
{
    Simulator.Run(args[1..]);
    return;
}

if (args is ["frame"])
{
    FrameCost.Measure();
    return;
}

// In this process, since a project made for each benchmark would lack the game's content.
var job = Job.ShortRun.WithToolchain(new InProcessEmitToolchain(new()));
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, DefaultConfig.Instance.AddJob(job));
