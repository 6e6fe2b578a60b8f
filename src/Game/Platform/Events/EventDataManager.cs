namespace Patio.Game;

/// <summary>Events of the home screen and of best scores. Not to be mistaken for <see cref="EventDataManger"/>.</summary>
public static partial class EventDataManager
{
    /// <summary>Tells of each high score once in a lifetime.</summary>
    public static void SendBestScoreEvent() => SendSpecialScoreEvent();

    public static void SendSpecialScoreEvent()
    {
        var low = RecordData.lData;
        Tell(12000, ref low.best_score_12000Tag);
        Tell(15000, ref low.best_score_15000Tag);
        Tell(20000, ref low.best_score_20000Tag);
    }

    private static void Tell(int score, ref bool told)
    {
        if (told || RecordData.hData.bestScore < score) return;
        PlatformBridge.logAFEvent($"best_score_{score}", null, logFB: true);
        told = true;
    }
}
