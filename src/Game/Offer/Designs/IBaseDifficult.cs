namespace HotFixTag.BaseDifficult;

/// <summary>Picks the configuration that a classic round is played with. Made anew at every round start.</summary>
public interface IBaseDifficult
{
    void initRoundData();

    /// <summary>The text that <see cref="BaseDifficultData"/> reads.</summary>
    string? getBaseDataValue();

    /// <summary>The text of the plan that may step in for the base model.</summary>
    string? getInterferenceDataValue();

    void gameOverFunc();

    /// <summary>Stands in while the player has no best score; −1 for none.</summary>
    int getDefaultBestScore();
}
