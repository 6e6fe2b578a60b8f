namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int AlmostDieTimes; // near-dead board states this round
        public int StreakNum2;
        public int StreakNum3;
        public int StreakNum4;
        public int StreakNum5;
        public int StreakNum6;
        public int StreakNum7;
        public int StreakNum8; // streaks of 8 or more this round
        public int StreakNumMax; // longest streak this round
        public int StreakModeStartCount; // streak-mode entries this round
        public float TimeInStreakMode; // seconds in streak mode this round
        public int BlocksInStreakMode; // pieces placed in streak mode this round
        public int StreakShowNum; // streak displays this round
        public int ComboShowNum; // combo displays this round
        public int FirstEliminateBlock; // shape id of the first clearing piece
        public int FitEffectiveNum;
        public int Fit2EffectiveNum; // fit-two offers that were used
        public int AddComplexityEffectiveNum; // complexity-raising offers that worked
        public int PromoteComboSuccessNum; // combo-promoting offers that worked
        public int FitEffectiveNum_Journey;
        public int Fit2EffectiveNum_Journey; // Journey: fit-two offers that were used
        public int AddComplexityEffectiveNum_Journey; // Journey: complexity-raising offers that worked
        public int PromoteComboSuccessNum_Journey; // Journey: combo-promoting offers that worked
        public bool Combo3Success; // a combo of three happened on an offer
        public bool Combo3Success_Journey; // Journey: a combo of three happened on an offer
        public int ConduciveComboSuccessNum; // combo-conducive offers that worked
        public int ConduciveComboSuccessNum_Journey; // Journey: combo-conducive offers that worked
        public int Fit2PreciseFirstNum; // fit-two offers used at the first step
        public int Fit2PreciseSecondNum; // fit-two offers used at the second step
        public int Fit2PreciseThirdNum; // fit-two offers used at the third step
        public int ComboEffectiveNum;
        public int MiniBlockNum; // small pieces offered this round
        public int JourneyMiniBlockNum; // Journey: small pieces offered
        public int BigCubeNum; // 3-by-3 pieces offered this round
        public int JourneyBigCubeNum; // Journey: 3-by-3 pieces offered
        public int LBlockNum;
        public int JourneyLBlockNum;
        public int TBlockNum;
        public int JourneyTBlockNum;
        public int ZBlockNum;
        public int JourneyZBlockNum;
        public int LongBlockNum;
        public int JourneyLongBlockNum;
        public int UBlockNum;
        public int JourneyUBlockNum;
        public int RectBlockNum;
        public int JourneyRectBlockNum;
    }
}
