/*
 * Runs the hint button of a bonus level. A click turns board and tray into a puzzle, lets the
 * search solve it from there, and shows the first step on the board and on its piece in the tray.
 * From then on isUseState blocks further clicks, until a block group is placed or destroyed and
 * removePlaceTips frees the button. SetHintBtnState brings the button and its number in line with
 * the settings and the saved count, so it has to run after each change of either.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The hint button of a bonus level: shows the next step of a way that solves it from here, as long as there is one.</summary>
public sealed partial class SpecialHint : Component
{
    [FromDrawing("hint-watch")] public SceneObject AddHintObj = null!;
    [FromDrawing("hint-free")] public SceneObject HintCountObj = null!;
    [FromDrawing("hint-count")] public Label HintNumText = null!;

    /// <summary>
    /// Made by the first click that needs it, from the shapes and the solution of that level, and
    /// kept for later clicks.
    /// </summary>
    private PuzzleSearch? search;

    /// <summary>The piece that glows while a hint is shown.</summary>
    private BlockGroup? lit;

    static SpecialHint() => StaticState.OnReset(() => Instance = null);

    public static SpecialHint? Instance { get; private set; }

    /// <summary>A hint is shown: there is no use for another one.</summary>
    public bool isUseState { get; private set; }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static Tray Tray => RoundRules.Current.Tray;

    public void ClickHintBtn()
    {
        if (isUseState || Tray.IsOver || Tray.Pieces.Count == 0 || RoundState.Current.Mode is not BonusMode mode) return;
        // Out of hints, the click offers the popup for more instead of searching.
        if (High.bonushintCount <= 0)
        {
            PopupManger.Instance.show(DudoZuza.PopupFreeHintAd);
            return;
        }

        search ??= new(mode.Level.Shapes) { KnownWay = mode.Level.Solution };
        // Solved anew from the present position at each click, and only the first step is used. No
        // way at all, or an empty one, leads to the warning.
        if (search.Solve(Position(mode)) is [var (piece, x, y), ..])
        {
            // A hint is paid for only once a step is found. The counters change before the report,
            // so its sum includes this hint.
            High.bonushintCount--;
            High.BonusUseHintCount++;
            High.SumHintUseCount++;
            DataStorage.setHdata();
            PlatformBridge.LogAppEvent("bonus_hint_used");
            SendBonusEvents.SendBonusHintUsed("success");
            // The search numbers pieces from 1 and the tray from 0: its piece 1 lies at position
            // 0.
            Show(Tray.Pieces.First(left => left.Position + 1 == piece), x, y);
            SetHintBtnState();
        }
        else
        {
            SendBonusEvents.SendBonusHintUsed("unsolvable");
            PopupManger.Instance.show(DudoZuza.BonusHintWarning);
        }
    }

    public void SetHintBtnState()
    {
        var settings = BonusManager.Instance.Settings;
        Owner.Active = settings.hintSwitch && RoundState.Current.Mode is BonusMode;

        // Later settings may bring the button, and say with how many hints.
        if (!Owner.Active) return;
        // −1 stands for a count that was never set, and gets the free hints of the settings. 0
        // means that they are used up, and stays.
        if (High.bonushintCount == -1) High.bonushintCount = settings.HintFreeNum;
        var hasHints = High.bonushintCount > 0;
        (HintCountObj.Active, AddHintObj.Active) = (hasHints, !hasHints && PopupManger.Has(DudoZuza.PopupFreeHintAd));
        HintNumText.Text = $"{High.bonushintCount}";
    }

    protected override void OnCreated()
    {
        Instance = this;
        // The popup keeps these static functions longer than a button may live, so they look up
        // the instance when called and give null once it is gone.
        PopupFreeHintAd.Counter = static () => Instance.Exists() ? Instance.Owner : null;
        PopupFreeHintAd.HintCount = static () => BonusManager.Instance.Settings.HintRvAddNum;
    }

    protected override void OnEnabled()
    {
        // Either event ends the hint, whether or not the player followed it.
        this.Listen(EventId.PlacedBlockGroup, removePlaceTips);
        this.Listen(EventId.DestroyBlockGroup, removePlaceTips);
        if (GameSceneControl.Instance is { } scene) Listen(call => scene.ChangeBonusHintCount += call, call => scene.ChangeBonusHintCount -= call, SetHintBtnState);
    }

    protected override void OnStarted() => SetHintBtnState();

    /// <summary>Who presses it in the dusk wants to go on, not to spend a hint.</summary>
    protected override void OnStep() => Owner.GetOrAdd<Group>().Interactable = !BonusGuide.IsOn;

    /// <summary>
    /// Describes the round for the search: each filled cell goes into the tiles, and also into the
    /// goal, the covered or the staying cells if it counts as such.
    /// </summary>
    private static Puzzle Position(BonusMode mode)
    {
        CellSet tiles = default, goal = default, covered = default, staying = default;
        var board = RoundState.Current.Board;
        for (var x = 0; x < board.GetLength(0); x++)
        {
            for (var y = 0; y < board.GetLength(1); y++)
            {
                if (board[x, y] == 0) continue;
                tiles |= CellSet.Of(x, y);
                if (mode.Goal.IsMeant(board[x, y])) goal |= CellSet.Of(x, y);
                if (RoundRules.Current.Clearing.IsCovered(x, y, board[x, y])) covered |= CellSet.Of(x, y);
                if (LineClearing.Stays(board[x, y])) staying |= CellSet.Of(x, y);
            }
        }

        // The pieces become a bit mask by their numbers from 1: positions 0 and 2 give 2 + 8 = 10.
        // The sum works as long as no two pieces share a position.
        return new(new(Bed.Of(board.GetLength(0)), tiles), goal, Tray.Pieces.Sum(static piece => 1 << (piece.Position + 1)), covered, staying);
    }

    /// <summary>
    /// Both change together: while a hint is shown the button can't be clicked.
    /// </summary>
    private void ChangeButtonState(bool isUsable) => (isUseState, Get<Button>()!.IsClickable) = (!isUsable, isUsable);

    private void Show(TrayPiece piece, int x, int y)
    {
        ChangeButtonState(false);
        BlockManager.Instance.removeHintTips();
        BlockManager.Instance.ShowHint([.. piece.Shape.At(x, y).Ascending], asOutline: false);
        // If no piece in the tray matches, the hint is shown on the board alone.
        lit = ChessManager.Instance.bottomGameObjectArr.FirstOrDefault(shown => shown.Piece == piece);
        lit?.ShowHintAnimation();
    }

    private void removePlaceTips()
    {
        // Blocks are placed and destroyed without a hint too, and then there is nothing to take
        // back.
        if (!isUseState) return;
        ChangeButtonState(true);
        BlockManager.Instance.removeHintTips();
        // The piece may be gone by now, so its glow is ended only if it still exists.
        if (lit.Exists()) lit.HidHintAnimation();
        lit = null;
    }
}
