using System.Globalization;
using System.Numerics;
using HotFixTag;
using Tools;

namespace Patio.Game;

public static partial class Tool
{
    /// <summary>The places of the allowed shapes on the current board, from the lowest column and row up. Those that fit nowhere are left out.</summary>
    /// <param name="ids">Only these; all without.</param>
    public static OrderedDictionary<Shape, List<(int X, int Y)>> GetAllGroupPlacePosition(IReadOnlyCollection<int>? ids = null)
    {
        Board board = Current;
        return new(Shuffled(Allowed).Where(shape => ids?.Contains(shape.Id) != false && Fits.Anywhere(board, shape))
            .Select(shape => KeyValuePair.Create(shape, shape.Fits(board).Ascending.ToList())));
    }

    /// <summary>The allowed shapes that fit somewhere, shuffled.</summary>
    public static List<int> GetPutIntoGroupId() => Ids(Shuffled(Allowed).Where(numOfCanPlace));

    /// <summary>The same of all shapes.</summary>
    public static List<int> getPlaceListBlockID() => Ids(Shuffled(Shapes.All).Where(numOfCanPlace));

    /// <summary>All shapes that can complete a line now.</summary>
    public static List<int> GetDestroyBlockGroupId()
    {
        Board board = Current;
        return Ids(Shapes.All.Where(shape => !Clears.Places(board, shape).IsEmpty));
    }

    /// <summary>Each place where an allowed shape would complete a line.</summary>
    public static List<ThreeData<int, int, int>> GetClearIds()
    {
        Board board = Current;
        return [.. Allowed.SelectMany(shape => Clears.Places(board, shape).Descending, static (shape, place) => new ThreeData<int, int, int>(shape.Id, place.X, place.Y))];
    }

    /// <summary>As <see cref="GetChangeChessEdge"/>, with the sides along the border.</summary>
    public static int GetChangeOutChessEdge(Board board, int id, SecondData<int, int> position)
    {
        var cells = ById(id).At(position.Value1, position.Value2) & board.Bed.Cells;
        return cells.Count == ById(id).Offsets.Count ? Edges.Outer(board.With(cells)) - Edges.Outer(board) : 0;
    }

    /// <summary>Empty cells with no empty one beside them.</summary>
    public static int GetDeadNums(Board board) =>
        board.Empty.Ascending.Count(cell => !board.Empty[cell.X - 1, cell.Y] && !board.Empty[cell.X + 1, cell.Y] && !board.Empty[cell.X, cell.Y - 1] && !board.Empty[cell.X, cell.Y + 1]);

    /// <summary>As <see cref="NewcanBlockPlaceNumDifficult"/>, for the current board and with two decimals, noted for reports.</summary>
    public static float NewcanPlaceNumDifficult()
    {
        var lost = FloatRetainN(NewcanBlockPlaceNumDifficult(Current), 2);
        RecordData.hData.dynamicDiffStepEsValue += string.Create(CultureInfo.InvariantCulture, $":{lost:F}");
        return lost;
    }

    /// <summary>Shuffles in place.</summary>
    public static void outOfOrderList<T>(List<T> list) => Surroundings.Random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));

    /// <summary>The way from the one to the other, in degrees.</summary>
    public static float GetTwoPosintAngle(Vector2 p1, Vector2 p2) => float.RadiansToDegrees(MathF.Atan2(p2.Y - p1.Y, p2.X - p1.X));

    /// <summary>"1:2,3:4" as pairs. What is no pair is left out.</summary>
    public static List<List<float>> getTopicList(string text) =>
        [.. text.Split(',').Select(static part => part.Split(':')).Where(static part => part.Length == 2).Select(static part => part.Select(StringTools.ToFloat).ToList())];
}
