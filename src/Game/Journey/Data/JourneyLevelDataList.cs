using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.Journey;

/// <summary>The levels of a map.</summary>
public sealed record JourneyMotifAllLevelData(IReadOnlyList<LevelData> AllLevelDatas);

/// <summary>The levels of all maps, each read when it is first asked for, and how they count across maps.</summary>
/// <param name="maps">The table of maps.</param>
/// <param name="path">Of the level files, with {0} for the map.</param>
public sealed class JourneyLevelDataList(JourneyMap maps, string path, RecordData.HighFrequencyData high)
{
    public const string levelName = "journey_";

    private readonly Dictionary<int, JourneyMotifAllLevelData> loaded = [];
    private readonly HashSet<int> missing = [];

    /// <summary>Each map in the table up to the last one, with its number of levels.</summary>
    private IEnumerable<(int Map, int Levels)> Counts
    {
        get
        {
            for (var map = 0; map < maps.journey.Count; map++)
            {
                yield return (map, maps.journey[map].level_count);
                if (maps.journey[map].IsLast) yield break;
            }
        }
    }

    /// <summary>None if there is no such map. Fails if its file can't be read.</summary>
    public JourneyMotifAllLevelData? GetJourneyMotifAllLevelData(int id)
    {
        if (id < 0 || id >= maps.journey.Count) return null;
        if (loaded.TryGetValue(id, out var levels)) return levels;
        return loaded[id] = loadLevelData(id);
    }

    /// <summary>There is such a map, and it has levels that can be played.</summary>
    public bool Has(int map)
    {
        if (!missing.Contains(map) && Json.FindTable(() => GetJourneyMotifAllLevelData(map)) is not null) return true;
        missing.Add(map);
        return false;
    }

    /// <summary>The levels of the maps before this one.</summary>
    public int GetJourneyMotifPassAllLevelCount(int id) => Counts.Where(count => count.Map < id).Sum(static count => count.Levels);

    /// <summary>The levels of the maps before the current one.</summary>
    public int GetJourneyPassMapLevelNum() => GetJourneyMotifPassAllLevelCount(high.journeyCurrentMap);

    /// <summary>Levels of all maps.</summary>
    public int Total => Counts.Sum(static count => count.Levels);

    /// <summary>Levels won on all maps: the next one has that number, counted from 0.</summary>
    public int GetJourneyPassLevelIndex() => high.journeyCurLevelNum = GetJourneyPassMapLevelNum() + high.journeyLevel;

    /// <summary>Map and place of a level by its number across all maps; the very first if there is none.</summary>
    public (int Map, int Level) GetJourneyMapIdUseLevelId(int level)
    {
        foreach (var (map, levels) in Counts)
        {
            if (level < levels) return (map, level);
            level -= levels;
        }

        return (0, 0);
    }

    /// <summary>The whole path up to a map, and its end.</summary>
    public List<LevelParaData> GetJourneyAllMapParaData(int id)
    {
        var path = Counts.Where(count => count.Map <= id).SelectMany(static count => Path(count.Map, count.Levels)).ToList();
        var leadsOn = id >= 0 && id < maps.journey.Count && !maps.journey[id].time_switch && Has(id + 1);
        path.Add(new(leadsOn ? -2 : -1, 0));
        return path;
    }

    /// <summary>The first levels of the map after the current one.</summary>
    public IReadOnlyList<LevelParaData> GetNextEventLevelItem(int count) =>
        [.. Counts.Where(next => next.Map == high.journeyCurrentMap + 1).SelectMany(static next => Path(next.Map, next.Levels)).Take(count)];

    private static IEnumerable<LevelParaData> Path(int map, int levels) => Enumerable.Range(0, levels).Select(level => new LevelParaData(level, map));

    /// <summary>A file may hold its levels as they are, or as a text.</summary>
    private JourneyMotifAllLevelData loadLevelData(int id)
    {
        var file = Json.Parse(Assets.Text(path.Replace("{0}", $"{id}"))) as JsonObject;
        return new(LevelData.Read(file?[levelName + id].Text() ?? "", id));
    }
}
