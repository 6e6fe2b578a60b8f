using System.Globalization;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

/// <summary>
/// The whole game as a player has it, without a display: it starts with its board on screen. Let time pass, press and
/// drag, close it, start it again on the same computer:
/// <code>
/// using var game = new PlayedGame();
/// game.Lay(tray: [16, 1, 7]);
/// game.Place(slot: 0, x: 4, y: 4);
/// game.Close();
/// game.Start();
/// </code>
/// </summary>
public partial class PlayedGame : HeadlessHost
{
    private readonly TemporaryFolder folder = new();
    private GameProgram? program;

    /// <param name="settings">Laid over the shipped ones: {"settings": {…}, "topics": {…}}.</param>
    /// <param name="seed">Other pieces.</param>
    /// <param name="start">Without it you may lay files into <see cref="DataFolder"/> first, and start it then.</param>
    /// <param name="isNewPlayer">The game begins with its lessons. Else the player has had them, and his first round waits.</param>
    public PlayedGame(string settings = "{}", int seed = 1, bool start = true, bool isNewPlayer = false)
    {
        if (!isNewPlayer) LessonCourse.MarkAsTaken(DataFolder);
        Settings = settings;
        Seed = seed;
        if (start) Start();
    }

    public string Settings { get; set; }

    /// <summary>How the ads behave, in place of the shipped script.</summary>
    public string? Ads { get; set; }

    public int Seed { get; set; }

    /// <summary>How long it waits at its end for servers that it reports to. On a busy machine they need more time than players have.</summary>
    public TimeSpan? Farewell { get; set; }

    /// <summary>It starts with the way to the developer's panel.</summary>
    public bool ForDeveloper { get; set; }

    /// <summary>What the player's computer speaks, whatever this one does.</summary>
    public string Language { get; set; } = "en";

    /// <summary>What the player's computer keeps from one start to the next.</summary>
    public string DataFolder => folder.File("data");

    /// <summary>All that the game has reported since the first start, on any channel.</summary>
    public List<GameEvent> Events { get; } = [];

    /// <summary>All that the game has reported since the first start, as "channel name".</summary>
    public IEnumerable<string> Reports => Events.Select(report => $"{report.Channel} {report.Name}");

    /// <summary>Begins and waits for the game screen.</summary>
    public void Start()
    {
        Begin();
        RunUntil(() => Stage.Scenes.ActiveName == "gameScene");
        Step();
    }

    /// <summary>The first moment, when nothing has been loaded yet.</summary>
    public void Begin()
    {
        if (program is not null) Close();
        StaticState.Reset();

        // Screens melt into each other only for who sees pictures.
        Stage.LastPicture ??= static () => SKImage.Create(new SKImageInfo(1, 1));
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(Language);
        Configure(Settings);
        var ads = Ads is null ? null : folder.File("ads.json");
        if (ads is not null) File.WriteAllText(ads, Ads);
        program = new(Stage, new ProgramOptions { Data = DataFolder, Settings = folder.File("settings.json"), Ads = ads, Seed = Seed, ForDeveloper = ForDeveloper });
        ((DesktopSide)PlatformBridge.Native).Reported += Events.Add;
        program.Start();
    }

    /// <summary>Somebody writes other settings, maybe while the game runs.</summary>
    public void Configure(string settings) => File.WriteAllText(folder.File("settings.json"), Settings = settings);

    /// <summary>Nothing moves any more. What is rehearsed unseen, and pictures that come late, take some time first.</summary>
    public bool ComesToRest()
    {
        for (var tries = 0; tries < 40; tries++)
        {
            using (Picture()) Run(1);
            if (!Stage.NeedsDrawing) return true;
        }

        return false;
    }

    /// <summary>The player closes the window.</summary>
    public void Close()
    {
        if (Farewell is { } patience) program?.Farewell = patience;
        program?.Dispose();
        Kill();
    }

    /// <summary>The program ends without a chance to save.</summary>
    public void Kill()
    {
        program = null;
        ClearStage();
    }

    public override void Dispose()
    {
        Close();
        StaticState.Reset();
        base.Dispose();
        folder.Dispose();
    }
}
