namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public int difficultRandomEnum; // random difficulty kind of the round
        public int updifficultRandom = -1; // random difficulty kind of the previous round, −1 none
        public int configDifficultHelpCount; // configured help steps used this round
        public int configDifficultClearCount; // configured clear steps used this round
        public int steerlaneCool = -1; // A/B difficulty cool-down, −1 none
        public bool cool; // difficulty cool-down is active
        public int difficultHelpCount; // help steps used this round
        public float difficultHelpRandom; // random draw of the help decision
        public int difficultClearCount; // clear steps used this round
        public float configDifficultClearRandom; // random draw of the clear decision
        public int roundIndex; // round-design index of the round, −1 none
        public int upRoundIndex = -1; // round-design index of the previous round, −1 none
        public string difficultCreateId = ""; // report text of offered ids
        public bool normalRoundEnd; // a normal round has ended
        public bool firstRoundEnd; // the first round has ended
        public int logDifficultHelpCount; // reported help steps
        public int logDifficultClearCount; // reported clear steps
        public int BaseDifficultRoundCount = 1; // classic rounds counted by the base model
        public (int, string) InsertRoundId = (-1, ""); // pair of round number and inserted round-design name
        public int InsertType; // kind of the inserted round design
        public List<string> BaseDifficultInsertData = []; // inserted round designs still to play
        public int JourneyBaseDifficultRoundCount = 1; // Journey rounds counted by the base model
        public (int, string) JourneyInsertRoundId = (-1, ""); // Journey pair of round number and inserted design name
        public List<string> JourneyBaseDifficultInsertData = []; // Journey inserted round designs still to play
    }
}
