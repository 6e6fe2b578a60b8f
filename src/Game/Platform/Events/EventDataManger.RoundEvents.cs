/*
 * Reports the start of classic rounds, moments within them and the milestones in their number.
 * Each method reads High and Low at the moment of the call and changes neither, so calling one
 * twice in the same state sends its event twice. Events with fields need Events to be there; those
 * sent with Fire don't.
 */
namespace Patio.Game;

/// <summary>Classic rounds, and how many of them there were.</summary>
public sealed partial class EventDataManger
{
    private static readonly int[] roundMilestones = [1, 5, 7, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60];

    public void startGameScene() => Fire("game_start", Flurry);

    public void ShowGameScene() => Events?.Log("ShowGameScene", new { gameScene = "1" });

    /// <summary>
    /// Ceiling returns a double, and ReportWriter keeps its fraction: a best score of 1234 is
    /// written as 124.0.
    /// </summary>
    public void roundStartData() => Events?.Log("RoundStart", new
    {
        BestScore = Math.Ceiling(High.bestScore / 10.0),
        High.sumScore,
        RoundId = Low.roundIndex,
    });

    /// <summary>In the very first round, every twentieth piece.</summary>
    public void FirstRoudData()
    {
        // Forty pieces send 2 and forty-one send nothing. Zero is also a multiple of twenty, so a
        // call before the first piece sends 0.
        if (High.sumCount <= 1 && High.placedBlock.Count % 20 == 0) Events?.Log("FristRoundEver", new { FristRoundEver = High.placedBlock.Count / 20 });
    }

    public void SendRoundAllEvent()
    {
        // Matches the exact count: 7 sends "round_all_7st_over_lifetime", 8 nothing.
        if (roundMilestones.Contains(High.round_all_count)) Fire($"round_all_{High.round_all_count}st_over_lifetime", AF);
    }

    public void SendReplayEvent() => SendSpecialRoundEvent();

    /// <summary>Players who are good early.</summary>
    public void SendSpecialRoundEvent()
    {
        // The scores needed fall as the rounds grow, and the count must match exactly: (4, 12500)
        // gives "round_3_best_12000", while (5, 12500) gives null.
        var name = (High.gameOverCount, High.bestScore) switch
        {
            (11, >= 8000) => "round_10_best_8000",
            (6, >= 10000) => "round_5_best_10000",
            (4, >= 12000) => "round_3_best_12000",
            _ => null,
        };
        if (name is not null) Fire(name, AF);
    }

    public void logAFScore() => Fire("round_over_score", AF);

    // These take what they measure, but their channel passes on nothing but the name.
    public void placeBlockCount(int count) => Fire("place_block_number", Flurry);

    public void clearBlockCount(int count) => Fire("eliminate_block_number", Flurry);

    public void uplodeScore(int score) => Fire("user_score", Flurry);

    public void gameTime(float count) => Fire("inning_time", Flurry);

    public void eliminateClearCount(int count) => Fire("eliminate_block_time", Flurry);
}
