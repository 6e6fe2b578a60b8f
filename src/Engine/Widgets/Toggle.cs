namespace Patio.Engine;

/// <summary>A switch, a tick, or one of several tabs below a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Component, IPointerClick, IPressable
{
    private const float SlideSeconds = 0.15f;

    /// <summary>Seen only while it is on.</summary>
    [FromDrawing(Optional = true)] public SceneObject? On;

    /// <summary>
    /// Slides in its parent: as far to the right for on as to the left for off, or the other way round for who reads from
    /// right to left. It may be drawn at either end.
    /// </summary>
    [FromDrawing(Optional = true)] public SceneObject? Knob;

    private float way;

    /// <summary>Called whenever it changes, by a click or by code.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (IsCreated) Show(slides: true);
            if (value) Group?.TurnOffOthers(this);
            Changed?.Invoke(value);
        }
    }

    public bool IsClickable { get; set; } = true;

    bool IPressable.CanBePressed => IsClickable;

    private ToggleGroup? Group
    {
        get
        {
            for (var above = Owner?.Parent; above is not null; above = above.Parent)
            {
                if (above.Get<ToggleGroup>() is { } group) return group;
            }

            return null;
        }
    }

    void IPointerClick.OnPointerClick(in PointerEvent pointer)
    {
        // The chosen tab stays chosen.
        if (IsClickable && !(IsOn && Group is { MayBeEmpty: false })) IsOn = !IsOn;
    }

    protected internal override void OnCreated()
    {
        way = MathF.Abs(Knob?.X ?? 0) * (Owner.Stage.Texts.IsLeftwards ? -1 : 1);
        Show(slides: false);
    }

    private void Show(bool slides)
    {
        Knob?.StopTweens();
        On?.StopTweens();
        Tween?[] tweens = [Knob?.MoveXTo(IsOn ? way : -way, SlideSeconds).Unscaled(), On?.FadeTo(IsOn ? 1 : 0, SlideSeconds).Unscaled()];
        foreach (var tween in tweens)
        {
            if (!slides) tween?.Complete();
        }
    }
}
