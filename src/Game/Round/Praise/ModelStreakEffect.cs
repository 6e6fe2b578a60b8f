/*
 * Fades streakLight in on EntryStreak and out on ExitStreak; isLit keeps repeated events from
 * restarting a fade.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lights something for as long as a streak lasts.</summary>
public sealed class ModelStreakEffect : Component
{
    [FromDrawing] private SceneObject streakLight = null!;

    private bool isLit;

    protected override void OnEnabled()
    {
        this.Listen(EventId.EntryStreak, Light);
        this.Listen(EventId.ExitStreak, GoOut);
    }

    /// <summary>Told anew with each clear of the streak.</summary>
    private void Light()
    {
        if (isLit) return;
        isLit = true;
        // A light still fading out is active, so it brightens from its present alpha instead of
        // jumping to 0.
        if (!streakLight.Active) streakLight.GetOrAdd<Group>().Alpha = 0;
        // A fade-out left running would switch the light off when done.
        streakLight.StopTweens();
        streakLight.Active = true;
        streakLight.FadeTo(1, 0.5f);
    }

    private void GoOut()
    {
        if (!isLit) return;
        isLit = false;
        streakLight.StopTweens();
        streakLight.FadeTo(0, 0.5f).OnDone(() => streakLight.Active = false);
    }
}
