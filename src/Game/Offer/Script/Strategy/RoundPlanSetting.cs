namespace GameStrategyModule;

/// <summary>What the scheduler wants of a round.</summary>
/// <param name="SelectPlanName">The script that it follows; none leaves its trays to chance.</param>
/// <param name="Target">The score by which the script measures a classic round. Of a level: by how many tenths its goal is lowered for that.</param>
public sealed record RoundPlanSetting(string SelectPlanName, float Target)
{
    /// <summary>While it holds, the script may use other modules.</summary>
    public Condition? SpecialPlaneCondition { get; init; }

    /// <summary>The target of that condition.</summary>
    public float Multiple { get; init; } = 1;
}
