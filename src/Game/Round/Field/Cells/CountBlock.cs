namespace ZaroRivi.Block;

/// <summary>A cell that takes several clears.</summary>
public abstract class CountBlock : Block
{
    /// <summary>Clears that it still takes.</summary>
    public int EliminateNumber { get; protected set; }

    /// <summary>A clear has hit it. It shows at once what it lost; what it gives away comes with <see cref="Block.EliminateBlock"/>.</summary>
    public virtual void SubtractionEliminateNumber() => EliminateNumber--;
}
