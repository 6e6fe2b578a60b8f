/*
 * Checks how Gamepads counts, shakes and forgets pads, with virtual joysticks that SDL attaches.
 * PlugIn makes such a pad, whose motor is the native callback Feel, and Feel notes in the static
 * list felt how strongly it was shaken. The constructor empties that list and starts SDL before it
 * calls Watch. Dispose lets go of the gamepads first and ends SDL last.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop.Tests;

/// <summary>SDL makes up gamepads, as if they were plugged in.</summary>
[Collection("SDL")]
public sealed unsafe class GamepadsTests : IDisposable
{
    /// <summary>
    /// Static, because Feel is called through a bare function pointer and has no instance to reach.
    /// It outlives a test, so the constructor empties it.
    /// </summary>
    private static readonly List<ushort> felt = [];

    private readonly Gamepads gamepads = new();

    public GamepadsTests()
    {
        felt.Clear();
        SDL_Init(0);
        gamepads.Watch();
    }

    public void Dispose()
    {
        gamepads.Dispose();
        SDL_Quit();
    }

    [Fact]
    public void One_with_a_motor_rumbles_until_it_is_pulled_out()
    {
        var pad = PlugIn(hasMotor: true);
        gamepads.Add(pad);
        Assert.True(gamepads.IsConnected);
        gamepads.Shake(0.5f, 100);
        // Half of the range up to 65535 arrives as 32767, rounded down, and it arrives just once.
        Assert.Equal([ushort.MaxValue / 2], felt);
        Assert.True(gamepads.AreShaking);
        // This outlasts the 100 of the shake, so Rest finds it over.
        Thread.Sleep(130);
        gamepads.Rest();
        Assert.False(gamepads.AreShaking);

        SDL_DetachVirtualJoystick(pad);
        gamepads.Remove(pad);
        gamepads.Shake(1, 100);
        Assert.False(gamepads.IsConnected);
    }

    [Fact]
    public void One_without_a_motor_does_not_count()
    {
        gamepads.Add(PlugIn(hasMotor: false));

        Assert.False(gamepads.IsConnected);
    }

    private static SDL_JoystickID PlugIn(bool hasMotor)
    {
        SDL_VirtualJoystickDesc pad = new()
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
            Rumble = hasMotor ? &Feel : null,
        };
        var id = SDL_AttachVirtualJoystick(&pad);
        Assert.True(SDL_IsGamepad(id), SDL_GetError());
        return id;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Feel(nint player, ushort low, ushort high)
    {
        // A call with no strength, as when a rumble ends, is not noted.
        if (low > 0) felt.Add(low);
        return true;
    }
}
