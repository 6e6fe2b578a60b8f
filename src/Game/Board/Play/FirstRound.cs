namespace Patio.Game;

/// <summary>
/// A newcomer's first round shows him score, cat, bed and tray. The star bar comes with the first star, all else with the
/// second round. Who has played before the game was like that keeps what he sees.
/// </summary>
public static class FirstRound
{
    /// <summary>The player's guideLevel once he has had his lessons, or needs none. It also brings the hold slot.</summary>
    public const int LessonsOver = 100;

    private const string begun = "plainFirstRound";

    public static bool AreLessonsOver => RecordData.lData.guideLevel == LessonsOver;

    public static bool IsPlain => RecordData.hData.sumCount == 1 && StoredSettings.GetInt(begun) == 1;

    /// <summary>The lessons are over.</summary>
    public static void Begin()
    {
        if (!EventDataManger.Instance.HasPlainFirstRound()) return;
        StoredSettings.SetInt(begun, 1);
        RecordData.hData.firstCurrScore = EventDataManger.Instance.GetFirstChestPoints();
    }
}
