/*
 * Puts together a tray of exactly three pieces, one each from the snug fits, the combos and the
 * greys, or declines. InitStepData gathers them and GetGroupId reads them by position.
 */
using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers a piece that fits snugly, one that makes a combo, and one that fits nowhere yet.</summary>
public sealed class InterferenceGreyFitCombo(JsonNode? data) : InterferenceBaseData(data)
{
    private const int comboNum = 3;

    /// <summary>
    /// One list limits all three sources, so an id missing here can come from none of them.
    /// </summary>
    private readonly int[] usableIds = ArrayTools.SplitStringToIntArray(LitJsonTool.GetStringValue(data, "fit_set"), ',');
    private HintData[] found = [];

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.gray_fit_combo_num, static record => ref record.gray_fit_combo_time,
        static record => ref record.journeyGray_fit_combo_num, static record => ref record.journeyGray_fit_combo_time,
        static record => ref record.GreyFitComboList);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        // Each source adds one piece or nothing. Only the fits are shuffled; combos and greys give
        // their first usable entry. Greys have no place on the board, so their zeros are mere
        // filler.
        found = facts.UnavailableTag
            ? []
            :
            [
                .. facts.Shuffled(Usable(facts.fitBlockArray.Select(fit => new HintData(fit.groupId, fit.x, fit.y)))).Take(1),
                .. Usable(facts.allComboData.Where(group => group.Key >= comboNum).SelectMany(group => group)).Take(1),
                .. Usable(facts.Greys.Select(id => new HintData(id, 0, 0))).Take(1),
            ];
        return found.Length == 3;

        IEnumerable<HintData> Usable(IEnumerable<HintData> pieces) => pieces.Where(piece => usableIds.Contains(piece.GroupId));
    }

    /// <summary>
    /// Needs an InitStepData that returned true: only then do −1, 0 and 1 all have a piece.
    /// </summary>
    public override int? GetGroupId(int index) => found[index + 1].GroupId;

    /// <summary>
    /// The comparison is strict: with a rate of 0.5 a draw of 0.49 passes and 0.5 doesn't.
    /// </summary>
    public override bool Admits(float draw) => draw < rate;
}
