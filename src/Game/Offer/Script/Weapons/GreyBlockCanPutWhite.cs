/*
 * Changes only the last draw of GreyBlockCanPut: chance picks among the shapes not listed in
 * facts.Greys.
 */
using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>The last piece fits.</summary>
public sealed class GreyBlockCanPutWhite() : GreyBlockCanPut(Id, "grey_can_put_white")
{
    /// <summary>
    /// GreyBlockCanPut also records its tray under this id when its list of greys runs out.
    /// </summary>
    internal const int Id = 932;

    protected override Shape DrawLast(BaseDifficultModes facts, List<Shape> shapes, GenWeaponData offer)
    {
        var white = shapes.FindAll(shape => !facts.Greys.Contains(shape.Id));
        return white[facts.Random.Next(white.Count)];
    }
}
