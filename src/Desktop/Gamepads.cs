using Patio.Engine;
using Patio.Game;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>Gamepads don't play this game, but who holds one feels it.</summary>
internal sealed unsafe class Gamepads : IRumble, IDisposable
{
    private readonly Dictionary<SDL_JoystickID, nint> pads = [];

    /// <summary>One without a motor doesn't count.</summary>
    public bool IsConnected => pads.Count > 0;

    /// <summary>From now on the window is told of them. Looking for devices takes its time, so not before there is something to see.</summary>
    public void Watch()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Info($"No gamepad can rumble: {SDL_GetError()}");
    }

    public void Add(SDL_JoystickID id)
    {
        var pad = SDL_OpenGamepad(id);
        if (pad is null) return;
        if (SDL_GetBooleanProperty(SDL_GetGamepadProperties(pad), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false)) pads[id] = (nint)pad;
        else SDL_CloseGamepad(pad);
    }

    public void Remove(SDL_JoystickID id)
    {
        if (pads.Remove(id, out var pad)) SDL_CloseGamepad((SDL_Gamepad*)pad);
    }

    public void Shake(float strength, int milliseconds)
    {
        var motor = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        foreach (var pad in pads.Values) SDL_RumbleGamepad((SDL_Gamepad*)pad, motor, motor, (uint)milliseconds);
    }

    public void Dispose()
    {
        foreach (var id in pads.Keys.ToArray()) Remove(id);
    }
}
