namespace Patio.Game;

/// <summary>How far a round or level is, as the windows of a plan measure it.</summary>
/// <param name="levelPercent">Of the Journey level's goal.</param>
public sealed class RoundProgress(RoundState round, Func<int> levelPercent)
{
    /// <summary>Stands in for the player's best score as long as there is none. With −1 a plan's windows count trays.</summary>
    public int DefaultBestScore { get; set; } = -1;

    public bool IsJourney => round.Mode.Kind == PlayMode.Journey;

    /// <summary>With the one that is chosen now.</summary>
    public int Trays => IsJourney ? round.High.journeyCreateBlockGroupStep : round.High.CreateBlockGroupStep;

    /// <summary>Of the goal, or of the best score. In the first round on a board each point is a new best, so the stand-in counts there.</summary>
    public float Percent
    {
        get
        {
            if (IsJourney) return levelPercent();
            var best = round.High.oldBestScore > 0 && round.High.gameOverCount != 1 ? round.High.oldBestScore : DefaultBestScore;
            return (float)round.High.oldScore / best * 100;
        }
    }
}
