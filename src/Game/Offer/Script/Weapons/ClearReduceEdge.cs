using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers shapes that go well together: each completes lines or smooths the board that the others leave.</summary>
/// <param name="count">Pieces to find.</param>
/// <param name="lines">So many make a move better than any that only smooths.</param>
public class ClearReduceEdge(int id = ClearReduceEdge.Id, string name = "fit_to_clear_3", int count = 3, int lines = 2) : BaseWeapon(id, name)
{
    internal const int Id = 400;

    /// <summary>The ids of such shapes. The record keeps the places, so that reports can tell whether the player found them.</summary>
    internal static int[] Find(BaseDifficultModes facts, int count, int lines = 2)
    {
        var moves = EdgeSearch.Several(facts.Board, facts.Shuffled(facts.Allowed), lines, count);
        facts.Round.High.Fit2GroupDatas = [.. moves];
        facts.Round.High.Fit2PutTag = 0;
        return [.. moves.Select(move => move.BlockID)];
    }

    protected sealed override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) => offer.SetDefault(Find(facts, count, lines), enough: count);
}
