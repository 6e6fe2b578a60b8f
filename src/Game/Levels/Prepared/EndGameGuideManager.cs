using Patio.Game;

namespace EndGameGuide;

/// <summary>Says which classic rounds begin on a prepared board, each once in a player's life.</summary>
public sealed partial class EndGameGuideManager(RecordData.LowFrequencyData player, IReadOnlyList<EndGameGuideData> occasions, Func<EndGameGuideLevelData> boards)
{
    /// <summary>The board of this round, if it has one.</summary>
    public LevelData? CurrentLevelData { get; private set; }

    /// <summary>The board of the round that is about to begin, if it has one. The player has had it then.</summary>
    public LevelData? Take()
    {
        CurrentLevelData = null;
        var round = player.surverGameOverCout + 1;
        foreach (var occasion in occasions)
        {
            if (occasion.Id != round || player.endGameGuideKey.Contains(occasion.GetRecordKey())) continue;
            if (boards().AllLevelDatas.ElementAtOrDefault(occasion.LevelId) is not { } board) continue;
            player.endGameGuideKey.Add(occasion.GetRecordKey());
            return CurrentLevelData = board;
        }

        return null;
    }
}
