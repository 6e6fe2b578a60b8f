using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>Proposes the shapes of levels by weight. The weights change with the level's progress.</summary>
public sealed class JourneyRandomDifficult(
    IReadOnlyList<JourneyRandomDifficultData> stretches, RoundProgress progress, ShapeTable shapes, Random random) : IBaseModel
{
    private const int mostCells = 19;

    private WeightedTray? tray;

    public static JourneyRandomDifficult Load(string table, RoundProgress progress, ShapeTable shapes, Random random)
    {
        var stretches = WeightTables.Read(
            nameof(JourneyRandomDifficult), GameConfig.Journey_Block_Weight, GameConfig.BuiltInJourneyBlockWeight, "weight_journey", table,
            $"Load JourneyRandomDifficultJson {table} nonexistent", stretch => JourneyRandomDifficultData.Read(stretch, shapes.Count));
        if (stretches.Count == 0)
            EventDataManger.Instance.ExceptionEvent(nameof(JourneyRandomDifficult), "Load JourneyRandomDifficultJson difficultLevel data error");
        return new(stretches, progress, shapes, random);
    }

    /// <summary>There is nothing to prepare: a level's tray is counted before its stretch is chosen.</summary>
    public void SetStepData() { }

    public int GetBlockGroupDataId(int index)
    {
        // After a restart of the game a second chance may ask for a last piece alone.
        if (index == -1 || tray is null)
        {
            tray = (stretches.FirstOrDefault(stretch => stretch.Holds(progress)) ?? stretches.LastOrDefault()) is { } now
                ? new(now.blockRandomValue, shapes, mostCells, hasOneSquare: true, random)
                : null;
        }

        if (tray?.Draw() is { } id) return id;
        EventDataManger.Instance.ExceptionEvent(nameof(JourneyRandomDifficult), "CreateBlockDataError JourneyRandomData is null");
        return random.Next(1, TrayRepair.Replacements + 1);
    }

    /// <summary>The shapes that may still come in this tray. None before the first one.</summary>
    public IReadOnlyCollection<int> GetRandomDifficultAllBlocks() => tray?.Left ?? [];
}
