using Patio.Engine;

namespace Patio.Game;

/// <summary>As long as this is seen, the bar above the bed isn't: it would shine through what lies there.</summary>
public sealed class BarAway : Component
{
    private static int seen;

    /// <summary>In which it goes.</summary>
    public float Seconds = 0.2f;

    static BarAway() => StaticState.OnReset(static () => seen = 0);

    protected override void OnEnabled()
    {
        seen++;
        Fade(Seconds);
    }

    protected override void OnDisabled()
    {
        seen--;
        Fade(0.2f);
    }

    private static void Fade(float seconds)
    {
        if (LayerManager.Instance.Exists() && LayerManager.Instance.topUI.Exists()) LayerManager.Instance.topUI.FadeTo(seen > 0 ? 0 : 1, seconds);
    }
}
