using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>How the tables of levels and tasks are read: members by name in any case, what is missing stays empty.</summary>
internal static class LevelTable
{
    private static readonly JsonSerializerOptions options = new()
    {
        PropertyNameCaseInsensitive = true,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = JsonTypeInfoResolver.Combine(EarlyTables.Default, new DefaultJsonTypeInfoResolver()),
    };

    /// <summary>Fails with a <see cref="JsonException"/> or an <see cref="IOException"/> when there is no such table.</summary>
    public static T Read<T>(string name) => JsonSerializer.Deserialize<T>(Assets.Text(name), options) ?? throw new JsonException($"{name} is empty");
}

/// <summary>
/// Tables that every start needs: how to read them is compiled ahead. Their members need "set", since with "init" what the file
/// lacks would be null.
/// </summary>
[JsonSerializable(typeof(BonusAllLevelData))]
[JsonSerializable(typeof(BonusUnlockDatas))]
[JsonSerializable(typeof(DailyChallengeDatas))]
[JsonSerializable(typeof(DailyChallengeReward))]
internal sealed partial class EarlyTables : JsonSerializerContext;
