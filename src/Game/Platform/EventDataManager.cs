namespace Patio.Game;

/// <summary>Events of the home screen and of best scores. Not to be mistaken for <see cref="EventDataManger"/>.</summary>
public static class EventDataManager
{
    public static void SendHomeActionEvent(string value)
    {
        var high = RecordData.hData;
        PlatformBridge.logESEvent("HomePage", new Dictionary<string, object?>
        {
            ["Action"] = value,
            ["if_journey_clickable"] = GameFacts.JourneyIsOn() && (high.isJourneyOpen || high.journeyCurrentMap != -1),
            ["if_bonusgame_clickable"] = GameFacts.BonusIsOn() && GameFacts.BonusEntranceShows(),
            ["Game_UI_Case"] = $"{GameConfig.GAME_UI}_{ZaroRivi.TopUi.GameUITopicData.GetCase()}",
        });
    }

    /// <summary>Tells of each high score once in a lifetime.</summary>
    public static void SendBestScoreEvent()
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
