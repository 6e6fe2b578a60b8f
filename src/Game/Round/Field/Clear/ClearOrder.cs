namespace Patio.Game;

/// <summary>When each cell of a full line goes, in seconds after the move.</summary>
public static class ClearOrder
{
    /// <summary>The usual way in which lines clear.</summary>
    public const int Usual = 1;

    /// <summary>The way in which a piece lands first, with more weight than usual, for so many seconds.</summary>
    public const int AfterLanding = 10;

    /// <inheritdoc cref="AfterLanding"/>
    public const float LandingTime = 0.24f;

    /// <param name="style">The way in which lines clear, from the settings; 0 slides them away.</param>
    public static float Delay(int style, ClearedCell cell, int size)
    {
        // A box has no ends, so it goes as a whole.
        if (FullLines.IsBox(cell.Line)) return 0.035f;

        // Beams begin at the lower end of a column, and at the right end of a row.
        var step = IsRow(cell) ? size - 1 - cell.Index : cell.Index;
        return style switch
        {
            0 => 0.06f * cell.Index + 0.1f,
            Usual or 4 or 6 or 11 => 0.035f,
            5 => 0.06f * step + 0.06f,
            7 => GameConfig.destroyDelayTime1[cell.Index],
            8 => 0.04f * cell.Index + 0.06f,
            9 => 0.06f * cell.Index + 0.06f,
            AfterLanding => 0.07f * step + 0.035f,
            _ => 0.035f * step + 0.035f,
        };
    }

    /// <summary>Seconds from when a cell is seen to go until it gives away what it held.</summary>
    public static float Lag(int style) => style switch
    {
        5 => 0.1f,
        8 => 0.06f,
        _ => 0,
    };

    /// <summary>How many steps along its line a cell lies away from the piece that completed it, in a box by the shortest way.</summary>
    public static int StepsFrom(Placement piece, ClearedCell cell) => FullLines.IsBox(cell.Line)
        ? piece.Cells.Min(part => Math.Abs(part.X - cell.X) + Math.Abs(part.Y - cell.Y))
        : IsRow(cell)
            ? piece.Cells.Where(part => part.Y == cell.Y).Min(part => Math.Abs(part.X - cell.X))
            : piece.Cells.Where(part => part.X == cell.X).Min(part => Math.Abs(part.Y - cell.Y));

    /// <summary>Whether a beam of light runs along the line first.</summary>
    public static bool HasBeam(int style) => style is 2 or 3 or 5 or AfterLanding;

    public static bool IsRow(ClearedCell cell) => FullLines.IsRow(cell.Line);
}
