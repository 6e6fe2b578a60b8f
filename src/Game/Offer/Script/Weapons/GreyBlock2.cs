namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Two such shapes; the last piece is left to chance.</summary>
public sealed class GreyBlock2() : GreyBlock(Id, "grey_2", count: 2)
{
    internal const int Id = 992;
}
