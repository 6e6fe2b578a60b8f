namespace ZaroRivi.Block;

/// <summary>What a daily level asks to collect: the jewels of <see cref="eBlockAddition"/>, under the names that their record has.</summary>
public enum DailyCollectType
{
    collect_1 = 10,
    collect_2 = 11,
    collect_3 = 12,
    collect_4 = 13,
    collect_5 = 14,
    collect_6 = 15,
}
