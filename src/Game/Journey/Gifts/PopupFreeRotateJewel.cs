/*
 * Ties the gift box popup to the jewel bar, decides whether multipliers are offered, and moves the
 * box home while scaling it.
 */
using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>The turns in a gift box of Journey.</summary>
public sealed class PopupFreeRotateJewel : BarRewardPopup
{
    protected override RewardBar? Bar => TopProgressJewel.Instance;

    protected override string Tag => "journey_gift_box";

    /// <summary>
    /// Without a tray the count is 0, which MayMultiply refuses. The gate is asked last, only for a
    /// box that qualifies.
    /// </summary>
    protected override IReadOnlyList<int>? Open() =>
        Rewards is JewelRewards jewels && jewels.MayMultiply(ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0) && PopupManger.Instance.Gate.TryBringOffer() ? jewels.Multipliers : null;

    /// <summary>A gift sets out slowly, and straight.</summary>
    protected override Sequence Way(Vector2 home, Vector2 size) =>
        box.Sequence().Then(box.MoveTo(home, 0.5f).Ease(Ease.QuadIn)).With(box.ScaleTo(size, 0.5f).Ease(Ease.QuadIn));
}
