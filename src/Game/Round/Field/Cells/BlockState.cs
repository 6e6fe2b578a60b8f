namespace ZaroRivi.Block;

/// <summary>How a cell looks.</summary>
public enum BlockState
{
    /// <summary>In the tray or in the hand.</summary>
    Normal,

    /// <summary>Lit: its line is about to clear.</summary>
    Up,
    DownLight,

    /// <summary>On the board.</summary>
    Down,

    /// <summary>Unglazed, since its piece fits nowhere.</summary>
    Gray,
}
