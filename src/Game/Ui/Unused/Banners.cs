/*
 * Shows short texts in banners that hide themselves when their animation ends. Banner.show sets
 * the text, makes the object visible and runs the Play of the derived class, which supplies only
 * the movement. Each derived class keeps its latest created object in a static Instance, which is
 * null before that and after a reset of the static state.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>A banner that shows one text and hides itself. While it does so, further texts are dropped.</summary>
public abstract class Banner : Component
{
    [FromDrawing("banner-text")] public Label megText = null!;

    private bool isAnimation;

    public void show(string text)
    {
        if (isAnimation) return;
        isAnimation = true;
        megText.Text = text;
        Owner.Active = true;
        // Hides the banner and lets the next text in, both at once.
        Play().Unscaled().OnDone(() => Owner.Active = isAnimation = false);
    }

    protected abstract Sequence Play();

    /// <summary>
    /// Starts hidden, unless show has already begun by the time this runs.
    /// </summary>
    protected override void OnCreated() => Owner.Active = isAnimation;
}

/// <summary>Grows, and leaves upwards.</summary>
public sealed class PopUpTips : Banner
{
    static PopUpTips() => StaticState.OnReset(static () => Instance = null);

    public static PopUpTips? Instance { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
    }

    protected override Sequence Play()
    {
        // Each run sets its own start, as the last one ended at height 450. It takes 0.2 + 0.8 +
        // 0.8 + 0.2 = 2 seconds.
        Owner.Scale = default;
        Owner.Position = new(0, 170);
        return Owner.Sequence().Then(Owner.ScaleTo(1, 0.2f)).Wait(0.8).Then(Owner.MoveYTo(450, 0.8f)).Wait(0.2);
    }
}

/// <summary>Comes and goes where it is.</summary>
public sealed class propsPopUp : Banner
{
    static propsPopUp() => StaticState.OnReset(static () => Instance = null);

    public static propsPopUp? Instance { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
    }

    protected override Sequence Play()
    {
        Owner.GetOrAdd<Group>().Alpha = 0;
        return Owner.Sequence().Then(Owner.FadeTo(1, 0.5f)).Wait(0.8).Then(Owner.FadeTo(0, 0.5f));
    }
}
