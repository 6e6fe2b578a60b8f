namespace ZaroRivi.Block;

/// <summary>What a daily level asks for, as a cell's code less 100: the jewels of <see cref="eBlockAddition"/>, under the names that their record has, or something else.</summary>
public enum DailyCollectType
{
    tiles = -99,
    flowers = 3,
    collect_1 = 10,
    collect_2 = 11,
    collect_3 = 12,
    collect_4 = 13,
    collect_5 = 14,
    collect_6 = 15,
}
