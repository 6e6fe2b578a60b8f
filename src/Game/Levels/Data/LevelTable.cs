using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Challenge;
using EndGameGuide;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>How the tables of levels and tasks are read: members by name in any case, what is missing stays empty.</summary>
internal static class LevelTable
{
    /// <summary>Fails with a <see cref="JsonException"/> or an <see cref="IOException"/> when there is no such table.</summary>
    public static T Read<T>(string name) =>
        JsonSerializer.Deserialize(Assets.Text(name), (JsonTypeInfo<T>)LevelTables.Default.GetTypeInfo(typeof(T))!) ?? throw new JsonException($"{name} is empty");
}

/// <summary>Their members need "set": with "init" what the file lacks would be null.</summary>
[JsonSourceGenerationOptions(PropertyNameCaseInsensitive = true, UseStringEnumConverter = true)]
[JsonSerializable(typeof(BonusAllLevelData))]
[JsonSerializable(typeof(BonusUnlockDatas))]
[JsonSerializable(typeof(DailyChallengeDatas))]
[JsonSerializable(typeof(DailyChallengeReward))]
[JsonSerializable(typeof(ChallengeLevelDataList))]
[JsonSerializable(typeof(EndGameGuideLevelData))]
[JsonSerializable(typeof(EndGameGuide.LevelData), TypeInfoPropertyName = "PreparedBoard")]
[JsonSerializable(typeof(IReadOnlyList<EndGameGuide.LevelData>), TypeInfoPropertyName = "PreparedBoards")]
[JsonSerializable(typeof(LevelSets))]
[JsonSerializable(typeof(SpecialStages))]
internal sealed partial class LevelTables : JsonSerializerContext;
