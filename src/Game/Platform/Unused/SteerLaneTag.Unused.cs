using System.Text.RegularExpressions;

namespace HotFixTag;

public static partial class SteerLaneTag
{
    /// <summary>For which event a campaign pays, as it stands in its name: "E_level10" of "spring_E_level10_v2". Empty for none.</summary>
    public static string getSplitStr(string text) => PaidEvent().Match(text).Value;

    [GeneratedRegex("E_.*?(?=_)")]
    private static partial Regex PaidEvent();
}
