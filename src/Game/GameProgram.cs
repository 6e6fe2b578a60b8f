using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The game on a stage: the one place that knows all its parts. The window, the picture command and tests start it in
/// the same way.
/// </summary>
public sealed class GameProgram : IDisposable
{
    private readonly Stage stage;
    private readonly EventJournal? journal;

    public GameProgram(Stage stage, ProgramOptions options)
    {
        this.stage = stage;
        Surroundings.Clock = stage.Clock;
        if (options.Data is not null) Surroundings.DataFolder = options.Data;
        if (options.Seed is { } seed) Surroundings.Random = new Random(seed);
        var native = new DesktopSide(options.Settings is null ? [] : [options.Settings]);
        if (options.Journal is not null)
        {
            journal = new EventJournal(options.Journal);
            native.Reported += journal.Write;
        }

        PlatformBridge.Native = native;
        Drawings.ComponentsFrom(typeof(GameProgram).Assembly);
        stage.Scenes.Register("gameScene", GameScreen.Build);
    }

    public void Start()
    {
        new SceneObject("PlatformBridge").Add<NativeCall>();
        new SceneObject("Resources").Add<ZaroRivi.ResourcesManager>();
        RecordData.hData = DataStorage.getHData();
        RecordData.lData = DataStorage.getLData();
        stage.Scenes.Load("gameScene");
    }

    /// <summary>Shows a game screen, or else the drawing of that name as large as it can be.</summary>
    public void Show(string name)
    {
        if (stage.Scenes.Knows(name))
        {
            stage.Scenes.Load(name);
            return;
        }

        var drawing = Drawings.Load(name).Copy();
        drawing.Scale *= Math.Min(stage.CanvasSize.X / drawing.Size.X, stage.CanvasSize.Y / drawing.Size.Y);
    }

    /// <summary>The player leaves: all that happened is on disk when this returns.</summary>
    public void Dispose()
    {
        stage.Pause(true);
        DataStorage.SaveAndWait();
        journal?.Dispose();
    }
}
