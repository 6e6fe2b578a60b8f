/*
 * Copies the player's ids and the origin of the install from IDs.Instance into static properties,
 * which hold until the next Load or a reset. AdHelper.Init calls Load before it queues its first
 * event.
 */
using ids;
using Patio.Game;
using Plugins;

namespace com.zudodovuve.data;

/// <summary>Who the player is for advertisers, and on which way he came. Read on the game's thread, again and again: it may be told late.</summary>
internal static class AttributionUtils
{
    static AttributionUtils() => StaticState.OnReset(static () =>
    {
        Cuid = CuidType = AppsflyerId = Channel = Media = Campaign = AdSet = Creative = Account = "";
        InstallTime = 0;
    });

    public static string Cuid { get; private set; } = "";

    public static string CuidType { get; private set; } = "";

    public static string AppsflyerId { get; private set; } = "";

    public static string Channel { get; private set; } = "";

    public static string Media { get; private set; } = "";

    public static string Campaign { get; private set; } = "";

    public static string AdSet { get; private set; } = "";

    public static string Creative { get; private set; } = "";

    public static string Account { get; private set; } = "";

    /// <summary>Unix milliseconds.</summary>
    public static long InstallTime { get; private set; }

    public static void Load()
    {
        var source = IDs.Instance;
        AppLovinMediationAdapter.Guard(() =>
        {
            var (player, error) = source.GetCUID();
            // Id and type change together, and on an error both keep what an earlier Load has
            // found.
            if (error == IDsError.NOT_ERR) (Cuid, CuidType) = (player.Id, $"{player.Type}");
        });
        AppLovinMediationAdapter.Guard(() => AppsflyerId = source.GetAppsFlyerId().Id);
        // A tuple is assigned only once its three getters have answered. If GetAFAdSet throws,
        // Channel, Media and Campaign are already new, while AdSet, Creative, Account and
        // InstallTime keep their earlier values.
        AppLovinMediationAdapter.Guard(() =>
        {
            (Channel, Media, Campaign) = (source.GetAFChannel(), source.GetAFMediaSource(), source.GetAFCampaignId());
            (AdSet, Creative, Account) = (source.GetAFAdSet(), source.GetAFAdId(), source.GetAFAccount());
            InstallTime = source.GetAFInstallTimeInMs();
        });
    }
}
