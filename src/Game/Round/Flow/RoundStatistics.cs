using Manager;

namespace Patio.Game;

/// <summary>What the records keep of how a round went: how cluttered the bed was, how near the end, how well it was played.</summary>
public sealed class RoundStatistics(RoundState round, Tray tray, StreakManager streak)
{
    private const int AveragedScores = 10;
    private const int FewestScores = 4;

    private RecordData.HighFrequencyData High => round.High;

    public void TrayDealt()
    {
        if (!tray.IsNew) return;

        // A whole tray with one piece that fits, or with none but the held one, is a narrow escape. Later on it has fewer pieces anyway.
        if (tray.Pieces.Count > 2 && tray.All.Count(tray.Fits) == 1) round.Mode.CountEscape();
        round.Mode.NoteTray(Tool.getWeightValue(round.Board));
    }

    public void PiecePlaced()
    {
        round.Mode.NoteMove(Tool.getWeightValue(round.Board));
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
