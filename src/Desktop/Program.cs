using System.Diagnostics;
using Patio.Desktop;
using Patio.Engine;
using Patio.Game;

// For developers: every line of the log, with the time since the process began, and where errors come from.
var traces = Environment.GetEnvironmentVariable("PATIO_TRACE") is not null;
if (traces) Log.Write = static (level, line) => Console.Error.WriteLine($"{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds,6:0} ms  {level}: {line}");

ProgramOptions options;
try
{
    options = ProgramOptions.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"patio: {exception.Message}");
    return 2;
}

if (options.WantsHelp)
{
    Console.WriteLine(ProgramOptions.Help);
    return 0;
}

try
{
    if (options.Shot is { } shot) Shot.Save(options, shot.Name, shot.File);
    else Play(options);
    return 0;
}
catch (Exception exception)
{
    // One line that says what is wrong; the place in the code helps only who looks for it. Only the outer error of a
    // drawing names the place in the file.
    Console.Error.WriteLine($"patio: {(exception as DrawingException ?? exception.GetBaseException()).Message}");
    if (traces) Console.Error.WriteLine(exception);
    return 1;
}
finally
{
    Drawings.Finish();
}

static void Play(ProgramOptions options)
{
    NativeMemory.Begin();
    var folder = options.Data ?? Surroundings.DataFolder;
    using var claim = Claim.Take(folder, GameWindow.Call);
    if (claim is null)
    {
        Console.Error.WriteLine("patio: it is open already, in another window");
        return;
    }

    // Its drawings take as long to read as the window to open.
    GameProgram.Prepare(folder);
    using var window = new GameWindow("Patio", options.Size, folder);
    window.Shown += static () => Task.Run(PracticeTray.Deal);
    using var stage = new Stage { Faulted = Log.Error };
    using var speaker = Speaker.Open();
    if (speaker is null)
    {
        window.Left += NativeMemory.Collect;
    }
    else
    {
        window.Left += () => speaker.PlayAlone(NativeMemory.Collect);
        stage.Speaker = speaker;
        window.Minimised += speaker.Pause;
        window.Turned += speaker.Rest;
    }

    using var game = new GameProgram(stage, options) { Rumble = window.Rumble };
    game.Start();
    window.Run(stage);
}
