using System.Text.Json.Serialization;
using Patio.Game;

namespace HotFixTag.Journey;

/// <summary>The maps of Journey in their order.</summary>
public sealed record JourneyMap(IReadOnlyList<JourneyItem> journey)
{
    public static JourneyMap Read(string text) => Json.ReadTable(text, JourneyTables.Default, static (JourneyMap map) =>
        map.journey.FirstOrDefault(static item => !item.IsSound) is { } item ? throw new FormatException($"map {item.journey_id} has a number that makes no sense") : map);
}

/// <summary>A map: what it is called, how long it stays, and where its medals are.</summary>
/// <param name="journey_id">Its place in the table.</param>
/// <param name="journey_name">The key of its name.</param>
/// <param name="reward_node">Its medals as "way,medal;…", the way from 0 to 1.</param>
/// <param name="last_time">Days that it can be played, −1 for ever.</param>
/// <param name="interval">Days until the next map, 0 for at once; −1 marks the last one.</param>
/// <param name="time_switch">It stays open until its time is up, even when all levels are won.</param>
/// <param name="ending">The drawing that ends the whole journey, for the last map. Without one its medals are shown.</param>
public sealed record JourneyItem(
    int journey_id, string journey_name, string reward_node, int last_time, int interval, bool time_switch, int level_count, string ending = "")
{
    public const int Endless = -1;

    /// <summary>Days, and levels. They are added up, and more would only be a slip.</summary>
    internal const int Most = 10000;

    /// <summary>The last map of all.</summary>
    public bool IsLast => interval == -1;

    internal bool IsSound => last_time is >= Endless and <= Most && interval <= Most && level_count is > 0 and <= Most;

    /// <summary>The medal of each level that has one, by the level's place in the map.</summary>
    /// <param name="levels">How many levels there are.</param>
    /// <param name="failed">Hears of an entry that makes no sense. Those before it hold.</param>
    public Dictionary<int, int> Medals(int levels, Action<Exception> failed)
    {
        Dictionary<int, int> medals = [];
        try
        {
            foreach (var entry in reward_node.Split(';'))
            {
                var parts = entry.Split(',');
                var place = (int)Math.Round((double)(Tools.StringTools.ToFloat(parts[0]) * levels), MidpointRounding.AwayFromZero);
                medals.TryAdd(Math.Max(place - 1, 0), int.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture));
            }
        }
        catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or OverflowException)
        {
            failed(exception);
        }

        return medals;
    }
}

[JsonSerializable(typeof(JourneyMap))]
[JsonSerializable(typeof(LevelData[]))]
internal sealed partial class JourneyTables : JsonSerializerContext;
