namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public bool AFBoseRound; // one-time event flag: Bonus round
        public bool AFFreeRotateClick; // one-time event flag: free-rotation tap
        public bool AFGamePageStoreClick; // one-time event flag: game-page store tap
        public bool AFInterfaceClassicClick; // one-time event flag: classic entry tap
        public bool AFInterfaceJigsawClick; // one-time event flag: jigsaw entry tap
        public bool AFJigsawOver; // one-time event flag: jigsaw over
        public bool AFJigsawoverReplay; // one-time event flag: jigsaw replay
        public bool AFJigsawoverAgain; // one-time event flag: jigsaw again
        public bool AFJigsawoverHint; // one-time event flag: jigsaw hint
        public bool AFRoundoverGetrotate; // one-time event flag: rotation got at round over
        public bool AFRoundoverUseRotate; // one-time event flag: rotation used at round over
        public bool AFRoundoverFirstcombo; // one-time event flag: first combo at round over
        public bool AFRoundOverInningTimeLT600; // one-time event flag: total play time passed 600 s
        public bool AFRoundOverInningTimeLT1100; // one-time event flag: total play time passed 1100 s
        public bool AFRoundOverInningTimeLT2300; // one-time event flag: total play time passed 2300 s
        public bool AFRoundOverInningTimeLT3400; // one-time event flag: total play time passed 3400 s
        public bool AFRoundOverInningTimeLT5800; // one-time event flag: total play time passed 5800 s
    }
}
