namespace Plugins;

/// <summary>A rung of the ladder of ad units.</summary>
public enum WaterfallState
{
    High1 = 0,
    High2 = 1,
    High3 = 2,
    Mid1 = 3,
    Mid2 = 4,
    Low = 5,
    None = 6,
}

/// <summary>How a load went for each price, as reports know it: 0 not tried, 1 failed, 2 loaded, 3 not to be had, below that how long ago it was given up.</summary>
public readonly record struct LoadStatus(long High, long Mid, long Low);
