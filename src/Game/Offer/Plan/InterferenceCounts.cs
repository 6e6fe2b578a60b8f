namespace Patio.Game;

internal delegate ref T In<T>(RecordData.HighFrequencyData record);

/// <summary>Where the record counts one way to step in. Classic play and levels count apart; none where levels don't.</summary>
/// <param name="Chances">Trays in which there was something to offer.</param>
/// <param name="Uses">Trays in which it was offered.</param>
/// <param name="Pieces">The shapes that were offered in classic play, as text.</param>
/// <param name="FirstId">Whether that text counts shapes from 0 or from 1.</param>
internal sealed record InterferenceCounts(
    In<int> Chances, In<int> Uses, In<int>? LevelChances = null, In<int>? LevelUses = null, In<string>? Pieces = null, int FirstId = 0)
{
    public void CountChance(RecordData.HighFrequencyData record) => Raise(record, Chances, LevelChances);

    public void CountPiece(RecordData.HighFrequencyData record, int id, bool isFirst)
    {
        if (isFirst) Raise(record, Uses, LevelUses);
        if (Pieces is null || !record.isInNormalGame) return;
        ref var list = ref Pieces(record);
        if (isFirst && !string.IsNullOrEmpty(list)) list = list[..^1] + ";";
        list += $"{id - 1 + FirstId},";
    }

    private static void Raise(RecordData.HighFrequencyData record, In<int> classic, In<int>? level)
    {
        if (record.isInNormalGame) classic(record)++;
        else if (level is not null) level(record)++;
    }
}
