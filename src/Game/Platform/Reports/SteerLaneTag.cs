using Patio.Game;

namespace HotFixTag;

/// <summary>Tells the remote settings once from which advertisement a player came.</summary>
public static partial class SteerLaneTag
{
    private const string None = "null";

    /// <param name="attribution">What is known of the advertisement by a key; empty for nothing.</param>
    public static void SetCustomUserTag(Func<string, string> attribution)
    {
        if (!PlatformBridge.getConfigBoolean("Application.SteerlaneTag.Switch", true)) return;
        var low = RecordData.lData ??= DataStorage.getLData();
        if (low.CustomUserTag) return;

        var (method, part) = ReadCampaign(attribution("campaign"));
        if (method.Length > 0) PlatformBridge.SetCustomUserProperty("campaign_method_tag", method);
        if (part.Length > 0) PlatformBridge.SetCustomUserProperty("campaign_submethod_tag", part);

        var set = attribution("af_adset") is { Length: > 0 } own ? own : attribution("adset");
        var parts = set.Split('_');
        PlatformBridge.SetCustomUserProperty("adset_type", OrNone(parts[0]));
        PlatformBridge.SetCustomUserProperty("adset_type_sub", OrNone(parts.ElementAtOrDefault(1)));
        PlatformBridge.SetCustomUserPropertyApply("media_source_tag", OrNone(attribution("media_source")));
        PlatformBridge.SetCustomUserPropertyApply("adset_client", OrNone(set));

        low.CustomUserTag = true;
        DataStorage.setLdata();
    }

    /// <summary>Campaigns are named "…_E_level10_…" when they pay for an event, "…_R_…" when they go by what players bring in.</summary>
    private static (string Method, string Part) ReadCampaign(string name)
    {
        if (name.Contains("install")) return ("install", "");
        if (After("_E_") is { } task) return ("event", task);
        return After("_R_") is { } aim ? ("roas", aim) : ("", "");

        string? After(string mark) => name.Split(mark) is [_, var rest, ..] ? rest.Split('_')[0] : null;
    }

    private static string OrNone(string? text) => string.IsNullOrEmpty(text) ? None : text;
}
