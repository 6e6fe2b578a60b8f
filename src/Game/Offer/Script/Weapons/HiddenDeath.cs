using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>
/// Offers a shape that fits but completes no line, and two that fit as well, though hardly any more once the first one lies.
/// Where there are none, two shapes that fit nowhere take their place.
/// </summary>
public sealed class HiddenDeath() : BaseWeapon(971, "hidden_death")
{
    /// <summary>A shape counts as shut out when more than this share of the first one's moves leave it no room.</summary>
    private const float enough = 0.6f;

    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        // A package can bring a shape twice, and the count would take it for two.
        Shape[] quiet = [.. facts.Allowed.Distinct().Reverse().Where(shape => QuietPair.IsQuiet(facts.Board, shape))];
        if (quiet.Length == 0) return;

        int[] found = [quiet[0].Id, .. FindShutOut(facts.Board, quiet).Take(2)];
        if (found.Length == 3)
        {
            offer.SetDefault(found);
            return;
        }

        offer.WeaponId = GreyBlock2.Id;
        offer.SetDefault([.. GreyBlock.Find(facts, 2)], enough: 2);
    }

    /// <summary>Those that are shut out most often first. The first shape may be one of them.</summary>
    private static IEnumerable<int> FindShutOut(Board board, Shape[] quiet)
    {
        Board[] moves = [.. quiet[0].Fits(board).Ascending.Select(place => board.With(quiet[0].At(place.X, place.Y)))];
        return moves.SelectMany(move => quiet.Where(shape => !Fits.Anywhere(move, shape))).CountBy(shape => shape.Id)
            .Where(count => (float)count.Value / moves.Length > enough).OrderByDescending(count => count.Value).Select(count => count.Key);
    }
}
