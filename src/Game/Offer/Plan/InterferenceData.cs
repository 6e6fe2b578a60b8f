using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>
/// A round's plan: ways to step in for the base model, each with entries for different times. For every tray the ways are
/// asked in the order that the settings give, and the first one that has pieces to offer and whose chance comes owns the
/// tray. One draw decides for all of them.
/// </summary>
/// <param name="priorities">The names of the ways, in the order of this tray.</param>
public sealed class InterferenceData(JsonNode? plan, RoundProgress now, Func<IReadOnlyList<string>> priorities) : IOfferPlan
{
    /// <summary>By the names in priorities. One of them is called otherwise in plans.</summary>
    private readonly Dictionary<string, Way> ways = new()
    {
        ["fit_block"] = new(InterferenceType.fit_block, Entries(plan, "fit_block", data => new InterferenceFitBlock(data))),
        ["combo_chance"] = new(InterferenceType.combo_chance, Entries(plan, "combo_chance", data => new InterferenceComboChance(data))),
        ["blank_percent"] = new(InterferenceType.blank_percent,
            [.. Entries(plan, "blank_percent", data => InterferenceBlankPercent.ReadAll(data, now)).SelectMany(entries => entries)]),
        ["unavailable_random"] = new(InterferenceType.unavailable_random, Entries(plan, "unavailable_random", data => new InterferenceUnavailable(data))),
        ["flipped_fit"] = new(InterferenceType.flipped_fit, Entries(plan, "flipped_fit", data => new InterferenceFlippedFit(data))),
        ["grey_fit_combo"] = new(InterferenceType.grey_fit_combo, Entries(plan, "grey_fit_combo", data => new InterferenceGreyFitCombo(data))),
        ["fit2_block"] = new(InterferenceType.fit_block_2, Entries(plan, "fit_block_2", data => new InterferenceFitTwoBlock(data))),
        ["grey_can_put"] = new(InterferenceType.grey_can_put, Entries(plan, "grey_can_put", data => new InterferenceNonFatalGreyBlock(data))),
        ["add_edge_max"] = new(InterferenceType.add_edge_max, Entries(plan, "add_edge_max", data => new InterferenceEntropyProduction(data))),
    };

    private InterferenceBaseData? owner;

    /// <summary>The ways to step in, by the numbers that reports know.</summary>
    public enum InterferenceType
    {
        None,
        fit_block,
        combo_chance,
        blank_percent,
        unavailable_random,
        flipped_fit,
        grey_fit_combo,
        fit_block_2,
        grey_can_put,
        add_edge_max,
    }

    /// <summary>Who chose the latest tray.</summary>
    public InterferenceType CurrentType { get; private set; }

    /// <summary>The entry by which it did. Those for an empty share of the board aren't told.</summary>
    public InterferenceBaseData? CurrentInterferenceData => owner is InterferenceBlankPercent ? null : owner;

    public bool ShowRotateGuide => owner is InterferenceFlippedFit { ShowsTurn: true };

    public int GetInterferenceGroupId(int proposal, int index, BaseDifficultModes facts)
    {
        if (index == -1) return ChooseOwner(facts) ?? proposal;
        return owner is null ? proposal : Offer(owner, index, facts) ?? proposal;
    }

    public void StandBack() => (owner, CurrentType) = (null, InterferenceType.None);

    private int? ChooseOwner(BaseDifficultModes facts)
    {
        StandBack();
        var draw = facts.Random.NextSingle();
        foreach (var name in priorities().GroupBy(static name => name))
        {
            if (!ways.TryGetValue(name.Key, out var way) || way.Entries.FirstOrDefault(entry => entry.GetStepSwitch(now, facts.Board)) is not { } entry) continue;
            if (!entry.InitStepData(facts)) continue;

            // Reports count a way as often as the order names it.
            foreach (var _ in name) entry.Counts.CountChance(facts.Round.High);
            if (!entry.Admits(draw) || Offer(entry, -1, facts) is not { } piece) continue;
            (owner, CurrentType) = (entry, way.Type);
            return piece;
        }

        return null;
    }

    private int? Offer(InterferenceBaseData entry, int index, BaseDifficultModes facts)
    {
        if (entry.GetGroupId(index) is not { } id) return null;
        entry.Counts.CountPiece(facts.Round.High, id, isFirst: index == -1);
        return id - 1;
    }

    private static T[] Entries<T>(JsonNode? plan, string key, Func<JsonNode?, T> read) => [.. (plan?[key] as JsonArray ?? []).Select(read)];

    private sealed record Way(InterferenceType Type, IReadOnlyList<InterferenceBaseData> Entries);
}
