using Patio.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Draws without a graphics card, into memory, and copies what has changed into the window.</summary>
internal sealed unsafe class RasterScreen : IScreen
{
    private readonly SDL_Window* window;
    private Sheets? sheets;

    public RasterScreen(SDL_Window* window)
    {
        this.window = window;

        // Else the library copies by way of a graphics driver, which here would only be a slower processor.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        if (SDL_GetWindowSurface(window) is null) throw new InvalidOperationException($"Nothing can be shown in a window here: {SDL_GetError()}");
    }

    public SKCanvas Canvas => sheets!.Canvas;

    public bool WaitsForDisplay => false;

    public bool HasPicture { get; private set; }

    public SKImage? LastPicture() => HasPicture ? sheets!.Keep() : null;

    public void Resize(int width, int height)
    {
        sheets?.Dispose();
        sheets = new(width, height);
        HasPicture = false;
    }

    public void Show(SKRectI? changed)
    {
        HasPicture = true;
        using var memory = sheets!.Pixels;
        var part = SKRectI.Intersect(changed ?? memory.Rect, memory.Rect);

        // Asked for each time, since a window that changes its size gets another one.
        var target = SDL_GetWindowSurface(window);
        var area = new SDL_Rect { x = part.Left, y = part.Top, w = part.Width, h = part.Height };
        if (target is null || area.w <= 0 || area.h <= 0) return;
        var pixels = SDL_CreateSurfaceFrom(memory.Width, memory.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, memory.GetPixels(), memory.RowBytes);
        SDL_BlitSurface(pixels, &area, target, &area);
        SDL_DestroySurface(pixels);
        SDL_UpdateWindowSurfaceRects(window, &area, 1);
    }

    public void Dispose()
    {
        sheets?.Dispose();
        SDL_DestroyWindowSurface(window);
    }
}
