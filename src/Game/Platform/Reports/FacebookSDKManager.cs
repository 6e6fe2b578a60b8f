using System.Globalization;
using System.Text.Json.Nodes;
using H5Tracker;

namespace Patio.Game;

/// <summary>
/// Tells the advertiser what a new player's ads are worth, as purchases. Until the player has agreed they wait, over restarts of the
/// game.
/// </summary>
public static class FacebookSDKManager
{
    private const string PostBackValueKey = "PostBackValueKey";

    public static void AddPostBackValue(decimal value)
    {
        Store([.. Load(), value]);
        SendPostBackValue();
    }

    /// <summary>Each leaves the queue by itself: if one fails, those before it aren't told twice.</summary>
    public static void SendPostBackValue()
    {
        if (!H5TrackManager.Instance.IsGranted) return;
        for (var waiting = Load(); waiting.Count > 0; Store(waiting))
        {
            PlatformBridge.LogRevenue("FB", "purchase", waiting[0]);
            PlatformBridge.logESEvent("fb_purchase", new Dictionary<string, object?> { ["revenue"] = waiting[0].ToString(CultureInfo.InvariantCulture) });
            waiting.RemoveAt(0);
        }
    }

    private static List<decimal> Load() => HotFixTag.LitJsonTool.Read(StoredSettings.GetString(PostBackValueKey, "[]"), "[]", static list => list!.AsArray().Select(static value => (decimal)value!).ToList());

    private static void Store(List<decimal> values) => StoredSettings.SetString(PostBackValueKey, new JsonArray([.. values]).ToJsonString());
}
