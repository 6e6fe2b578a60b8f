namespace Patio.Engine;

/// <summary>Something to press. It gives way under the finger and springs back when let go.</summary>
public sealed class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPressable
{
    /// <summary>Until a question can have been read. A second press that comes sooner belongs to the first one.</summary>
    private const double SecondsToRead = 0.5;

    private Motion? motion;
    private double asked;

    public event Action? Clicked;

    /// <summary>False keeps it from being pressed; the touch still ends here.</summary>
    public bool IsClickable
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>It loses its colour while it can't be clicked.</summary>
    public bool GreysOut
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>False for a button that stays as it is under the finger.</summary>
    public bool GivesWay { get; set; } = true;

    /// <summary>The keys that press it while a click would.</summary>
    public Keys Keys { get; set; }

    public bool IsPressed { get; private set; }

    bool IPressable.CanBePressed => IsClickable;

    /// <summary>Does and shows what a click does.</summary>
    public void Press()
    {
        if (!IsClickable) return;
        GiveWay();
        Clicked?.Invoke();
    }

    /// <summary>
    /// What a key does. It is pressed by mistake more easily than a button is hit, so where that would cost something, a hidden
    /// "question" lies on the button: the first press only shows it, and the next one counts.
    /// </summary>
    internal void PressByKey()
    {
        var question = Owner.Find("question");
        if (IsClickable && question is { Active: false })
        {
            (question.Active, asked) = (true, Time.RealSeconds);
            GiveWay();
        }
        else if (question is null || Time.RealSeconds - asked >= SecondsToRead) Press();
    }

    void IPointerDown.OnPointerDown(in PointerEvent pointer)
    {
        if (!IsClickable) return;
        IsPressed = true;
        if (GivesWay) Play(Move(0.97f, 4, 0.06f));
    }

    void IPointerUp.OnPointerUp(in PointerEvent pointer)
    {
        if (!IsPressed) return;
        IsPressed = false;
        if (GivesWay) Play(SpringBack(Owner.Sequence()));
        Owner.Stage.ButtonReleased?.Invoke(this);
    }

    void IPointerClick.OnPointerClick(in PointerEvent pointer)
    {
        if (IsClickable) Clicked?.Invoke();
    }

    protected internal override void OnDisabled()
    {
        IsPressed = false;
        motion?.Stop();
        Owner.Pressed = (1, 0);
    }

    private void GiveWay()
    {
        if (GivesWay) Play(SpringBack(Owner.Sequence().Then(Move(0.97f, 4, 0.06f))));
        Owner.Stage.ButtonReleased?.Invoke(this);
    }

    private void Play(Motion next)
    {
        motion?.Stop();
        motion = next.Unscaled();
    }

    private Sequence SpringBack(Sequence sequence) => sequence.Then(Move(1.02f, 0, 0.06f)).Then(Move(1, 0, 0.1f));

    private Tween Move(float scale, float depth, float seconds)
    {
        var from = Owner.Pressed;
        return Owner.Animate(0, 1, seconds, part => Owner.Pressed = (float.Lerp(from.Scale, scale, part), float.Lerp(from.Depth, depth, part)))
            .OnStart(() => from = Owner.Pressed);
    }

    private void ShowState()
    {
        if (Owner is null) return;
        var isGrey = GreysOut && !IsClickable;
        if (isGrey || Owner.Get<Group>() is not null) Owner.GetOrAdd<Group>().IsGrey = isGrey;
    }
}
