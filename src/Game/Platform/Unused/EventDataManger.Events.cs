/*
 * Reports moments of the game by name, in two ways. Fire gets the name and one or more targets but
 * no details, while Events?.Log sends the name with an object that carries the details. As long as
 * Events is null the second way does nothing, and its arguments aren't worked out either, so
 * GetInterAdsCase isn't called then.
 */
namespace Patio.Game;

/// <summary>Moments that nobody reports.</summary>
public sealed partial class EventDataManger
{
    public void InterstitialAdsShowGoogleAds() => Fire("interstitial_show", App);

    public void Shouldshowinterstitial(string eventName) => Events?.Log("Should_Show_Interstitial_Ad", new { Entrance = eventName });

    public void Showinterstitial(string eventName) =>
        Events?.Log("showinterstitial", new { interstitialentrance = eventName, InterstitialCase = GetInterAdsCase() });

    public void RewardvideoEntrance(string eventName) => Events?.Log("rewardvideoentrance", new { rewardvideoentrance = eventName });

    public void RemoveBlackListEvent() => Fire("RemoveBlackList", ES);

    public void ShowLoadingScene() => Events?.Log("ShowLoadingScene", new { loadingScene = "1" });

    public void NoAssetEsData(string assetName) => Events?.Log("LoadAssetFill", new { frompage = assetName });

    public void RotateReady() => Fire("RotateReady", ES);

    public void store_rotate_purchase_click() => Fire("store_rotate_purchase_click", FB);

    public void rotate_purchase_success() => Fire("rotate_purchase_success", FB);

    /// <summary>
    /// Only 1 is reported as "roundover"; 0, 2 and any other number end up as "setting".
    /// </summary>
    public void LeaderboardEsData(int type) => Events?.Log("Rankcheck", new { frompage = type == 1 ? "roundover" : "setting" });

    public void gameover_rank_click() => Fire("gameover_rank_click", App, AF, FB);

    public void setting_rank() => Fire("setting_rank", App, AF, FB);

    public void logAFBestScore() => Fire("round_over_score", AF);
}
