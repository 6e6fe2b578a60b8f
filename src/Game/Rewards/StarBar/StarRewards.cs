namespace Patio.Game;

/// <summary>
/// Counts cleared stars and pays for them. The stars of a full bar stay in the record until the player has taken his turns,
/// so nothing that happens in between can cost him any.
/// </summary>
public sealed class StarRewards(RoundState round, HotFixTag.TopProgressData plan)
{
    /// <summary>For somebody who has never turned a piece.</summary>
    private const int welcomeTurns = 2;

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>The player has earned turns that he hasn't taken yet.</summary>
    public bool AreDue => High.gatherStarCount >= plan.ProgressCount;

    /// <summary>Those on the way to the next reward: a full bar is shown empty again.</summary>
    public int Stars => High.gatherStarCount % plan.ProgressCount;

    /// <summary>The next reward welcomes a newcomer, who gets more than others.</summary>
    public bool IsWelcome => round.Low is { firstGetFreeRotate: true, LTUseRoateCount: 0 };

    /// <summary>What he gets next.</summary>
    public int Turns => plan.RewardCount + (IsWelcome ? welcomeTurns : 0);

    /// <summary>Takes in the stars of a move. Gives the steps of the bar to which they lead, one after the other.</summary>
    public IReadOnlyList<int> Gather(int stars)
    {
        // An undo takes the whole move back, with all its stars.
        High.revokeData.gatherStarCount = High.gatherStarCount;
        High.getStarNum += stars;
        var steps = new int[stars];
        for (var star = 0; star < stars; star++) steps[star] = High.gatherStarCount++ % plan.ProgressCount + 1;

        return steps;
    }

    /// <summary>Gives the player his turns, and tells how many.</summary>
    /// <param name="multiplier">A moment brings more of them.</param>
    public int Collect(int multiplier = 1)
    {
        var turns = multiplier * Turns;
        High.gatherStarCount -= plan.ProgressCount;
        round.Low.firstGetFreeRotate = false;
        RecordData.AddFreeRotateCount(turns);
        DataStorage.setHdata();
        DataStorage.setLdata();
        return turns;
    }
}
