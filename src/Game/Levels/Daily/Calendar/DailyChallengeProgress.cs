using System.Numerics;
using FlyEffect;
using HotFixTag;
using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>How many days of a month are won, and the medals that lie on the way to all of them.</summary>
public sealed class DailyChallengeProgress : Component
{
    /// <summary>In which the water reaches the next day.</summary>
    private const float secondsToGrow = 0.5f;

    /// <summary>How long a new medal shines on the way before the panel with it covers that.</summary>
    private const float secondsToSee = 0.5f;

    /// <summary>Medals are seen only once they are won.</summary>
    public bool OnlyReached;

    [FromDrawing("progress-text")] private Label label = null!;
    [FromDrawing("progress-fill")] private Picture progressImage = null!;
    [FromDrawing("gold-crown")] private SceneObject crownIcon = null!;

    private (int Year, int Month) month;

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    /// <summary>Without the day that was just won, as long as the calendar hasn't told of it.</summary>
    public void SetLabelAndProgress(int year, int month)
    {
        // The water may still be rising in the month that was shown.
        Owner.StopTweens();
        this.month = (year, month);
        var (won, days) = Daily.Days.GetMonthSuccessDays(year, month);
        var shown = Daily.ShowSuccessAnimationTag ? won - 1 : won;
        crownIcon.Active = shown == days;
        progressImage.Fill = Part(shown);
        PlaceMedals(Daily.RewardProgress(year, month));
        ShowMedals(shown);
    }

    /// <summary>The way that one more day means, with a medal if it lies there.</summary>
    /// <param name="isHurried">The player doesn't want to wait for it.</param>
    public IEnumerator<Wait> ShowAnimation(Func<bool> isHurried)
    {
        var (won, days) = Daily.Days.GetMonthSuccessDays(month.Year, month.Month);
        Owner.Animate(progressImage.Fill, Part(won), secondsToGrow, part => progressImage.Fill = part);
        yield return Wait.Seconds(secondsToGrow, isHurried);
        ShowMedals(won);
        var medal = Daily.RewardProgress(month.Year, month.Month).ToList().IndexOf(won);
        if (medal < 0) yield break;
        var icon = Owner.Find($"medal-{medal}")!;
        icon.PopIn();
        AudioManager.Instance.OpenBoxAudio();

        // The crown comes next and has its moment. What this medal brings flies after it.
        yield return Wait.Seconds(secondsToSee, isHurried);
        if (won < days) Offer(Daily.RewardDatas[medal], icon);
        yield return Wait.Seconds(1, isHurried);
    }

    /// <summary>The crown has arrived.</summary>
    public void PlayCrownReward()
    {
        crownIcon.Active = true;
        crownIcon.PopIn();
        var days = DateTime.DaysInMonth(month.Year, month.Month);
        var lastMedals = Daily.RewardProgress(month.Year, month.Month).Zip(Daily.RewardDatas).Where(medal => medal.First == days).Select(static medal => medal.Second);
        foreach (var kind in lastMedals.Append(Daily.MonthsRewardData).GroupBy(static gift => gift.Type)) Fly(new(kind.Key, kind.Sum(static gift => gift.Num)), crownIcon);
    }

    /// <summary>The player has it already, and sees here how much he owns now.</summary>
    private static void Offer(DailyGift gift, SceneObject medal)
    {
        RecordData.hData._rewardRotateCont++;
        RecordData.hData._openBoxCount++;
        DataStorage.setHdata();
        PlatformBridge.logESEvent("DailyChallengeRewardBox");
        PopupManger.Instance.ShowUnasked(DudoZuza.PopupRotateReward);
        var popup = PopupManger.Instance.IsExistDialog(DudoZuza.PopupRotateReward)!;
        popup.Get<PopupRewardLayer>()!.SetRewardRotateCount(gift.Num, IsTurns(gift) ? "rotate" : "coins");
        var shown = medal.Copy(popup.Find("medal"));
        (shown.Position, shown.Scale) = (Vector2.Zero, Vector2.One);
        shown.Find("check")!.Active = false;
    }

    private static bool IsTurns(DailyGift gift) => gift.Type == DailyChallengeManager.RotateKeyName;

    /// <summary>What was earned flies to where the player will use it. It leaves with the calendar.</summary>
    private void Fly(DailyGift gift, SceneObject from)
    {
        var flight = FlyEffect.FlyEffect.From(from);
        flight.PlayFlyAnimation(Owner.Parent!.Parent!.Find("home-button")!, IsTurns(gift) ? FlyEffectType.NewRotate : FlyEffectType.Coin, gift.Num);
    }

    /// <summary>How far the water reaches. Its round end comes with the first day, which alone would be too little for it.</summary>
    private float Part(int days)
    {
        if (days == 0 || Daily.RewardProgress(month.Year, month.Month) is not [.., > 0 and var most]) return 0;
        var end = progressImage.Owner.Size.Y / progressImage.Owner.Size.X;
        return Math.Min(end + (1 - end) * days / most, 1);
    }

    private void PlaceMedals(IReadOnlyList<int> needed)
    {
        var bar = progressImage.Owner;
        var length = bar.Size.X;
        for (var medal = 0; Owner.Find($"medal-{medal}") is { } icon; medal++)
        {
            var number = Owner.Find($"days-{medal}");
            icon.Active = medal < needed.Count;
            number?.Active = icon.Active;
            if (!icon.Active) continue;
            if (!IsTurns(Daily.RewardDatas[medal]) && icon.Find("coin") is null) LayCoin(icon);
            var place = Part(needed[medal]) * length - bar.Size.Y / 2;
            icon.X = bar.X + bar.Scale.X * (bar.Bounds.Min.X + place);
            number?.X = icon.X;
            number?.Get<Label>()!.Text = $"{needed[medal]}";
        }
    }

    /// <summary>Medals bring turns, and say so. One that brings coins shows it.</summary>
    private static void LayCoin(SceneObject medal)
    {
        new SceneObject("coin", medal) { Scale = new(0.4f) }.Add<Picture>().Art = Drawings.Get("flying").Art("coin");
        medal.Get<Explains>()?.Enabled = false;
    }

    private void ShowMedals(int won)
    {
        var (_, days) = Daily.Days.GetMonthSuccessDays(month.Year, month.Month);
        label.Text = $"{won}/{days}";
        foreach (var (medal, needed) in Daily.RewardProgress(month.Year, month.Month).Index())
        {
            var icon = Owner.Find($"medal-{medal}")!;
            icon.Find("check")!.Active = won >= needed;
            icon.Find("coin")?.Active = won < needed;
            icon.Active = won >= needed || !OnlyReached;
        }
    }
}
