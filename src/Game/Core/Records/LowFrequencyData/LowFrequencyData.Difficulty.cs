/*
 * Keeps the state from which a round's difficulty is chosen, with separate round counts and insert
 * lists for classic and Journey. When a classic round is reset, CloseRound first copies two values
 * for the next round to look back on, then OpenRound clears the PerRound fields.
 */
namespace Patio.Game;

public static partial class RecordData
{
    // Which difficulty a round gets.
    public sealed partial class LowFrequencyData
    {
        [OfBoard] public int BaseDifficultRoundCount = 1;
        [OfBoard] public (int, string) InsertRoundId = (-1, ""); // the round that gets a special design, and its name
        [OfBoard] public int InsertType; // what that round is counted by
        [OfBoard] public List<string> BaseDifficultInsertData = []; // designs still to come
        /// <summary>
        /// These three carry no attribute, and resetJourneyData clears only hData, so they last
        /// from one Journey level to the next.
        /// </summary>
        public int JourneyBaseDifficultRoundCount = 1;
        public (int, string) JourneyInsertRoundId = (-1, "");
        public List<string> JourneyBaseDifficultInsertData = [];
        [OfBoard] public string ReadDataDifficultGroupId = "";
        [OfBoard] public int firstThreeBlockEdge = -1;
        [OfBoard] public float recordFirstBlockRange = -1f;

        [PerRound] public int difficultRandomEnum;
        /// <summary>
        /// CloseRound fills it from difficultRandomEnum before that returns to 0, even if the round
        /// earned no point.
        /// </summary>
        [OfBoard] public int updifficultRandom = -1; // of the round before
        /// <summary>
        /// OpenRound sets this to −1 by hand, as BeginAnew could only give 0.
        /// </summary>
        [OfRound] public int roundIndex;
        [OfBoard] public int upRoundIndex = -1; // of the round before
        [PerRound] public int difficultHelpCount;
        [PerRound] public float difficultHelpRandom;
        [PerRound] public int difficultClearCount;
        [PerRound] public int configDifficultHelpCount;
        [PerRound] public int configDifficultClearCount;
        [PerRound] public float configDifficultClearRandom;
        [OfRound] public int steerlaneCool = -1;
        [PerRound] public bool cool;
        [PerRound] public bool normalRoundEnd;
        [PerRound] public bool firstRoundEnd;

        [PerRound] public int logDifficultHelpCount;
        [PerRound] public int logDifficultClearCount;
        [PerRound] public string difficultCreateId = "";
        public int difficultTag;
        public int difficultLevelUp;
    }
}
