using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

// The finger that shows the way from a piece to where it goes.
public sealed partial class AutoChangeUI
{
    [FromDrawing("finger")] public SceneObject fingerObj = null!;

    private Sequence? fingerAni;

    /// <summary>Moves it from where the caller has put it to a place in its layer, again and again.</summary>
    public void playfinger(Vector2 target)
    {
        stopFinger();
        fingerAni = fingerObj.Sequence()
            .Wait(0.3f)
            .Then(() => fingerObj.Active = true)
            .Wait(0.5f)
            .Then(fingerObj.MoveTo(target, 1.5f).Ease(Ease.Linear))
            .Loop().Unscaled();
    }

    public void stopFinger()
    {
        fingerAni?.Stop();
        fingerObj.Active = false;
    }
}
