using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>An apple tree in a pot. Each clear takes an apple, and it goes with the last one.</summary>
public sealed class TreeBlock : CountBlock
{
    private SceneObject[] apples = [];

    public override void InitBlock(int code, BlockState state)
    {
        foreach (var apple in apples) apple.Active = true;
        EliminateNumber = apples.Length;
        base.InitBlock(code, state);
    }

    public override void SubtractionEliminateNumber()
    {
        base.SubtractionEliminateNumber();
        for (var i = 0; i < apples.Length; i++) apples[i].Active = i < EliminateNumber;
    }

    public override void EliminateBlock()
    {
        // The one that has just gone from the tree.
        Gathering.Fly?.Invoke(blockTag, apples[Math.Clamp(EliminateNumber, 0, apples.Length - 1)]);
        if (EliminateNumber <= 0) DestroySelf();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        apples = [.. imageComponent.Owner.Children.Where(static child => child.Name.StartsWith("apple-", StringComparison.Ordinal))];
    }
}
