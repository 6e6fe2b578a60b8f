using System.Numerics;
using Patio.Engine;

namespace ZaroRivi;

/// <summary>Says after a lesson of the short course that it went well, with a tile for each lesson so far. It goes by itself.</summary>
public sealed class GuideEffect : Component
{
    /// <summary>How long it is seen.</summary>
    public const float Seconds = 2.15f;

    [FromDrawing] private Label stepWords = null!;
    [FromDrawing] private SceneObject newTile = null!;
    [FromDrawing("done-0")] private SceneObject doneTile = null!;

    /// <param name="index">The lesson, from 0. After the last one that the banner has room for, that one stays.</param>
    public void SetIndex(int index)
    {
        index = Math.Clamp(index, 0, 2);
        stepWords.Key = $"course_step_{index + 1}";
        newTile.Position = PlaceOf(index);
        doneTile.Active = index > 0;
        for (var earlier = 1; earlier < index; earlier++) doneTile.Copy(doneTile.Parent).Position = PlaceOf(earlier);
    }

    protected override void OnEnabled() => After(Seconds, () => Owner.Destroy());

    private Vector2 PlaceOf(int step) => Owner.Find($"step-{step}")!.Position;
}
