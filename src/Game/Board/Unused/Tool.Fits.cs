using System.Globalization;
using System.Numerics;
using HotFixTag;
using ZaroRivi;

namespace Patio.Game;

public static partial class Tool
{
    private static readonly Dictionary<Shape, List<string>> offsetTexts = [];

    /// <summary>A shape's cells as texts "dx,dy" from its anchor, for records and cells that are named so.</summary>
    public static List<string> getBlockGroupCheckArray(Shape shape)
    {
        if (!offsetTexts.TryGetValue(shape, out var texts))
            offsetTexts[shape] = texts = [.. shape.Offsets.Select(offset => string.Create(CultureInfo.InvariantCulture, $"{offset.X},{offset.Y}"))];
        return texts;
    }

    public static bool CheckBlockGroupIndexCanPlace(Shape shape, Board board, int x, int y) => Fits.At(board, shape, x, y);

    public static bool CheckBlockGroupIndexCanPlace(int id, Board board, int x, int y) => Fits.At(board, ById(id), x, y);

    public static bool CheckBlockGroupCanPlace(Shape shape, Board board) => Fits.Anywhere(board, shape);

    /// <summary>Whether it fits anywhere: a yes or no, despite the name.</summary>
    public static bool numOfCanPlace(Shape shape) => Fits.Anywhere(Current, shape);

    /// <inheritdoc cref="numOfCanPlace(Shape)"/>
    public static bool numOfCanPlace(Shape shape, Board board) => Fits.Anywhere(board, shape);

    /// <inheritdoc cref="numOfCanPlace(Shape)"/>
    public static bool numOfCanPlace(int id) => Fits.Anywhere(Current, ById(id));

    /// <summary>The number of its places on the current board.</summary>
    public static int numOfCanPlace(int[,] form) => numOfBoardCanPlace(new(form), Current);

    /// <summary>The number of its places on an empty board.</summary>
    public static int numOfCanPlaceAll(int[,] form) => numOfBoardCanPlace(new(form), new(Bed.Of(GameConfig.chessRank), default));

    public static int numOfBoardCanPlace(Shape shape, Board board) => shape.Fits(board).Count;

    public static int HasPlaceNum() => ((Board)Current).Filled.Count;

    /// <summary>From the highest column and row down.</summary>
    public static List<SecondData<int, int>> GetBlockPlacableLocation(Board board, int id, int minX = 0, int minY = 0) =>
        Positions(Fits.Places(board, ById(id)).Where(place => place.X >= minX && place.Y >= minY));

    /// <summary>Every allowed shape in shuffled order with its places, those without any, too.</summary>
    public static OrderedDictionary<int, StepBlockData> GetBlockGroupsPutData(Board board)
    {
        OrderedDictionary<int, StepBlockData> found = [];
        foreach (var shape in Shuffled(Allowed.Distinct()))
        {
            var data = new StepBlockData(shape.Id);
            foreach (var (x, y) in Fits.Places(board, shape)) data.AddPutPosition(new(x, y));
            found.Add(shape.Id, data);
        }

        return found;
    }

    /// <summary>The places of the allowed shapes on the current board, from the lowest column and row up. Those that fit nowhere are left out.</summary>
    /// <param name="ids">Only these; all without.</param>
    public static OrderedDictionary<Shape, List<(int X, int Y)>> GetAllGroupPlacePosition(IReadOnlyCollection<int>? ids = null)
    {
        Board board = Current;
        return new(Shuffled(Allowed.Distinct()).Where(shape => ids?.Contains(shape.Id) != false && Fits.Anywhere(board, shape))
            .Select(shape => KeyValuePair.Create(shape, shape.Fits(board).Ascending.ToList())));
    }

    /// <summary>A shape's places on the current board, numbered from 1, from the lowest column and row up.</summary>
    public static Dictionary<int, Vector2> BlocknumOfCanPlaceAll(Shape shape) =>
        shape.Fits(Current).Ascending.Index().ToDictionary(place => place.Index + 1, place => new Vector2(place.Item.X, place.Item.Y));

    /// <summary>The cells that a piece covers there; none when it doesn't fit.</summary>
    public static List<SecondData<int, int>> GetBlockDataPutPosition(Shape shape, int x, int y) =>
        Fits.At(Current, shape, x, y) ? Positions(new Spot(shape, x, y).Places) : [];

    /// <summary>The cells that a piece covers in its only place; none when it has several places or none.</summary>
    public static List<SecondData<int, int>> GetBlockDataOnlyPutPosition(Shape shape) =>
        Fits.Places(Current, shape).Take(2).ToArray() is [var (x, y)] ? Positions(new Spot(shape, x, y).Places) : [];

    /// <summary>So many of the allowed shapes that fit, by chance. An empty list allows none here.</summary>
    public static List<int> GetCanPutBlock(int count)
    {
        var ids = BoardFacts.Current.AllowedIds().ToArray();
        outOfOrderArr(ids);
        return [.. ids.Where(numOfCanPlace).Take(count)];
    }

    /// <summary>The allowed shapes that fit somewhere, shuffled.</summary>
    public static List<int> GetPutIntoGroupId() => Ids(Shuffled(Allowed).Where(numOfCanPlace));

    /// <summary>The shapes of the whole table that fit somewhere, shuffled.</summary>
    public static List<int> getPlaceListBlockID() => Ids(Shuffled(Shapes.All).Where(numOfCanPlace));

    /// <summary>One of the allowed shapes that fit, by chance; 1 when there is none.</summary>
    public static int getPlaceBlockGroupId() => Shuffled(Allowed).FirstOrDefault(numOfCanPlace)?.Id ?? 1;

    /// <summary>All shapes by their number of places, 4 and more together.</summary>
    public static Dictionary<int, List<int>> getPlaceList() => ByPlaces(Shapes.All, 4);

    /// <summary>All shapes but these by their number of places.</summary>
    public static Dictionary<int, List<int>> canPlaceNumDifficult(IReadOnlyCollection<int> ignore) =>
        ByPlaces(Shapes.All.Where(shape => !ignore.Contains(shape.Id)), int.MaxValue);

    /// <summary>Writes a piece that fits there. Some cells may have a code of their own, named by their offset text.</summary>
    public static void PlaceBlock(Shape shape, int[,] board, int x, int y, IReadOnlyDictionary<string, int>? special = null)
    {
        foreach (var ((dx, dy), text) in shape.Offsets.Zip(getBlockGroupCheckArray(shape)))
            board[x + dx, y + dy] = special?.GetValueOrDefault(text) is { } code and not 0 ? code : 1;
    }

    /// <inheritdoc cref="PlaceBlock(Shape, int[,], int, int, IReadOnlyDictionary{string, int})"/>
    public static void PlaceBlock(int id, int[,] board, int x, int y, IReadOnlyDictionary<string, int>? special = null) =>
        PlaceBlock(ById(id), board, x, y, special);

    private static Shape ById(int id) => Shapes.At(id - 1);

    private static List<SecondData<int, int>> Positions(IEnumerable<(int X, int Y)> places) =>
        [.. places.Select(place => new SecondData<int, int>(place.X, place.Y))];

    private static Dictionary<int, List<int>> ByPlaces(IEnumerable<Shape> shapes, int most)
    {
        Board board = Current;
        return Shuffled(shapes).GroupBy(shape => Math.Min(numOfBoardCanPlace(shape, board), most), shape => shape.Id)
            .ToDictionary(group => group.Key, group => group.ToList());
    }
}
