using System.Numerics;

namespace Patio.Engine;

/// <summary>Turns what the window reports (in pixels, from its upper left corner) into events on objects.</summary>
public sealed class Pointer
{
    private readonly Stage stage;

    internal Pointer(Stage stage) => this.stage = stage;

    /// <summary>Where the pointer is on the canvas.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The primary pointer is held.</summary>
    public bool IsDown { get; private set; }

    public void Move(Vector2 pixel, int id = 0) => Position = stage.FromPixels(pixel);

    public void Press(Vector2 pixel, int id = 0) => IsDown = true;

    public void Release(Vector2 pixel, int id = 0) => IsDown = false;

    public void Turn(Vector2 pixel, Vector2 amount)
    {
    }

    /// <summary>Hands out what came in since the last frame.</summary>
    internal void Deliver()
    {
    }
}
