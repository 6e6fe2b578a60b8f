/*
 * Builds a tray from shapes that complete at least combo_number lines, those with the most lines
 * first. InitStepData fixes the list for the tray, and GetGroupId only reads it by call, so the
 * pieces keep that order.
 */
using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers the shapes that can complete the most lines now.</summary>
public sealed class InterferenceComboChance(JsonNode? data) : InterferenceBaseData(data)
{
    private const int pieces = 3;

    private readonly int fill_combo = LitJsonTool.GetIntValue(data, "fill_combo");
    private readonly int combo_number = LitJsonTool.GetIntValue(data, "combo_number", 3);
    private readonly float grey_rate = LitJsonTool.GetFloatValue(data, "other_block_grey_rate");
    private readonly List<int> no_combo_set = LitJsonTool.GetIntArrayValue(data, "no_combo_set");
    private HintData[] found = [];

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.chance_combo, static record => ref record.combo_chance_times,
        static record => ref record.journeyChance_combo, static record => ref record.journeyCombo_chance_times,
        static record => ref record.ComboChanceList);

    /// <summary>A single one is found whenever there is any. The rest of the tray may be filled up with pieces that fit nowhere.</summary>
    public override bool InitStepData(BaseDifficultModes facts)
    {
        // With combo_number 2 and fill_combo 2, one shape for three lines and two for two lines
        // give the first and one of the others.
        found =
        [
            .. facts.allComboData.Where(group => group.Key >= combo_number).OrderByDescending(group => group.Key).SelectMany(group => group)
                .Where(combo => !no_combo_set.Contains(combo.GroupId)).Take(Math.Max(fill_combo, 1)),
        ];
        // Greys stay in facts.Greys, where other ways can still offer them. Their place 0, 0 is
        // only a filler, as GetGroupId reads nothing but the id.
        if (found.Length is 1 or 2 && grey_rate > 0 && facts.Random.NextSingle() <= grey_rate)
            found = [.. found, .. facts.Greys.Select(id => new HintData(id, 0, 0)).Take(pieces - found.Length)];
        return found.Length > 0;
    }

    public override int? GetGroupId(int index) => index + 1 < found.Length ? found[index + 1].GroupId : null;
}
