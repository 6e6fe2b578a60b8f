namespace Patio.Game;

/// <summary>Finds the record of the mode that comes on screen: its round goes on, or a new one must begin.</summary>
public static class ModeRecord
{
    public static void TakeUp(int model, PlayMode mode)
    {
        var (high, low) = (RecordData.hData, RecordData.lData);
        if (model == low.upGameModel)
        {
            if (low.gameState != RoundStage.Over) low.gameState = RoundStage.Playing;
        }
        else if (mode is PlayMode.Classic or PlayMode.Bonus)
        {
            if (mode == PlayMode.Classic) low.upGameModel = model;
            RecordData.resetData(false, gameModelChange: true);
            low.gameState = RoundStage.Over;
            high.normalScore = 0;
        }

        // Levels have points of their own. The classic round's wait in their copies until it comes back.
        if (mode != PlayMode.Classic) return;
        (high.score, high.sumScore, high.bestScore) = (high.normalScore, high.normalSumScore, high.normalBestScore);
        if (high.normalBestScore == 0) low.gameState = RoundStage.NewPlayer;
    }
}
