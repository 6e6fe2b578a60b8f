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

    private static JsonObject? values;

    /// <summary>What lies in a file of its own, beside the records. Earlier versions had it among the others.</summary>
    private static JsonObject? withRecords;

    private static bool isUnsaved;
    private static bool isTogether;

    static StoredSettings() => StaticState.OnReset(static () => (values, withRecords, isUnsaved, isTogether) = (null, null, false, false));

    private static string FilePath => Path.Combine(Surroundings.DataFolder, "settings.json");

    public static int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") => Get(key, defaultValue);

    /// <summary>For a text with a form of its own. One that can't be read counts as missing: what it tells is never worth a round.</summary>
    public static T? Read<T>(string key, Func<string, T> read)
    {
        var text = GetString(key);
        try
        {
            return text == "" ? default : read(text);
        }
        catch (Exception exception)
        {
            Complaints.Once($"{key} counts as missing: {exception.Message}");
            return default;
        }
    }

    public static bool HasKey(string key)
    {
        lock (gate) return BesideRecords().ContainsKey(key) || Values().ContainsKey(key);
    }

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetString(string key, string value) => Set(key, value);

    /// <summary>
    /// For what tells more of something in the records: it is written in one go with them, or a program that is killed would leave
    /// one of them behind. Such a key is set in no other way.
    /// </summary>
    public static void SetWithRecords(string key, JsonNode value)
    {
        lock (gate) BesideRecords()[key] = value;
    }

    /// <summary>All of that as the text of its file; none if there is nothing.</summary>
    internal static string? WithRecords()
    {
        lock (gate) return BesideRecords().Count == 0 ? null : withRecords!.ToJsonString(Json.Compact);
    }

    /// <summary>Where the records lie among the other values, and are being written, all of that comes to them.</summary>
    internal static void JoinRecords()
    {
        lock (gate)
        {
            foreach (var (key, value) in BesideRecords()) Set(key, value!.DeepClone());
        }
    }

    public static void DeleteKey(string key)
    {
        lock (gate)
        {
            if (Values().Remove(key)) Save();
        }
    }

    /// <summary>Writes all that is set meanwhile at once. For the records: whoever else wants that has <see cref="SetWithRecords"/>.</summary>
    internal static void Together(Action change)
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

    /// <summary>Tries once more to write what the disk has refused. False if it does so again.</summary>
    public static bool SaveAgain()
    {
        lock (gate) return !isUnsaved || TrySave();
    }

    private static T Get<T>(string key, T defaultValue)
    {
        lock (gate) return (BesideRecords()[key] ?? Values()[key]) is JsonValue value && value.TryGetValue(out T? found) ? found : defaultValue;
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

    private static JsonObject BesideRecords() => withRecords ??= DataStorage.GetMore();

    private static JsonObject Values() => values ??= SafeFile.Read(FilePath, static text => Json.Parse(text)!.AsObject()) ?? [];

    private static void Save()
    {
        if (isTogether) isUnsaved = true;
        else if (!TrySave()) GameDataLoopThread.Instance.AddTask(static () => SafeFile.Insist(SaveAgain));
    }

    /// <summary>Without waiting for the disk, since this may happen in the middle of a move.</summary>
    private static bool TrySave() => !(isUnsaved = !SafeFile.Write(FilePath, values!.ToJsonString(Json.Compact), flush: false));
}
