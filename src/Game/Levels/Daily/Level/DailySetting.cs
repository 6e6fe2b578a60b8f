using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The top bar of a daily level: its day, and what is left, as a rule gems. Those that are cleared fly here.</summary>
public sealed class DailySetting : Setting
{
    [FromDrawing] private Label day = null!;
    [FromDrawing] private DailyChallengeCollection goal = null!;

    /// <summary>The level rests while he is at home, and so does its time.</summary>
    public override void ShowJourneyPopupHome()
    {
        base.ShowJourneyPopupHome();
        DailyChallengeManager.Instance.ChangeNormalGame();
    }

    protected override void OnStarted()
    {
        var daily = DailyChallengeManager.Instance;
        day.Text = new DayNames(Owner.Stage.Texts.Language).Day(daily.dailyChallenge);
        goal.SetLeft(daily.Level.Left);
        if (daily.Wanted != daily.GemOf(daily.dailyChallenge)) goal.Owner.Add<DailyChallengeGameLevelScore>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(call => Gathering.Fly += call, call => Gathering.Fly -= call, Fly);

        // What fits was looked at.
        this.Listen(EventId.ShowRotateGuide, ReportIfStuck);
    }

    private static void ReportIfStuck()
    {
        var tray = RoundRules.Current.Tray;
        if (!tray.All.Any(tray.Fits)) DailyScreen.ReportTime();
    }

    private void Fly(int code, SceneObject thing)
    {
        var daily = DailyChallengeManager.Instance;
        if (code != (int)daily.GemOf(daily.dailyChallenge) + 100 || thing.Get<Picture>() is not { } picture) return;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flight = FlyEffect.FlyEffect.From(thing);
        flight.PlayFlyAnimation(goal.gem, FlyEffectType.Jewel, sprite: picture.Art, callBack: () =>
        {
            if (!this.Exists()) return;
            goal.Arrive(daily.Level.Left);
            goal.gem.PopIn();
        });
    }
}
