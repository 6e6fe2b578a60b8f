using HotFixTag.EventSystem;
using Patio.Engine;
using static Patio.Game.RotateStrategyManager;

namespace Patio.Game;

/// <summary>
/// The rotate tool below the tray. Switched on, it lets a tap turn the piece that it meets; a turned piece costs a turn
/// when it is placed. Or, if the settings want it so, one press turns all pieces and costs a turn at once.
/// </summary>
public sealed partial class BlockGroupRotate : Component
{
    /// <summary>Seconds until the next press, where a press costs a turn.</summary>
    private const float cooldownTime = 1;

    /// <summary>The button while it is switched on.</summary>
    private const float pressedScale = 0.95f;

    [FromDrawing] public Button rotateButton = null!;

    /// <summary>Glows behind the button while it could help.</summary>
    [FromDrawing] public SceneObject rotateBgLight = null!;

    private TurnChoice choice = null!;
    private TurnPrice price = null!;

    /// <summary>Only a press can save the round. The next look at the round finds out anew.</summary>
    private bool isNeeded;

    static BlockGroupRotate() => StaticState.OnReset(() => Instance = null);

    public static BlockGroupRotate? Instance { get; private set; }

    /// <summary>The player turns pieces now: a tap on one turns it instead of lifting it.</summary>
    public bool rotateSwitch { get; private set; }

    private static RotateStrategyManager Settings => RotateStrategyManager.Current;

    private static bool IsAtFirstGet => Settings.RotateTiming == nameof(RotateGuideTimingType.first_get);

    private static bool IsClickUse => Settings.RotateUseMode == nameof(RotateUseModeType.click);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The player has turns, and has never used one.</summary>
    private static bool IsNews => Settings.RotateSwitch && Low is { gameState: RoundStage.Playing, GameRotateGuide: false } && High.rotateBlockGroupCount > 0;

    /// <summary>All pieces in tray and hold slot.</summary>
    private static IEnumerable<BlockGroup> Pieces => ChessManager.Instance.bottomStage?.Shown() ?? [];

    private static IEnumerable<BlockGroup> Turnable => Pieces.Where(CanTurn);

    /// <summary>
    /// The player has never turned a piece, and here is one that fits nowhere as it lies, but would after a turn. The settings may
    /// want any piece to do, as soon as he has turns.
    /// </summary>
    public static BlockGroup? FirstHelped =>
        IsNews ? Turnable.FirstOrDefault(static piece => IsAtFirstGet || (piece.IsSetGray && ChessManager.Instance.ifBlockGroupCanPlace(piece.Piece))) : null;

    public void RotateClickEvent()
    {
        // What is on its way to the board must not turn any more.
        BlockGroup.FinishDrop();
        if (!IsClickUse) EventCenter.Broadcast(EventId.Button_click);
        if (High.rotateBlockGroupCount < 1 && AddRotateBtn.Owner.Active)
        {
            Offer(DudoZuza.PopupFreeRotateAd);
            return;
        }

        // With nothing left to turn the tool can still be put away.
        if (High.rotateBlockGroupCount < 1 || (!rotateSwitch && !Turnable.Any()))
        {
            AudioManager.Instance.PlayRefuseAudio();
            Say(High.rotateBlockGroupCount < 1 ? "rotate_none_left_toast" : "rotate_cant_use_toast");
            return;
        }

        rotateBgLight.Active = false;
        if (IsClickUse)
        {
            RotateNewClickEvent();
            return;
        }

        if (rotateSwitch)
        {
            closeRotateModel();
            price.LeaveLesson();
        }
        else
        {
            enterRotateModel();
            EventCenter.Broadcast(EventId.ShowFlippedFitTips);
        }

        EventDataManger.Instance.RotateClick();
        EventDataManger.Instance.AutoRotateUse();
    }

    /// <summary>Turns a piece into another shape of its family.</summary>
    public void RotateBlockGroup(BlockGroup blockGroup)
    {
        if (choice.For(blockGroup.Piece.Shape) is not var (shape, quarters)) return;
        if (marks[blockGroup.positionIndex + 1] is { } mark) mark.ClickAnimation();
        if (quarters == 0) blockGroup.changeRotateLoopBlockGroupData();
        else blockGroup.changeBlockGroupData(shape, quarters);
    }

    public void enterRotateModel()
    {
        ShowMode(true);
        showRotateAnimation();
        CheckRound();
    }

    /// <summary>No more turning. What was turned and not placed lies as it was dealt again, for nothing.</summary>
    public void closeRotateModel()
    {
        if (!rotateSwitch) return;
        ShowMode(false);
        HideMarks();
        foreach (var piece in Pieces) piece.resetBlockGroupData();
        CheckRound();
    }

    protected override void OnCreated()
    {
        Instance = this;
        var rules = RoundRules.Current;
        choice = new(Settings, ShapeTable.Current, Surroundings.Random, shape => Fits.Anywhere(rules.State.Board, shape));
        price = new(rules.State, Settings);
        rules.Hooks.CanTurn = static () => Instance is { rotateSwitch: true };
        rules.Hooks.OfferTurn = static () => Instance?.Help() == true;
        rules.Hooks.ChargeTurn = ChargePlaced;
        rotateButton.Clicked += RotateClickEvent;
        AddRotateBtn.Clicked += ClickAddRotateBtn;
        (textX, addButtonX) = (text.Owner.X, AddRotateBtn.Owner.X);

        // A switch stays where it is pressed to.
        rotateButton.GivesWay = IsClickUse;
        this.Listen(EventId.RotateAnim, RotateAnim);
        this.Listen<int, Action>(EventId.RotateChangeAnim, CountUp);
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CreateBlockGroupEnd, ShowMarksAnew);
        this.Listen(EventId.HoldBlock, ShowMarksAnew);
        this.Listen(EventId.PlacedBlockGroup, ShowMarksAnew);
        this.Listen(EventId.CreateBlockGropu, price.LeaveLesson);
        this.Listen(EventId.ShowRotateGuide, Invite);
        this.Listen<bool>(EventId.SetBottomHint, Glow);
        Listen(call => EventManager.Instance.ClosePopupShop += call, call => EventManager.Instance.ClosePopupShop -= call, ChangeRotateBlockGroupCount);
        Listen(call => EventManager.Instance.ChangeShopRotateCount += call, call => EventManager.Instance.ChangeShopRotateCount -= call, ChangeRotateBlockGroupCount);
        Listen(call => GameSceneControl.Instance.ChangeRotateBlockGroupCount += call, call => GameSceneControl.Instance.ChangeRotateBlockGroupCount -= call, ChangeRotateBlockGroupCount);
        Listen(call => GameScene.Instance.RestartGame += call, call => GameScene.Instance.RestartGame -= call, closeRotateModel);
        ChangeRotateBlockGroupCount();
    }

    protected override void OnDestroyed()
    {
        foreach (var mark in marks) mark?.Owner.Destroy();
        if (Instance == this) Instance = null;
    }

    private static bool CanTurn(BlockGroup piece) => ShapeTable.Current.CanTurn(piece.Piece.Shape);

    /// <summary>Whether pieces may be turned changes whether the round can go on.</summary>
    private static void CheckRound()
    {
        if (Low.gameState == RoundStage.Playing) ChessManager.Instance.CheckGameOver(0);
    }

    /// <summary>Only a turned piece fits: the tool switches itself on, if there is a turn left. Behind a page it waits, as the end of the round does.</summary>
    private bool Help()
    {
        // His first ones may still fly. The round is looked at again when they are here.
        if (High.rotateBlockGroupCount < 1) return AreOnTheirWay;
        if (PopupManger.Instance.IsAnyStaying()) return false;
        if (IsClickUse)
        {
            isNeeded = true;
            return true;
        }

        enterRotateModel();
        AudioManager.Instance.PlayTurnAudio();

        // A newcomer is shown how.
        if (!IsNews) Say("star_reward_note");
        return true;
    }

    /// <summary>It is about the round, so whatever opens covers it.</summary>
    private void Say(string text) => ToastManager.Instance.ShowNewNormalToast(Owner.Stage.Texts.Get(text), layer: LayerManager.Instance.destroyAnimationLayer);

    private void ShowMode(bool isOn)
    {
        rotateSwitch = isOn;
        ShowButton();
        rotateButton.Owner.ScaleTo(isOn ? pressedScale : 1, 0.1f);
    }

    private void ShowButton() =>
        rotateButton.Get<Picture>()!.Show(rotateSwitch ? "rotate-button-on" : shown > 0 ? "rotate-button" : "rotate-button-empty");

    /// <summary>Turns all pieces at once.</summary>
    private void RotateNewClickEvent()
    {
        rotateButton.IsClickable = false;
        After(cooldownTime, () => rotateButton.IsClickable = true);

        var pieces = Pieces.ToList();
        var grey = pieces.Count(static piece => piece.IsSetGray);
        foreach (var piece in pieces) RotateBlockGroup(piece);
        High.RotateGrayDiffCount = grey - pieces.Count(static piece => piece.IsSetGray);

        EventDataManger.Instance.RotateClick();
        EventDataManger.Instance.AutoRotateUse();
        price.PayForPress();
        RoundRules.Current.Tray.CountTurn();
        GameSceneControl.Instance.PostChangeRotateBlockGorupCount();
        CheckRound();
    }

    /// <summary>
    /// A turned piece has been placed. Where chance turns pieces, only what came of it counts; else half a round has its
    /// price too, even if the piece looks the same.
    /// </summary>
    private void ChargePlaced(Placement move)
    {
        if (IsClickUse || (!move.IsTurned && Settings.RotateMode == nameof(RotateModeType.random))) return;
        price.PayForPlaced();
        RoundRules.Current.Tray.CountTurn();
        GameSceneControl.Instance.PostChangeRotateBlockGorupCount();
    }

    /// <summary>Glows while nothing else helps, and for somebody who has never turned a piece.</summary>
    private void Invite()
    {
        Glow(isNeeded || (IsNews && Turnable.Any(static piece => IsAtFirstGet || piece.IsSetGray)));
        isNeeded = false;
    }

    private void Glow(bool isOn) => rotateBgLight.Active = isOn && !rotateSwitch;
}
