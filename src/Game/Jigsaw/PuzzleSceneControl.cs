using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using ZaroRivi.Level;
using static PuzzleGame.PuzzleGameData;

namespace PuzzleGame;

/// <summary>
/// The root of the jigsaw's screen: lays a picture out, takes pieces from the hand and shows what the rules have made of it.
/// </summary>
public sealed partial class PuzzleSceneControl : Component
{
    private const float LightTime = 0.9f;
    private const float FadeTime = 0.3f;

    /// <summary>The last piece comes to rest before the light comes.</summary>
    private const float Breath = 0.35f;

    /// <summary>Holds what moves, in front of all else.</summary>
    [FromDrawing] public SceneObject Hand = null!;

    [FromDrawing("tray")] public PuzzleBottomManager Tray = null!;

    /// <summary>All that makes way for the finished picture.</summary>
    [FromDrawing] private SceneObject table = null!;

    [FromDrawing] private SceneObject cells = null!;
    [FromDrawing] private SceneObject picturesButton = null!;
    [FromDrawing] private SceneObject lightWindow = null!;
    [FromDrawing] private SceneObject light = null!;
    [FromDrawing("hint-tool")] private HintCilck hint = null!;

    private readonly Dictionary<int, PuzzleBlockGroup> pieces = [];
    private HalfLaidPictures halfLaid = new("PUZZLE_HALF_LAID_");
    private PuzzleGuideLayer? guide;

    static PuzzleSceneControl() => StaticState.OnReset(() => Instance = null);

    /// <summary>The one on the screen, if any.</summary>
    public static PuzzleSceneControl? Instance { get; private set; }

    /// <summary>Somebody else has a picture laid here, and the gallery rests.</summary>
    public PuzzleGuest? Guest { get; private set; }

    public PuzzleGameData GameData { get; private set; } = null!;

    /// <summary>Where the pieces of the picture on the table lie, and what happens to it is counted. A guest's is his own.</summary>
    public RecordData.HighFrequencyData Record { get; private set; } = null!;

    public PuzzleBlockManager Rules { get; private set; } = null!;

    /// <summary>What the finished picture has brought.</summary>
    public JigsawReward? Reward { get; private set; }

    /// <summary>Holds the pieces on the board. Its origin is the middle of the cells.</summary>
    public SceneObject Laid { get; private set; } = null!;

    /// <summary>Where the piece in the hand would lie, if there is no picture to tell.</summary>
    public PuzzleBlockGroupShadow? Preview { get; private set; }

    public IReadOnlyDictionary<int, PuzzleBlockGroup> Pieces => pieces;

    /// <summary>There is a piece to lay, and none is on its way yet.</summary>
    public bool CanHint => GameData is { GameState: PuzzleGameState.GameRun, hintState: false } && !IsGuided && Rules.Tray.Any(id => id != GameData.TouchId);

    /// <summary>The first pieces are laid together with the player, and nothing else can be done.</summary>
    public bool IsGuided => guide.Exists();

    /// <summary>The player has opened something in front of the table, which is a popup itself where somebody else has invited to it.</summary>
    public bool IsCovered => PopupManger.Instance.GetShowLayerCount() > (Guest is null ? 0 : 1);

    public static JigsawProgress Progress => new(High, PuzzleLevelDataManager.Instance.LevelDataList.Count, LevelManager.Instance.OpenPictures);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>Lays a picture that isn't the gallery's. To be called before the screen is first seen.</summary>
    public void Invite(PuzzleGuest guest)
    {
        Guest = guest;
        halfLaid = new(guest.Key);
        picturesButton.Active = false;
        Get<ClipPlayer>()!.Play("guest");
    }

    /// <summary>Back to where the player has come from. The picture waits as it is.</summary>
    public void Leave()
    {
        if (Guest is null)
        {
            JigsawScreen.Leave();
            return;
        }

        // Only now: what it was laid for was still being written when it was done, and without that it would have to be laid once more.
        if (Rules.IsDone) halfLaid.Forget(GameData.LevelId);
        Guest.Leave();
    }

    /// <summary>Puts the record's picture on the table, with the pieces as they were left.</summary>
    public void LoadLevelData()
    {
        foreach (var part in cells.Children.Concat(pieces.Values.Select(static piece => piece.Owner)).ToArray())
        {
            // The last piece could else land in this very frame, and end the picture once more.
            part.StopTweens();
            part.Destroy();
        }

        pieces.Clear();
        Reward = null;

        // The player may choose another picture while the light still passes over this one.
        CancelCalls();
        StopRoutines();
        light.StopTweens();
        lightWindow.Active = false;
        table.FadeTo(1, FadeTime);

        ReadRecord();
        JigsawReports.Start(GameData.LevelId, High);

        // A picture of fewer cells fills the frame with larger ones. What is in the hand grows with them.
        var board = GameData.Board;
        var edge = GameData.Level.IsPattern ? GameData.BlockSize : Math.Min(cells.Size.X / board.Columns, cells.Size.Y / board.Rows);
        cells.Scale = Hand.Scale = new(edge / PuzzleChessManager.BlockSize);
        JigsawDrawings.Bed(GameData).Copy(cells).Position = Vector2.Zero;
        Laid = new SceneObject("laid-pieces", cells);
        foreach (var data in GameData.blockGroups.Values)
        {
            var piece = new PuzzleBlockGroup { Control = this, GroupData = data };
            JigsawDrawings.Piece(GameData, data).Copy(Laid).Add(piece);
            pieces.Add(data.id, piece);
        }

        Preview = GameData.Level.IsPattern ? new SceneObject("preview", cells).Add<PuzzleBlockGroupShadow>() : null;
        GameData.GameState = PuzzleGameState.GameRun;
        Tray.Prepare([.. pieces.Values.Select(static piece => piece.Owner)], cells.Scale.X > 1);
        Arrange(isAtOnce: true);
        hint.StartGame(GameData);
        if (guide.Exists()) guide.Owner.Destroy();
        guide = Guest is null && PuzzleGuideLayer.IsWanted(GameData) ? new SceneObject("jigsaw-guide", Hand).Add<PuzzleGuideLayer>() : null;
        EventManager.Instance.PostPuzzleTopProgressRefresh();
        DataStorage.setHdata();
    }

    /// <summary>Another picture has become the record's: puts it on the table, as far as it was laid some other time.</summary>
    public void StartNewGame()
    {
        High.PuzzleChessData = null;
        LoadLevelData();
    }

    /// <summary>The player has chosen a picture. The one on the table waits until he comes back to it.</summary>
    public void Change(int picture)
    {
        if (!Rules.IsDone) halfLaid.Keep(GameData.LevelId, High);
        RecordData.PuzzleResetData();
        High.PuzzleCurrentLevelID = picture;
        StartNewGame();
    }

    /// <summary>All pieces go back to the tray, also one that a hint has just sent on its way. A finished picture stays as it is.</summary>
    public void ResumeGame()
    {
        if (GameData.GameState == PuzzleGameState.GameOver) return;
        GameData.hintState = false;
        Rules.ResumeGame();
        Save();
        Tray.ScrollToStart();
        Arrange();
    }

    public bool MayTouch(PuzzleBlockGroup piece) => GameData.MayTouch && !Rules.IsLocked(piece.Id) && (!guide.Exists() || guide.Wants(piece));

    /// <summary>
    /// A piece follows the hand. The tray closes up as soon as it wouldn't fall back there: the player looks at his picture then,
    /// and nothing moves any more when he comes back for the next one.
    /// </summary>
    public void Follow(PuzzleBlockGroup piece)
    {
        Preview?.DragBlockGroup(piece);
        if (GameData.AwayId == piece.Id || (Tray.Takes(Owner.Stage.Pointer.Position) && Rules.CellFor(piece.Id, AnchorOf(piece)) is null)) return;
        GameData.AwayId = piece.Id;
        Arrange();
    }

    /// <summary>The hand has let a piece go.</summary>
    public void Drop(PuzzleBlockGroup piece, Vector2 pointer)
    {
        var (anchor, home) = (AnchorOf(piece), piece.GroupData.chessIndex);
        var drop = guide.Exists() && GameData.Board.CellAt(anchor, home) != home ? PuzzleDrop.Refused : Rules.CheckGroupCanPlace(piece.Id, anchor, Tray.Takes(pointer));
        if (drop == PuzzleDrop.OnBoard) AudioManager.Instance.PlaySnapAudio();
        PutBack(piece, isHeard: drop != PuzzleDrop.OnBoard);
        if (drop == PuzzleDrop.Refused) return;
        FinishMove();
    }

    /// <summary>From the middle of the board, wherever the piece is.</summary>
    public Vector2 AnchorOf(PuzzleBlockGroup piece) => Laid.PlaceOf(piece.Owner) + piece.Anchor;

    /// <summary>Sends a piece to where the rules have it.</summary>
    public void PutBack(PuzzleBlockGroup piece, bool isHeard = true)
    {
        Preview?.RemoveShadowBlockGroup();
        GameData.TouchId = GameData.AwayId = Nobody;
        if (isHeard) AudioManager.Instance.PlayBackStartAudio();
        Arrange();
    }

    /// <summary>Lets the first piece of the tray fly home. Ask <see cref="CanHint"/> first: nobody pays for nothing.</summary>
    public void HintClick()
    {
        if (!CanHint) return;
        var piece = pieces[Rules.Tray.First(id => id != GameData.TouchId)];
        Rules.HintAddBlockGroupToChess(piece.Id);
        GameData.hintState = true;

        piece.Fly(Tray.InView(piece.Owner.WorldPosition), PlaceOf(piece), () =>
        {
            GameData.hintState = false;
            AudioManager.Instance.PlaySnapAudio();
            ShowOutcome();
        });
        Arrange();
        FinishMove();
    }

    /// <summary>The light has passed over the finished picture, or the player clicks it away.</summary>
    public void EndOverLight()
    {
        light.StopTweens();
        lightWindow.Active = false;
        EventCenter.Broadcast(EventId.PuzzleGamePass);
        Run(Frame());
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        // Not before: a popup, as which a guest's picture opens, is put into the middle once it is created.
        LayerManager.MakeRoomForBanner(Owner);
        if (Guest is null) OpenGallery();
        else LoadLevelData();
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, LayTray);
    }

    protected override void OnStep() => Record.PuzzlegameTime += Time.StepTime;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private void OpenGallery()
    {
        // New pictures leave one alone that has been begun, so what lies there has to be known first.
        ReadRecord();
        Progress.FillIn();
        var areNew = Progress.TakeNote() > 0;
        Progress.OpenNext();
        LoadLevelData();
        if (areNew) PopupManger.Instance.ShowUnasked(DudoZuza.PuzzleUpdatePopup);
        else PuzzleUpdatePopup.ShowList(isWanted: Progress.IsGalleryFull && !Rules.IsBegun);
    }

    private void ReadRecord()
    {
        Record = Guest is null ? High : new();
        GameData = new(PuzzleLevelDataManager.Instance.Get(Guest?.Picture ?? High.PuzzleCurrentLevelID));

        // Where all tiles look alike nobody could tell what is wrong with a full bed.
        var anyPlaceWins = GameData.Level.IsPattern || EventDataManger.Instance.IsJigsawDoneAnyhow();
        Rules = new(GameData, Record, anyPlaceWins);
        if (!Rules.IsFresh) return;
        halfLaid.Bring(GameData.LevelId, Record);
        Rules = new(GameData, Record, anyPlaceWins);
    }

    /// <summary>The gallery's picture lies in the record itself.</summary>
    private void Save()
    {
        if (Guest is not null && !Rules.IsDone) halfLaid.Keep(GameData.LevelId, Record);
        DataStorage.setHdata();
    }

    private Vector2 PlaceOf(PuzzleBlockGroup piece)
    {
        var (row, column) = Rules.ChessIndex(piece.Id)!.Value;
        return GameData.Board.Centre(row, column) - piece.Anchor;
    }

    /// <summary>Everything that doesn't lie where it belongs now goes there.</summary>
    private void Arrange(bool isAtOnce = false)
    {
        foreach (var (slot, piece) in LayOutTray())
        {
            if (isAtOnce) piece.Put(Tray.Content, Tray.Slot(slot));
            else piece.Return(Tray.Content, Tray.Slot(slot), Tray.Seen(slot));
        }

        foreach (var piece in pieces.Values.Where(piece => piece.Id != GameData.TouchId && Rules.ChessIndex(piece.Id) is not null))
        {
            if (isAtOnce) piece.Put(Laid, PlaceOf(piece));
            else piece.Snap(PlaceOf(piece));
        }
    }

    /// <summary>
    /// The window has another shape, and so may the tray. What is on its way there has arrived. The hand lies and grows with the
    /// board, so whatever else is in it goes on.
    /// </summary>
    private void LayTray()
    {
        foreach (var (slot, piece) in LayOutTray()) piece.Put(Tray.Content, Tray.Slot(slot));
    }

    /// <summary>Makes room in the tray for what belongs there.</summary>
    /// <returns>Those pieces with their slots, without the one in the hand: until that is carried away its slot stays free.</returns>
    private IEnumerable<(int Slot, PuzzleBlockGroup Piece)> LayOutTray()
    {
        PuzzleBlockGroup[] inTray = [.. pieces.Values.Where(piece => piece.Id != GameData.AwayId && Rules.ChessIndex(piece.Id) is null)];
        Tray.ChangeScorellViewContent([.. inTray.Select(static piece => piece.Owner.Size.X)]);
        return inTray.Index().Where(at => at.Item.Id != GameData.TouchId);
    }

    /// <summary>Writes down what has changed. The last piece pays at once: the player may leave before the light has passed.</summary>
    private void FinishMove()
    {
        if (Rules.IsDone) GameOver();
        Save();
        ShowOutcome();
    }

    /// <summary>The light comes, or wrong pieces go back, once all pieces lie: while a hint's one flies, whichever was laid last, that waits for it.</summary>
    private void ShowOutcome()
    {
        if (GameData.hintState) return;
        if (Rules.IsDone) After(Breath, PlayOverLight);
        else if (Rules.Tray.Count == 0) After(Breath, TakeBackWrong);
    }

    /// <summary>The player may have seen to it himself meanwhile.</summary>
    private void TakeBackWrong()
    {
        if (!Rules.TakeBackWrong()) return;
        Save();
        AudioManager.Instance.PlayBackStartAudio();
        Tray.ScrollToStart();
        Arrange();
    }

    private void GameOver()
    {
        GameData.GameState = PuzzleGameState.GameOver;
        if (Guest is not null)
        {
            Guest.Laid();
            return;
        }

        halfLaid.Forget(GameData.LevelId);
        JigsawReports.Over(High);
        Reward = Progress.Complete(int.Parse(GameConfig.PuzzleCoinAmount[0], System.Globalization.CultureInfo.InvariantCulture));
        RecordData.PuzzleResetData();

        // Its frame is painted while the light passes.
        Assets.Paint(GameConfig.PuzzleGameOverName);
    }

    private void PlayOverLight()
    {
        AudioManager.Instance.PlayPictureDoneAudio();
        lightWindow.Active = true;
        var reach = lightWindow.Size.X;
        light.X = -reach;
        light.MoveXTo(reach, LightTime).Ease(Ease.SineInOut).OnDone(EndOverLight);
    }

    /// <summary>Shows the finished picture or goes back to who wanted it, once the player has closed what he has opened meanwhile.</summary>
    private IEnumerator<Wait> Frame()
    {
        yield return Wait.Until(() => !IsCovered);
        if (Guest is not null)
        {
            Leave();
            yield break;
        }

        table.FadeTo(0, FadeTime);
        PuzzleGameOver.Open(Reward!);
    }
}
