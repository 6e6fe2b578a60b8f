using System.Globalization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets whoever holds something that can vibrate feel one vibration.</summary>
public sealed class TQTestVibrator : Component
{
    private const int strongest = 255;

    /// <summary>In milliseconds.</summary>
    [FromDrawing] private NumberField vibratorTime = null!;

    /// <summary>From 0 to 255.</summary>
    [FromDrawing] private NumberField vibratorValue = null!;

    public void StartVibrator()
    {
        if (vibratorTime.Number is not (> 0 and var milliseconds) || vibratorValue.Number is not { } strength) return;
        PlatformBridge.doAmplitudeVibrator(Text(milliseconds), Text(Math.Clamp(strength, 0, strongest)), -1);

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
