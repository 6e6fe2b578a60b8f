/*
 * Checks when RasterScreen has a last picture to hand out, on a hidden window of SDL's dummy video
 * driver. The constructor makes the window and then the screen on it, and Dispose takes them down
 * in reverse order.
 */
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop.Tests;

/// <summary>On a display that exists only in memory.</summary>
[Collection("SDL")]
public sealed unsafe class RasterScreenTests : IDisposable
{
    private readonly SDL_Window* window;
    private readonly RasterScreen screen;

    public RasterScreenTests()
    {
        // SDL picks its driver when the video subsystem starts, so the hint has to come first.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy");
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));
        window = SDL_CreateWindow("", 54, 96, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        screen = new(window);
    }

    public void Dispose()
    {
        screen.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    [Fact]
    public void A_new_size_has_no_picture_to_keep_until_one_is_shown()
    {
        screen.Resize(54, 96);
        Assert.Null(screen.LastPicture());

        screen.Show(null);
        using var picture = screen.LastPicture();
        Assert.NotNull(picture);

        // The picture shown was 54 x 96, and the turned size drops it.
        screen.Resize(96, 54);
        Assert.Null(screen.LastPicture());
    }
}
