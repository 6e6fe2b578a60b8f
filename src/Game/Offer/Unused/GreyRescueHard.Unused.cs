using HotFixTag.BaseDifficult;

namespace BlockGroupDifficult.ScriptDifficulty;

public sealed partial class GreyRescueHard
{
    /// <summary>Those of its shapes that may come now and fit nowhere.</summary>
    public static int[] GetGrayPools(BaseDifficultModes facts) => [.. greys.Where(facts.Greys.Contains)];
}
