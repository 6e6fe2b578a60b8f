using System.Text.Json.Nodes;

namespace HotFixTag.Bonus;

/// <summary>When the game speaks of tasks: each list holds "bonus" for the dialog, "bonuslist" for the list and "tips" for the bubble.</summary>
/// <param name="stepTips">Pieces between two bubbles; none at 0.</param>
public sealed record BonusPopupData(
    IReadOnlyList<string> sessionopen, IReadOnlyList<string> roundstart, IReadOnlyList<string> unlockadvance,
    IReadOnlyList<string> unlockcomplete, IReadOnlyList<string> level_end, int stepTips)
{
    public const string PopupBonusTaskComplete = "task_complete_float_alert";
    public const string PopupBonus = "bonus";
    public const string PopupTips = "tips";
    public const string PopupBonusList = "bonuslist";
    public const string BonusLevelEnd = "bonus";

    /// <summary>How a finished task is told.</summary>
    public BonusAnnouncement PopupSwich =>
        level_end.Contains(BonusLevelEnd) ? BonusAnnouncement.RoundEnd
        : unlockcomplete.Contains(PopupBonus) ? BonusAnnouncement.Dialog
        : unlockcomplete.Contains(PopupBonusList) ? BonusAnnouncement.List
        : unlockcomplete.Contains(PopupBonusTaskComplete) ? BonusAnnouncement.Alert
        : BonusAnnouncement.None;

    public static BonusPopupData Read(JsonNode? plan) => new(
        List(plan, nameof(sessionopen)), List(plan, nameof(roundstart)), List(plan, nameof(unlockadvance)),
        List(plan, nameof(unlockcomplete)), List(plan, nameof(level_end)), LitJsonTool.GetIntValue(plan, "tipsstep"));

    private static List<string> List(JsonNode? plan, string name) => LitJsonTool.GetStringArrayValue(plan, name);
}

public enum BonusAnnouncement
{
    None,
    Dialog,
    List,

    /// <summary>At once, for the task that was finished.</summary>
    Alert,

    /// <summary>When the round is over, for the task that was finished.</summary>
    RoundEnd,
}
