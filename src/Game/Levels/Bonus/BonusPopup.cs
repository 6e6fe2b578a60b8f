using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The day's levels: which can be played, what opens the others, and when there will be new ones.</summary>
public sealed class BonusPopup : Component
{
    private const float secondsToArrive = 0.7f;

    [FromDrawing] public SceneObject Content = null!;

    /// <summary>One entry, from which all are made.</summary>
    [FromDrawing("item")] public SceneObject _BonusItem = null!;

    [FromDrawing("next-list")] public CountDown _CountDown = null!;

    private static BonusManager Manager => BonusManager.Instance;

    public void ClosePopup()
    {
        Manager.UnlockPopupTag = false;
        Get<BasePopup>()!.ClosePopup();
        Manager.FirstWay?.ListClosed();
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CloseBonusPopup, ClosePopup);
        this.Listen(EventId.BonusItemGuidance, ClosePopup);
    }

    protected override void OnStarted()
    {
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "bonus_list_show");
        Manager.InitBonusData();
        _BonusItem.Active = false;
        foreach (var item in Manager.Day.CurrentItemDatas.OrderBy(static item => Rank(item.UnlockState)))
        {
            var entry = _BonusItem.Copy(Content);
            entry.Active = true;
            entry.Get<BonusItem>()!.Show(item);
        }

        if (Manager.FirstWay is { } way) After(secondsToArrive, () => way.ShowList(Content.Children[1]));
        _CountDown.StartCounDown(RecordData.hData.BonusRefreshDataTime, Renew);
    }

    private static int Rank(BonusUnlockState state) => state switch
    {
        BonusUnlockState.Ready => 1,
        BonusUnlockState.Normal => 2,
        BonusUnlockState.Finish => 3,
        _ => 4,
    };

    /// <summary>With the new day this list is an old one.</summary>
    private void Renew()
    {
        ClosePopup();
        Manager.InitBonusData();
    }
}
