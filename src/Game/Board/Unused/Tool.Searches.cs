using HotFixTag;
using ZaroRivi;

namespace Patio.Game;

public static partial class Tool
{
    /// <summary>
    /// Two allowed shapes with their places, the second of which makes a combo thanks to the first; an empty list when
    /// there are none.
    /// </summary>
    /// <param name="destroyCount">Columns, or rows, that the second one must complete.</param>
    public static List<ThreeData<int, int, int>> getComboGroupList(int destroyCount, IReadOnlyCollection<int> ignore)
    {
        var shapes = Allowed.Reverse().Where(shape => !ignore.Contains(shape.Id)).ToArray();
        if (new ComboSearch(shapes, destroyCount, Surroundings.Clock).Find(Current) is not var (first, second)) return [];
        BoardFacts.Current.ComboFound(first, second);
        return [new(first.Shape.Id, first.X, first.Y), new(second.Shape.Id, second.X, second.Y)];
    }

    /// <summary>What there is to hint at: the piece's place in the tray, and the cells that it should cover.</summary>
    public static Dictionary<VudeHintType, SecondData<int, List<SecondData<int, int>>>> GetGroupChancePlacePosition(int clearCount) =>
        HintSearch.Find(Current, BoardFacts.Current.Tray(), clearCount)
            .ToDictionary(hint => hint.Key, hint => new SecondData<int, List<SecondData<int, int>>>(hint.Value.Piece, Positions(hint.Value.Spot.Places)));
}
