using Patio.Game;

namespace Platform.ESEvents;

/// <summary>How far the player is in the mode on screen, for events in the middle of it. Not to be mistaken for <see cref="EsTables"/>.</summary>
public static class ESTable
{
    /// <summary>Empty in modes that have nothing to tell.</summary>
    public static Dictionary<string, object?> Round_Over_MotTable()
    {
        Dictionary<string, object?> table = [];
        RoundState.Current.Mode.Describe(table);
        if (table.Count == 0) return table;
        table["rotate_consume_strategy_case"] = RotateStrategyManager.Current.RotateCase;
        table["grey_block_num_dec"] = RecordData.hData.RotateGrayDiffCount;
        return table;
    }
}
