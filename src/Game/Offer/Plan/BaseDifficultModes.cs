using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>What is known of the board while a tray is chosen. The board doesn't change meanwhile.</summary>
public sealed class BaseDifficultModes
{
    private static readonly TimeSpan timeOut = TimeSpan.FromMilliseconds(200);

    private readonly Func<IReadOnlyCollection<int>> allowedIds;
    private List<int>? greys;
    private ILookup<int, HintData>? combos;
    private List<CloseData>? fits;

    /// <param name="allowedIds">The shapes that the base model may deal at the moment. An empty list allows all of them.</param>
    /// <param name="unavailable">See <see cref="UnavailableTag"/>.</param>
    public BaseDifficultModes(RoundState round, ShapeTable shapes, Func<IReadOnlyCollection<int>> allowedIds, bool unavailable, Random random)
    {
        (Round, Shapes, Board, UnavailableTag, Random) = (round, shapes, round.Board, unavailable, random);
        this.allowedIds = allowedIds;
    }

    public RoundState Round { get; }

    public ShapeTable Shapes { get; }

    public Board Board { get; }

    public Random Random { get; }

    /// <summary>The hold slot is blocked by a piece that fits nowhere, so no other such piece may come.</summary>
    public bool UnavailableTag { get; }

    /// <summary>The allowed shapes that can complete lines, each with its best place, by the number of lines.</summary>
    /// <remarks>Found when first asked for: the weights of a level's tray are chosen only with its first piece.</remarks>
    public ILookup<int, HintData> allComboData => combos ??= FindCombos();

    /// <inheritdoc cref="TrayRules"/>
    public bool KnowsFits { get; init; } = true;

    /// <summary>
    /// The allowed shapes that fit snugly somewhere, so that the board gets smoother, each with its tightest place. The largest come
    /// last: who offers them begins there.
    /// </summary>
    public IReadOnlyList<CloseData> fitBlockArray => fits ??= !KnowsFits ? [] : [.. Allowed.Select(Tightest).OfType<CloseData>().OrderBy(fit => Shapes.At(fit.groupId - 1).Count)];

    /// <summary>The allowed shapes that fit nowhere, shuffled. Who offers one may take it out, so that nobody offers it again.</summary>
    public List<int> Greys => greys ??= Shuffled(Allowed.Where(shape => !CanPlace(shape)).Select(shape => shape.Id));

    /// <summary>In the order of the table.</summary>
    public IEnumerable<Shape> Allowed
    {
        get
        {
            var ids = allowedIds();
            return ids.Count == 0 ? Shapes.All : Shapes.All.Where(shape => ids.Contains(shape.Id));
        }
    }

    /// <summary>The allowed shapes, shuffled. An empty list, which allows all shapes elsewhere, allows none here.</summary>
    public List<Shape> NamedShapes => Shuffled(allowedIds().Select(id => Shapes.At(id - 1)));

    /// <summary>The place in the table of an allowed shape that fits, by chance; the smallest shape when there is none.</summary>
    public int DrawFitting() => Shuffled(Allowed).Find(CanPlace)?.Id - 1 ?? 0;

    public bool CanPlace(Shape shape) => Fits.Anywhere(Board, shape);

    /// <summary>A shape that clears a line, and one of the greys that fits only once this has happened.</summary>
    public (Shape First, Shape Grey)? FindFreeing(IEnumerable<Shape> shapes) =>
        FreeingPair.Find(Board, shapes, Greys.ConvertAll(id => Shapes.At(id - 1)), StartTime());

    /// <summary>Tells whether a search that begins now should come to an end.</summary>
    public Func<bool> StartTime()
    {
        var start = Round.Clock.GetTimestamp();
        return () => Round.Clock.GetElapsedTime(start) > timeOut;
    }

    public List<T> Shuffled<T>(IEnumerable<T> items)
    {
        var order = items.ToArray();
        Random.Shuffle(order);
        return [.. order];
    }

    private ILookup<int, HintData> FindCombos() =>
        Allowed.Select(shape => (Shape: shape, Best: Clears.Best(Board, shape))).Where(found => found.Best is not null)
            .ToLookup(found => found.Best!.Value.Lines, found => new HintData(found.Shape.Id, found.Best!.Value.X, found.Best.Value.Y));

    private CloseData? Tightest(Shape shape)
    {
        CloseData? tightest = null;
        foreach (var (x, y) in Fits.Places(Board, shape))
        {
            var loose = Edges.Looseness(Board, shape.At(x, y));
            if (loose < (tightest?.closeCount ?? int.MaxValue) && Edges.Change(Board, shape, x, y) < 0) tightest = new(x, y, loose, shape.Id);
        }

        return tightest;
    }

    /// <summary>A place for a shape, and in how many rows and columns the cells beside it stay open.</summary>
    public readonly record struct CloseData(int x, int y, int closeCount, int groupId);
}
