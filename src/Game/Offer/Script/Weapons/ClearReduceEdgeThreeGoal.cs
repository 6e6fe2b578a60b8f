namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Is content with single lines, which is what brings a level nearer to its goal.</summary>
public sealed class ClearReduceEdgeThreeGoal() : ClearReduceEdge(405, "fit_to_clear_goal", lines: 1);
