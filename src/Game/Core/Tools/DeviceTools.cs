using Patio.Engine;

namespace Tools;

public static class DeviceTools
{
    /// <summary>"Phone" for a tall window, "Pad" for any other.</summary>
    public static string GetPhoneType()
    {
        var window = Stage.Current.PixelSize;
        return window.Y / window.X > 1.5f ? "Phone" : "Pad";
    }
}
