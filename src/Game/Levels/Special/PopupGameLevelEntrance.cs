using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Offers a special level. The round waits meanwhile.</summary>
public sealed class PopupGameLevelEntrance : Component
{
    [FromDrawing] private Label note = null!;

    public void EntranceBonus()
    {
        ClosePopup();
        if (SpecialLevelOffer.Model is not { } model) return;
        BonusManager.Instance.isBackHome = BonusReturn.Round;
        GameScene.Instance.ChangeGameModel(model);
        PopupManger.Instance.show(DudoZuza.PopupLevelGaemTarget);
    }

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        RecordData.lData.sumEntrancePopupCount++;
        RecordData.hData.popupEntranceBonues++;
        DataStorage.setLdata();
        if (SpecialLevelOffer.Model is { } model && SpecialStage.Next(model).Stages[0].blockCount is > 0 and var mayStay) note.Key = new("level_goal_stage", mayStay);
    }
}
