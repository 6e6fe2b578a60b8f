namespace Patio.Game;

/// <summary>Moments that the game marks and that nobody counts at present. None of them has any effect.</summary>
public sealed partial class EventDataManger
{
    public void AutoSmallChestGet() { }

    public void AutoBigChestGet() { }

    public void AutoChestClickOnProgressBar(bool unlock) { }

    public void AutoStartGet() { }

    public void AutoRotateGet() { }

    public void AutoRotateUse() { }

    public void AutoProgressBarEnd() { }

    public void BlockPackStatus() { }

    public void click_jigsaw() { }

    public void click_classic() { }

    public void last_place_tip_show() { }

    public void last_place_tip_off() { }

    public void InterstitialAdsShouldShowAdsLowscore() { }

    public void Showinterstitialend(string eventName) { }

    public void Rewardvideostart(string eventName) { }

    public void biggest_steps_without_eliminate() { }

    public void rotate_repurchase_success(string payId) { }

    public void first_round_over() { }

    public void round_over_block_left() { }

    public void orderliness() { }

    public void round_over_orderliness() { }

    public void clear_level(int level) { }

    public void OnGuideComplete() { }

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

    public void unlockinterface_show() { }

    public void unlockinterface_click() { }
}
