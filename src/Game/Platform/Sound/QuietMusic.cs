using Patio.Engine;

namespace Patio.Game;

/// <summary>The music rests while its object is seen.</summary>
public sealed class QuietMusic : Component
{
    protected override void OnEnabled() => AudioManager.Instance.pauseBgMusic();

    protected override void OnDisabled() => AudioManager.Instance.resumeBgMusic();
}
