using Patio.Engine;

namespace Patio.Game;

/// <summary>The light of a hint: it comes and goes twice, softly, and then leaves the player alone for a while.</summary>
public static class HintGlow
{
    private const float swell = 0.6f;
    private const float rest = 1.5f;

    /// <summary>On a cell of a piece.</summary>
    public static Sequence On(Visual light) =>
        Twice(light.Owner, () => light.FadeTo(1, swell), () => light.FadeTo(0, swell));

    /// <summary>On everything below an object.</summary>
    public static Sequence On(Group light) =>
        Twice(light.Owner, () => light.FadeTo(1, swell), () => light.FadeTo(0, swell));

    private static Sequence Twice(SceneObject owner, Func<Tween> comes, Func<Tween> goes) =>
        owner.Sequence().Then(comes()).Then(goes()).Then(comes()).Then(goes()).Wait(rest).Loop().Unscaled();
}
