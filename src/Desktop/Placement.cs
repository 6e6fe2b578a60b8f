using SkiaSharp;

namespace Patio.Desktop;

/// <summary>Chooses where the window opens, in the units of the displays.</summary>
internal static class Placement
{
    private const float Comfortable = 0.9f;

    /// <summary>Width by height: the bed with all that belongs to it on both sides, or above and below it.</summary>
    private const float Wide = 16f / 10, Tall = 4f / 5;

    /// <summary>Above the window, and no part of it.</summary>
    private const int TitleBar = 40;

    /// <summary>As large as fits comfortably, in the middle.</summary>
    /// <param name="room">What panels leave free of the display.</param>
    public static SKRectI First(SKRectI room)
    {
        var height = (int)(Comfortable * room.Height);
        var width = (int)Math.Min(height * (room.Width > room.Height ? Wide : Tall), Comfortable * room.Width);
        return SKRectI.Create(room.MidX - width / 2, room.MidY - height / 2, width, height);
    }

    /// <summary>Where the window was, unless some of it would be out of sight now: displays come and go.</summary>
    /// <param name="window">Where it was.</param>
    /// <param name="rooms">What panels leave free of each display, the main one first.</param>
    public static SKRectI Again(SKRectI window, IEnumerable<SKRectI> rooms)
    {
        var room = rooms.MaxBy(room => Shared(room, window));
        if (room.Contains(window)) return window;
        room.Top += TitleBar;
        var (width, height) = (Math.Min(window.Width, room.Width), Math.Min(window.Height, room.Height));
        return SKRectI.Create(Math.Clamp(window.Left, room.Left, room.Right - width), Math.Clamp(window.Top, room.Top, room.Bottom - height), width, height);
    }

    private static long Shared(SKRectI room, SKRectI window) =>
        SKRectI.Intersect(room, window) is { IsEmpty: false } shared ? (long)shared.Width * shared.Height : 0;
}
