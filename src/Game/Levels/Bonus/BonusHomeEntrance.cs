using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>
/// The way to the bonus levels from the home screen: how many can be played, and when new ones come. A mark reminds who hasn't
/// looked today.
/// </summary>
public sealed class BonusHomeEntrance : Component
{
    [FromDrawing("bonus-state")] private CountDown _TimeText = null!;
    [FromDrawing("bonus-badge")] private SceneObject redPoint = null!;
    [FromDrawing("bonus-badge-count")] private Label _TipsText = null!;
    [FromDrawing("bonus-light")] private SceneObject effectObj = null!;
    [FromDrawing] private SceneObject bonusAllWon = null!;

    private bool isClick;
    private bool isIntroduced;

    private static BonusManager Manager => BonusManager.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void OnClickEntranceIconBtn()
    {
        EventDataManager.SendHomeActionEvent("ClickChallenge");
        if (Manager.CheckRedTipsTxt() > 0) PlatformBridge.LogAppEvent("bonus_game_home_like_click", 1);
        isClick = true;
        if (isIntroduced) SendBonusEvents.SendGuide("BonusGuide", "Click");
        isIntroduced = false;
        High.clickBonusTime = Surroundings.Now;
        High.firstShowOrClickBonus = true;
        Refresh();
        PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
        SendBonusEvents.SendBonusListEvent("homepage_icon", "Show");
    }

    /// <summary>Whether the home screen says what this is: once in a player's life.</summary>
    public bool Introduce()
    {
        if (!Owner.Active || High.firstShowOrClickBonus) return false;
        High.firstShowOrClickBonus = isIntroduced = true;
        SendBonusEvents.SendGuide("BonusGuide", "Show");
        return true;
    }

    protected override void OnCreated()
    {
        // Only a drawn day tells whether it has levels at all.
        Manager.InitBonusData();
        Owner.Active = Manager.GetBonusEntranceState() == 1;
    }

    protected override void OnStarted()
    {
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "bonus_icon_show");
        Refresh();
        this.Listen(EventId.HidePopup, Refresh);
    }

    protected override void OnDestroyed()
    {
        if (!isClick && Owner.Active && Manager.CheckRedTipsTxt() > 0) PlatformBridge.LogAppEvent("bonus_game_home_like_click", 0);
    }

    private void Refresh()
    {
        Manager.InitBonusData();
        _TimeText.StartCounDown(BonusManager.NextList, Refresh);
        var badge = Manager.GetBadge();
        (redPoint.Active, _TipsText.Text) = (badge is not null, badge ?? "");
        effectObj.Active = EventDataManger.Instance.HasBonusLooks() && Manager.CheckRedTipsTxt() > 0;
        bonusAllWon.Active = Manager.ShowsAllWon();
    }
}
