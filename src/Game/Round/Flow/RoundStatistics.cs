using Manager;

namespace Patio.Game;

/// <summary>What the records keep of how a round went: how cluttered the bed was, how near the end, how well it was played.</summary>
public sealed class RoundStatistics(RoundState round, Tray tray, StreakManager streak)
{
    private const int AveragedScores = 10;
    private const int FewestScores = 4;

    private RecordData.HighFrequencyData High => round.High;

    private bool IsJourney => round.Mode == PlayMode.Journey;

    public void TrayDealt()
    {
        // A whole tray with one piece that fits is a narrow escape. Later on it has fewer pieces anyway.
        if (tray.Pieces.Count > 2 && tray.Pieces.Count(tray.Fits) == 1)
            (IsJourney ? ref High.journeyAlmostDieTimesNumber : ref High.AlmostDieTimes)++;

        if (IsJourney) High.journeyStepBeforeDieComplexity = Tool.getWeightValue(round.Board);
        else if (High.isInNormalGame) High.classicStepBeforeDieComplexity = Tool.getWeightValue(round.Board);
    }

    public void PiecePlaced()
    {
        var complexity = Tool.getWeightValue(round.Board);
        if (IsJourney)
        {
            High.journeyCurrentComplexity = complexity;
            High.JourneyTopComplexity = Math.Max(High.JourneyTopComplexity, (int)complexity);
            if (GameConfig.ComplexityEnable) High.journeyComplexitys.Add((int)complexity);
            return;
        }

        if (High.isInNormalGame)
        {
            High.classicCurrentComplexity = complexity;
            High.ClassicTopComplexity = Math.Max(High.ClassicTopComplexity, (int)complexity);
            if (GameConfig.ComplexityEnable) High.complexitys.Add((int)complexity);
        }

        if (round.Mode != PlayMode.Classic) return;
        if (round.Board.Cast<int>().All(cell => cell == 0)) High.ClearBoardNum++;
        if (streak.IsStreakState) High.BlocksInStreakMode++;
    }

    /// <summary>Remembers the scores of the latest rounds, by the older formula, and reports how good the player is at present.</summary>
    public void RoundOver()
    {
        var scores = High.scoreList;
        if (scores.Count >= GameConfig.latelyScoreCount) scores.RemoveAt(0);
        scores.Add(High.oldScore);

        var latest = scores.TakeLast(AveragedScores).ToArray();
        if (latest.Length < FewestScores || latest.Sum() < 1) return;
        PlatformBridge.SetCustomUserPropertyApply("ability_play_avgscore", latest.Average());
        PlatformBridge.LogAppEvent("round_score_avg", latest.Average());
    }
}
