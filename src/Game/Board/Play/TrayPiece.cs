namespace Patio.Game;

/// <summary>A piece in the tray. The rotate tool turns it; records keep what was dealt.</summary>
/// <param name="cargo">What one of its cells carries; nothing for most pieces. A piece with another cargo is another piece.</param>
public sealed class TrayPiece(Shape shape, int texture, int position, Cargo? cargo = null)
{
    private readonly Shape dealt = shape;

    public int Id => dealt.Id;

    /// <summary>The piece as it lies now.</summary>
    public Shape Shape { get; private set; } = shape;

    /// <summary>It lies otherwise than it was dealt, however many turns it took.</summary>
    public bool IsTurned => Shape != dealt;

    /// <summary>By how much it was turned, clockwise: 0 to 3.</summary>
    public int Quarters { get; private set; }

    /// <summary>The cell code of its plain cells.</summary>
    public int Texture => texture;

    /// <summary>−1, 0 and 1 for the slots from left to right, 2 for the hold slot.</summary>
    public int Position { get; set; } = position;

    /// <summary>What it carries, on the cell where that is now.</summary>
    public Cargo? Cargo { get; private set; } = cargo;

    public TrayEntry Entry => new(Id, texture, Position);

    /// <summary>
    /// Turns it clockwise into another shape of its family. Gives each cell's new place in the shape: what a cell carries
    /// goes with it.
    /// </summary>
    public IReadOnlyList<int> Turn(Shape shape, int quarters)
    {
        var places = Shape.PlacesAfterTurn(shape, quarters);
        Shape = shape;
        Quarters = (Quarters + quarters) % 4;
        if (Cargo is { } carried) Cargo = carried with { Cell = places[carried.Cell] };
        return places;
    }

    /// <summary>Lays it as it was dealt.</summary>
    public IReadOnlyList<int> TurnBack() => Turn(dealt, (4 - Quarters) % 4);

    public Placement At(int x, int y) =>
        new(this, Position, x, y, Quarters, IsTurned, [.. Shape.Offsets.Select((cell, index) => (x + cell.X, y + cell.Y, index == Cargo?.Cell ? Cargo.Value.Code : texture))]);
}
