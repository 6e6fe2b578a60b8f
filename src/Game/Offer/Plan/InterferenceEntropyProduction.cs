using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers the shapes that can leave the board roughest.</summary>
public sealed class InterferenceEntropyProduction(JsonNode? data) : InterferenceBaseData(data)
{
    private int[] found = [];

    /// <summary>The board's outer edge when the tray was chosen: reports compare it with what the player made of it.</summary>
    public int CurBoardOutEdge { get; private set; }

    internal override InterferenceCounts Counts { get; } = new(static record => ref record.entropyProduction, static record => ref record.entropy_production_times);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        CurBoardOutEdge = Edges.Outer(facts.Board);
        found = [.. RoughPair.FindTray(facts.Board, facts.NamedShapes, secondAlone: true, facts.StartTime()).Select(shape => shape.Id)];
        return found.Length > 0;
    }

    public override int? GetGroupId(int index) => found[index + 1];
}
