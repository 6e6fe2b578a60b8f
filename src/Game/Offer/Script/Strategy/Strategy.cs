namespace GameStrategyModule;

/// <summary>What scripts have decided for a tray.</summary>
/// <param name="Module">None when the script has nothing for this moment.</param>
/// <param name="BlockWeights">By shape id; none where nothing is said about them.</param>
public sealed record Strategy(RoundPlanSetting Plan, string Module, string WeaponName, IReadOnlyList<(int BlockId, float Weight)>? BlockWeights);
