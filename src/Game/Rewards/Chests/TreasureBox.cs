using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A jar on the shelf: closed, or open with its lid beside it.</summary>
public sealed class TreasureBox : Component, IPointerClick
{
    /// <summary>From <see cref="Open"/> until its lid is off.</summary>
    public const float ShakeSeconds = 0.4f;

    /// <summary>From one hop of a jar that waits to the next.</summary>
    private const float secondsToRemind = 4;

    [FromDrawing] private SceneObject closed = null!;
    [FromDrawing] private SceneObject shaking = null!;
    [FromDrawing] private SceneObject open = null!;
    [FromDrawing] private SceneObject mouth = null!;
    [FromDrawing] private Particles sparks = null!;

    public event Action? Clicked;

    /// <summary>So many turns wait in it for a click.</summary>
    public int Waiting { get; private set; }

    public void Show(bool isOpen)
    {
        Waiting = 0;
        ShowOnly(isOpen ? open : closed);
    }

    public void Hop() => Get<ClipPlayer>()!.Play("hop");

    /// <summary>Its lid is ajar until it is clicked. A jar that waits already has more then.</summary>
    public void Wait(int turns)
    {
        Waiting += turns;
        ShowOnly(shaking);
        CancelCalls();
        Remind();
    }

    /// <summary>Nothing waits in it any more. Tells how many turns did.</summary>
    public int Take()
    {
        var turns = Waiting;
        Waiting = 0;
        return turns;
    }

    /// <summary>It hops, shakes and lets fly what it holds: turns, or keys where somebody counts them.</summary>
    public void Open(int content, BlockGroupKey? keys)
    {
        Hop();
        ShowOnly(shaking);
        AudioManager.RingInRound(static () => AudioManager.Instance.PlayFile("jar-shake"));
        EventCenter.Broadcast(EventId.GetProgressBox);
        Owner.Timer(ShakeSeconds).OnDone(() =>
        {
            ShowOnly(open);
            sparks.Play();
            AudioManager.RingInRound(static () =>
            {
                AudioManager.Instance.PlayFile("jar-open");
                AudioManager.Instance.PlayFile("jar-gift");
            });
            if (keys is not null) keys.Await(mouth, content);
            else if (content > 0) TurnFlight.Show(mouth, content, FlyEffectType.Rotate);
        });
    }

    void IPointerClick.OnPointerClick(in PointerEvent pointer) => Clicked?.Invoke();

    private void Remind()
    {
        if (Waiting == 0) return;
        Hop();
        sparks.Play();
        After(secondsToRemind, Remind);
    }

    private void ShowOnly(SceneObject look)
    {
        foreach (var one in (ReadOnlySpan<SceneObject>)[closed, shaking, open]) one.Active = one == look;
    }
}
