using Patio.Engine;

namespace Patio.Game;

/// <summary>The music rests while its object is seen. One may take over from another, as the last page does from a second chance.</summary>
public sealed class QuietMusic : Component
{
    private static int seen;

    static QuietMusic() => StaticState.OnReset(() => seen = 0);

    protected override void OnEnabled()
    {
        if (++seen == 1) AudioManager.Instance.pauseBgMusic();
    }

    protected override void OnDisabled()
    {
        if (--seen == 0) AudioManager.Instance.resumeBgMusic();
    }
}
