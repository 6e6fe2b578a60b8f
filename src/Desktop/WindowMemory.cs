using System.Globalization;
using Patio.Game;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Lets the window open where the player left it, as large as it was, and in full screen if it was.</summary>
internal sealed unsafe class WindowMemory
{
    /// <summary>What the window can be instead of having a place of its own.</summary>
    private const SDL_WindowFlags Wide = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;

    /// <summary>In milliseconds. A window that grows to its full size tells its new size before it says what it has become.</summary>
    private const ulong Settled = 500;

    private readonly string file;
    private SKRectI home;
    private SKRectI last;
    private SDL_WindowFlags state;
    private ulong since;

    /// <param name="folder">Where the player's records are.</param>
    public WindowMemory(string folder)
    {
        file = Path.Combine(folder, "window");
        var rooms = Rooms();
        if (SafeFile.Read(file, Numbers) is [var left, var top, > 0 and var width, > 0 and var height, var was])
        {
            home = Placement.Again(SKRectI.Create(left, top, width, height), rooms);
            state = (SDL_WindowFlags)was & Wide;
        }
        else
        {
            home = Placement.First(rooms[0]);
        }

        last = home;
    }

    public SDL_Window* Open(string title, SDL_WindowFlags flags)
    {
        var wanted = SDL_CreateProperties();
        SDL_SetStringProperty(wanted, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_X_NUMBER, home.Left);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_Y_NUMBER, home.Top);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, home.Width);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, home.Height);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)(flags | state));
        var window = SDL_CreateWindowWithProperties(wanted);
        SDL_DestroyProperties(wanted);
        return window;
    }

    /// <summary>The window has moved, or has another size or state.</summary>
    public void Follow(SDL_Window* window)
    {
        // Some systems put it far outside then.
        if (SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        var now = SDL_GetTicks();
        if (now - since >= Settled) Settle();
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        (last, state, since) = (SKRectI.Create(x, y, width, height), SDL_GetWindowFlags(window) & Wide, now);
    }

    public void Save()
    {
        Settle();
        SafeFile.Write(file, string.Create(CultureInfo.InvariantCulture, $"{home.Left} {home.Top} {home.Width} {home.Height} {(ulong)state}"), flush: false);
    }

    private static int[] Numbers(string text) => Array.ConvertAll(text.Split(' '), static number => int.Parse(number, CultureInfo.InvariantCulture));

    /// <summary>What panels leave free of each display, the main one first.</summary>
    private static List<SKRectI> Rooms()
    {
        var rooms = new List<SKRectI>();
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < (displays?.Count ?? 0); i++)
        {
            SDL_Rect room;
            if (SDL_GetDisplayUsableBounds(displays![i], &room)) rooms.Add(SKRectI.Create(room.x, room.y, room.w, room.h));
        }

        return rooms is [] ? [SKRectI.Create(1080, 1080)] : rooms;
    }

    private void Settle()
    {
        if (state == 0) home = last;
    }
}
