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

    private Button? button;

    /// <summary>It waits for a click, with so many turns.</summary>
    public event Action? Clicked;

    public int Waiting { get; private set; }

    public void Show(bool isOpen) => ShowOnly(isOpen ? open : closed);

    /// <summary>Its lid is ajar until it is clicked. A jar that waits already has more then.</summary>
    public void Wait(int turns)
    {
        Waiting += turns;
        Get<ClipPlayer>()!.Play("hop");
        ShowOnly(shaking);
        if (button is null)
        {
            button = Owner.Add<Button>();
            button.Clicked += () => Clicked?.Invoke();
        }

        button.IsClickable = true;
    }

    /// <summary>It hops, shakes and lets fly what it holds: turns, or keys where somebody counts them.</summary>
    public void Open(int content, BlockGroupKey? keys)
    {
        Waiting = 0;
        if (button is not null) button.IsClickable = false;
        Get<ClipPlayer>()!.Play("hop");
        ShowOnly(shaking);
        AudioManager.Instance.PlayFile("jar-shake");
        Owner.Timer(shakeSeconds).OnDone(() =>
        {
            ShowOnly(open);
            sparks.Play();
            AudioManager.Instance.PlayFile("jar-open");
            AudioManager.Instance.PlayFile("jar-gift");
            if (keys is not null) keys.Await(mouth, content);
            else if (content > 0) TurnFlight.Show(mouth, content, FlyEffectType.Rotate);
        });
    }

    private void ShowOnly(SceneObject look)
    {
        foreach (var one in (ReadOnlySpan<SceneObject>)[closed, shaking, open]) one.Active = one == look;
    }
}
