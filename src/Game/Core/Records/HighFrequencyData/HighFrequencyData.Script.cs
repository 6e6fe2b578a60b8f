namespace Patio.Game;

public static partial class RecordData
{
    // What the scripted difficulty remembers, for classic rounds and, apart from them, for Journey.
    public sealed partial class HighFrequencyData
    {
        [PerRound] public string classicScriptName = "";
        [PerRound] public int classicScriptTs; // when it was chosen
        [PerRound] public List<string> classicModuleList = [];
        [PerRound] public List<int> ClassicModuleChangePoint = []; // placements at which the module changed
        [PerRound] public List<int> complexitys = []; // how cluttered the board was after each placement
        [PerRound] public float classicCurrentComplexity;
        [PerRound] public float classicStepBeforeDieComplexity;
        [PerRound] public int ClassicTopComplexity;
        [PerRound] public int normalChessEdge = -1; // open edges of the board

        [PerJourneyLevel] public string journeyScriptName = "";
        public int journeyFuuuTarget = -100; // −100 for none
        [PerJourneyLevel] public List<string> journeyModuleList = [];
        [PerJourneyLevel] public List<int> journeyComplexitys = [];
        [PerJourneyLevel] public float journeyCurrentComplexity;
        [PerJourneyLevel] public float journeyStepBeforeDieComplexity;
        [PerJourneyLevel] public int JourneyTopComplexity;

        [PerRound] public int CreateGroupEdge; // open edges of the board that the tray was made for
        [PerJourneyLevel] public int CreateGroupEdge_Journey;
        [PerRound] public int CreateGroupComplexity;
        [PerJourneyLevel] public int CreateGroupComplexity_Journey;
        [PerRound] public bool ClearFlag; // the tray can clear a line
        [PerJourneyLevel] public bool ClearFlag_Journey;

        public bool firstClickClassicTag;
        public int DailyRoundUserCount;
        public int DailyRoundPreGameCount;
    }
}
