using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Draws without a graphics card, into memory, and copies what has changed into the window.</summary>
internal sealed unsafe class RasterScreen : IScreen
{
    private readonly SDL_Window* window;
    private SKSurface? surface;
    private SDL_Surface* pixels;
    private SKRectI changed;

    public RasterScreen(SDL_Window* window)
    {
        this.window = window;

        // Else the library copies by way of a graphics driver, which here would only be a slower processor.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        if (SDL_GetWindowSurface(window) is null) throw new InvalidOperationException($"Nothing can be shown in a window here: {SDL_GetError()}");
    }

    public SKCanvas Canvas { get; private set; } = null!;

    public bool WaitsForDisplay => false;

    public bool Begin(SKRectI? part)
    {
        changed = SKRectI.Intersect(part ?? Whole, Whole);
        return part is not null;
    }

    public void Resize(int width, int height)
    {
        Release();
        surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul)) ??
            throw new InvalidOperationException($"There is no room for {width} × {height} pixels");
        using var memory = surface.PeekPixels();
        pixels = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, memory.GetPixels(), memory.RowBytes);
        Canvas = surface.Canvas;
    }

    public void Show()
    {
        // Asked for each time, since a window that changes its size gets another one.
        var target = SDL_GetWindowSurface(window);
        var area = new SDL_Rect { x = changed.Left, y = changed.Top, w = changed.Width, h = changed.Height };
        if (target is null || area.w <= 0 || area.h <= 0) return;
        SDL_BlitSurface(pixels, &area, target, &area);
        SDL_UpdateWindowSurfaceRects(window, &area, 1);
    }

    public void Dispose()
    {
        Release();
        SDL_DestroyWindowSurface(window);
    }

    private SKRectI Whole => new(0, 0, pixels->w, pixels->h);

    private void Release()
    {
        if (pixels is not null) SDL_DestroySurface(pixels);
        surface?.Dispose();
    }
}
