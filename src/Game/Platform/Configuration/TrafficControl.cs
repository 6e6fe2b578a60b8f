using HotFixTag;
using Patio.Game;

namespace ZaroRivi;

/// <summary>Which ways lead from the last page of a round into other modes.</summary>
public static class TrafficControl
{
    private const string builtIn = """{"classic_endpage_shortcut_show_switch": "off"}""";

    private static readonly string[] all = ["minigame", "journey", "bonus"];

    /// <summary>The modes that are wanted there: "journey", "bonus" and "minigame", or some of them.</summary>
    public static IReadOnlyCollection<string> GetIconSwitch()
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.TRAFFIC_CONTROL, "shortcut_icon_strategy", builtIn);
        return RemoteText.Read(nameof(TrafficControl), text, builtIn, static plan =>
        {
            if (LitJsonTool.GetStringValue(plan, "classic_endpage_shortcut_show_switch") == "on") return all;
            var each = LitJsonTool.GetJsonDataValue(plan, "classic_endpage_shortcut");
            return Array.FindAll(all, mode => LitJsonTool.GetStringValue(each, mode) == "on");
        });
    }

    /// <summary>The variant of these settings, for reports.</summary>
    public static int GetTrafficControlCase() => (int)PlatformBridge.GetDoubleToTestNow(GameConfig.TRAFFIC_CONTROL, "case", 1);
}
