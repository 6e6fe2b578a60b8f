using HotFixTag;

namespace Patio.Game;

/// <summary>Counts cleared jewels and pays for each full gift box. They count across levels.</summary>
public sealed class JewelRewards(RoundState round, TopProgressDataJewel plan) : BarRewards(round.Turns)
{
    public override int Turns => plan.RewardCount;

    /// <summary>By how much a moment may multiply a box's turns.</summary>
    public IReadOnlyList<int> Multipliers => plan.Multiple;

    private RecordData.HighFrequencyData High => round.High;

    protected override ref int Gathered => ref High.journeyJewelGetNums;

    /// <summary>Whether the box that is full now can be multiplied: not the first ones, and only for who has use for turns.</summary>
    /// <param name="fitting">Pieces of the tray that fit.</param>
    public bool MayMultiply(int fitting) =>
        plan.Multiple.Count > 0 && High.journeyJewelGetBoxNums + 1 >= plan.StartMultiple && round.Low.GameRotateGuide && fitting > 0;

    protected override int NeedOf(int barsAhead) => plan.NeedOf(High.journeyJewelGetBoxNums + barsAhead);

    protected override void Paid() => High.journeyJewelGetBoxNums++;
}
