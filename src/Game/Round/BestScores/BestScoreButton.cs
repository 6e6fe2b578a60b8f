using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

/// <summary>Opens the list of best scores. Without anything to beat there is none.</summary>
public sealed class BestScoreButton : Component
{
    public void OnButtonClick() => PopupManger.Instance.show(DudoZuza.BestScoreListDialog);

    protected override void OnCreated() => Owner.Active = RoundRules.Current.BestScores.NewScoreSwitch;
}
