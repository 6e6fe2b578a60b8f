using FlyEffect;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A jar on the shelf: closed, or open with its lid beside it.</summary>
public sealed class TreasureBox : Component
{
    private const float shakeSeconds = 0.4f;

    [FromDrawing] private SceneObject closed = null!;
    [FromDrawing] private SceneObject shaking = null!;
    [FromDrawing] private SceneObject open = null!;
    [FromDrawing] private SceneObject mouth = null!;
    [FromDrawing] private Particles sparks = null!;

    public void Show(bool isOpen) => ShowOnly(isOpen ? open : closed);

    /// <summary>It hops, shakes and lets its turns fly.</summary>
    public void Open(int turns)
    {
        Get<ClipPlayer>()!.Play("hop");
        ShowOnly(shaking);
        AudioManager.Instance.PlayFile("jar-shake");
        Owner.Timer(shakeSeconds).OnDone(() =>
        {
            ShowOnly(open);
            sparks.Play();
            AudioManager.Instance.PlayFile("jar-open");
            AudioManager.Instance.PlayFile("jar-gift");
            TurnFlight.Show(mouth, turns, FlyEffectType.Rotate);
        });
    }

    private void ShowOnly(SceneObject look)
    {
        foreach (var one in (ReadOnlySpan<SceneObject>)[closed, shaking, open]) one.Active = one == look;
    }
}
