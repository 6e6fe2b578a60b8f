/*
 * Settles one configuration per round and serves its texts and default best score. The constructor
 * fills the strategy queue, initRoundData keeps the stored choice or makes one, and gameOverFunc
 * uses it up and refills an empty queue. The queue, the round count and the scheduled special
 * round live in the round's records, not here.
 */
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>
/// Picks a round's configuration: one that a strategy has queued, else a special round that is due, else what the chapter
/// says.
/// </summary>
/// <param name="loginDays">Days on which the player came after the first.</param>
public sealed class InsertBaseDifficult : IBaseDifficult
{
    private readonly RoundDesigns designs;
    private readonly RoundState round;
    private readonly Func<int> loginDays;
    private readonly Random random;
    private readonly RoundChoice choice;

    public InsertBaseDifficult(RoundDesigns designs, RoundState round, Func<int> loginDays, Random random)
    {
        (this.designs, this.round, this.loginDays, this.random) = (designs, round, loginDays, random);
        choice = new(round);
        QueueStrategies();
    }

    /// <summary>
    /// The number is stored with the choice and cast back in gameOverFunc, so each value must keep
    /// its meaning.
    /// </summary>
    private enum InsertOrder
    {
        Normal,
        Insert,
        Strategy,
    }

    private RecordData.LowFrequencyData Low => round.Low;

    private InsertConfigData? Config
    {
        // Before a choice, or with an unknown name, the first configuration serves; with none at
        // all the result is null.
        get
        {
            var name = choice.Current?.Name;
            return designs.Configs.FirstOrDefault(config => config.Name == name) ?? designs.Configs.FirstOrDefault();
        }
    }

    public void initRoundData() => choice.Current ??= Choose();

    public string? getBaseDataValue() => Config?.LevelBaseData;

    public string? getInterferenceDataValue() => Config?.Controlplan;

    public int getDefaultBestScore() => Config?.DefaultBestScore ?? -1;

    /// <summary>Only now is the round's choice used up: one that was broken off begins again with the same.</summary>
    public void gameOverFunc()
    {
        // Must come before the clearing; once gameOverCount has changed, the stored choice no
        // longer matches and the round passes as Normal.
        var order = (InsertOrder)(choice.Current?.Order ?? 0);
        choice.Current = null;
        // Queued rounds don't advance the count, so chapters wait: two of them at count 7 leave it
        // at 7.
        if (order != InsertOrder.Strategy) Low.BaseDifficultRoundCount++;
        else if (Low.BaseDifficultInsertData.Count > 0) Low.BaseDifficultInsertData.RemoveAt(0);
        if (order == InsertOrder.Insert) Low.InsertRoundId = (-1, "");
        QueueStrategies();
    }

    private (int, string) Choose()
    {
        if (Low.BaseDifficultInsertData.Count > 0) return ((int)InsertOrder.Strategy, Low.BaseDifficultInsertData[0]);
        return designs.Rounds.CheckCondition(Low, Count, random)
            ? ((int)InsertOrder.Insert, Low.InsertRoundId.Item2)
            : ((int)InsertOrder.Normal, designs.Rounds.GetConfigName(Count));
    }

    /// <summary>
    /// The first day counts as 1, because loginDays leaves it out.
    /// </summary>
    private int Count(BaseRoundData.FType type) => type switch
    {
        BaseRoundData.FType.Session => Low.sessionCount,
        BaseRoundData.FType.Day => loginDays() + 1,
        _ => Low.BaseDifficultRoundCount,
    };

    private void QueueStrategies()
    {
        if (Low.BaseDifficultInsertData.Count > 0) return;
        // Lazy, so strategies after the first one that answers aren't asked.
        var answers = designs.Strategies.Select(strategy => strategy.GetMicroStrategy(round, random));
        Low.BaseDifficultInsertData = answers.FirstOrDefault(names => names.Count > 0, []);
    }
}
