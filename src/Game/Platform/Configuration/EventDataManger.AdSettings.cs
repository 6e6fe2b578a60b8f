using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>When ads may show, and who has seen too many.</summary>
public sealed partial class EventDataManger
{
    public int GetInterAdsCoolingTime() => TopicInt(GameConfig.INTER_ADS_TOPIC_ID, "coolingtime", 0);

    public int GetInterAdsCase() => TopicInt(GameConfig.INTER_ADS_TOPIC_ID, "case", 1);

    public string GetInterAdsPopupPlan() =>
        GetStringToTestNow(GameConfig.INTER_ADS_TOPIC_ID, "popup_plan",
            """{ "account": 1, "roundstart": "0", "session": 0,"bonusround": "1", "dailychallenge": "1","replay": "1","jigsawround": "1" }""");

    public string GetInterAdsDisappear() =>
        GetStringToTestNow(GameConfig.INTER_ADS_TOPIC_ID, "lt_disappear", """{"unit":"session","num":"2"}""");

    /// <summary>0 for the plan above; the others are explained in docs/ads.md.</summary>
    public int GetOlderPacing() => getConfigInt("Application.AdConfig.OlderPacing", 0, 0, 3);

    /// <summary>0 means that there are no short interstitials.</summary>
    public int getInteAdsChanceSwitch() => 3;

    /// <summary>A round with more points brings an interstitial, where <see cref="GetOlderPacing"/> goes by points.</summary>
    public int getInteAdsChanceScore() => 500;

    public bool getBlackListSwitch() => getConfigBoolean("Application.AdConfig.IVT.Switch", false);

    public int getBlackListSecondTime() => getConfigInt("Application.AdConfig.IVT.Interval", 300, 1, 86400);

    public int getBlackListClickAdsCount() => getConfigInt("Application.AdConfig.IVT.Threshold", 10, 1, 1000);

    public int getBlackListAddDay() => getConfigInt("Application.BlackListAds.Day", 3, 0, 3650);

    public string getBlackListBannerAds() => getConfigString("Application.AdConfig.IVT.Adunit.Banner", """["00000000000000b1"]""");

    public string getBlackListInterstitialAds() => getConfigString("Application.AdConfig.IVT.Adunit.Interstitial", """["00000000000000c1"]""");

    public string getBlackListRewardAds() => getConfigString("Application.AdConfig.IVT.Adunit.Reward", """["00000000000000d1"]""");

    public string GetADRevenuEvent() => getConfigList("Application.Revenue");
}
