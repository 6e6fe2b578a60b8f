/*
 * Holds two parallel sets of tallies about how trays were made, one for the classic round and one
 * for the Journey level. BeginAnew finds the fields by attribute through reflection: OpenRound
 * clears the PerRound ones and resetJourneyData the PerJourneyLevel ones, so starting one mode
 * leaves the other's numbers alone. A field added without either attribute would carry its value
 * on into the next round or level.
 */
using HotFixTag.BaseDifficult;

namespace Patio.Game;

public static partial class RecordData
{
    // The scripted difficulty's weapons, which shape a tray: how often each was used, and whether it worked.
    public sealed partial class HighFrequencyData
    {
        [PerRound] public int WeaponType; // of this tray, one of the enum's
        /// <summary>
        /// A reset puts a new dictionary here and doesn't empty the old one, so a reference taken
        /// earlier still shows the counts of the round before. Read the field again once a round
        /// has begun.
        /// </summary>
        [PerRound] public Dictionary<string, int> weaponUseCount = []; // by the name of the weapon
        [PerRound] public List<FitTwoBlockData> Fit2GroupDatas = []; // placements that the tray was made for
        [PerRound] public int Fit2PutTag;
        /// <summary>
        /// The spelling differs from that of the Journey counterpart but has to stay, because the
        /// saved file uses this name.
        /// </summary>
        [PerRound] public int Fit2WeaponCunt;
        [PerRound] public int AddEdgeWeaponCount;
        [PerRound] public int DeathWeaponCount;
        [PerRound] public int Hidden_DeathWeaponCount;
        [PerRound] public int Grey2Unremovable_1WeaponCount;
        [PerRound] public int Grey1Unremovable_2WeaponCount;
        [PerRound] public int GreyRescueHardWeaponCount;
        [PerRound] public int ComboCount;
        [PerRound] public int ConduciveComboCount;

        [PerRound] public int FitEffectiveNum;
        [PerRound] public int Fit2EffectiveNum;
        [PerRound] public int Fit2PreciseFirstNum; // found with the first, second or third piece
        [PerRound] public int Fit2PreciseSecondNum;
        [PerRound] public int Fit2PreciseThirdNum;
        [PerRound] public int ComboEffectiveNum;
        [PerRound] public int AddComplexityEffectiveNum;
        [PerRound] public int PromoteComboSuccessNum;
        [PerRound] public int ConduciveComboSuccessNum;
        [PerRound] public bool Combo3Success;

        /// <summary>
        /// From here on resetJourneyData does the clearing, back to 0, false or an empty
        /// dictionary, and it leaves saving to its caller.
        /// </summary>
        [PerJourneyLevel] public int WeaponTypeJourney;
        [PerJourneyLevel] public Dictionary<string, int> journeyWeaponUseCount = [];
        [PerJourneyLevel] public int Fit2WeaponCount_Journey;
        [PerJourneyLevel] public int AddEdgeWeaponCount_Journey;
        [PerJourneyLevel] public int DeathWeaponCount_Journey;
        [PerJourneyLevel] public int Hidden_DeathWeaponCount_Journey;
        [PerJourneyLevel] public int Grey2Unremovable_1WeaponCount_Journey;
        [PerJourneyLevel] public int Grey1Unremovable_2WeaponCount_Journey;
        [PerJourneyLevel] public int GreyRescueHardWeaponCount_Journey;
        [PerJourneyLevel] public int ComboCount_Journey;
        [PerJourneyLevel] public int ConduciveComboCount_Journey;

        [PerJourneyLevel] public int FitEffectiveNum_Journey;
        [PerJourneyLevel] public int Fit2EffectiveNum_Journey;
        [PerJourneyLevel] public int AddComplexityEffectiveNum_Journey;
        [PerJourneyLevel] public int PromoteComboSuccessNum_Journey;
        [PerJourneyLevel] public int ConduciveComboSuccessNum_Journey;
        [PerJourneyLevel] public bool Combo3Success_Journey;
    }
}
