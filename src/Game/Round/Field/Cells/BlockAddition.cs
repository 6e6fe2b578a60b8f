namespace ZaroRivi.Block;

/// <summary>What lies on a plain tile, and what becomes of it when a clear reaches the tile.</summary>
public abstract class BlockAddition
{
    public abstract void ShowBlockAddition();

    public abstract void HidBlockAddition();

    public abstract void EliminateBlock();
}
