namespace Patio.Engine;

/// <summary>Chooses a number by the place of a knob on its track. Pressing anywhere on it brings the knob there.</summary>
public sealed class Slider : Component, IPointerDown, IPointerDrag
{
    /// <summary>The knob's middle goes from one end of it to the other.</summary>
    [FromDrawing] public SceneObject Track = null!;

    /// <summary>A child of the slider.</summary>
    [FromDrawing] public SceneObject Knob = null!;

    /// <summary>Shows how far the knob has come.</summary>
    [FromDrawing(Optional = true)] public Picture? Fill;

    /// <summary>Called whenever it changes, by hand or by code.</summary>
    public event Action<float>? Changed;

    public float Least { get; set; }

    public float Most { get; set; } = 1;

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, Least, Most);
            if (field == value) return;
            field = value;
            if (IsCreated) Show();
            Changed?.Invoke(value);
        }
    }

    void IPointerDown.OnPointerDown(in PointerEvent pointer) => Follow(pointer);

    void IPointerDrag.OnDragBegin(in PointerEvent pointer) { }

    void IPointerDrag.OnDrag(in PointerEvent pointer) => Follow(pointer);

    void IPointerDrag.OnDragEnd(in PointerEvent pointer) { }

    protected internal override void OnCreated() => Show();

    private void Follow(in PointerEvent pointer)
    {
        var track = Track.Bounds;
        Value = float.Lerp(Least, Most, (Track.FromWorld(pointer.Position).X - track.Min.X) / track.Width);
    }

    private void Show()
    {
        var part = (Value - Least) / (Most - Least);
        var track = Track.Bounds;
        var place = Track.ToWorld(new(float.Lerp(track.Min.X, track.Max.X, part), track.Center.Y));
        Knob.X = Owner.FromWorld(place).X;
        if (Fill is not null) Fill.Fill = part;
    }
}
