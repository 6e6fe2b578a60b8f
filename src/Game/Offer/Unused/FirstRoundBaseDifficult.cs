using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>What a span of a player's first rounds, sessions or days has for itself.</summary>
/// <param name="Data">The span. Up to −1 is for ever.</param>
/// <param name="LevelBaseData">See <see cref="BaseDifficultData"/>.</param>
/// <param name="Controlplan">See <see cref="InterferenceData"/>.</param>
public sealed record FirstRoundData(JsonNode? Data, string? LevelBaseData, string? Controlplan) : BaseRoundData(Data)
{
    public bool Covers(int count) => Holds(count) || (Range.To == -1 && Range.From <= count);
}

/// <summary>Finds out which of a player's first rounds begins. The texts by which it is played are still those of the design behind it.</summary>
/// <param name="behind">Has chosen its configuration already.</param>
/// <param name="loginDays">Days on which the player came after the first.</param>
public sealed class FirstRoundBaseDifficult(IReadOnlyList<FirstRoundData> rounds, IBaseDifficult behind, RecordData.LowFrequencyData low, Func<int> loginDays) : IBaseDifficult
{
    /// <summary>None after the first rounds.</summary>
    public FirstRoundData? Current { get; private set; }

    public void initRoundData() => Current = rounds.FirstOrDefault(round => round.Covers(Count(round.type)));

    public string? getBaseDataValue() => behind.getBaseDataValue();

    public string? getInterferenceDataValue() => behind.getInterferenceDataValue();

    public void gameOverFunc() { }

    public int getDefaultBestScore() => -1;

    private int Count(BaseRoundData.FType type) => type switch
    {
        BaseRoundData.FType.Session => low.sessionCount,
        BaseRoundData.FType.Day => loginDays(),
        _ => low.surverGameOverCout + 1,
    };
}
