namespace Patio.Game;

/// <summary>Counts cleared stars and pays for them.</summary>
public sealed class StarRewards(RoundState round, HotFixTag.TopProgressData plan) : BarRewards(round.Turns)
{
    /// <summary>For somebody who has never turned a piece.</summary>
    private const int welcomeTurns = 2;

    /// <summary>The next reward welcomes a newcomer, who gets more than others.</summary>
    public bool IsWelcome => round.Low is { firstGetFreeRotate: true, LTUseRoateCount: 0 };

    /// <summary>A moment can multiply the turns that are due. That counts when he takes them: who closes the window before is asked again.</summary>
    public bool IsDrawn { get; set; }

    public override int Turns => plan.RewardCount + (IsWelcome ? welcomeTurns : 0);

    protected override ref int Gathered => ref round.High.gatherStarCount;

    public override IReadOnlyList<BarStep> Gather(int count)
    {
        round.High.getStarNum += count;
        return base.Gather(count);
    }

    protected override int NeedOf(int barsAhead) => plan.ProgressCount;

    protected override void Give(int turns, int drawn) => round.Turns.GiveWithMove(turns, drawn);

    protected override void Paid()
    {
        round.Low.firstGetFreeRotate = false;
        round.Low.lastTimePlayCollectstar = IsDrawn ? 1 : round.Low.lastTimePlayCollectstar + 1;
    }
}
