using System.Globalization;
using HotFixTag.EventSystem;
using IQ;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>
/// The offer of one more chance when nothing fits. It shows the crowded corner of the bed, and asks for a moment in the courtyard.
/// Until it is declined the round isn't over: whoever closes the window finds it again.
/// </summary>
public sealed partial class SecondChance : Component, IShownWithTag
{
    /// <summary>As ads and reports know it.</summary>
    private const string tag = "secondChance";

    /// <summary>Seconds to decide; 0 leaves the player all the time.</summary>
    public float countDownTime = 6.93f;

    [FromDrawing] private Label note = null!;
    [FromDrawing] private SceneObject countdown = null!;
    [FromDrawing] private Picture countdownTime = null!;
    [FromDrawing] private Label countdownNumber = null!;
    [FromDrawing] private SceneObject endButton = null!;
    [FromDrawing] private ChanceCorner corner = null!;

    private float timeUnit;

    /// <summary>The player hasn't decided yet.</summary>
    private bool startTime;

    private bool isOver;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The settings want other pieces instead of a freed corner.</summary>
    private static bool BringsPieces => EventDataManger.Instance.SecondChanceType() == 0;

    public void Shown(int popupTag)
    {
        (Low.secondChanceShow, timeUnit, startTime) = (true, countDownTime, true);
        DataStorage.setLdata();
        corner.Show(RoundState.Current.Board, isFreed: !BringsPieces);
        if (BringsPieces) note.Key = "journey_new_pieces";
        if (IQManager.IsRated) note.Text = $"{Owner.Stage.Texts.Get("iq_label")} {StringTools.ScoreToString(RecordData.hData.IQCount)}";
        countdown.Active = countDownTime > 0;
        if (countdown.Active) ShowTime();
        var delay = EventDataManger.Instance.getResurgenceCancleDelayTime();
        endButton.Active = delay <= 0;
        if (endButton.Active) return;
        After(delay, () =>
        {
            endButton.Active = true;
            endButton.PopIn();
        });
    }

    public void watchClick()
    {
        if (!startTime) return;
        (startTime, Low.clickSecondChance) = (false, 0);
        DataStorage.setLdata();
        EventDataManger.Instance.TopicShowRewardVideo();
        PlatformBridge.showRewardVideoAd(tag, isContinue);
    }

    /// <summary>The player has decided against it, or not at all.</summary>
    public void closeClick()
    {
        if (Low.secondChanceShowSuccess) return;
        (startTime, Low.clickSecondChance) = (false, 1);
        EndRound();
    }

    /// <summary>The moment is over, and was watched to its end or not.</summary>
    public void isContinue(bool isAdFinish)
    {
        // The player may have closed it while the moment was still to come.
        if (isOver) return;
        if (!isAdFinish)
        {
            EndRound();
            return;
        }

        // The records first: the player may close the window now.
        var rules = RoundRules.Current;
        Rescue rescue = new(rules.State, ShapeTable.Current, rules.Tray, Surroundings.Random);
        IReadOnlyList<(int X, int Y)> freed = [];
        if (BringsPieces) rescue.BringPieces();
        else freed = rescue.FreeSquare();

        // All popups may have been closed meanwhile.
        if (Get<BasePopup>() is { } popup) popup.ClosePopup(() => ShowRescue(freed));
        else ShowRescue(freed);
        Revoke.Instance?.ShowWhetherItCan();
    }

    protected override void OnStep()
    {
        if (!startTime || !countdown.Active) return;
        timeUnit = Math.Max(timeUnit - Time.StepTime, 0);
        ShowTime();

        // A press that began in time counts.
        if (timeUnit == 0 && !Owner.Stage.Pointer.IsDown) closeClick();
    }

    /// <summary>The tiles tremble before they burst. The glasses of the sound ring then, and the bed feels it.</summary>
    private static void ShowRescue(IReadOnlyCollection<(int X, int Y)> freed)
    {
        Later(freed.Count > 0 ? 1 : 0, static () => AudioManager.Instance.PlayFile("second-chance"));
        if (freed.Count > 0) Later(1.45f, static () => EventCenter.Broadcast(EventId.ChessShake));
        foreach (var (x, y) in freed) ChessManager.Instance.Take(x, y)?.ShowBlockItemShakeEff();

        // Unless the player has begun anew meanwhile.
        static void Later(float seconds, Action call) => GameScene.Instance.Owner.Timer(seconds).OnDone(() =>
        {
            if (Low.secondChanceShowSuccess) call();
        });
    }

    private void ShowTime()
    {
        countdownTime.Fill = timeUnit / countDownTime;
        var seconds = MathF.Ceiling(timeUnit).ToString(CultureInfo.CurrentCulture);
        if (countdownNumber.Text == seconds) return;
        countdownNumber.Text = seconds;
        countdownNumber.Owner.Scale = new(1.15f);
        countdownNumber.Owner.ScaleTo(1, 0.2f);
    }

    private void EndRound()
    {
        if (isOver) return;
        isOver = true;
        (Low.gameState, GameScene.curGameState) = (RoundStage.Over, Whereabouts.BetweenRounds);
        DataStorage.setLdata();

        // One dusk goes over into the other, with the sound that the dialog brings.
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        if (Get<BasePopup>() is not { } popup) return;
        (popup.LeaveTime, popup.LeaveEase) = (0.66f, Ease.CubicIn);
        popup.ClosePopup();
    }
}
