using Patio.Engine;

namespace Patio.Game;

/// <summary>The light of a hint: it comes and goes twice, softly, and then leaves the player alone for a while.</summary>
public static class HintGlow
{
    public static Sequence On(Visual light) => light.Owner.Sequence()
        .Then(light.FadeTo(1, 0.5f)).Then(light.FadeTo(0, 0.5f))
        .Then(light.FadeTo(1, 0.5f)).Then(light.FadeTo(0, 0.5f))
        .Wait(1.5f).Loop();
}
