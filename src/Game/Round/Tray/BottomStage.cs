using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The tray on the screen. The rules deal, count and end the round; this shows their pieces. Each mode has its own drawing
/// with a tray.
/// </summary>
public class BottomStage : Component
{
    private static readonly string[] slots = ["slot-left", "slot-middle", "slot-right"];

    /// <summary>Of the stone, on each side.</summary>
    private const float rim = 14;

    [FromDrawing] public SceneObject trayStone = null!;

    /// <summary>The tool that turns pieces, where the mode has it.</summary>
    [FromDrawing("rotate-tool", Optional = true)] public SceneObject? rotateObj;

    /// <summary>Parts two pieces, where the tray holds as many as a level has.</summary>
    [FromDrawing(Optional = true)] private SceneObject? joint = null;

    private readonly List<SceneObject> joints = [];

    /// <summary>Seconds until new pieces come in.</summary>
    private float newWait;

    /// <summary>What is left in the tray, from left to right. The piece in the hold slot isn't in here.</summary>
    public List<BlockGroup> bottomGameObjectArr { get; } = new(slots.Length);

    /// <summary>The stone in which the slots are now.</summary>
    public virtual SceneObject BlockGroupBg => trayStone;

    protected Tray Rules { get; private set; } = null!;

    /// <summary>Deals a new tray.</summary>
    public void CreatWaitingGroup() => Rules.Deal();

    /// <summary>Makes all saved pieces. False if the tray was empty: then it wants to be dealt.</summary>
    public virtual bool readBottomArrRecord()
    {
        var isRestored = Rules.Restore();
        DataStorage.setHdata();
        return isRestored;
    }

    /// <summary>How wide the place of a piece is, or how high where they lie one below the other.</summary>
    public float SlotWidth => (Math.Max(BlockGroupBg.Size.X, BlockGroupBg.Size.Y) - 2 * rim) / RoundState.Current.Tray.Length;

    private Vector2 Way => BlockGroupBg.Size.X > BlockGroupBg.Size.Y ? Vector2.UnitX : -Vector2.UnitY;

    /// <summary>
    /// Where the piece of a slot rests, in the layer of the pieces: −1, 0 and so on from left to right. The drawing may have
    /// places for three; else all share the floor of the stone evenly.
    /// </summary>
    public Vector2 GetBlockGroupLocation(int positionIndex) =>
        positionIndex + 1 < slots.Length && BlockGroupBg.Find(slots[positionIndex + 1]) is { } slot
            ? PlaceOf(slot)
            : PlaceOf(BlockGroupBg) + Way * (SlotWidth * (positionIndex + 1.5f - RoundState.Current.Tray.Length / 2f));

    /// <summary>A piece lands on the board. Before the rules hear of it, for they may deal: what lies here then gives way.</summary>
    public virtual void removeBlockGroup(TrayPiece piece) => bottomGameObjectArr.RemoveAll(shown => shown.Piece == piece);

    /// <summary>All that lies here shrinks away as soon as the popup is gone that led to it. What is dealt in this moment comes after that.</summary>
    public void DestroyBottomObj(Action deal)
    {
        const float popup = 0.3f;
        const float shrink = 0.45f;
        foreach (var piece in Shown().ToArray())
        {
            piece.BlockScaleAnim(popup, shrink);
            removeBlockGroup(piece.Piece);
        }

        newWait = popup + shrink;
        deal();
        newWait = 0;
    }

    /// <summary>Looks after that many seconds whether the round can go on, but not before the next frame.</summary>
    public void IsGameOver(float delay) => Rules.TestLater(delay);

    /// <summary>How many pieces fit somewhere as they lie, the held one included.</summary>
    public int GetBlockGroupState() => Rules.All.Count(Rules.Fits);

    /// <summary>How many pieces there are, the held one included.</summary>
    public int getBlockGroupCount() => Rules.All.Count();

    /// <summary>Shows anew which pieces fit nowhere.</summary>
    public void CheckBlockGroupState() => Rules.CountFitting();

    /// <summary>A piece that can be turned, if there is one.</summary>
    public BlockGroup? GetRotateBlock() => Shown().FirstOrDefault(piece => ShapeTable.Current.CanTurn(piece.Piece.Shape));

    /// <summary>All pieces that lie here.</summary>
    public virtual IEnumerable<BlockGroup> Shown() => bottomGameObjectArr;

    /// <summary>Makes what there is to see of a piece. The caller says where it lies, and it comes there by itself.</summary>
    protected BlockGroup creatBlockGroup(TrayPiece piece)
    {
        var shown = AssetManager.Instance.blockGroupPregfab.Copy(LayerManager.Instance.bottomStage).Get<BlockGroup>()!;
        (shown.Piece, shown.Waits) = (piece, newWait);
        return shown;
    }

    /// <summary>
    /// A part's place in the layer of the pieces. It counts from the tray, which lies in the same frame, and not from the
    /// screen: the tray may just be rising to its place.
    /// </summary>
    protected Vector2 PlaceOf(SceneObject part) => Owner.PlaceOf(part);

    /// <summary>Other pieces have been dealt or restored, or the tray was cleared.</summary>
    protected virtual void ShowPieces()
    {
        foreach (var old in bottomGameObjectArr.Where(old => !Rules.Pieces.Contains(old.Piece))) old.RecycleObj();
        BlockGroup[] next = [.. Rules.Pieces.Select(piece => bottomGameObjectArr.Find(old => old.Piece == piece) ?? Lay(piece))];
        bottomGameObjectArr.Clear();
        bottomGameObjectArr.AddRange(next);
        LayJoints();
    }

    protected virtual void ShowWhatFits()
    {
        foreach (var piece in Shown())
        {
            if (Rules.Fits(piece.Piece)) piece.setNormalColor();
            else piece.setGrayColor();
        }
    }

    protected override void OnCreated()
    {
        Rules = RoundRules.Current.Tray;
        Listen(call => Rules.Dealt += call, call => Rules.Dealt -= call, ShowPieces);
        Listen(call => Rules.Tested += call, call => Rules.Tested -= call, ShowWhatFits);
    }

    protected override void OnEnabled()
    {
        this.Listen<bool>(EventId.EntryShortGuide, entryShortGuideSetRotateState);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, LayAgain);
    }

    /// <summary>Where a piece of this tray rests.</summary>
    protected virtual Vector2 HomeOf(BlockGroup piece) => GetBlockGroupLocation(piece.positionIndex);

    /// <summary>The places may have moved with the window's edges, or to the other arrangement.</summary>
    protected virtual void LayAgain()
    {
        foreach (var piece in Shown()) piece.GoHome(HomeOf(piece));
        BlockGroupRotate.Instance?.ShowMarksAnew();
        LayJoints();
    }

    private void LayJoints()
    {
        if (joint is null) return;
        var places = RoundState.Current.Tray.Length;
        while (joints.Count < places - 1) joints.Add(joint.Copy(joint.Parent));
        for (var i = 0; i < joints.Count; i++)
        {
            joints[i].Active = i < places - 1;
            joints[i].Position = Way * (SlotWidth * (i + 1 - places / 2f));
        }
    }

    /// <summary>A lesson has no use for the rotate tool: it comes back when the lesson is over.</summary>
    private void entryShortGuideSetRotateState(bool isOver) => rotateObj?.Active = isOver;

    private BlockGroup Lay(TrayPiece piece)
    {
        var shown = creatBlockGroup(piece);
        shown.initPosition = GetBlockGroupLocation(piece.Position);
        return shown;
    }
}
