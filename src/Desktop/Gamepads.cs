using Patio.Engine;
using Patio.Game;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>
/// Gamepads don't play this game, but who holds one feels it. They are open only while they rumble: SDL asks an open one a
/// thousand times a second how its sticks are, and a resting game would never rest.
/// </summary>
internal sealed unsafe class Gamepads : IRumble, IDisposable
{
    /// <summary>Gamepads with a motor.</summary>
    private readonly HashSet<SDL_JoystickID> pads = [];

    private readonly List<nint> open = [];
    private long end;

    public bool IsConnected => pads.Count > 0;

    public bool AreShaking => open.Count > 0;

    /// <summary>From now on the window is told of them. Looking for devices takes its time, so not before there is something to see.</summary>
    public void Watch()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Info($"No gamepad can rumble: {SDL_GetError()}");
    }

    public void Add(SDL_JoystickID id)
    {
        var pad = SDL_OpenGamepad(id);
        if (pad is null) return;
        if (SDL_GetBooleanProperty(SDL_GetGamepadProperties(pad), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false)) pads.Add(id);
        SDL_CloseGamepad(pad);
    }

    public void Remove(SDL_JoystickID id) => pads.Remove(id);

    public void Shake(float strength, int milliseconds)
    {
        if (!AreShaking) open.AddRange(pads.Select(static id => (nint)SDL_OpenGamepad(id)).Where(static pad => pad != 0));
        end = Environment.TickCount64 + milliseconds;
        var motor = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        foreach (var pad in open) SDL_RumbleGamepad((SDL_Gamepad*)pad, motor, motor, (uint)milliseconds);
    }

    /// <summary>To be called again and again: closes those that are still by now.</summary>
    public void Rest()
    {
        if (AreShaking && Environment.TickCount64 > end) Close();
    }

    public void Dispose() => Close();

    private void Close()
    {
        foreach (var pad in open) SDL_CloseGamepad((SDL_Gamepad*)pad);
        open.Clear();
    }
}
