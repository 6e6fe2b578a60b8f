using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// How a popup comes and goes. Stands on the root of its drawing, beside the popup's own component. A click beside the
/// panel closes it where it has a "close-button". Other ways out, as "Leave", give something up: a stray click can't be
/// meant for them.
/// </summary>
public sealed class BasePopup : Component, IPointerClick
{
    public enum EntranceType { Scale, Down, None }

    /// <summary>The panel: what grows or drops in front of the dimmer.</summary>
    public SceneObject? bg;

    /// <summary>Seconds until anything is seen.</summary>
    public float DelayTime;

    /// <summary>Further seconds until the panel comes.</summary>
    public float DelayShow;

    public EntranceType AtType;

    /// <summary>Seconds in which the dimmer comes.</summary>
    public float ArriveTime;

    /// <summary>Seconds in which it fades when it is closed.</summary>
    public float LeaveTime = 0.7f;

    /// <summary>How it fades then. Slow at first, its dusk goes over into that of the next one, and no light comes in between.</summary>
    public Ease LeaveEase = Ease.Default;

    /// <summary>Under which it was opened.</summary>
    internal DudoZuza Id;

    private Vector2 bgPostion;
    private bool hasArrived;

    /// <summary>It was closed, and only fades.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Lets the popup fade, and takes it away. What melts, or is hidden by something that does, goes at once.</summary>
    /// <param name="closed">Called when it is gone.</param>
    public void ClosePopup(Action? closed = null)
    {
        // Whoever clicks twice must not close the popup that comes next under the same id.
        if (IsLeaving) return;
        IsLeaving = true;
        var all = Owner.GetOrAdd<Group>();
        all.Interactable = false;

        // The moment that it has offered is over, but still covers it. Nobody is to see the offer once more when that fades.
        if (Owner.Stage.IsFrozen) all.Alpha = 0;
        if (!hasArrived) StopEntrance();
        var melts = Get<Melts>() is not null;
        if (melts) Afterimage.Keep();
        var isFading = !melts && !Afterimage.HidesAll;
        var seconds = Id == DudoZuza.SpecialSuccess && GameConfig.BonusSwitch == 3 ? 3 : LeaveTime;
        (isFading ? Owner.FadeTo(0, seconds).Ease(LeaveEase) : Owner.Timer(0)).OnDone(() =>
        {
            PopupManger.Instance.recyclePopLayer(Id);
            closed?.Invoke();
        });
        if (isFading) bg?.FadeTo(0, Math.Min(seconds, 0.5f));
    }

    void IPointerClick.OnPointerClick(in PointerEvent pointer)
    {
        if (!hasArrived || IsOnPanel(pointer.PressPosition) || IsOnPanel(pointer.Position)) return;
        if (Owner.Stage.Keyboard.ButtonOf(Keys.Escape, Owner) is { Owner.Name: "close-button" } close) close.Press();
    }

    protected override void OnEnabled()
    {
        EventCenter.Broadcast(EventId.ShowPopup);
        hasArrived = AtType == EntranceType.None && bg is not null;
        if (AtType == EntranceType.None) return;
        Owner.GetOrAdd<Group>().Alpha = 0;
        if (bg is not null) bg.Active = false;
        Run(Enter());
    }

    protected override void OnDisabled() => EventCenter.Broadcast(EventId.HidePopup);

    private bool IsOnPanel(Vector2 point) => bg!.Bounds.Contains(bg.FromWorld(point));

    private IEnumerator<Wait> Enter()
    {
        var all = Owner.GetOrAdd<Group>();
        if (bg is null)
        {
            all.Alpha = 1;
            yield break;
        }

        // It melts in together with the screen on which it lies. That would else be seen for a moment in full light.
        if (Afterimage.HidesAll && DelayTime + DelayShow <= 0)
        {
            (all.Alpha, bg.Active) = (1, true);
            Arrive();
            yield break;
        }

        bgPostion = bg.Position;
        if (AtType == EntranceType.Down) bg.Y += Owner.CanvasSize.Y;
        if (DelayTime > 0) yield return Wait.Seconds(DelayTime);
        if (DelayShow <= 0)
        {
            (bg.Active, all.Alpha) = (true, Arrival.Unseen);
            yield return Owner.Painted(atMost: 0.3f);
        }

        all.FadeTo(1, ArriveTime);

        // A key may have been quicker than the eye: then the next panel is there already.
        if (DelayShow <= 0 && !bg.Active) yield break;
        if (DelayShow > 0) yield return Wait.Seconds(DelayShow);
        ShowPanel(bg);
    }

    private void ShowPanel(SceneObject panel)
    {
        panel.StopTweens();
        panel.Active = true;
        var look = panel.GetOrAdd<Group>();
        if (AtType == EntranceType.Down)
        {
            look.Alpha = 1;
            panel.Sequence()
                .Then(panel.MoveTo(bgPostion - new Vector2(0, 50), 0.2f))
                .Then(panel.MoveTo(bgPostion, 0.1f).Ease(Ease.SineIn))
                .Then(Arrive);
            return;
        }

        panel.Scale = new(0.85f);
        look.Alpha = 0.4f;
        panel.Sequence()
            .Then(panel.ScaleTo(1.02f, 0.12f).Ease(Ease.SineOut))
            .With(look.FadeTo(1, 0.12f).Ease(Ease.SineOut))
            .Then(panel.ScaleTo(1, 0.08f).Ease(Ease.SineIn))
            .Then(Arrive);
    }

    private void Arrive() => hasArrived = true;

    /// <summary>Whoever leaves at once doesn't want to see it come first.</summary>
    private void StopEntrance()
    {
        StopRoutines();
        Get<Group>()!.StopTweens();
        bg?.StopTweens();
    }
}
