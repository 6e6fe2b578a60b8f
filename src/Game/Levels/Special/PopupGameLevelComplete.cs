using Patio.Engine;

namespace Patio.Game;

/// <summary>The last special level is won. The player says whether they are to begin anew, or to come no more.</summary>
public sealed class PopupGameLevelComplete : Component
{
    public void YesClick() => Answer(0);

    public void NoClick() => Answer(1);

    private void Answer(int loopBonus)
    {
        RecordData.lData.loopBonus = loopBonus;
        DataStorage.setLdata();
        EventDataManger.Instance.BonusCompleteTopicEvent(loopBonus);
        Get<BasePopup>()!.ClosePopup();
    }
}
