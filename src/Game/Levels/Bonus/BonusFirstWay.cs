using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>
/// Leads a new player to his first bonus level: to the button, through the list, to a piece that makes a combo, and to the level's
/// own button. Only where the settings want it, and only in the session in which it begins. <see cref="BonusManager"/> owns it.
/// </summary>
public sealed partial class BonusFirstWay : Component
{
    /// <summary>Nobody is led any more, by <see cref="RecordData.HighFrequencyData.BonusGuideState"/>; 0 is who still will be.</summary>
    public const int Finished = 100;

    private const int atButton = 1, atList = 2, atPiece = 3, placing = 4, atLevel = 5, entering = 6;

    /// <summary>Five cells around a corner, which is the anchor.</summary>
    private const int corner = 9;

    private const float secondsToFade = 0.8f;
    private const float textAbove = 150;

    /// <summary>The paw comes from the side there.</summary>
    private const float farAbove = 420;

    private static readonly (int X, int Y) target = (5, 3);

    private Opening button = null!;
    private GuideManager? guide;
    private SceneObject? lit;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static SceneObject? Button => GameScene.Instance.Owner.GetAll<GameSceneBonusEntrance>() is [var entrance, ..] ? entrance.Button : null;

    /// <summary>The corner lies in the first slot as it was dealt, and still has its place. Else nobody insists on it.</summary>
    private static TrayPiece? Corner => RoundRules.Current.Tray.Pieces.FirstOrDefault(static piece =>
        piece is { Position: -1, IsTurned: false, Id: corner } && Fits.At(RoundState.Current.Board, piece.Shape, target.X, target.Y));

    private static (int X, int Y)[] Cells => [.. new Spot(ShapeTable.Current.At(corner - 1), target.X, target.Y).Places];

    /// <summary>The player begins another round. After his first one it is time.</summary>
    public void Begin()
    {
        if (High.BonusGuideState != 0 || RecordData.lData.surverGameOverCout == 0 || !BonusManager.Instance.Switch) return;
        Go(atButton);
        SendBonusEvents.SendBonusOpenEvent();
        EventCenter.Broadcast(EventId.CheckButtonState);
    }

    /// <summary>The list is seen.</summary>
    public void ShowList(SceneObject first)
    {
        EndGuide();
        if (High.BonusGuideState == atList)
        {
            Open(first, "bonus_guide_item", -textAbove);
            guide!.CloseCB = static () => EventCenter.Broadcast(EventId.BonusItemGuidance);

            // It only has to be seen: a click in the light closes the list, too.
            guide.Owner.GetOrAdd<InPassing>().Pressed += guide.EndRectGuide;
            Go(atPiece);
        }
        else if (High.BonusGuideState == atLevel && first.Find("play-button") is { ActiveInTree: true } play)
        {
            Open(play, null, 0);
            guide!.Hand.Tap(play);
            Go(entering);
        }
    }

    public void ListClosed()
    {
        EndGuide();
        if (High.BonusGuideState == atPiece) After(secondsToFade, RoundState.Current.Here(ShowPiece));
    }

    /// <summary>A level begins.</summary>
    public void Finish()
    {
        EndGuide();
        if (High.BonusGuideState == entering) Go(Finished);
    }

    protected override void OnCreated()
    {
        button = new(OpeningRank.Hint, ShowButton)
        {
            IsWanted = static () => High.BonusGuideState == atButton && Button is { ActiveInTree: true },
            IsOpen = () => guide.Exists(),
        };
        this.Listen(EventId.CreateBlockGroupEnd, AskForButton);
        this.Listen(EventId.PlacedBlockGroup, EndPiece);
        this.Listen(EventId.DestroyBlockGroup, EndPiece);
        this.Listen(EventId.HoldBlock, EndPiece);
        this.Listen(EventId.ShowPopup, EndPiece);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, () => After(0, ShowWay));
    }

    private static void Go(int step)
    {
        High.BonusGuideState = step;
        if (step is atPiece or placing or entering) High.BonusGuideSuccessIds.Add(step - 1);
        if (step == Finished) High.BonusGuideSuccessIds.Add(Finished);
        DataStorage.setHdata();
    }

    private void AskForButton()
    {
        if (button.IsWanted()) PopupManger.Instance.Gate.Ask(button);
    }

    private void ShowButton()
    {
        Open(Button!, "bonus_guide_button", farAbove);
        guide!.Hand.Tap(Button!);
        Go(BonusManager.Instance.CompleteGuide ? atList : atLevel);
    }

    /// <summary>
    /// Lays a row and a column that only the corner completes. It needs an empty board that can be seen: what the player has laid
    /// stays his, and he finds out by himself.
    /// </summary>
    private void ShowPiece()
    {
        // The list may have been told twice to close.
        if (High.BonusGuideState != atPiece) return;
        var round = RoundState.Current;
        var isSeen = GameScene.Instance.Exists() && round.Mode.Kind == PlayMode.Classic && PopupManger.Instance.GetShowLayerCount() == 0;
        if (!isSeen || round.Low.gameState != RoundStage.Playing || round.Board.Cast<int>().Any(static code => code != 0))
        {
            Go(atLevel);
            return;
        }

        var cells = Cells;
        for (var way = 0; way < GameConfig.chessRank; way++)
        {
            Lay(way, target.Y);
            Lay(target.X, way);
        }

        round.Tray[0] = new TrayEntry(corner, 1, -1).ToString();
        RoundRules.Current.Tray.Restore();
        round.Hooks.LessonAllows = static move => Corner is not { } piece || (move.Piece == piece && (move.X, move.Y) == target);
        Go(placing);
        guide = GuideManager.Open(LayerManager.Instance.guideLayer, LayerManager.Instance.destroyAnimationLayer);
        guide.LiesOnTiles = true;
        guide.Owner.GetOrAdd<InPassing>().Pressed += EndIfOther;
        lit = new("lit", LayerManager.Instance.guideLayer);
        BlockManager.Instance.ShowHint(cells);
        ShowWay();

        void Lay(int x, int y)
        {
            if (cells.Contains((x, y))) return;
            round.Board[x, y] = 1;
            BlockManager.creatOneBlock(1, x, y);
        }
    }

    /// <summary>Bed and tray may lie elsewhere in another window.</summary>
    private void ShowWay()
    {
        if (High.BonusGuideState != placing || !guide.Exists() || !lit.Exists()) return;
        var (bed, grid, cells) = (LayerManager.Instance.chessBoardLayer, ChessManager.Instance.Grid, Cells);
        var low = grid.Centre(cells.Min(static cell => cell.X), cells.Min(static cell => cell.Y));
        var high = grid.Centre(cells.Max(static cell => cell.X), cells.Max(static cell => cell.Y));
        lit.WorldPosition = bed.ToWorld((low + high) / 2);
        guide.StartRectGuide(lit, high - low + grid.Pitch, "bonus_guide_combo", offsetY: (high.Y - low.Y) / 2 + textAbove);
        foreach (var piece in ChessManager.Instance.bottomGameObjectArr)
        {
            if (piece.positionIndex != -1) piece.setGrayColor();
            else guide.Hand.Lead(piece.Owner.Parent!.ToWorld(piece.initPosition), bed.ToWorld(grid.Centre(target.X, target.Y)), 1);
        }

        if (ChessManager.Instance.isDownTarget) guide.Hand.Pause();
    }

    /// <summary>Who goes for a piece or for the bed is busy with it. All else does what it always does, and sets him free.</summary>
    private void EndIfOther()
    {
        var (layers, pointer) = (LayerManager.Instance, Owner.Stage.Pointer);
        var isOnBed = layers.chessBoardLayer.Bounds.Contains(layers.chessBoardLayer.FromWorld(pointer.Position));
        if (!isOnBed && pointer.ObjectAt(pointer.Position)?.IsWithin(layers.bottomStage) != true) EndPiece();
    }

    /// <summary>The lesson about the piece is over, also if that went elsewhere, or the round.</summary>
    private void EndPiece()
    {
        if (High.BonusGuideState != placing) return;
        RoundState.Current.Hooks.LessonAllows = static _ => true;
        BlockManager.Instance.removeHintTips();
        ChessManager.Instance.bottomStage?.CheckBlockGroupState();
        EndGuide();
        Go(atLevel);
    }

    private void Open(SceneObject target, TextKey? text, float textAbove, Vector2? size = null)
    {
        guide = GuideManager.Open(LayerManager.AbovePopups, LayerManager.AbovePopups);
        guide.GivesWay = guide.LiesOnTiles = true;
        guide.StartRectGuide(target, size, text, offsetY: textAbove);
    }

    private void EndGuide()
    {
        var (old, light) = (guide, lit);
        (guide, lit) = (null, null);
        if (old.Exists()) old.EndRectGuide();
        light?.Destroy(1);
    }
}
