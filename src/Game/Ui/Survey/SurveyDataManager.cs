namespace Survey;

/// <summary>A survey as the settings have it.</summary>
public sealed class SurveyDataManager
{
    public List<SurveyData>? issues;
    public int roundCount;
}

public sealed class SurveyData
{
    /// <summary>0: one answer excludes the others.</summary>
    public int chooseType;

    /// <summary>0: answers stand in two columns.</summary>
    public int model;

    /// <summary>The question, or the key of a text that asks it in the player's language. The same holds for the answers.</summary>
    public string title = "";
    public List<string> texts = [];
}
