using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>Replays rounds that were written down beforehand, one after the other. The last one comes again and again.</summary>
public sealed partial class ReadDataDifficult : IBaseModel
{
    private readonly ReadDataDifficultItem[] rounds;
    private readonly RoundState round;
    private ReadDataDifficultItem? current;

    /// <param name="set">Without any round, each piece is left to the repair.</param>
    public ReadDataDifficult(IReadOnlyList<ReadDataDifficultItem> set, RoundState round, Random random)
    {
        this.round = round;
        string[] groups = [.. set.Select(item => item.groupId).Distinct()];
        if (groups.Length > 0 && !groups.Contains(round.Low.ReadDataDifficultGroupId)) round.Low.ReadDataDifficultGroupId = groups[random.Next(groups.Length)];
        rounds = [.. set.Where(item => item.groupId == round.Low.ReadDataDifficultGroupId)];
        current = rounds.FirstOrDefault(item => item.id == High.readDataName);
    }

    /// <summary>The round went on longer than what was written down.</summary>
    public bool ReadDataIsOver { get; private set; }

    private RecordData.HighFrequencyData High => round.High;

    public static ReadDataDifficult Load(string set, RoundState round, Random random)
    {
        var items = RemoteText.Read(nameof(ReadDataDifficult), Assets.Text(GameConfig.ReadDataDifficult), "{}", sets => ReadDataDifficultItem.ReadSet(sets, set));
        if (items is null) EventDataManger.Instance.ExceptionEvent(nameof(ReadDataDifficult), "Load ReadDataDifficult difficultLevel nonexistent");
        return new(items ?? [], round, random);
    }

    public void SetStepData() { }

    /// <summary>A tray is dealt only if all of it is written down.</summary>
    public int GetBlockGroupDataId(int index)
    {
        if (rounds.Length == 0) return -1;
        var placed = High.placedBlock.Count;
        if (current is null || (index == -1 && placed == 0)) ChooseRound();
        ReadDataIsOver = placed + 2 >= current!.blockId.Length;
        return ReadDataIsOver ? -1 : current.blockId[index + placed + 1];
    }

    /// <summary>The next round is the next one of the group. Below the first one they wait to begin.</summary>
    public void GameOverFunc()
    {
        if (High.readDataLoopIndex >= 0) High.readDataLoopIndex++;
    }

    private void ChooseRound()
    {
        if (High.readDataLoopIndex >= rounds.Length)
        {
            High.readDataLoopIndex = rounds.Length - 1;
            EventDataManger.Instance.ExceptionEvent(nameof(ReadDataDifficult), "SetReadDataDifficult Error!!!");
        }

        High.readDataLoopIndex = Math.Max(High.readDataLoopIndex, 0);
        current = rounds[High.readDataLoopIndex];
        High.readDataName = current.id;
    }
}
