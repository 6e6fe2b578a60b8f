using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers two shapes that smooth the board, and one that then completes the most lines.</summary>
public sealed class ConduciveCombo() : BaseWeapon(Id, "conducive_combo")
{
    internal const int Id = 411;

    /// <summary>With no more empty cells than this there is nothing to smooth.</summary>
    private const int fewestEmpty = 20;

    /// <summary>Three ids, 0 for a piece that wasn't found; none on a crowded board.</summary>
    internal static int[] Find(BaseDifficultModes facts)
    {
        if (facts.Board.Empty.Count <= fewestEmpty) return [];
        var moves = EdgeSearch.Several(facts.Board, [.. facts.Allowed.Reverse()], lines: null, count: 2);
        var board = moves.Aggregate(facts.Board, (board, move) => board.With(facts.Shapes.At(move.BlockID - 1).At(move.Position.Value1, move.Position.Value2)));
        var last = facts.Allowed.Select(shape => (shape.Id, Lines: Clears.Best(board, shape)?.Lines ?? 0)).Prepend((Id: 1, Lines: 0)).MaxBy(best => best.Lines);
        return [moves.ElementAtOrDefault(0)?.BlockID ?? 0, moves.ElementAtOrDefault(1)?.BlockID ?? 0, last.Id];
    }

    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        var found = Find(facts);
        if (found.Length == 0) offer.WeaponId = ClearReduceEdge.Id;
        offer.SetDefault([.. found, .. ClearReduceEdge.Find(facts, 3 - found.Length)]);
    }
}
