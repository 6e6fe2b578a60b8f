using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// A window onto a longer object. It follows the finger and the wheel, glides on when let go and stops at the ends or under
/// the finger.
/// Where it stands is where its content stands: move that, with a tween if you like, and the view has moved.
/// </summary>
public sealed class ScrollView : Component, IClip, IPointerDown, IPointerDrag, IPointerWheel
{
    /// <summary>A gliding list loses its speed e times in this part of a second.</summary>
    private const float Friction = 5;

    private const float WheelStep = 120;
    private const float SlowestGlide = 10;

    [FromDrawing] public SceneObject Content = null!;

    private Vector2 lastPlace;
    private float dragged;
    private float speed;
    private bool isHeld;

    /// <summary>Called in each frame in which the content has moved, whoever moved it.</summary>
    public event Action? Scrolled;

    public bool IsHorizontal { get; set; }

    /// <summary>False keeps it from following finger and wheel.</summary>
    public bool FollowsHand { get; set; } = true;

    /// <summary>How far it is from its start, in canvas units: 0 to <see cref="Length"/>.</summary>
    public float Scroll
    {
        get => IsHorizontal ? Start.X - Content.X : Content.Y - Start.Y;
        set
        {
            value = Math.Clamp(value, 0, Length);
            if (IsHorizontal) Content.X = Start.X - value;
            else Content.Y = Start.Y + value;
        }
    }

    /// <summary>How much of the content doesn't fit into the view.</summary>
    public float Length => MathF.Max(0, IsHorizontal
        ? Content.Size.X * Content.Scale.X - Owner.Size.X
        : Content.Size.Y * Content.Scale.Y - Owner.Size.Y);

    /// <summary>Where the content stands when its upper left corner is in the view's.</summary>
    private Vector2 Start => new(
        Owner.Bounds.Min.X - Content.Bounds.Min.X * Content.Scale.X,
        Owner.Bounds.Max.Y - Content.Bounds.Max.Y * Content.Scale.Y);

    void IClip.Cut(SKCanvas canvas) => canvas.ClipRect(Owner.Bounds.OnCanvas);

    void IPointerDown.OnPointerDown(in PointerEvent pointer) => speed = 0;

    void IPointerDrag.OnDragBegin(in PointerEvent pointer)
    {
        if (!FollowsHand) return;
        isHeld = true;
        Content.StopTweens();
    }

    void IPointerDrag.OnDrag(in PointerEvent pointer)
    {
        if (!isHeld) return;
        var way = Owner.FromWorld(pointer.Position) - Owner.FromWorld(pointer.Position - pointer.Delta);
        var amount = IsHorizontal ? -way.X : way.Y;
        dragged += amount;
        Scroll += amount;
    }

    void IPointerDrag.OnDragEnd(in PointerEvent pointer) => isHeld = false;

    void IPointerWheel.OnWheel(in PointerEvent pointer, Vector2 amount)
    {
        if (FollowsHand) speed -= (IsHorizontal && amount.X != 0 ? -amount.X : amount.Y) * WheelStep * Friction;
    }

    protected internal override void OnCreated() => Content.KeepsToPixels = true;

    protected internal override void OnFrame(float seconds)
    {
        if (isHeld) speed = float.Lerp(speed, seconds > 0 ? dragged / seconds : 0, 0.5f);
        else if (speed != 0) Glide(seconds);
        dragged = 0;

        // The content may have become shorter.
        if (Scroll < 0 || Scroll > Length) Scroll = Math.Clamp(Scroll, 0, Length);
        if (Content.Position == lastPlace) return;
        lastPlace = Content.Position;
        Scrolled?.Invoke();
    }

    protected internal override void OnDisabled()
    {
        isHeld = false;
        speed = 0;
    }

    private void Glide(float seconds)
    {
        var before = Scroll;
        Scroll += speed * seconds;
        speed *= MathF.Exp(-Friction * seconds);
        if (MathF.Abs(speed) < SlowestGlide || Scroll == before) speed = 0;
    }
}
