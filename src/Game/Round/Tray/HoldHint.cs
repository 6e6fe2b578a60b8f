using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows where a piece can wait: a hand goes from the piece to the hold slot, again and again.</summary>
public sealed class HoldHint : Component
{
    /// <summary>How long its way takes. In seconds.</summary>
    private const float round = 2;

    private Sequence? fingerAni;

    public bool IsOnItsWay => fingerAni is not null;

    /// <summary>Begins after a moment, in which the player may find out himself. One that runs goes on.</summary>
    public void Show(Vector2 piece, Vector2 slot)
    {
        if (fingerAni is not null) return;

        // Over the pieces, which lie in a layer above the tray.
        Owner.AttachTo(LayerManager.Instance.EffectLayer);
        fingerAni = Owner.Sequence()
            .Wait(0.3f)
            .Then(() =>
            {
                Owner.Position = piece;
                Owner.GetOrAdd<Group>().Alpha = 1;
                Owner.Active = true;
            })
            .Wait(0.2f)
            .Then(Owner.MoveTo(slot, 1).Ease(Ease.Linear))
            .Then(Owner.FadeTo(0, 0.4f))
            .Then(() => Get<StillWhenIdle>()!.Rest(fingerAni!, round))
            .Loop().Unscaled().Delay(0.6f);
    }

    public void Stop()
    {
        fingerAni?.Stop();
        fingerAni = null;
        Owner.Active = false;
    }
}
