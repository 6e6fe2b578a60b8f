using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>An apple tree in a pot. Each clear takes an apple, and it goes with the last one.</summary>
public sealed class TreeBlock : CountBlock
{
    private SceneObject[] apples = [];

    /// <summary>Apples that haven't flown away yet.</summary>
    private int hanging;

    public override void InitBlock(int code, BlockState state)
    {
        foreach (var apple in apples) apple.Active = true;
        EliminateNumber = hanging = apples.Length;
        base.InitBlock(code, state);
    }

    public override void SubtractionEliminateNumber()
    {
        base.SubtractionEliminateNumber();
        for (var i = 0; i < apples.Length; i++) apples[i].Active = i < EliminateNumber;
    }

    public override void EliminateBlock()
    {
        // Two lines at once take two, and may come as one reaction.
        while (hanging > Math.Max(EliminateNumber, 0)) Gathering.Fly?.Invoke(blockTag, apples[--hanging]);
        if (EliminateNumber <= 0) DestroySelf();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        apples = [.. imageComponent.Owner.Children.Where(static child => child.Name.StartsWith("apple-", StringComparison.Ordinal))];
    }
}
