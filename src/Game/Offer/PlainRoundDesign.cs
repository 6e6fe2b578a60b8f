namespace HotFixTag.BaseDifficult;

/// <summary>All rounds alike: no base model and no plan, so that the repair alone draws the pieces.</summary>
public sealed class PlainRoundDesign : IBaseDifficult
{
    public void initRoundData() { }

    public string getBaseDataValue() => "{}";

    public string getInterferenceDataValue() => "";

    public void gameOverFunc() { }

    public int getDefaultBestScore() => -1;
}
