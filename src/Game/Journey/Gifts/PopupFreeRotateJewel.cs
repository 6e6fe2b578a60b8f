using Patio.Game;

namespace HotFixTag;

/// <summary>The turns in a gift box of Journey.</summary>
public sealed class PopupFreeRotateJewel : BarRewardPopup
{
    protected override RewardBar? Bar => TopProgressJewel.Instance;

    protected override string Tag => "journey_gift_box";

    protected override IReadOnlyList<int>? Open() =>
        Rewards is JewelRewards jewels && jewels.MayMultiply(ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0) && PopupManger.Instance.Gate.TryBringOffer() ? jewels.Multipliers : null;
}
