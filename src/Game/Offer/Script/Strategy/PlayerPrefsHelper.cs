using System.Text.Json.Nodes;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>Where schedulers keep their turn. Each value is JSON in a text of its own.</summary>
internal static class PlayerPrefsHelper
{
    public static void SaveData(string key, JsonNode value) => StoredSettings.SetString(key, value.ToJsonString(Json.Compact));

    public static int GetData(string key, int defaultValue) => GetData(key, defaultValue, static value => value.GetValue<int>());

    /// <summary>What can't be read is replaced, or it would be in the way for ever.</summary>
    /// <param name="defaultValue">As it is saved.</param>
    public static T GetData<T>(string key, JsonNode defaultValue, Func<JsonNode, T> read)
    {
        var text = StoredSettings.GetString(key);
        if (text == "") return read(defaultValue);
        try
        {
            return read(Json.Parse(text)!);
        }
        catch (Exception exception)
        {
            StrategyLog.Error($"局间策略：{key}: {exception.Message}");
            SaveData(key, defaultValue);
            return read(defaultValue);
        }
    }
}
