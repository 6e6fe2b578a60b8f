namespace HotFixTag.Bonus;

public sealed partial class BonusManager
{
    /// <summary>There are tasks that could be spoken of.</summary>
    public bool getPopupState() => Switch;

    /// <summary>Whether nothing but a best score can keep the levels closed.</summary>
    public bool isBonusOpenOnlyByScoreCondition() => Settings.unlock_condition.All(static condition => condition.Name switch
    {
        "round" or "session" => condition.Value == 0,
        "best_original_score" => condition.Value >= 0,
        _ => true,
    });
}
