using System.Numerics;
using System.Runtime.InteropServices;
using Patio.Engine;
using Patio.Game;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>The window that a stage is played in: brings it input and time, and shows its pictures.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    private const int IconSize = 256;

    /// <summary>
    /// Nanoseconds from one press to the next that no hand is quick enough for. Some window managers hand a quick click on twice,
    /// and worn buttons bounce: a switch would be on and off again.
    /// </summary>
    private const ulong Bounce = 60_000_000;

    /// <summary>Milliseconds without a touch after which nobody seems to be there.</summary>
    private const long Patience = 10_000;

    /// <summary>The colour of the sunlit wall, before there is anything else to see.</summary>
    private static readonly SKColor wall = new(0xF9, 0xDD, 0xB0);

    private readonly Pace pace = new();
    private readonly SDL_Window* window;
    private readonly IScreen screen;
    private readonly WindowMemory? memory;
    private readonly Gamepads gamepads = new();
    private readonly string folder;
    private readonly CancellationTokenSource leaving = new();
    private Vector2 density = Vector2.One;
    private SKSizeI pixels;

    /// <summary>Stands in front until the real start screen has been painted.</summary>
    private SKImage? startPicture;
    private Task? keeping;
    private SDL_Cursor* hand;
    private ulong lastPress;
    private bool isClosing;

    /// <param name="title">What its title bar says.</param>
    /// <param name="size">In the display's own units; without one it opens where the player left it.</param>
    /// <param name="folder">Where it remembers its place.</param>
    public GameWindow(string title, (int Width, int Height)? size, string folder)
    {
        var kept = Task.Run(() => StartPicture.Read(folder));

        // The press that brings the player back from another window already takes up a piece.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_SetAppMetadata(title, typeof(GameWindow).Assembly.GetName().Version?.ToString(3), "patio");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"There is no display: {SDL_GetError()}");
        this.folder = folder;
        memory = size is null ? new(folder) : null;
        var wanted = Environment.GetEnvironmentVariable("PATIO_DRAWING");
        var gl = wanted is "gl" || (wanted is not "raster" && GlScreen.IsWorthTrying);
        window = gl ? Open(SDL_WindowFlags.SDL_WINDOW_OPENGL) : null;
        if (window is not null && GlScreen.Open(window, takesAny: wanted == "gl") is { } fast)
        {
            screen = fast;
        }
        else
        {
            if (gl) Log.Info($"Drawing without the graphics card: {SDL_GetError()}");
            if (window is not null) SDL_DestroyWindow(window);

            // Shown only once its screen stands: the renderer may have to replace the window by one of another kind.
            window = Open(SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            if (window is null) throw new InvalidOperationException($"There can be no window: {SDL_GetError()}");
            screen = new RasterScreen(window);
            SDL_ShowWindow(window);
        }

        SDL_SetWindowMinimumSize(window, 270, 480);
        SDL_SetWindowAspectRatio(window, 9f / 21, 0);
        var (width, height) = Fit(null);
        if (kept.Result is { } known)
        {
            if (StartPicture.Fits(known, width, height)) startPicture = known.Picture;
            else known.Picture.Dispose();
        }

        ShowWall();
        Log.Info("The window shows");

        // Until it has shown both of its buffers, a window may flash in black.
        ShowWall();
        SetIcon();

        SDL_Window* Open(SDL_WindowFlags way) =>
            size is var (width, height) ? SDL_CreateWindow(title, width, height, Flags | way) : memory!.Open(title, Flags | way);
    }

    /// <summary>The player has put the window away (true), or taken it up again.</summary>
    public event Action<bool>? Minimised;

    /// <summary>The first picture stands: time for what would have held it up.</summary>
    public event Action? Shown;

    /// <summary>Nobody has touched the game for a while, and nothing moves: time for what he would notice. Comes again once he has been back.</summary>
    public event Action? Left;

    /// <summary>Comes with every turn of the game. True if the player has done something, or the system.</summary>
    public event Action<bool>? Turned;

    public IRumble Rumble => gamepads;

    /// <summary>Plays until the player closes the window, ends the session or stops the program from outside.</summary>
    public void Run(Stage stage)
    {
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        Fit(stage);
        stage.LastPicture = screen.LastPicture;

        // The first picture stands in full, not piece by piece, and before anything else is loaded.
        Draw(stage, finished: startPicture is null);
        Log.Info("The first picture is shown");
        if (startPicture is null)
        {
            Shown?.Invoke();
            if (screen.HasPicture && screen.Canvas.Surface?.Snapshot().ToRasterImage(ensurePixelData: true) is { } painted) keeping = StartPicture.Keep(folder, painted, leaving.Token);
        }

        gamepads.Watch();

        var hasDrawn = false;
        var (isThere, lastUse) = (true, Environment.TickCount64);

        // The first turn has all the time since the window opened, so the game takes its first steps without waiting for the clock.
        while (!isClosing)
        {
            var isUsed = HandleEvents(stage);
            if (isUsed) (isThere, lastUse) = (true, Environment.TickCount64);

            // Nobody plays in a minimised window: time stands still until something happens to it.
            if (IsMinimised)
            {
                SDL_WaitEvent(null);
                continue;
            }

            stage.Advance(pace.Next());
            ShowHand(stage.Pointer.IsHand);
            var draws = stage.NeedsDrawing;
            if (draws) Draw(stage);
            gamepads.Rest();
            Turned?.Invoke(isUsed);
            hasDrawn |= draws;
            if (stage.Quiet <= Pace.Turn || gamepads.AreShaking)
            {
                pace.Rest(draws, screen.WaitsForDisplay);
                continue;
            }

            if (hasDrawn) hasDrawn = !NativeMemory.GiveBack();
            if (isThere && Environment.TickCount64 - lastUse > Patience)
            {
                isThere = false;
                Left?.Invoke();
            }

            SDL_WaitEventTimeout(null, (int)Math.Ceiling(1000 * stage.Quiet));
        }

        memory?.Save();

        // Gone at once for the player, however long saving takes.
        SDL_HideWindow(window);
        stage.Pause(true);
    }

    /// <summary>Brings the open window to the front. May be called from any thread.</summary>
    public static void Call()
    {
        var call = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&call);
    }

    public void Dispose()
    {
        // The library that writes the picture must not be taken down under it.
        leaving.Cancel();
        keeping?.Wait();
        leaving.Dispose();
        gamepads.Dispose();
        screen.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// <summary>Comes on a thread of its own; the game still has to save.</summary>
    private static void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }

    private bool IsMinimised => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    private void ShowWall()
    {
        screen.Canvas.Clear(wall);
        if (startPicture is not null) screen.Canvas.DrawImage(startPicture, 0, 0, SKSamplingOptions.Default);
        screen.Show(null);
    }

    private void Draw(Stage stage, bool finished = false)
    {
        using var part = finished || startPicture is not null || !screen.HasPicture ? null : Painter.ChangedPart(stage);
        var canvas = screen.Canvas;
        canvas.Save();
        if (part is not null) canvas.ClipRegion(part);
        canvas.Clear(wall);
        try
        {
            if (finished) Painter.DrawFinished(stage, canvas, wall);
            else Painter.Draw(stage, canvas);
        }
        catch (Exception exception)
        {
            // Half a picture is better than no game.
            Log.Error(exception);
        }

        canvas.RestoreToCount(1);
        if (startPicture is not null) CoverStart(stage, canvas);
        screen.Show(part?.Bounds);
    }

    private void CoverStart(Stage stage, SKCanvas canvas)
    {
        if (stage.IsUnfinished && (startPicture!.Width, startPicture.Height) == ((int)stage.PixelSize.X, (int)stage.PixelSize.Y))
        {
            canvas.DrawImage(startPicture, 0, 0, SKSamplingOptions.Default);
            return;
        }

        startPicture!.Dispose();
        startPicture = null;
        Shown?.Invoke();
    }

    /// <summary>Tells whether there were any.</summary>
    private bool HandleEvents(Stage stage)
    {
        SDL_Event happened;
        var any = false;
        while (SDL_PollEvent(&happened))
        {
            any = true;
            switch (happened.Type)
            {
                // A finger is a mouse too, and the second finger is none.
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    stage.Pointer.Move(Pixel(happened.motion.x, happened.motion.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    if (happened.button.timestamp - lastPress > Bounce) stage.Pointer.Down(Pixel(happened.button.x, happened.button.y));
                    lastPress = happened.button.timestamp;
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    stage.Pointer.Up(Pixel(happened.button.x, happened.button.y));
                    if (happened.button.which == SDL_TOUCH_MOUSEID) stage.Pointer.Leave();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                    stage.Pointer.Leave();
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when !happened.key.repeat:
                    Press(stage, happened.key);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    stage.Pointer.Wheel(Pixel(happened.wheel.mouse_x, happened.wheel.mouse_y), new(happened.wheel.x, happened.wheel.y));
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
                case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN:
                case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                    memory?.Follow(window);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                    Fit(stage);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    stage.NeedsDrawing = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                    stage.Pause(true);
                    Minimised?.Invoke(true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                    memory?.Follow(window);
                    stage.Pause(false);
                    Minimised?.Invoke(false);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    stage.LoseFocus();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    LetGo(stage);
                    stage.GainFocus();
                    break;
                case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                    gamepads.Add(happened.gdevice.which);
                    break;
                case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                    gamepads.Remove(happened.gdevice.which);
                    break;
                case SDL_EventType.SDL_EVENT_USER:
                    SDL_RestoreWindow(window);
                    SDL_RaiseWindow(window);
                    break;
                case SDL_EventType.SDL_EVENT_QUIT:
                    isClosing = true;
                    break;
            }
        }

        return any;
    }

    private void Press(Stage stage, in SDL_KeyboardEvent key)
    {
        switch (key.key)
        {
            case SDL_Keycode.SDLK_F11:
            case SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER when (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0:
                SDL_SetWindowFullscreen(window, !SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
                break;
            case SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER or SDL_Keycode.SDLK_SPACE:
                stage.Keyboard.Press(Keys.Enter);
                break;
            case SDL_Keycode.SDLK_ESCAPE:
                stage.Keyboard.Press(Keys.Escape);
                break;
            case SDL_Keycode.SDLK_F12:
                stage.Keyboard.Press(Keys.Developer);
                break;
            case SDL_Keycode.SDLK_BACKSPACE:
                stage.Keyboard.Type('\b');
                break;
            case SDL_Keycode.SDLK_MINUS or SDL_Keycode.SDLK_KP_MINUS:
                stage.Keyboard.Type('-');
                break;
            default:
                if (DigitOf(key.scancode) is { } digit) stage.Keyboard.Type(digit);
                break;
        }
    }

    /// <summary>By its place: with some layouts the keys of the upper row are digits only together with shift.</summary>
    private static char? DigitOf(SDL_Scancode place) => place switch
    {
        SDL_Scancode.SDL_SCANCODE_0 or SDL_Scancode.SDL_SCANCODE_KP_0 => '0',
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 => (char)('1' + (place - SDL_Scancode.SDL_SCANCODE_1)),
        >= SDL_Scancode.SDL_SCANCODE_KP_1 and <= SDL_Scancode.SDL_SCANCODE_KP_9 => (char)('1' + (place - SDL_Scancode.SDL_SCANCODE_KP_1)),
        _ => null,
    };

    private void ShowHand(bool isHand)
    {
        if (isHand == (hand is not null)) return;
        if (isHand)
        {
            hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
            SDL_SetCursor(hand);
            return;
        }

        SDL_SetCursor(SDL_GetDefaultCursor());
        SDL_DestroyCursor(hand);
        hand = null;
    }

    /// <summary>Nobody tells of a button that was released while the window was away, and a piece would stick to the pointer.</summary>
    private static void LetGo(Stage stage)
    {
        float x, y;
        if (stage.Pointer.IsDown && !SDL_GetGlobalMouseState(&x, &y).HasFlag(SDL_MouseButtonFlags.SDL_BUTTON_LMASK))
            stage.Pointer.Up(stage.ToPixels(stage.Pointer.Position));
    }

    private Vector2 Pixel(float x, float y) => new Vector2(x, y) * density;

    /// <summary>Takes over the size and the rate of the display that the window is on.</summary>
    private (int Width, int Height) Fit(Stage? stage)
    {
        int width, height, pixelWidth, pixelHeight;
        SDL_GetWindowSize(window, &width, &height);
        SDL_GetWindowSizeInPixels(window, &pixelWidth, &pixelHeight);
        density = new((float)pixelWidth / Math.Max(1, width), (float)pixelHeight / Math.Max(1, height));
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        pace.DisplayRate = mode is null ? 0 : mode->refresh_rate;
        var size = new SKSizeI(Math.Max(1, pixelWidth), Math.Max(1, pixelHeight));
        if (size != pixels) screen.Resize(size.Width, size.Height);
        pixels = size;
        stage?.Resize(pixelWidth, pixelHeight);
        if (stage is not null) stage.NeedsDrawing = true;
        return (pixelWidth, pixelHeight);
    }

    private void SetIcon()
    {
        using var file = typeof(GameWindow).Assembly.GetManifestResourceStream("icon.png");
        using var icon = SKBitmap.Decode(file, new SKImageInfo(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
