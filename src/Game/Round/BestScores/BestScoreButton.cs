using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

/// <summary>Opens the list of best scores in place of the menu. Without anything to beat there is none.</summary>
public sealed class BestScoreButton : Component
{
    public void OnButtonClick()
    {
        PopupManger.Instance.show(DudoZuza.BestScoreListDialog);
        PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)?.Get<BasePopup>()!.ClosePopup();
    }

    /// <summary>During a level the records have the best scores of the usual board, of which there are none where another one is the classic board.</summary>
    protected override void OnCreated() => Owner.Active = RoundRules.Current.BestScores.NewScoreSwitch
        && (RecordData.Board != 0 || EventDataManger.Instance.getGameModel() == GameConfig.UsualModel);
}
