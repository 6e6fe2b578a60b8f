using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The shapes that the game can offer, in the order of their ids. Offers speak of places in the table, counted from 0,
/// everybody else of ids, counted from 1.
/// </summary>
/// <param name="packed">Families that are dealt only while a package has them.</param>
public sealed partial class ShapeTable(IReadOnlyList<Shape> shapes, params IReadOnlyCollection<int> packed)
{
    /// <summary>The id of three by three cells: hard to place, and counted apart.</summary>
    public const int LargeSquare = 19;

    private static readonly Lazy<ShapeTable> shipped = new(Load, LazyThreadSafetyMode.PublicationOnly);

    static ShapeTable() => StaticState.OnReset(static () =>
    {
        if (shipped.IsValueCreated) shipped.Value.Pack([]);
    });

    private readonly ILookup<int, Shape> families = shapes.ToLookup(shape => shape.Type);

    /// <summary>The table that comes with the game.</summary>
    public static ShapeTable Current => shipped.Value;

    /// <summary>What may be dealt.</summary>
    public IReadOnlyList<Shape> All { get; private set; } = [.. shapes.Where(shape => !packed.Contains(shape.Type))];

    /// <summary>Shapes that may be dealt because a package has brought them.</summary>
    public IReadOnlyList<Shape> Lent { get; private set; } = [];

    /// <summary>Of all shapes, packed ones included.</summary>
    public int Count => shapes.Count;

    /// <summary>Nobody can play without shapes, so those that the game was built with hold where the table can't be used.</summary>
    public static ShapeTable Load()
    {
        try
        {
            return Read(Assets.Text(GameConfig.AllBlockDataName));
        }
        catch (Exception exception) when (exception is IOException or JsonException)
        {
            Log.Error($"The table of shapes can't be used: {exception.Message}");
            return Read(StartTables.BuiltIn(GameConfig.AllBlockDataName));
        }
    }

    public static ShapeTable Read(string json) => Json.ReadTable(json, ShapesJson.Default, static (Root table) =>
        new ShapeTable([.. table.blockArray.Select(static (row, place) => row.id == place + 1
            ? new Shape(Matrix(row.form), row.id, row.type, row.count)
            : throw new FormatException($"shape {row.id} stands at place {place}"))]));

    /// <summary>By place in the table. A place outside gives the nearest end.</summary>
    public Shape At(int index) => shapes[Math.Clamp(index, 0, shapes.Count - 1)];

    /// <summary>From now on packages have these families and no other. One that is named twice lies there twice.</summary>
    public void Unpack(IReadOnlyCollection<int> types)
    {
        All = [.. shapes.SelectMany(shape => Enumerable.Repeat(shape, packed.Contains(shape.Type) ? types.Count(type => type == shape.Type) : 1))];
        Lent = [.. All.Where(shape => packed.Contains(shape.Type))];
    }

    /// <summary>Puts families aside for packages. The shipped game has none.</summary>
    public void Pack(IReadOnlyCollection<int> types)
    {
        packed = types;
        Unpack([]);
    }

    /// <summary>All turns of a shape, each a quarter clockwise from the one before.</summary>
    public IEnumerable<Shape> Family(Shape shape) => families[shape.Type];

    /// <summary>Whether a shape looks otherwise when it is turned.</summary>
    public bool CanTurn(Shape shape) => Family(shape).Skip(1).Any();

    private static int[,] Matrix(int[][] columns)
    {
        var form = new int[columns.Length, columns[0].Length];
        for (var x = 0; x < columns.Length; x++)
        {
            for (var y = 0; y < columns[x].Length; y++) form[x, y] = columns[x][y];
        }

        return form;
    }

    private sealed record Root(Row[] blockArray);

    private sealed record Row(int id, int type, int count, int[][] form);

    [JsonSerializable(typeof(Root))]
    private sealed partial class ShapesJson : JsonSerializerContext;
}
