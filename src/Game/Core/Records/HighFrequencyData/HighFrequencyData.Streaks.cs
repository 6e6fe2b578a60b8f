namespace Patio.Game;

public static partial class RecordData
{
    // Streaks of clearing moves in the round, and which kinds of pieces it had.
    public sealed partial class HighFrequencyData
    {
        [PerRound] public int StreakNum2; // streaks of two moves
        [PerRound] public int StreakNum3;
        [PerRound] public int StreakNum4;
        [PerRound] public int StreakNum5;
        [PerRound] public int StreakNum6;
        [PerRound] public int StreakNum7;
        [PerRound] public int StreakNum8; // of eight and more
        [PerRound] public int StreakNumMax; // the longest
        [PerRound] public int StreakModeStartCount;
        [PerRound, OutlivesUndo] public float TimeInStreakMode; // seconds
        [PerRound] public int BlocksInStreakMode;
        [PerRound] public int StreakShowNum;
        [PerRound] public int ComboShowNum;
        [PerRound] public int FirstEliminateBlock; // the shape that cleared the first line
        [PerRound] public int AlmostDieTimes;

        [PerRound] public int MiniBlockNum; // pieces of each kind
        [PerRound] public int BigCubeNum;
        [PerRound] public int LBlockNum;
        [PerRound] public int TBlockNum;
        [PerRound] public int ZBlockNum;
        [PerRound] public int LongBlockNum;
        [PerRound] public int UBlockNum;
        [PerRound] public int RectBlockNum;

        [PerJourneyLevel] public int JourneyMiniBlockNum;
        [PerJourneyLevel] public int JourneyBigCubeNum;
        [PerJourneyLevel] public int JourneyLBlockNum;
        [PerJourneyLevel] public int JourneyTBlockNum;
        [PerJourneyLevel] public int JourneyZBlockNum;
        [PerJourneyLevel] public int JourneyLongBlockNum;
        [PerJourneyLevel] public int JourneyUBlockNum;
        [PerJourneyLevel] public int JourneyRectBlockNum;
    }
}
