using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets an ornament of the top bar move now and then, where the settings want it and as long as somebody is there.</summary>
public sealed class SpecialAnimation : Component
{
    private const float secondsBetween = 10;

    protected override void OnStarted()
    {
        if (GameConfig.specialType != "dynamic") return;
        var presence = Owner.GetOrAdd<StillWhenIdle>();
        Every(0, secondsBetween, () =>
        {
            if (!presence.IsIdle) Get<ClipPlayer>()!.Play("sway");
        });
    }
}
