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

    /// <summary>The last piece is judged alone. If even the worst one smooths the board, there is nothing to offer.</summary>
    public override bool InitStepData(BaseDifficultModes facts)
    {
        found = [];
        CurBoardOutEdge = Edges.Outer(facts.Board);
        var shapes = facts.NamedShapes;
        if (RoughPair.Find(facts.Board, shapes, secondAlone: true, facts.StartTime()) is not var (first, second, _)) return false;

        var (last, edge) = shapes.Select(shape => (shape, Edge: RoughPair.Roughest(facts.Board, shape))).MaxBy(candidate => candidate.Edge);
        if (edge < CurBoardOutEdge) return false;
        found = [first.Id, second.Id, last.Id];
        return true;
    }

    public override int? GetGroupId(int index) => found[index + 1];
}
