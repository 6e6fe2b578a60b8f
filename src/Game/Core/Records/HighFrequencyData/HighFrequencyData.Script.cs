namespace Patio.Game;

public static partial class RecordData
{
    // What the scripted difficulty remembers, for classic rounds and, apart from them, for Journey.
    public sealed partial class HighFrequencyData
    {
        [PerRound] public string classicScriptName = "";
        [PerRound] public int classicScriptTs; // the score by which it measures the round
        [PerRound] public List<string> classicModuleList = [];
        [PerRound] public List<int> ClassicModuleChangePoint = []; // scores by the older formula at which each module took over
        [PerRound] public List<int> complexitys = []; // how cluttered the board was after each placement
        [PerRound] public float classicCurrentComplexity;
        [PerRound] public float classicStepBeforeDieComplexity;
        [PerRound] public int ClassicTopComplexity;
        [PerRound] public int normalChessEdge = -1; // open edges of the board

        [PerJourneyLevel] public string journeyScriptName = "";
        public int journeyFuuuTarget = -100; // by how many tenths scripts lower the goal when they measure the level; −100 for none yet
        [PerJourneyLevel] public List<string> journeyModuleList = [];
        [PerJourneyLevel] public List<int> journeyComplexitys = [];
        [PerJourneyLevel] public float journeyCurrentComplexity;
        [PerJourneyLevel] public float journeyStepBeforeDieComplexity;
        [PerJourneyLevel] public int JourneyTopComplexity;

        [PerRound] public int CreateGroupEdge; // open edges of the board that the tray was made for
        [PerJourneyLevel] public int CreateGroupEdge_Journey;
        [PerRound] public int CreateGroupComplexity;
        [PerJourneyLevel] public int CreateGroupComplexity_Journey;
        [PerRound] public bool ClearFlag; // a line was cleared in this round
        [PerJourneyLevel] public bool ClearFlag_Journey;

        public bool firstClickClassicTag;
        public int DailyRoundUserCount; // rounds that were another because of their number in the day
        public int DailyRoundPreGameCount; // the last of them
    }
}
