using System.Numerics;
using Patio.Engine;

namespace MiniGame;

/// <summary>A mended thing appears large in the middle, between lights, and flies to its place.</summary>
public sealed class RepairAnim : Component
{
    [FromDrawing("repair-object")] private SceneObject repairObject = null!;
    [FromDrawing] private SceneObject backLight = null!;
    [FromDrawing] private SceneObject centerLight = null!;
    [FromDrawing] private SceneObject ring = null!;

    private Vector2 home;

    /// <param name="thing">Is copied: the one that flies.</param>
    /// <param name="target">Where it goes, and what takes its place there.</param>
    public void SetUI(SceneObject thing, SceneObject target)
    {
        thing.Copy(repairObject).Position = default;
        home = repairObject.Parent!.PlaceOf(target);
        foreach (var part in (SceneObject[])[repairObject, backLight, centerLight, ring]) part.Scale = default;
    }

    /// <param name="target">The same as before. It hops when the other one lands.</param>
    /// <param name="landed">Called then.</param>
    /// <param name="done">Called at the end, when nothing of this is seen any more.</param>
    public void ShowFinishAnim(SceneObject target, Action landed, Action done)
    {
        Owner.Active = true;
        Owner.GetOrAdd<Group>().Alpha = 0;
        Owner.Sequence()
            .Then(Owner.FadeTo(1, 0.3f))
            .Then(Shine(centerLight, 1.5f, 0.317f, -120, fadesAt: 0.167f))
            .With(Shine(backLight, 1.5f, 0.317f, -35, fadesAt: 0, fades: 0.183f))
            .With(Shine(ring, 2.05f, 0.933f, -120, fadesAt: 0.667f))
            .With(repairObject.Sequence()
                .Then(repairObject.ScaleTo(1.5f, 0.317f).Ease(Ease.CubicOut))
                .Then(repairObject.ScaleTo(1.4f, 0.133f).Ease(Ease.QuadIn))
                .Wait(0.483)
                .Then(repairObject.ScaleTo(1, 0.417f).Ease(Ease.SineOut))
                .With(repairObject.MoveTo(home, 0.417f).Ease(Ease.QuadIn))
                .Then(landed)
                .Then(target.ScaleTo(1.1f, 0.183f))
                .Then(target.ScaleTo(1, 0.083f).Ease(Ease.SineOut))
                .Wait(0.7))
            .Then(() => Owner.Active = false)
            .Then(done);
    }

    private static Sequence Shine(SceneObject light, float scale, float grows, float turn, float fadesAt, float fades = 0.267f) => light.Sequence()
        .Then(light.ScaleTo(scale, grows).Ease(Ease.CubicOut))
        .With(light.SpinTo(turn, 0.933f).Ease(Ease.Linear))
        .At(fadesAt, light.FadeTo(0, fades).Ease(Ease.Linear));
}
