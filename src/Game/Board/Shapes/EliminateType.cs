namespace ZaroRivi.Block;

/// <summary>What a line clear does to a cell.</summary>
public enum EliminateType
{
    /// <summary>It goes.</summary>
    Normal,

    /// <summary>It counts down and goes at zero.</summary>
    Count,

    /// <summary>It stays and is gathered.</summary>
    DontDestroy,

    /// <summary>It counts down, is gathered each time and goes at zero.</summary>
    Gather,
}
