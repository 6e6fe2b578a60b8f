using System.Numerics;

namespace Patio.Engine;

/// <summary>What happened under the pointer. Places are on the canvas; the pixel is where the window saw it.</summary>
public readonly record struct PointerEvent(int Id, Vector2 Position, Vector2 PressPosition, Vector2 Delta, Vector2 Pixel, float Seconds);

/// <summary>A component with any of these interfaces makes its object catch touches.</summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(in PointerEvent pointer);
}

/// <summary>Comes to the pressed object, wherever the pointer is now, and before the end of a drag.</summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(in PointerEvent pointer);
}

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(in PointerEvent pointer);
}

/// <summary>Something to press or to pick up. While the pointer rests on it, it stands in a little more sun, and the pointer is a hand.</summary>
public interface IPressable : IPointerHandler
{
    /// <summary>Asked again and again, so it may change at any time.</summary>
    bool CanBePressed { get; }
}

/// <summary>A drag begins after a small movement, so that a tap stays a tap.</summary>
public interface IPointerDrag : IPointerHandler
{
    void OnDragBegin(in PointerEvent pointer);

    void OnDrag(in PointerEvent pointer);

    void OnDragEnd(in PointerEvent pointer);
}

public interface IPointerWheel : IPointerHandler
{
    void OnWheel(in PointerEvent pointer, Vector2 amount);
}

/// <summary>Decides for an object whether a touch at a point counts: a dimmer with a hole lets some through.</summary>
public interface IHitFilter
{
    bool Catches(Vector2 localPoint);
}
