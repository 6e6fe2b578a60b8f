using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>The last piece is any that may come.</summary>
public sealed class GreBlockCanPutRandom() : GreyBlockCanPut(931, "grey_can_put_random")
{
    protected override Shape DrawLast(BaseDifficultModes facts, List<Shape> shapes, GenWeaponData offer) => shapes[facts.Random.Next(shapes.Count)];
}
