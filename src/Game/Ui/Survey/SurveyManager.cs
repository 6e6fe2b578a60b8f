using Patio.Game;
using Tools;

namespace Survey;

/// <summary>The questions that the settings have for the player, if any.</summary>
public sealed class SurveyManager : Singleton<SurveyManager>
{
    private const string SURVEY_SHOWN = nameof(SURVEY_SHOWN);

    private readonly string text = EventDataManger.Instance.getSurveyData();

    private SurveyManager()
    {
        var survey = StringTools.GetBean<SurveyDataManager>(text);
        if (survey.issues is not { Count: > 0 } issues) return;
        (ShowSurveyRound, ListData) = (survey.roundCount, issues);
    }

    /// <summary>After how many rounds they come, or -1.</summary>
    public int ShowSurveyRound { get; } = -1;

    public IReadOnlyList<SurveyData> ListData { get; } = [];

    /// <summary>Once: a round that is begun anew without a point keeps its number.</summary>
    public bool IsDue(int round) => ShowSurveyRound == round && StoredSettings.GetString(SURVEY_SHOWN) != text;

    /// <summary>The player has seen these questions. Others may come.</summary>
    public void NoteShown() => StoredSettings.SetString(SURVEY_SHOWN, text);
}
