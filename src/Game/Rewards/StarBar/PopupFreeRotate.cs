using System.Numerics;
using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>The turns for a full star bar. They come out of the bar, and fly to the rotate tool when the player takes them.</summary>
public sealed class PopupFreeRotate : Component, IShownWithTag
{
    private const int rememberedPopups = 20;

    /// <summary>1 would mean that the player has asked for a video, which brings more turns. None is offered yet.</summary>
    private const int _clickTag = 0;

    /// <summary>The reward: it lies over the panel, since it comes from outside.</summary>
    [FromDrawing] public SceneObject box = null!;

    [FromDrawing] public Particles boxSparks = null!;

    /// <summary>How many turns there are.</summary>
    [FromDrawing] public Label boxText = null!;

    private StarRewards rewards = null!;
    private bool isCollected;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Shown(int tag)
    {
        var bar = TopProgress.Instance!;
        rewards = bar.Rewards;
        boxText.Text = $"×{rewards.Turns}";
        ReportEntrance();
        RecordData.lData.lastTimePlayCollectstar++;
        ComeFrom(bar.boxImage);
    }

    /// <summary>The player takes his turns.</summary>
    public void NormalCollectCallBack()
    {
        if (isCollected) return;
        isCollected = true;
        var turns = rewards.Collect();
        if (BlockGroupRotate.Instance is { } tool)
        {
            var flight = FlyEffect.FlyEffect.From(box, LayerManager.AbovePopups);
            flight.PlayFlyAnimation(flight.Owner.Parent!.PlaceOf(tool.AwaitTurns()), FlyEffectType.NewRotate, turns);
        }

        ReportResult();
        Get<BasePopup>()!.ClosePopup(DudoZuza.PopupFreeRotate, static () => EventCenter.Broadcast(EventId.BestScoreTargetDialog));
    }

    private static void ReportEntrance()
    {
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_entranceview_collectstar");
        PlatformBridge.LogAppEvent("rewardvideo_entranceview_collectstar");
        PlatformBridge.logESEvent("ShowLuckyDraw");
        PlatformBridge.logESEvent("Reward_Video_Entrance", new Dictionary<string, object?> { ["Entrance"] = "collect_star", ["NotClick"] = $"{High.rewardVideo_NoClick}" });
        High.rewardVideo_NoClick++;
        DataStorage.setHdata();
    }

    /// <summary>How often a video is asked for, of the latest popups.</summary>
    private void ReportResult()
    {
        var clicks = High.FreeRotateCtr;
        clicks.Add(_clickTag);
        if (clicks.Count > rememberedPopups) clicks.RemoveAt(0);
        if (clicks.Count > 1) PlatformBridge.SetCustomUserPropertyApply("like_ad_rv_ctr", clicks.Average());
        PlatformBridge.LogAppEvent("reward_entrance_show", _clickTag);
    }

    /// <summary>The reward hops out of the bar and grows on its way to the middle of the popup.</summary>
    private void ComeFrom(SceneObject start)
    {
        var (home, size) = (box.Position, box.Scale);
        box.Position = box.Parent!.PlaceOf(start);
        box.Scale = size * start.Size / box.Size;
        var beside = box.Position + new Vector2(-100, 50);
        box.Sequence()
            .Then(box.JumpTo(beside, 10, 0.2f))
            .Then(box.MoveTo(home, 0.4f))
            .With(box.ScaleTo(size, 0.4f))
            .Then(boxSparks.Play)
            .Unscaled();
        AudioManager.Instance.PlayRotateOpenBoxAudio();
    }
}
