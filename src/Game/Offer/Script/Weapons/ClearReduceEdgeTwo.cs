namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Finds two of the pieces; the last one is left to chance.</summary>
public sealed class ClearReduceEdgeTwo() : ClearReduceEdge(401, "fit_to_clear_2", count: 2);
