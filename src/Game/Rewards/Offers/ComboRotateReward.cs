using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>
/// A great clear brings a button with turns for a moment in the courtyard. It stays for some seconds in the margin and is in
/// nobody's way.
/// </summary>
public sealed class ComboRotateReward : Component
{
    /// <summary>As ads and reports know it.</summary>
    private const string tag = "combo";

    /// <summary>Seconds from the clear to the offer: praise comes first.</summary>
    private const float delay = 1;

    private const float leaveSeconds = 0.2f;

    [FromDrawing] private SceneObject comboRotate = null!;
    [FromDrawing] private Picture comboOfferTime = null!;
    [FromDrawing] private Label comboOfferCount = null!;

    /// <summary>Shows over the bed what the clear has brought, and flies into the button.</summary>
    [FromDrawing] private SceneObject comboRotateLabel = null!;

    [FromDrawing("combo-rotate-number")] private Label CoinNumber = null!;

    private readonly Opening offer;
    private ComboRotateManager manager = null!;
    private System.Numerics.Vector2 startPosition;
    private float _duration;

    /// <summary>The round's lines with the clear that asks for the offer. It has fewer if that was taken back, or if another one has begun.</summary>
    private int lines;

    /// <summary>The time to decide runs.</summary>
    private bool updateSwitch;

    /// <summary>The moment may still be asked for.</summary>
    private bool buttonClick;

    // It covers nothing, so what waits at the gate need not wait until it has gone.
    public ComboRotateReward() => offer = new(OpeningRank.Offer, ShowComboRotate) { Patience = TimeSpan.FromSeconds(5), IsWanted = MayCome };

    public void OnButtonCollect()
    {
        RewardEntrance.Click(tag);
        if (!buttonClick || !PlatformBridge.isRewardVideoReady()) return;
        updateSwitch = buttonClick = false;
        PlatformBridge.showRewardVideoAd(tag, Answer);
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_click_combo");
    }

    /// <summary>From now on the player has some seconds to decide, if he hasn't yet.</summary>
    public void StartUpdateDurationTime() => updateSwitch = buttonClick;

    /// <summary>It goes with its round, and when nobody wants it.</summary>
    public void CloseRotateReward()
    {
        if (!comboRotate.Active) return;
        updateSwitch = buttonClick = comboRotateLabel.Active = false;
        comboRotate.StopTweens();
        comboRotate.ScaleTo(0, leaveSeconds).OnDone(() => comboRotate.Active = false);
    }

    protected override void OnCreated()
    {
        manager = ComboRotateManager.Load();
        startPosition = comboRotateLabel.Position;
        RoundRules.Current.Hooks.HasMoreTurns = () => manager.Switch;
        this.Listen(EventId.PlacedBlockGroup, Look);
        this.Listen(EventId.CloseComboRotate, CloseRotateReward);
    }

    /// <summary>It flies in front of the pieces. The button stays behind them: a piece may be carried past it.</summary>
    protected override void OnStarted()
    {
        if (LayerManager.Instance.Exists()) comboRotateLabel.AttachTo(LayerManager.Instance.destroyAnimationLayer);
    }

    protected override void OnStep()
    {
        // Nobody can decide while a popup lies over it.
        if (!updateSwitch || PopupManger.Instance.GetShowLayerCount() > 0) return;
        _duration = Math.Max(_duration - Time.StepTime, 0);
        comboOfferTime.Fill = _duration / manager.DurationSec;
        if (_duration == 0) CloseRotateReward();
    }

    /// <summary>A move is over and praised. The next one may come before the offer does, and changes nothing about it.</summary>
    private void Look()
    {
        if (!RoundState.Current.Mode.IsCounted || !manager.IsGreatClear) return;
        lines = RecordData.hData.eliminateNumber;
        After(delay, RoundState.Current.Here(() =>
        {
            if (MayCome()) PopupManger.Instance.Gate.Ask(offer);
        }));
    }

    private bool MayCome() =>
        !comboRotate.Active && RecordData.hData.eliminateNumber >= lines && RecordData.lData.gameState == RoundStage.Playing
        && manager.GetComboRotateSwitch(ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0);

    private void ShowComboRotate()
    {
        manager.NoteOffer();
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_entranceview_combo");
        PlatformBridge.LogAppEvent("rewardvideo_entranceview_combo");
        (_duration, comboOfferTime.Fill, buttonClick) = (manager.DurationSec, 1, true);
        comboOfferCount.Text = CoinNumber.Text = $"×{manager.AwardNum}";
        comboRotate.Active = true;
        comboRotate.PopIn();

        var label = comboRotateLabel;
        label.StopTweens();
        label.Position = startPosition;
        label.Active = true;
        label.PopIn();
        label.Timer(1.3f).OnDone(() => label.Sequence()
            .Then(label.MoveToWorld(comboRotate.WorldPosition, 0.5f).Ease(Ease.QuadIn))
            .With(label.ScaleTo(0.4f, 0.5f).Ease(Ease.QuadIn))
            .Then(() =>
            {
                label.Active = false;
                StartUpdateDurationTime();
            }));
    }

    /// <summary>The moment is over. The player may leave before he sees his turns, so they are his now.</summary>
    private void Answer(bool granted)
    {
        if (granted)
        {
            RoundState.Current.Turns.Give(manager.AwardNum);
            DataStorage.setHdata();
            TurnFlight.Show(comboRotate, manager.AwardNum, FlyEffectType.Rotate);
        }

        CloseRotateReward();
    }
}
