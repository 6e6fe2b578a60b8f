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

    protected override void OnCreated() => Owner.Active = RoundRules.Current.BestScores.NewScoreSwitch;
}
