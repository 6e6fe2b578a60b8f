/*
 * Checks that WindowMemory opens a window as it was left, and that a damaged note counts as none.
 * Play stands for one run of the game: it opens a window, lets a Hand act on it, then follows and
 * saves what became of it. Each run has a new WindowMemory and a new window, so only the files in
 * the folder carry anything from one to the next.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop.Tests;

/// <summary>On a display that exists only in memory.</summary>
[Collection("SDL")]
public sealed unsafe class WindowMemoryTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("patio-test-").FullName;

    public WindowMemoryTests()
    {
        // The hint counts only if it is set before the video subsystem starts.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy");
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));
    }

    public void Dispose()
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_window_opens_as_the_player_left_it()
    {
        Play(static window =>
        {
            SDL_SetWindowPosition(window, 100, 60);
            SDL_SetWindowSize(window, 500, 600);
        });
        Play(static window =>
        {
            Assert.Equal((SKRectI.Create(100, 60, 500, 600), false), Seen(window));
            SDL_SetWindowFullscreen(window, true);
        });

        // Out of full screen it is as large as before.
        Play(static window =>
        {
            // Both come back from the note: the full screen, and the place from before it, which
            // would be lost if the size of the full screen were saved over it.
            Assert.True(Seen(window).IsFull);
            SDL_SetWindowFullscreen(window, false);
            Assert.Equal((SKRectI.Create(100, 60, 500, 600), false), Seen(window));
        });
    }

    [Theory]
    [InlineData("")]
    [InlineData("1 2 3")]
    [InlineData("10 10 0 -5 0")]
    [InlineData("a b c d e")]
    public void A_damaged_note_is_as_good_as_none(string text)
    {
        // A run in an empty folder shows what a first start saves. The folder is then emptied, so
        // that the second run finds nothing but the damaged text.
        Play(static _ => { });
        var first = File.ReadAllText(Path.Combine(folder, "window"));
        Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);

        File.WriteAllText(Path.Combine(folder, "window"), text);
        Play(static _ => { });

        Assert.Equal(first, File.ReadAllText(Path.Combine(folder, "window")));
    }

    private static (SKRectI Place, bool IsFull) Seen(SDL_Window* window)
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return (SKRectI.Create(x, y, width, height), SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
    }

    private void Play(Hand hand)
    {
        var memory = new WindowMemory(folder);
        var window = memory.Open("Patio", SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
        hand(window);
        // Follow needs the window, so it comes before the window is destroyed, and Save comes
        // after it to write what it saw.
        memory.Follow(window);
        memory.Save();
        SDL_DestroyWindow(window);
    }

    /// <summary>
    /// A pointer cannot be a type argument, so Action will not do here.
    /// </summary>
    private delegate void Hand(SDL_Window* window);
}
