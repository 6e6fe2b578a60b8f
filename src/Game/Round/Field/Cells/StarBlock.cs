using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>A star, which flies to where stars are counted.</summary>
public sealed class StarBlock(SceneObject star) : BlockAddition
{
    public override void ShowBlockAddition() => star.Active = true;

    public override void HidBlockAddition() => star.Active = false;

    public override void EliminateBlock() => Gathering.Fly?.Invoke((int)BlockType.Star, star);
}
