using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Explains the rotate tool and the hold slot, each once: when it first gets the player out of a fix.</summary>
public sealed class ToolGuides : Component
{
    /// <summary>Texts stand over the lowest rows of the bed, where they cover no piece: so far above the tray's slots.</summary>
    private const float AboveSlots = 260;

    /// <summary>How far above the rotate button its text stands.</summary>
    private const float AboveButton = 475;

    private const float secondsToRead = 3;

    /// <summary>How much wider and higher than the rotate tool's plate the light on it is. The button stands out of that.</summary>
    private static readonly Vector2 aroundTool = new(40, 50);

    private static readonly Vector2 slotSize = new(236);

    private Opening turn = null!;
    private Opening hold = null!;
    private GuideManager? guide;

    /// <summary>In front of the pieces.</summary>
    private static SceneObject Front => LayerManager.Instance.destroyAnimationLayer;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>Who has held a piece before knows the slot. Its light and the paw tell him enough.</summary>
    private static bool HoldIsFirstHelp =>
        Low is { holdGuide: -1, LtAddHoldCount: 0 } && RoundState.Current.Mode.Kind != PlayMode.Journey && RoundRules.Current.Tray.MustHold;

    protected override void OnCreated()
    {
        turn = new(OpeningRank.Hint, ShowRotateGuide) { IsWanted = static () => BlockGroupRotate.FirstHelped is not null, IsOpen = () => guide.Exists() };
        hold = new(OpeningRank.Hint, ShowHoldGuide) { IsWanted = static () => HoldIsFirstHelp, IsOpen = () => guide.Exists() };
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.ShowRotateGuide, Look);
        this.Listen(EventId.ClickBlockGroup, End);
    }

    /// <summary>The hold slot for who hasn't needed it yet: first what it is for, then the way into it.</summary>
    public void TeachHold()
    {
        if (!RoundRules.Current.Tray.CanHold || HoldBottomStage.Instance is not { bottomGameObjectArr.Count: > 0 } tray) return;
        End();
        ShowHoldGuide();
        var shown = guide!;
        shown.CloseCB = tray.stopFingerAni;
        After(secondsToRead, () =>
        {
            if (guide != shown || !shown.Exists()) return;
            shown.StartRectGuide(tray.backups.holdLight, null, "hold_guide_drag", offsetY: AboveSlots);
            tray.TipsAddHold();
        });
    }

    /// <summary>It is known again which pieces fit.</summary>
    private void Look()
    {
        var gate = PopupManger.Instance.Gate;
        if (BlockGroupRotate.FirstHelped is not null) gate.Ask(turn);
        if (HoldIsFirstHelp) gate.Ask(hold);
    }

    /// <summary>First the button. Whoever goes for a piece instead doesn't want to be shown anything.</summary>
    private void ShowRotateGuide()
    {
        var (button, piece) = (BlockGroupRotate.Instance!.rotateButton, BlockGroupRotate.FirstHelped!);
        if (BlockGroupRotate.Instance.rotateSwitch)
        {
            // It has switched itself on, since nothing else can save the round.
            NoteShown();
            ShowPiece(piece);
            return;
        }

        var (plate, bounds) = (BlockGroupRotate.Instance.RotateTxtBg, BlockGroupRotate.Instance.RotateTxtBg.Bounds);
        var (low, high) = (Front.FromWorld(plate.ToWorld(bounds.Min)), Front.FromWorld(plate.ToWorld(bounds.Max)));
        Open(Front, button.Owner, high - low + aroundTool, "rotate_guide_new", AboveButton, Front.PlaceOf(button.Owner) - (low + high) / 2);
        guide!.Hand.Tap(button.Owner);
        NoteOpen(true);
        button.Clicked += GoOn;
        guide.CloseCB = () =>
        {
            button.Clicked -= GoOn;
            NoteOpen(false);
            NoteShown();
        };

        void GoOn()
        {
            End();

            // Where one press turns all pieces there is nothing left to show.
            if (BlockGroupRotate.Instance!.rotateSwitch) ShowPiece(piece);
        }

        static void NoteOpen(bool isOpen)
        {
            GameScene.Instance.GameRotateGuideStart = isOpen;
            HoldBottomStage.Instance?.CheckFingerTips();
        }
    }

    private static void NoteShown()
    {
        Low.GameRotateGuide = true;
        DataStorage.setLdata();
    }

    /// <summary>Shows which piece to turn, after the button that turns it.</summary>
    private void ShowPiece(BlockGroup piece)
    {
        Low.GameCloseRotateGuide = true;
        Open(Front, piece.Owner, slotSize, "rotate_guide_2nd_step", AboveSlots);
        guide!.Hand.Tap(piece.Owner);
    }

    /// <summary>The hand that shows the way into the slot is there already.</summary>
    private void ShowHoldGuide()
    {
        Low.holdGuide = 100;
        DataStorage.setLdata();
        Open(Owner, HoldBottomStage.Instance!.backups.holdLight, null, "hold_guide", AboveSlots);
    }

    /// <param name="layer">In the layer of this component pieces stay bright, in front of them they lie in the dusk.</param>
    private void Open(SceneObject layer, SceneObject target, Vector2? size, TextKey? text, float textAbove, Vector2 offset = default)
    {
        // The paw that points at a turned piece may be there already, and one is enough.
        EventCenter.Broadcast(EventId.HidFlippedFitTips);
        guide = GuideManager.Open(layer, Front);
        guide.GivesWay = guide.LiesOnTiles = true;
        guide.StartRectGuide(target, size, text, offset, textAbove);
    }

    private void End()
    {
        if (guide.Exists()) guide.EndRectGuide();
    }
}
