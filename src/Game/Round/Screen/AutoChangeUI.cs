using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>Lays the game screen out for the mode that is played: top bar, tray, bed and wall.</summary>
public sealed class AutoChangeUI : Component
{
    private const float RetrySeconds = 1;

    /// <summary>Holds the bed.</summary>
    [FromDrawing] public SceneObject Chess = null!;

    [FromDrawing] public SceneObject gameBg = null!;

    /// <summary>The tutorial, asleep until a new player comes.</summary>
    [FromDrawing(Optional = true)] public SceneObject? Guidance;

    /// <summary>The name of the drawing that lies there.</summary>
    private string? bed;

    private SceneObject? lessonBar;

    /// <summary>Counts the changes of mode, so that a part that comes late can tell whether it is still wanted.</summary>
    private int layout;

    static AutoChangeUI() => StaticState.OnReset(() => Instance = null!);

    public static AutoChangeUI Instance { get; private set; } = null!;

    private static LayerManager Layers => LayerManager.Instance;

    /// <summary>Builds the screen for <see cref="GameConfig.GameModel"/>. The round begins as soon as the tray is in place.</summary>
    public void ChangeGameModelUI()
    {
        changeGameStructs();

        // The daily challenge is played on the bed that lies there, unless that is of another size.
        if (GameConfig.GameModel == GameConfig.DailyModel && bed == GameConfig.ChessName) return;
        bed = GameConfig.ChessName;
        Clear(Chess);
        Place(GameConfig.ChessName, Chess, AddChessUI);
        PlaceWall();
    }

    /// <summary>Another top bar and another tray; the bed stays.</summary>
    public void changeGameStructs()
    {
        layout++;
        var model = GameConfig.GameModel;
        Clear(Layers.TopUiBgGameObject);
        Place(ScreenParts.TopBarOf(model), Layers.TopUiBgGameObject, addTopUI);
        Clear(Layers.bottomStageBg);
        Place(ScreenParts.TrayOf(model), Layers.bottomStageBg, addBottomStructs);
    }

    /// <summary>Another top bar comes into the last lesson, in front of its dusk.</summary>
    public void InitGuideTopUI()
    {
        lessonBar = ResourcesManager.Instance.GetLoadGameObject("Journey_top2Guide").Copy(Layers.destroyAnimationLayer);
        lessonBar.Position = Owner.Stage.IsWide ? new(-500, 0) : new(0, 200);
        lessonBar.MoveTo(default, 0.3f);
    }

    public void ClearGuideTopUI()
    {
        lessonBar?.FadeTo(0, 0.25f).OnDone(lessonBar.DestroyNow);
        lessonBar = null;
    }

    protected override void OnCreated()
    {
        Instance = this;
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, changeChessPosition);
    }

    /// <summary>The drawing of the bed says where its cells are.</summary>
    private void changeChessPosition()
    {
        if (Layers.ChessBoardBg?.Find("cells") is not { } cells) return;
        Layers.chessBoardLayer.Position = Layers.chessBoardLayer.Parent!.PlaceOf(cells);
        Layers.chessBoardLayer.Size = cells.Size;
    }

    private static void Clear(SceneObject layer)
    {
        // At once: nothing of the old mode may hear what the new one tells.
        foreach (var old in layer.Children.ToArray()) old.DestroyNow();
    }

    private static void addTopUI(SceneObject bar)
    {
        Layers.topUI = bar;
        Layers.bestScore = bar.Find("bestScore");
        Layers.buttonAndLabel = bar.Find("ButtonAndScore");
        EventManager.Instance.PostInitTopUI();
    }

    private static void addBottomStructs(SceneObject tray)
    {
        ChessManager.Instance.bottomStage = tray.GetAll<BottomStage>(hiddenToo: true).FirstOrDefault();
        EventManager.Instance.PostInitBottomStage();
        EventManager.Instance.PostStartGame();
    }

    private static void AddChessUI(SceneObject bed)
    {
        Layers.ChessBoardBg = bed;

        Instance.changeChessPosition();
        EventManager.Instance.PostInitChess();
    }

    /// <summary>A wall that is there already stays: most modes share one.</summary>
    private void PlaceWall()
    {
        foreach (var wall in gameBg.Children.ToArray())
        {
            if (wall.Name != GameConfig.BgName) wall.DestroyNow();
        }

        if (gameBg.Children.Count == 0) Place(GameConfig.BgName, gameBg, static wall => wall.Name = GameConfig.BgName);
    }

    /// <summary>
    /// Puts a copy of a template into a layer. One that can't be loaded is asked for again and again, for without its
    /// tray no round begins.
    /// </summary>
    private void Place(string name, SceneObject layer, Action<SceneObject> placed)
    {
        if (!TryPlace()) Run(Retry(layout));

        bool TryPlace()
        {
            SceneObject template;
            try
            {
                template = ResourcesManager.Instance.GetLoadGameObject(name);
            }
            catch (Exception exception) when (exception is DrawingException or IOException)
            {
                Log.Error(exception);
                return false;
            }

            placed(template.Copy(layer));
            return true;
        }

        IEnumerator<Wait> Retry(int wanted)
        {
            do yield return Wait.Seconds(RetrySeconds);
            while (wanted == layout && !TryPlace());
        }
    }
}
