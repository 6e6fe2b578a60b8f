using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>One entry of a plan: when to step in for the base model, how likely, and with which pieces.</summary>
public abstract class InterferenceBaseData(JsonNode? data)
{
    /// <summary>Of the trays in which there is something to offer; −1 for never.</summary>
    public float rate { get; } = LitJsonTool.GetFloatValue(data, "rate", -1);

    /// <summary>Trays, or percents of the best score; see <see cref="RoundProgress.DefaultBestScore"/>.</summary>
    public (int From, int To) step { get; } = Window(data, "step");

    /// <summary>Percents of a Journey level.</summary>
    public (int From, int To) progress { get; } = Window(data, "progress");

    /// <summary>What the record counts of it.</summary>
    internal abstract InterferenceCounts Counts { get; }

    /// <summary>Whether it is this entry's time. All ends are included.</summary>
    public virtual bool GetStepSwitch(RoundProgress now, Board board)
    {
        if (now.IsJourney) return step is (not -1, not -1) ? Holds(step, now.Trays) : Holds(progress, now.Percent);
        return now.DefaultBestScore == -1 ? Holds(step, now.Trays) : !(now.Percent < step.From || now.Percent > step.To);
    }

    /// <summary>Looks for the pieces of a new tray. False when there is nothing to offer.</summary>
    public abstract bool InitStepData(BaseDifficultModes facts);

    /// <summary>The shape for this call, by its id. None leaves the proposal.</summary>
    public abstract int? GetGroupId(int index);

    /// <param name="draw">From 0 to 1, the same for everybody who could step in.</param>
    public virtual bool Admits(float draw) => draw <= rate;

    private static (int, int) Window(JsonNode? data, string key) =>
        LitJsonTool.GetIntArrayValue(data, key) is [var from, var to, ..] ? (from, to) : (-1, -1);

    private static bool Holds((int From, int To) window, float value) => window.From <= value && value <= window.To;
}
