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

    public void ClickGameOverShopButton() => ClickShopButton("roundover_store_click");

    public void store_rotate_purchase_click() => Fire("store_rotate_purchase_click", FB);

    public void rotate_purchase_success() => Fire("rotate_purchase_success", FB);

    public void LeaderboardEsData(int type) => Events?.Log("Rankcheck", new { frompage = type == 1 ? "roundover" : "setting" });

    public void gameover_rank_click() => Fire("gameover_rank_click", App, AF, FB);

    public void setting_rank() => Fire("setting_rank", App, AF, FB);

    public void logAFBestScore() => Fire("round_over_score", AF);

    public void AutoSmallChestGet() { }

    public void AutoBigChestGet() { }

    public void AutoChestClickOnProgressBar(bool unlock) { }

    public void AutoStartGet() { }

    public void AutoRotateGet() { }

    public void AutoProgressBarEnd() { }

    public void BlockPackStatus() { }

    public void click_jigsaw() { }

    public void click_classic() { }

    public void last_place_tip_show() { }

    public void last_place_tip_off() { }

    public void Showinterstitialend(string eventName) { }

    public void Rewardvideostart(string eventName) { }

    public void biggest_steps_without_eliminate() { }

    public void rotate_repurchase_success(string payId) { }

    public void first_round_over() { }

    public void round_over_block_left() { }

    public void orderliness() { }

    public void round_over_orderliness() { }

    public void clear_level(int level) { }

    public void ShowUIAccountEvent() { }

    public void ClickUIAccountEvent() { }

    public void LogPresetPlayAgainClick() { }

    public void LogPresetRoundStart() { }

    public void LogPresetRoundOver() { }

    public void BonusRoundTopicEvent() { }

    public void BonusClickTopicEvent() { }

    public void first_eliminate_step() { }

    public void first_combo_step() { }

    public void cross_eliminate_times() { }

    public void first_round_start() { }

    public void second_round_start() { }
}
