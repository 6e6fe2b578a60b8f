namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>One such shape; the others are left to chance.</summary>
public sealed class GreyBlock1() : GreyBlock(991, "grey_1", count: 1);
