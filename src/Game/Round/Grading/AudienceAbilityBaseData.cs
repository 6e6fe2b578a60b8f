using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace Manager.AudiecneAbilityGradeStrategy;

/// <summary>One thing by which a new player's skill is told, and how much it counts.</summary>
public abstract class AudienceAbilityBaseData
{
    private readonly float weight;
    private readonly List<int> grade_range;
    private readonly List<int> grade_score;

    protected AudienceAbilityBaseData(RoundState round, JsonNode? factor)
    {
        Round = round;
        step_count = LitJsonTool.GetIntValue(factor, "step_count");
        weight = LitJsonTool.GetIntValue(factor, "weight") / 100f;
        grade_range = LitJsonTool.GetIntArrayValue(factor, "grade_range");
        grade_score = LitJsonTool.GetIntArrayValue(factor, "grade_score");
        if (grade_score.Count < grade_range.Count) throw new FormatException("\"grade_score\" is shorter than \"grade_range\"");
    }

    public bool Finish { get; protected set; }

    /// <summary>After so many pieces it is known.</summary>
    protected int step_count { get; }

    protected float Score { get; set; }

    protected RoundState Round { get; }

    /// <summary>As far as it is known now.</summary>
    public float GetScore()
    {
        if (!Finish) setScore();
        return Score;
    }

    /// <summary>Looks whether it is known now.</summary>
    public abstract void SetFinish();

    protected abstract void setScore();

    /// <summary>Without ranges nothing counts.</summary>
    protected void GetRangeScore(int step)
    {
        if (grade_range.Count > 0) Score = weight * grade_score[AudienceAbilityGradeStrategy.Rung(grade_range, step)];
    }
}
