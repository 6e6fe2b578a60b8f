using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Challenge;
using EndGameGuide;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>How the tables of levels and tasks are read: members by name in any case.</summary>
internal static class LevelTable
{
    /// <summary>Fails with a <see cref="JsonException"/> or an <see cref="IOException"/> when there is no such table.</summary>
    public static T Read<T>(string name) => Json.ReadTable<T>(Assets.Text(name), LevelTables.Default);

    /// <inheritdoc cref="Read{T}(string)"/>
    public static TResult Read<TTable, TResult>(string name, Func<TTable, TResult> use) => Json.ReadTable(Assets.Text(name), LevelTables.Default, use);

    /// <summary>Fails at a cell that no board has, before a round begins with it.</summary>
    public static void Check(IEnumerable<int> levelCodes)
    {
        if (levelCodes.Any(static code => code < 0)) throw new FormatException("a cell is below 0");
    }
}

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
