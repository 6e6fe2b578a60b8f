using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Offers a special level. The round waits meanwhile.</summary>
public sealed class PopupGameLevelEntrance : Component
{
    public void EntranceBonus()
    {
        ClosePopup();
        if (SpecialLevelOffer.Model is not { } model) return;
        BonusManager.Instance.isBackHome = BonusReturn.Classic;
        GameScene.Instance.ChangeGameModel(model);
        PopupManger.Instance.show(DudoZuza.PopupBonusTarget);
    }

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup(DudoZuza.PopupLevelGame);

    protected override void OnStarted()
    {
        RecordData.lData.sumEntrancePopupCount++;
        RecordData.hData.popupEntranceBonues++;
        DataStorage.setLdata();
    }
}
