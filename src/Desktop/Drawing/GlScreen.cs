using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Draws with the graphics card, right into the window.</summary>
internal sealed unsafe class GlScreen : IScreen
{
    private const uint Rgba8 = 0x8058;

    /// <summary>Room for the pictures of a whole screen on a large display.</summary>
    private const long CacheBytes = 256 << 20;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private readonly GRContext painter;
    private SKSurface? surface;

    private GlScreen(SDL_Window* window, SDL_GLContextState* context, GRContext painter)
    {
        this.window = window;
        this.context = context;
        this.painter = painter;
        painter.SetResourceCacheLimit(CacheBytes);
        WaitsForDisplay = SDL_GL_SetSwapInterval(1);
    }

    public SKCanvas Canvas { get; private set; } = null!;

    public bool WaitsForDisplay { get; }

    /// <summary>Nothing where the machine has no driver that will do.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null) return null;

        // The X11 loader has an answer for every name, also for functions of EGL that crash when they are called.
        var gl = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (gl is not null && GRContext.CreateGl(gl) is { } painter) return new GlScreen(window, context, painter);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        int samples, stencil;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samples);
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        using var target = new GRBackendRenderTarget(width, height, samples, stencil, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(painter, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888) ??
            throw new InvalidOperationException($"The graphics card has no room for {width} × {height} pixels");
        Canvas = surface.Canvas;
    }

    public void Show()
    {
        painter.Flush();
        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        surface?.Dispose();
        painter.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
