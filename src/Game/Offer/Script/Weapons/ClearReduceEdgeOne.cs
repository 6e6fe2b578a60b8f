namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Finds one of the pieces; the others are left to chance.</summary>
public sealed class ClearReduceEdgeOne() : ClearReduceEdge(402, "fit_to_clear_1", count: 1);
