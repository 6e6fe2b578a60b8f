using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The cat's paw shows what to do, again and again. It is gone as soon as the player takes a piece himself, and begins anew
/// when he puts it back.
/// </summary>
public sealed class GuideHand : Component
{
    /// <summary>How much of the arm must be seen below what it presses.</summary>
    private const float room = 300;

    /// <summary>Degrees. More would cover what stands to the right of a button, as the number of turns.</summary>
    private const float leaning = 12;

    /// <summary>How long its way takes. In seconds.</summary>
    private const float round = 3;

    /// <summary>What it carries lies in here, around its middle.</summary>
    [FromDrawing] public SceneObject held = null!;

    private Sequence? fingerAni;
    private SceneObject? tapped;

    /// <summary>Carries what it holds from one point of the canvas to another.</summary>
    /// <param name="scale">How large that is at the start.</param>
    public void Lead(Vector2 from, Vector2 to, float scale)
    {
        Stop();
        var (start, end) = (Owner.Parent!.FromWorld(from), Owner.Parent.FromWorld(to));
        var look = Owner.GetOrAdd<Group>();
        var hasShown = false;
        look.Alpha = 0;
        Owner.Rotation = 0;
        Owner.Active = true;
        fingerAni = Owner.Sequence()
            .Wait(0.3f)
            .Then(() => (Owner.Position, held.Scale) = (start, new(scale)))
            .Then(look.FadeTo(1, 0.2f))
            .Then(() =>
            {
                // Here it still tells what to do.
                if (hasShown) RestWhileAlone();
            })
            .Wait(0.3f)
            .Then(Owner.MoveTo(end, 1.66f).Ease(Ease.CubicOut))
            .With(held.ScaleTo(1, 0.3f))
            .Wait(0.3f)
            .Then(look.FadeTo(0, 0.2f))
            .Then(() => hasShown = true)
            .Loop().Unscaled();
    }

    /// <summary>Presses on an object.</summary>
    public void Tap(SceneObject target)
    {
        Stop();
        tapped = target;
        var place = Owner.Parent!.PlaceOf(target);

        // At the lower edge of the window it leans in from the side, or nobody would see it.
        Owner.Rotation = place.Y + Owner.CanvasSize.Y / 2 < room ? leaning : 0;
        var above = place + Vector2.Transform(new(24, -40), Matrix3x2.CreateRotation(Owner.Rotation * MathF.PI / 180));
        Owner.Position = above;
        Owner.GetOrAdd<Group>().Alpha = 1;
        Owner.Active = true;
        fingerAni = Owner.Sequence()
            .Wait(0.5f)
            .Then(Owner.MoveTo(place, 0.2f).Ease(Ease.QuadIn))
            .Wait(0.1f)
            .Then(Owner.MoveTo(above, 0.4f))
            .Then(RestWhileAlone)
            .Loop().Unscaled();
    }

    public void Stop()
    {
        fingerAni?.Stop();
        (fingerAni, tapped) = (null, null);
        Owner.Active = false;
    }

    /// <summary>The player does it himself.</summary>
    public void Pause()
    {
        fingerAni?.Pause();
        Owner.Active = false;
    }

    protected override void OnCreated()
    {
        Owner.Active = false;

        // Not only while it is seen, for it has to come back.
        this.Listen(EventId.ClickBlockGroup, Pause);
        this.Listen(EventId.EndClickBlockGroup, Restart);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Aim);
    }

    /// <summary>What it presses may lie elsewhere in another window. Who leads it along a way leads it anew himself.</summary>
    private void Aim()
    {
        if (!tapped.Exists()) return;
        var isAway = !Owner.Active;
        Tap(tapped);
        if (isAway) Pause();
    }

    private void Restart()
    {
        if (fingerAni is null) return;
        fingerAni.Restart();
        fingerAni.Resume();
        Owner.Active = true;
    }

    private void RestWhileAlone() => Get<StillWhenIdle>()!.Rest(fingerAni!, round);
}
