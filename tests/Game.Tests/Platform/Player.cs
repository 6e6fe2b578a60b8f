namespace Patio.Game.Tests;

/// <summary>A game with an empty data folder, settings of its own and an ear on every event.</summary>
public sealed class Player : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public Player(string settings = "{}")
    {
        StaticState.Reset();
        Surroundings.DataFolder = folder.Path;
        Configure(settings);
        var side = new DesktopSide([SettingsFile]);
        side.Reported += Events.Add;
        PlatformBridge.Native = side;
        RecordData.hData = new();
        RecordData.lData = new();
    }

    public string Folder => folder.Path;

    public string SettingsFile => folder.File("remote.json");

    public List<GameEvent> Events { get; } = [];

    /// <summary>What was reported, as "channel name".</summary>
    public IEnumerable<string> Reports => Events.Select(report => $"{report.Channel} {report.Name}");

    public void Configure(string settings) => File.WriteAllText(SettingsFile, settings);

    /// <summary>Starts anew with these remote settings.</summary>
    public static Player WithSetting(string key, string value) => new($$$"""{"settings": {"{{{key}}}": "{{{value}}}"}}""");

    public void Dispose()
    {
        StaticState.Reset();
        folder.Dispose();
    }
}
