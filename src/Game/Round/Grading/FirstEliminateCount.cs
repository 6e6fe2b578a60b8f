using System.Text.Json.Nodes;
using Patio.Game;

namespace Manager.AudiecneAbilityGradeStrategy;

/// <summary>How many lines the player has cleared with his first pieces.</summary>
public sealed class FirstEliminateCount(RoundState round, JsonNode? factor) : AudienceAbilityBaseData(round, factor)
{
    public override void SetFinish()
    {
        if (!Finish && Round.High.placedBlock.Count >= step_count) setScore();
    }

    protected override void setScore()
    {
        Finish = true;
        GetRangeScore(Round.High.eliminateNumber);
    }
}
