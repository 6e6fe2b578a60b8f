namespace Patio.Game;

/// <summary>Counts how long somebody has played, in all and in the round that runs.</summary>
public static class PlayTime
{
    /// <param name="seconds">Since the last call.</param>
    public static void Count(RoundState round, float seconds)
    {
        round.High.gameAllTime += seconds;
        ReportMilestone(round.High);
        if (round.Low.gameState == RoundStage.Playing) round.Mode.CountTime(seconds);
    }

    /// <summary>Each once in a player's life, and one at a time, the lowest first.</summary>
    private static void ReportMilestone(RecordData.HighFrequencyData high)
    {
        var events = EventDataManger.Instance;
        if (Reached(600, ref high.AFRoundOverInningTimeLT600)) events.roundover_inningtime_lt_600();
        else if (Reached(1100, ref high.AFRoundOverInningTimeLT1100)) events.roundover_inningtime_lt_1100();
        else if (Reached(2300, ref high.AFRoundOverInningTimeLT2300)) events.roundover_inningtime_lt_2300();
        else if (Reached(3400, ref high.AFRoundOverInningTimeLT3400)) events.roundover_inningtime_lt_3400();
        else if (Reached(5800, ref high.AFRoundOverInningTimeLT5800)) events.roundover_inningtime_lt_5800();

        bool Reached(float limit, ref bool reported) => !reported && high.gameAllTime > limit && (reported = true);
    }
}
