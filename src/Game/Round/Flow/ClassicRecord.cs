using IQ;

namespace Patio.Game;

/// <summary>Finds the saved classic round: it goes on, or a new one must begin.</summary>
public static class ClassicRecord
{
    /// <summary>The best score on the board to which the classic button leads, whatever is played.</summary>
    public static int Best
    {
        get
        {
            var (high, model) = (RecordData.hData, EventDataManger.Instance.getGameModel());
            if (model == GameConfig.UsualModel) return RecordData.Board == 0 ? high.bestScore : high.normalBestScore;
            if (model == GameConfig.NineModel) return high.sprite9BestScore;

            // Of the others it is known only while they are on screen.
            return RecordData.Board == model ? high.bestScore : 0;
        }
    }

    public static void TakeUp(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low, int model)
    {
        var isUsual = GameConfig.OtherBoard == 0;
        if (isUsual && low.upGameModel == 0 && high.sumPlaceBlockCount > 0)
        {
            // The other file is lost, and with it what the player had learned. His round isn't.
            (low.upGameModel, low.guideLevel) = (model, FirstRound.LessonsOver);
        }

        if (low.upGameModel == model)
        {
            if (low.gameState != RoundStage.Over) low.gameState = RoundStage.Playing;

            // The window was closed while a second chance was offered: it still is.
            if (!low.secondChanceShowSuccess) low.secondChanceShow = false;

            // Rounds on other boards have been counted meanwhile. The first one here is still the first, in which nothing is a new best.
            if (high.gameOverCount == 1 && low.changeBestScoreRoundCount >= 0) low.changeBestScoreRoundCount = high.sumCount;
        }
        else
        {
            low.upGameModel = model;
            RecordData.resetData(false, gameModelChange: true);
            low.gameState = RoundStage.Over;
            high.normalScore = 0;
        }

        if (!isUsual)
        {
            // The lessons are made for the usual board. Who begins elsewhere needs none, and without them there would be no hold slot.
            low.guideLevel = FirstRound.LessonsOver;

            // Its round is kept apart from the records. Should it be lost, they still know the best score.
            if (GameConfig.OtherBoard == GameConfig.NineModel) high.bestScore = Math.Max(high.bestScore, high.sprite9BestScore);
            return;
        }

        // A new record has none yet, even where the other file knows of many rounds.
        if (high.normalScore < 0) (high.normalScore, high.normalSumScore, high.normalBestScore) = (high.score, high.sumScore, high.bestScore);

        // Each kind of board has its own.
        (high.score, high.sumScore, high.bestScore) = (high.normalScore, high.normalSumScore, high.normalBestScore);
        if (IQManager.IsRated)
        {
            if (high.IQCount < 0) high.IQCount = IQManager.Instance.MinIQCount;
            (high.score, high.bestScore) = (high.IQCount, high.IQCountBest);
        }

        if (high.normalBestScore == 0 && high.IQCountBest == 0) low.gameState = RoundStage.NewPlayer;
    }
}
