using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Draws without a graphics card, into memory, and hands the window the finished picture.</summary>
internal sealed unsafe class RasterScreen : IScreen
{
    private readonly SDL_Renderer* renderer;
    private SDL_Texture* texture;
    private SKSurface? surface;

    public RasterScreen(SDL_Window* window)
    {
        renderer = SDL_CreateRenderer(window, (Utf8String)null);
        if (renderer is null) throw new InvalidOperationException($"Nothing can be shown in a window here: {SDL_GetError()}");
        WaitsForDisplay = SDL_SetRenderVSync(renderer, 1);
    }

    public SKCanvas Canvas { get; private set; } = null!;

    public bool WaitsForDisplay { get; }

    public void Resize(int width, int height)
    {
        Release();
        texture = SDL_CreateTexture(renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
        surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        if (texture is null || surface is null) throw new InvalidOperationException($"There is no room for {width} × {height} pixels");
        Canvas = surface.Canvas;
    }

    public void Show()
    {
        using var pixels = surface!.PeekPixels();
        SDL_UpdateTexture(texture, null, pixels.GetPixels(), pixels.RowBytes);
        SDL_RenderTexture(renderer, texture, null, null);
        SDL_RenderPresent(renderer);
    }

    public void Dispose()
    {
        Release();
        SDL_DestroyRenderer(renderer);
    }

    private void Release()
    {
        surface?.Dispose();
        if (texture is not null) SDL_DestroyTexture(texture);
    }
}
