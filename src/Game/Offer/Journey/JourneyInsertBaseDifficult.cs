using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>Picks a level's configuration by its degree of difficulty, which several lost tries in a row may change.</summary>
/// <param name="levelDegree">The degree that the level on screen has by itself.</param>
public sealed class JourneyInsertBaseDifficult(JourneyDesigns designs, RecordData.HighFrequencyData record, Func<int> levelDegree) : IBaseDifficult
{
    private InsertConfigData? config;

    public void initRoundData()
    {
        if (record.isNewJourneyGame) ChangeLevelDegree();
        var degree = designs.Degrees.FirstOrDefault(degree => degree.Holds(record.journeyLevelDegree)) ?? designs.Degrees.LastOrDefault();
        var name = degree?.ConfigName ?? "easy";
        config = designs.Configs.FirstOrDefault(config => config.Name == name) ?? designs.Configs.FirstOrDefault();
    }

    public string? getBaseDataValue() => config?.LevelBaseData;

    public string? getInterferenceDataValue() => config?.Controlplan;

    public void gameOverFunc() { }

    public int getDefaultBestScore() => config?.DefaultBestScore ?? -1;

    private void ChangeLevelDegree()
    {
        if (designs.LoseStreak is var (losses, change) && record.journeyLoseCount >= losses)
        {
            PlatformBridge.logESEvent("JourneyDegreeChange");
            record.journeyLevelDegree = Math.Max(record.journeyLevelDegree + change, 1);
        }
        else
        {
            record.journeyLevelDegree = levelDegree();
        }
    }
}
