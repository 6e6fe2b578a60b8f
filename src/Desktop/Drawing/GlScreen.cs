using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Draws with the graphics card, right into the window.</summary>
internal sealed unsafe class GlScreen : IScreen
{
    private const uint Rgba8 = 0x8058;
    private const uint Renderer = 0x1F01;

    /// <summary>In milliseconds.</summary>
    private const long Unused = 10_000;

    /// <summary>Room for the pictures of a whole screen on a large display.</summary>
    private const long CacheBytes = 256 << 20;

    /// <summary>Where Linux shows a graphics card: its own drivers, those of one maker, and a guest of Windows.</summary>
    private static readonly string[] devices = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];

    private static readonly string[] pretenders = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic", "Microsoft Basic"];

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private readonly GRContext painter;
    private SKSurface? surface;

    /// <summary>A window's own buffers are lost when they are shown. The picture is therefore drawn here, if the card has room for it.</summary>
    private SKSurface? kept;
    private long cleaned;

    private GlScreen(SDL_Window* window, SDL_GLContextState* context, GRContext painter)
    {
        this.window = window;
        this.context = context;
        this.painter = painter;
        painter.SetResourceCacheLimit(CacheBytes);
        WaitsForDisplay = SDL_GL_SetSwapInterval(1);
    }

    /// <summary>False where there is no graphics card: waking its driver to hear that takes longer than all else that a window needs.</summary>
    public static bool IsWorthTrying => !OperatingSystem.IsLinux() || Array.Exists(devices, Path.Exists);

    public SKCanvas Canvas { get; private set; } = null!;

    public bool WaitsForDisplay { get; }

    /// <summary>Nothing where the machine has no driver that will do.</summary>
    /// <param name="window">Made for it.</param>
    /// <param name="takesAny">Also a driver that only pretends to be a graphics card: drawing without one is faster.</param>
    public static GlScreen? Open(SDL_Window* window, bool takesAny)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null) return null;
        if (!takesAny && IsPretended())
        {
            SDL_GL_DestroyContext(context);
            return null;
        }

        // The X11 loader has an answer for every name, also for functions of EGL that crash when they are called.
        var gl = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (gl is not null && GRContext.CreateGl(gl) is { } painter) return new GlScreen(window, context, painter);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public bool HasPicture { get; private set; }

    public SKImage? LastPicture() => HasPicture ? kept!.Snapshot() : null;

    public void Resize(int width, int height)
    {
        kept?.Dispose();
        surface?.Dispose();
        int samples, stencil;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samples);
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        using var target = new GRBackendRenderTarget(width, height, samples, stencil, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(painter, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888) ??
            throw new InvalidOperationException($"The graphics card has no room for {width} × {height} pixels");
        kept = SKSurface.Create(painter, true, new SKImageInfo(width, height));
        (Canvas, HasPicture) = ((kept ?? surface).Canvas, false);
    }

    public void Show(SKRectI? changed)
    {
        if (kept is not null) surface!.Canvas.DrawSurface(kept, 0, 0);
        HasPicture = kept is not null;
        painter.Flush();

        // The card would keep the pictures of every piece and popup until its room is full. What has just been shown stays.
        if (Environment.TickCount64 - cleaned > Unused)
        {
            painter.PurgeUnusedResources(Unused);
            cleaned = Environment.TickCount64;
        }

        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        kept?.Dispose();
        surface?.Dispose();
        painter.Dispose();
        SDL_GL_DestroyContext(context);
    }

    private static bool IsPretended()
    {
        var getString = (delegate* unmanaged[Cdecl]<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        var name = getString is null ? null : Marshal.PtrToStringUTF8(getString(Renderer));
        return name is not null && Array.Exists(pretenders, pretender => name.Contains(pretender, StringComparison.OrdinalIgnoreCase));
    }
}
