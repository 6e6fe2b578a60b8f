using System.Text.Json;
using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>
/// Small facts that a part of the game keeps for itself, by key: the start page, an ad timer, the progress of a story.
/// What is set is written when the call returns, or <see cref="SetWithRecords">with the records</see>. A value of another kind than asked for counts as missing.
/// </summary>
public static class StoredSettings
{
    private static readonly Lock gate = new();

    /// <summary>What is written with the records, and not before.</summary>
    private static readonly Dictionary<string, JsonNode> waiting = [];

    private static JsonObject? values;
    private static bool isUnsaved;
    private static bool isTogether;

    static StoredSettings() => StaticState.OnReset(() =>
    {
        (values, isUnsaved, isTogether) = (null, false, false);
        waiting.Clear();
    });

    private static string FilePath => Path.Combine(Surroundings.DataFolder, "settings.json");

    public static int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") => Get(key, defaultValue);

    public static bool HasKey(string key)
    {
        lock (gate) return Values().ContainsKey(key);
    }

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetString(string key, string value) => Set(key, value);

    /// <summary>
    /// For what tells more of something in the records: it is written when they are, or a program that is killed would leave one
    /// of them behind. Such a key is set in no other way.
    /// </summary>
    public static void SetWithRecords(string key, JsonNode value)
    {
        lock (gate) waiting[key] = value;
    }

    public static void DeleteKey(string key)
    {
        lock (gate)
        {
            if (Values().Remove(key)) Save();
        }
    }

    /// <summary>Writes all that is set meanwhile at once: the program may end between two writes, and never within one.</summary>
    public static void Together(Action change)
    {
        lock (gate)
        {
            isTogether = true;
            try
            {
                change();
            }
            finally
            {
                isTogether = false;
            }

            if (isUnsaved) Save();
        }
    }

    /// <summary>The records are written: what belongs to them comes along, and what the disk has refused.</summary>
    public static void SaveAgain()
    {
        lock (gate)
        {
            foreach (var (key, value) in waiting)
            {
                if (JsonNode.DeepEquals(Values()[key], value)) continue;
                Values()[key] = value;
                isUnsaved = true;
            }

            waiting.Clear();
            if (isUnsaved) Save();
        }
    }

    private static T Get<T>(string key, T defaultValue)
    {
        lock (gate) return (waiting.GetValueOrDefault(key) ?? Values()[key]) is JsonValue value && value.TryGetValue(out T? found) ? found : defaultValue;
    }

    private static void Set(string key, JsonNode value)
    {
        lock (gate)
        {
            if (JsonNode.DeepEquals(Values()[key], value)) return;
            Values()[key] = value;
            Save();
        }
    }

    private static JsonObject Values() => values ??= SafeFile.Read(FilePath, static text => Json.Parse(text)!.AsObject()) ?? [];

    /// <summary>Without waiting for the disk, since this may happen in the middle of a move.</summary>
    private static void Save() => isUnsaved = isTogether || !SafeFile.Write(FilePath, values!.ToJsonString(Json.Compact), flush: false);
}
