using Patio.Engine;

namespace Patio.Game;

/// <summary>Leads from the menu to the question whether the game may report how it is played. Where nobody would hear it there is none.</summary>
public sealed class ConsentRow : Component
{
    public void OnButtonClick()
    {
        PopupManger.Instance.show(DudoZuza.GDPR);
        PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)?.Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnCreated() => Owner.Active = ReportHosts.AreSet;
}
