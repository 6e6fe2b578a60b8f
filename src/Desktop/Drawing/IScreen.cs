using SkiaSharp;

namespace Patio.Desktop;

/// <summary>What the window shows: draw on the canvas, then show it.</summary>
internal interface IScreen : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary><see cref="Show"/> waits for the display, so nobody else has to keep its rate.</summary>
    bool WaitsForDisplay { get; }

    /// <summary>What the window shows still stands on the canvas, so that only what changes has to be drawn. A new size begins without.</summary>
    bool HasPicture { get; }

    /// <summary>What the window shows, to keep, if it still stands there.</summary>
    SKImage? LastPicture();

    void Resize(int width, int height);

    /// <param name="changed">Nothing else differs from the picture before, which still stands on the canvas; none is all of it.</param>
    void Show(SKRectI? changed);
}
