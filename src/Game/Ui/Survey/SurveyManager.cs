using Patio.Game;
using Tools;

namespace Survey;

/// <summary>The questions that the settings have for the player, if any.</summary>
public sealed class SurveyManager : Singleton<SurveyManager>
{
    private SurveyManager()
    {
        var survey = StringTools.GetBean<SurveyDataManager>(EventDataManger.Instance.getSurveyData());
        if (survey.issues is not { Count: > 0 } issues) return;
        (ShowSurveyRound, ListData) = (survey.roundCount, issues);
    }

    /// <summary>After how many rounds they come, or -1.</summary>
    public int ShowSurveyRound { get; } = -1;

    public IReadOnlyList<SurveyData> ListData { get; } = [];
}
