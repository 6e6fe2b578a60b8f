using HotFixTag;

namespace Patio.Game;

/// <summary>
/// Questions about boards under the names that the whole game uses. The answers come from plain classes beside it, which
/// take all they need; here the running game's board, tray and offer are filled in. Shapes come by id, counted from 1.
/// </summary>
public static partial class Tool
{
    private static ShapeTable Shapes => ShapeTable.Current;

    private static int[,] Current => RecordData.ChessData;

    /// <summary>The shapes that the offer may deal, in the order of the table.</summary>
    private static IEnumerable<Shape> Allowed
    {
        get
        {
            var ids = BoardFacts.Current.AllowedIds();
            return ids.Count == 0 ? Shapes.All : Shapes.All.Where(shape => ids.Contains(shape.Id));
        }
    }

    private static Shape ById(int id) => Shapes.At(id - 1);

    private static Shape[] Shuffled(IEnumerable<Shape> shapes)
    {
        var order = shapes.ToArray();
        outOfOrderArr(order);
        return order;
    }

    private static List<SecondData<int, int>> Positions(IEnumerable<(int X, int Y)> places) =>
        [.. places.Select(place => new SecondData<int, int>(place.X, place.Y))];
}
