/*
 * Keeps the first grey_block ids of facts.Greys and hands them out from index −1 on, with null for
 * the rest of the tray.
 */
using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers shapes that fit nowhere now. What else is in the tray must make room for them.</summary>
public sealed class InterferenceUnavailable(JsonNode? data) : InterferenceBaseData(data)
{
    private readonly int grey_block = LitJsonTool.GetIntValue(data, "grey_block");
    private int[] BlockIds = [];

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.chance_unavailable_random, static record => ref record.unavailable_random_times,
        static record => ref record.journeyChance_unavailable_random, static record => ref record.journeyUnavailable_random_times,
        static record => ref record.GreyList, FirstId: 1);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        // UnavailableTag, an empty Greys or a grey_block of 0 all end in an empty array, and so in
        // a refusal.
        BlockIds = facts.UnavailableTag ? [] : [.. facts.Greys.Take(grey_block)];
        return BlockIds.Length > 0;
    }

    /// <summary>
    /// With one id kept, −1 gives it, while 0 and 1 give null.
    /// </summary>
    public override int? GetGroupId(int index) => index + 1 < BlockIds.Length ? BlockIds[index + 1] : null;
}
