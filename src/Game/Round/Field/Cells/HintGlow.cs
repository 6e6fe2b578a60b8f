using Patio.Engine;

namespace Patio.Game;

/// <summary>The light of a hint: it swells twice, softly, and then rests for a while. It is never quite gone, or who looks up late sees nothing.</summary>
public static class HintGlow
{
    private const float swell = 0.6f;
    private const float rest = 1.5f;
    private const float faintest = 0.45f;

    /// <summary>For about a minute. Then it only shines, or a window that was left at this moment would be drawn for ever.</summary>
    private const int rounds = 15;

    /// <summary>On a cell of a piece.</summary>
    public static Sequence On(Visual light) =>
        Twice(light.Owner, () => light.FadeTo(1, swell), () => light.FadeTo(faintest, swell));

    /// <summary>On everything below an object.</summary>
    public static Sequence On(Group light) =>
        Twice(light.Owner, () => light.FadeTo(1, swell), () => light.FadeTo(faintest, swell));

    private static Sequence Twice(SceneObject owner, Func<Tween> comes, Func<Tween> goes) =>
        owner.Sequence().Then(comes()).Then(goes()).Then(comes()).Then(goes()).Wait(rest).Loop(rounds).Unscaled();
}
