using SkiaSharp;

namespace Patio.Desktop;

/// <summary>What the window shows: draw on the canvas, then show it.</summary>
internal interface IScreen : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary><see cref="Show"/> waits for the display, so nobody else has to keep its rate.</summary>
    bool WaitsForDisplay { get; }

    /// <summary>
    /// Comes before drawing. True if the last picture still stands, so that only the given part has to be drawn; else the
    /// canvas wants all of it.
    /// </summary>
    bool Begin(SKRectI? part);

    /// <summary>What the window shows, to keep.</summary>
    SKImage LastPicture();

    void Resize(int width, int height);

    void Show();
}
