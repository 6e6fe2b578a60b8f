using SkiaSharp;

namespace Patio.Desktop;

/// <summary>What the window shows: draw on the canvas, then show it.</summary>
internal interface IScreen : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary><see cref="Show"/> waits for the display, so nobody else has to keep its rate.</summary>
    bool WaitsForDisplay { get; }

    void Resize(int width, int height);

    void Show();
}
