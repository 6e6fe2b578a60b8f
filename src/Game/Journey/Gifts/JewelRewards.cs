using HotFixTag;

namespace Patio.Game;

/// <summary>Counts cleared jewels and pays for each full gift box. They count across levels.</summary>
public sealed class JewelRewards(RecordData.HighFrequencyData high, TopProgressDataJewel plan) : BarRewards
{
    public override int Turns => plan.RewardCount;

    protected override ref int Gathered => ref high.journeyJewelGetNums;

    protected override int NeedOf(int barsAhead) => plan.NeedOf(high.journeyJewelGetBoxNums + barsAhead);

    protected override void Paid() => high.journeyJewelGetBoxNums++;
}
