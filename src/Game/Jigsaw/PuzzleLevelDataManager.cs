using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>
/// All jigsaws, read from the two tables when somebody first asks. An id is a jigsaw's position in the list, and one more
/// than that is the number players see.
/// </summary>
public sealed partial class PuzzleLevelDataManager
{
    private static PuzzleLevelDataManager? _instance;
    private readonly Dictionary<int, PuzzleLevelData> byId = [];

    static PuzzleLevelDataManager()
    {
        StaticState.OnReset(static () => _instance = null);
        ContentFiles.Changed += static () => _instance = null;
    }

    /// <param name="stories">Jigsaws that only a story asks for, by their id.</param>
    /// <param name="levels">The mode's own, in the order in which they are played.</param>
    public PuzzleLevelDataManager(string stories, string levels)
    {
        Add(Read("JigsawConfig", stories));

        // An id that isn't its position would lead to another picture than the one that was chosen.
        var all = Read(GameConfig.PuzzleLevelDataName, levels);
        LevelDataList = [.. all.TakeWhile(static (level, position) => level.levelId == position)];
        if (LevelDataList.Count < all.Count) Log.Error($"Jigsaw {all[LevelDataList.Count].levelId} stands at position {LevelDataList.Count}: it is left out with all that follow");
        Add(LevelDataList);
    }

    public static PuzzleLevelDataManager Instance => _instance ??= new(Text("JigsawConfig"), Text(GameConfig.PuzzleLevelDataName));

    /// <summary>The mode's own jigsaws.</summary>
    public IReadOnlyList<PuzzleLevelData> LevelDataList { get; }

    /// <summary>There is none, not even for a story.</summary>
    public bool IsEmpty => byId.Count == 0;

    /// <summary>The jigsaw with that id. An unknown one, from a time with more of them, gives the nearest that there is.</summary>
    public PuzzleLevelData Get(int id) =>
        byId.GetValueOrDefault(id) ?? (LevelDataList.Count == 0 ? byId.Values.First() : LevelDataList[Math.Clamp(id, 0, LevelDataList.Count - 1)]);

    private static string Text(string table)
    {
        try
        {
            return Assets.Text(table);
        }
        catch (IOException exception)
        {
            Log.Error(exception);
            return "{}";
        }
    }

    private static List<PuzzleLevelData> Read(string table, string text)
    {
        try
        {
            var levels = Json.ReadTable<Table>(text, JigsawsJson.Default).allData.Where(level => IsSound(table, level)).ToList();
            foreach (var level in levels.Where(static level => level.levelData.Any(static row => row.Any(static cell => cell > PuzzleChessManager.Fixed))))
                Log.Error($"出现不能出现ID: jigsaw {level.levelId} of \"{table}\" has a cell above {PuzzleChessManager.Fixed}, which isn't drawn");
            return levels;
        }
        catch (JsonException exception)
        {
            Log.Error($"The jigsaws of \"{table}\" can't be read: {exception.Message}");
            return [];
        }
    }

    private static bool IsSound(string table, PuzzleLevelData level)
    {
        var (rows, isShown) = (level.levelData, level.IsPattern || Drawings.Has(JigsawDrawings.PictureName(level.picture)));
        if (!isShown) EventDataManger.Instance.ExceptionEvent("LoadPuzzleLevelSpriteName", $"jigsaw/pictures/{level.levelId}");
        if (isShown && rows.All(row => row.Length == rows[0].Length) && rows.Any(static row => row.Any(static cell => cell is > 0 and <= BlockGroupData.LargestId))) return true;
        Log.Error($"Jigsaw {level.levelId} of \"{table}\" needs rows of one length, a piece and, unless its \"levelType\" is 0, a picture: it is left out");
        return false;
    }

    private void Add(IEnumerable<PuzzleLevelData> levels)
    {
        foreach (var level in levels)
        {
            if (!byId.TryAdd(level.levelId, level)) Log.Error($"There are two jigsaws {level.levelId}: the first one counts");
        }
    }

    private sealed record Table(PuzzleLevelData[] allData);

    [JsonSerializable(typeof(Table))]
    private sealed partial class JigsawsJson : JsonSerializerContext;
}
