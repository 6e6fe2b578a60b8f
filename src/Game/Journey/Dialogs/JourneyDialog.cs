using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>A dialog about a Journey level.</summary>
public abstract class JourneyDialog : LevelDialog
{
    protected static JourneyManager Journey => JourneyManager.Instance;

    protected static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>The level at the player's place from its beginning, or the map if all are won or its time is up.</summary>
    protected static void PlayLevel()
    {
        if (Journey.Calendar.TimeLeft <= TimeSpan.Zero || !Journey.EntranceGame(isNeedRefreshData: true)) GoToMap();
    }

    protected static void GoToMap() => PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
}
