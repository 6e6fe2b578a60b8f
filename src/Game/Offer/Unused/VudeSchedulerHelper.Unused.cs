namespace GameStrategyModule;

public sealed partial class VudeSchedulerHelper
{
    /// <summary>The next round follows the first rule again. The one that is played keeps its own.</summary>
    public void Reset()
    {
        Now.Rule = -1;
        Save(CurRuleIndexKey, Now.Rule);
    }

    /// <summary>Gives the round that is played another target, until it ends or the program does.</summary>
    public void TQSetTs(int ts) => Now.Plan = Now.Plan with { Setting = Now.Plan.Setting with { Target = ts } };
}
