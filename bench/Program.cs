/*
 * Points the game at an empty temporary folder, then runs the measurement that the first argument
 * names and returns. The folder must be set before a branch touches the game's records, and it is
 * deleted when the process exits. Arguments that match no pattern, such as "journey" without a
 * number, reach the benchmark switcher at the end.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Patio.Game.Benchmarks;

// Whoever measures must not lose his own round.
var records = Directory.CreateTempSubdirectory("patio-bench-").FullName;
Patio.Game.Surroundings.DataFolder = Patio.Game.Surroundings.UsualDataFolder = records;
AppDomain.CurrentDomain.ProcessExit += (_, _) =>
{
    if (Directory.Exists(records)) Directory.Delete(records, true);
};

// Measure puts the given folder in place of the temporary one, so existing records can be read;
// the exit handler still deletes only the temporary one.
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

if (args is ["journey", var tries, .. var settings])
{
    JourneyTable.Print(int.Parse(tries, System.Globalization.CultureInfo.InvariantCulture), settings);
    return;
}

if (args is ["weapons", var tried])
{
    WeaponTable.Print(int.Parse(tried, System.Globalization.CultureInfo.InvariantCulture));
    return;
}

if (args is ["frame", ..])
{
    var size = args is [_, var text] ? Array.ConvertAll(text.Split('x'), int.Parse) : [540, 960];
    FrameCost.Measure(size[0], size[1]);
    return;
}

if (args is ["map", ..])
{
    var size = args is [_, var given] ? given.Split('x').Select(int.Parse).ToArray() : [540, 960];
    MapScroll.Measure(size[0], size[1]);
    return;
}

if (args is ["play" or "rest", ..])
{
    // A window such as 720x1280 is split into 720 and 1280. The number of rounds is read only when
    // there are exactly three arguments; otherwise it is 1.
    var size = args is [_, var window, ..] ? Array.ConvertAll(window.Split('x'), int.Parse) : [540, 960];
    var rounds = args is [_, _, var times] ? int.Parse(times, System.Globalization.CultureInfo.InvariantCulture) : 1;
    MixedPlay.Measure(size[0], size[1], rounds, rests: args[0] == "rest");
    return;
}

if (args is ["hurry", var first, var acts])
{
    Hurry.Play(int.Parse(first, System.Globalization.CultureInfo.InvariantCulture), int.Parse(acts, System.Globalization.CultureInfo.InvariantCulture));
    return;
}

if (args is ["effects"])
{
    FirstEffects.Measure();
    return;
}

// In this process, since a project made for each benchmark would lack the game's content.
var job = Job.ShortRun.WithToolchain(new InProcessEmitToolchain(new()));
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, DefaultConfig.Instance.AddJob(job));
