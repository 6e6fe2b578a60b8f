using FlyEffect;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace HotFixTag;

/// <summary>
/// Turns for a moment in the courtyard, some times a day. It is a popup of its own for who presses the empty rotate tool, and
/// a row of the shop.
/// </summary>
public sealed class PopupFreeRotateAd : Component
{
    /// <summary>What is seen while there are turns to be had, and afterwards.</summary>
    [FromDrawing] private SceneObject adBottom = null!;

    [FromDrawing] private SceneObject countDownBottom = null!;
    [FromDrawing("turns-icon")] private SceneObject icon = null!;
    [FromDrawing("turns-count")] private Label GetRotateCountTxt = null!;
    [FromDrawing("left-today")] private Label AdProgressTxt = null!;
    [FromDrawing("back-in")] private CountDown CountDownTimeTxt = null!;

    private ComboRotateManager plan = null!;

    /// <summary>As ads and reports know it.</summary>
    private static string Entrance => RoundState.Current.Mode.Kind == PlayMode.Journey ? "journey_proactively_add" : "classic_proactively_add";

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private bool IsLimited => plan.DailyLimitCount >= 0;

    public void ClickAdBtn()
    {
        RewardEntrance.Click(Entrance);
        Moments.Ask(Entrance, GetRotateReward);
    }

    /// <summary>The moment is over. The turns are the player's before he sees them.</summary>
    public void GetRotateReward(bool isSuccess)
    {
        if (isSuccess)
        {
            RoundState.Current.Turns.Give(plan.AwardCount);
            High.AdGetRotateCount++;
            DataStorage.setHdata();
            TurnFlight.Show(icon, plan.AwardCount, FlyEffectType.NewRotate);
        }

        if (Get<BasePopup>() is null) UIShow();
        else Close();
    }

    public void ClickCloseBtn() => Close();

    /// <summary>Closes it where it says that there is nothing left for today.</summary>
    public void LimitCloseBtn()
    {
        ReportLimit("GotIt");
        Close();
    }

    protected override void OnStarted()
    {
        plan = ComboRotateManager.Load();
        TimeTools.CheckIsToday();
        UIShow();
        RewardEntrance.Show(Entrance);
        Listen(static call => TimeTools.DayReset += call, static call => TimeTools.DayReset -= call, UIShow);
    }

    /// <summary>It may stay open past midnight.</summary>
    protected override void OnStep() => TimeTools.CheckIsToday();

    private void UIShow()
    {
        GetRotateCountTxt.Text = $"×{plan.AwardCount}";
        var left = plan.DailyLimitCount - High.AdGetRotateCount;
        adBottom.Active = !IsLimited || left > 0;
        countDownBottom.Active = !adBottom.Active;
        AdProgressTxt.Owner.Active = IsLimited && left > 0;
        AdProgressTxt.Key = new("left_today", left);
        if (adBottom.Active) return;
        CountDownTimeTxt.StartCounDown(Surroundings.Now.Date.AddDays(1));
        ReportLimit("Show");
    }

    private void Close() => Get<BasePopup>()!.ClosePopup();

    private static void ReportLimit(string action) =>
        PlatformBridge.Events?.Log("Rotate_Daily_Limit_Arrive", new Dictionary<string, object?> { ["Action"] = action });
}
