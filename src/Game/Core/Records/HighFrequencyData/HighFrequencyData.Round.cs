namespace Patio.Game;

public static partial class RecordData
{
    // The classic round that is played: what was offered, placed and cleared.
    public sealed partial class HighFrequencyData
    {
        public int sumCount = 1; // rounds begun, this one included
        [OfBoard] public int gameOverCount = 1; // rounds ended + 1
        public int round_all_count; // rounds begun in all modes
        public int CurrentRound; // rounds ended today
        public int oneDayRestartGame;
        public int oneDayShowGameOverCount;
        public bool firstRoundStart; // these three remember that the moment was reported
        public bool firstRoundEnd;
        public bool secondRoundStart;
        public DateTime lastRoundTime; // when the last round ended

        [PerRound, OutlivesUndo] public float gameTime; // seconds; so are the next three
        [PerRound] public float pickup_time; // from the new tray to the hand, added up
        public double gameAllTime; // as a float it would stand still after a week of play
        public float round_all_inningtime; // in all modes
        public int round_all_record_time;
        public long openAppTime; // in milliseconds
        [PerRound] public long createBlockTime; // of the last tray, in seconds
        [PerRound] public long putBlockTime; // of the last placement, in seconds

        [PerRound] public int CreateBlockGroupStep; // trays so far
        [OfRound] public int createBlockID;
        [PerRound] public int currentGroupId; // trays so far, for reports
        [PerRound] public int currentBlockID; // pieces so far, for reports
        [PerRound] public List<int> placedBlock = []; // ids of the shapes
        [PerRound] public int placeBlockCount;
        [PerRound] public string placeBlockType = "";
        public int sumPlaceBlockCount;
        public int OneDayPlaceBlockGroupCount;
        [OfBoard] public List<int> FrontNRoundPlaceCount = [];
        public bool EveryDayFirstOncePutBlockTag; // the first placement of the day was reported
        [PerRound] public List<int> residueBlockCount = []; // empty cells after each placement
        [PerRound] public int unavailableBlockCount; // pieces that fitted nowhere
        [PerRound] public int holdBlockTimes;
        [PerRound] public int firstRoundRandomIndex; // which of the 8 prepared beginnings the first round has, 0 for none

        // Shapes in tray and hold slot when the round ended, −1 for none.
        [OfRound] public int gameOverBlock1;
        [OfRound] public int gameOverBlock2;
        [OfRound] public int gameOverBlock3;
        [OfRound] public int gameOverBlock4;

        [PerRound] public int eliminateNumber; // lines cleared
        [PerRound] public int sprite9EliminateNumber;
        public int sumClearCount; // lines cleared in all rounds
        [OfRound] public int stepClearCount; // lines of the last move, 0 if it was praised as a streak
        [PerRound] public int ClearBoardNum; // how often the board was wiped clean
        [PerRound] public int PlaceBlockFirstClear; // the placement that cleared the first line
        [PerRound] public int currentEliminatePlace; // the placement that cleared the last one
        [PerRound] public int currentEliminateinterval; // placements between the last two
        [PerRound] public int ContinuedClearCount; // moves in a row that cleared something
        [PerRound] public int roundComboCount;
        [PerRound] public int roundCombo3Count;
        [PerRound] public int comboTouchCount;
        [PerRound] public bool firstComboStep;
        [PerRound] public bool firstEliminateStep;
        [PerRound] public List<int> CurrentRoundCombo3Id = []; // trays with a combo of three
        [PerRound] public List<int> CurrentRoundCombo4Id = [];
        [PerRound] public List<int> CurrentRoundCombo5Id = [];

        [PerRound] public int goodNumber; // how often each praise was earned
        [PerRound] public int awesomeNumber;
        [PerRound] public int excellentNumber;
        [PerRound] public int fantasticNumber;
        [PerRound] public int userGood;
        [PerRound] public int Nervous_Num; // how often the cat was nervous
        [PerRound] public int Appreciation_1_NUM; // how often it praised, a little
        [PerRound] public int Appreciation_2_NUM; // and a lot
        [PerRound, OutlivesUndo] public bool revocationTag; // something was undone

        [OfRound] public bool IsAutoTestRound; // the pieces come from a list of test pieces
        public bool IsPlayedAutoTestRound;
    }
}
