using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>A board and pieces which together must leave it nearly empty. Some levels have several, one after the other.</summary>
/// <param name="blockGroupIds">The pieces' shapes from left to right.</param>
/// <param name="blockCount">How many tiles may remain when all pieces are placed.</param>
/// <param name="answer">A way to do it, written as in <see cref="LevelData.answer"/>.</param>
public sealed record SpecialStage(int id, IReadOnlyList<int> blockIds, IReadOnlyList<int> blockGroupIds, int blockCount = 0, string answer = "")
{
    /// <summary>A stage that is one of several may bring more pieces than the tray has places. The others move up.</summary>
    public const int InTray = 4;

    public IReadOnlyList<Shape> Shapes => [.. blockGroupIds.Select(static id => ShapeTable.Current.At(id - 1))];

    /// <summary>The levels of a game model, each with its stages.</summary>
    public static IReadOnlyList<IReadOnlyList<SpecialStage>> Load(int model)
    {
        if (model == GameConfig.EndModel) return [.. Read("endGameLevel").Select(static stage => new[] { stage })];
        var stages = Read("endingGameLevel");
        return LevelTable.Read("endingGameLevelID", (LevelSets sets) => sets.Of(stages));
    }

    /// <summary>How many levels there are, and the stages of the one that the player gets next.</summary>
    public static (int Levels, IReadOnlyList<SpecialStage> Stages) Next(int model)
    {
        var levels = Load(model);
        return (levels.Count, levels[RecordData.lData.completeBonusLevel % levels.Count]);
    }

    private static IReadOnlyList<SpecialStage> Read(string table) => LevelTable.Read(table, static (SpecialStages all) =>
    {
        LevelTable.Check(all.AllLevelDatas.SelectMany(static stage => stage.blockIds));
        return all.AllLevelDatas;
    });
}

/// <summary>The table of stages.</summary>
internal sealed record SpecialStages(IReadOnlyList<SpecialStage> AllLevelDatas);
