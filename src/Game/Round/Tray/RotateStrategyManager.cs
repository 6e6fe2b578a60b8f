using HotFixTag;

namespace Patio.Game;

/// <summary>How pieces are turned. The remote settings say it once, when the game screen opens.</summary>
public sealed class RotateStrategyManager
{
    private static RotateStrategyManager? current;

    static RotateStrategyManager() => StaticState.OnReset(() => current = null);

    public enum RotateModeType
    {
        /// <summary>A quarter with the clock each time.</summary>
        clockwise_90,
        random,
    }

    public enum RotateUseModeType
    {
        /// <summary>One press turns all pieces at once.</summary>
        click,

        /// <summary>The tool is switched on, then a tap turns the piece that it meets.</summary>
        select,
    }

    public enum RotateGuideTimingType
    {
        first_get,

        /// <summary>When a piece fits nowhere that can be turned.</summary>
        first_rotatable_grey_block,
    }

    public static RotateStrategyManager Current => current ??= new();

    /// <summary>A new player is shown how to turn pieces.</summary>
    public bool RotateSwitch { get; } =
        Read("rotate_guide", """{"switch": "on", "timing": "first_get"}""", "switch", "on") == "on";

    /// <summary>Only reported.</summary>
    public int RotateCase { get; } = (int)Math.Round(PlatformBridge.GetDoubleToTestNow(GameConfig.ROTATE_TOPIC_ID, "case", 1));

    /// <summary>When the player is shown it; see <see cref="RotateGuideTimingType"/>.</summary>
    public string RotateTiming { get; } =
        Read("rotate_guide", """{"switch": "on", "timing": "first_rotatable_grey_block"}""", "timing", nameof(RotateGuideTimingType.first_get));

    /// <summary>Into which shape a piece turns; see <see cref="RotateModeType"/>.</summary>
    public string RotateMode { get; } =
        Read("rotate_strategy", """{"use_mode": "select", "rotate_mode": "random"}""", "rotate_mode", nameof(RotateModeType.clockwise_90));

    /// <summary>See <see cref="RotateUseModeType"/>.</summary>
    public string RotateUseMode { get; } =
        Read("rotate_strategy", """{"use_mode": "select", "rotate_mode": "clockwise_90"}""", "use_mode", nameof(RotateUseModeType.click));

    /// <summary>Only pieces that would fit somewhere are marked as worth turning, not all that can be turned.</summary>
    public bool MarksFitting { get; } =
        Read("rotate_strategy", """{"marks": "all"}""", "marks", "all") == "fitting";

    // Text without the key and no text at all mean different things, so there are two defaults.
    private static string Read(string key, string builtIn, string member, string absent) => RemoteText.Read(
        nameof(RotateStrategyManager),
        PlatformBridge.GetStringToTestNow(GameConfig.ROTATE_TOPIC_ID, key, builtIn),
        builtIn,
        data => LitJsonTool.GetStringValue(data, member, absent));
}
