using Patio.Game;

namespace MiniGame;

public sealed partial class EntranceIcon
{
    /// <summary>Closes the home screen, or else that of the daily levels.</summary>
    public static void RefreshPopShow() =>
        PopupManger.Instance.recyclePopLayer(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is null ? DudoZuza.DailyPopupHome : DudoZuza.JourneyPopupHome);
}
