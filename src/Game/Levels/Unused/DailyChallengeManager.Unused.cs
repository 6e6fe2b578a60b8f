namespace Patio.Game;

public sealed partial class DailyChallengeManager
{
    /// <summary>All levels of the day have been played.</summary>
    public bool IsFinish() => _challengCout >= _listLevel.Count;

    /// <summary>The place of the level in its table; 0 after the last one.</summary>
    public int GetCurLevelId() => _listLevel.ElementAtOrDefault(_challengCout);

    /// <summary>Prepares the next level of the day. After the last one that comes again.</summary>
    public void NextRoundData()
    {
        _challengCout++;
        EnterLevel();
    }

    /// <summary>For a player who hasn't had daily levels yet: their order and that of the gems begins today.</summary>
    public void ChangeDailyChallengeSwitch()
    {
        if (Low.DCFirstOpenGame == default) Low.DCFirstOpenGame = Surroundings.Now;
        CheckDailyChallengeIsOpen();
    }
}
