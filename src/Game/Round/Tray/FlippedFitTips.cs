using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The cat's paw points at the piece that was dealt turned, and would fit snugly as it should lie. First it points at the tool that
/// turns pieces.
/// </summary>
public sealed class FlippedFitTips : Component
{
    private GuideHand? hand;

    private static BlockGroupRotate? Tool => BlockGroupRotate.Instance;

    public void ShowTips()
    {
        HidTips();
        var piece = ChessManager.Instance.bottomStage?.Shown().FirstOrDefault(static piece => piece.Piece == RoundRules.Current.Tray.ToTurn);
        if (piece is null || RecordData.hData.rotateBlockGroupCount <= 0 || Tool is not { Owner.ActiveInTree: true } tool) return;
        if (Owner.Stage.GetAll<GuideManager>().Count > 0) return;
        hand ??= Drawings.Load("guide").Find("guide-hand")!.Copy(LayerManager.Instance.EffectLayer).Get<GuideHand>()!;
        hand.Tap(tool.rotateSwitch ? piece.Owner : tool.rotateButton.Owner);
    }

    public void HidTips() => hand?.Stop();

    protected override void OnEnabled()
    {
        this.Listen(EventId.ShowFlippedFitTips, ShowTips);
        this.Listen(EventId.HidFlippedFitTips, HidTips);
        this.Listen(EventId.ClickBlockGroup, HidTips);
        var hooks = RoundRules.Current.Hooks;
        Listen(call => hooks.MoveTakenBack += call, call => hooks.MoveTakenBack -= call, HidTips);
    }

    protected override void OnDisabled() => HidTips();

    protected override void OnDestroyed() => hand?.Owner.Destroy();
}
