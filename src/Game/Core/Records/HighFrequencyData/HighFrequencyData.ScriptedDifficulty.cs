using HotFixTag.BaseDifficult;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public bool firstClickClassicTag; // classic was entered from the home screen once
        public List<FitTwoBlockData> Fit2GroupDatas = []; // pending fit-two offers
        public int Fit2PutTag; // fit-two placement marker
        public float classicStepBeforeDieComplexity; // classic board complexity before the last move
        public float journeyStepBeforeDieComplexity; // Journey board complexity before the last move
        public float classicCurrentComplexity; // classic board complexity now
        public float journeyCurrentComplexity; // Journey board complexity now
        public List<int> journeyComplexitys = []; // Journey complexities per step
        public List<int> complexitys = []; // classic complexities per step
        public string classicScriptName = ""; // scripted-difficulty script of the classic round
        public int classicScriptTs; // time stamp of the classic script choice
        public List<string> classicModuleList = []; // scripted modules used this round
        public List<string> journeyModuleList = []; // Journey scripted modules used
        public List<int> ClassicModuleChangePoint = []; // steps at which the module changed
        public int ClassicTopComplexity; // highest classic complexity this round
        public int JourneyTopComplexity; // highest Journey complexity
        public int ContinuousBreakLTBest; // rounds in a row that beat the best score
        public int LTBestpreviousGameCount; // round count when the best was last beaten
        public int LTBestUserCount; // times the best was beaten in the next round
        public int DailyRoundUserCount; // scripted-difficulty daily round count
        public int DailyRoundPreGameCount; // scripted-difficulty daily previous count
        public Dictionary<string, int> weaponUseCount = []; // scripted weapons used this round, by name
        public int WeaponType; // weapon kind of the current tray
        public int WeaponTypeJourney; // Journey: weapon kind of the current tray
        public int CreateGroupEdge; // edge measure of the offered tray
        public int CreateGroupEdge_Journey; // Journey: edge measure of the offered tray
        public int CreateGroupComplexity; // complexity of the offered tray
        public int CreateGroupComplexity_Journey; // Journey: complexity of the offered tray
        public int Fit2WeaponCunt; // fit-two weapon uses this round
        public int AddEdgeWeaponCount;
        public int DeathWeaponCount;
        public int Hidden_DeathWeaponCount;
        public int Grey2Unremovable_1WeaponCount;
        public int Grey1Unremovable_2WeaponCount;
        public int GreyRescueHardWeaponCount;
        public int ComboCount; // combo weapon uses this round
        public int ConduciveComboCount; // combo-conducive weapon uses this round
        public int Fit2WeaponCount_Journey; // Journey: fit-two weapon uses
        public int AddEdgeWeaponCount_Journey;
        public int DeathWeaponCount_Journey;
        public int Hidden_DeathWeaponCount_Journey;
        public int GreyRescueHardWeaponCount_Journey;
        public int Grey2Unremovable_1WeaponCount_Journey;
        public int Grey1Unremovable_2WeaponCount_Journey;
        public int ComboCount_Journey; // Journey: combo weapon uses
        public int ConduciveComboCount_Journey; // Journey: combo-conducive weapon uses
        public bool ClearFlag; // the offered tray can clear a line
        public bool ClearFlag_Journey; // Journey: the offered tray can clear a line
    }
}
