using Patio.Game;

namespace HotFixTag;

/// <summary>The turns in a gift box of Journey.</summary>
public sealed class PopupFreeRotateJewel : BarRewardPopup
{
    protected override DudoZuza Id => DudoZuza.PopupFreeRotateJewel;

    protected override RewardBar Bar => TopProgressJewel.Instance!;

    protected override void Open() => RewardEntrance.Show("journey_gift_box");
}
