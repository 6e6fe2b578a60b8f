namespace Patio.Game;

public static partial class RecordData
{
    /// <summary>Each mode is left and taken up again with a board and a tray of its own. Bonus levels borrow those of classic play.</summary>
    public partial class HighFrequencyData
    {
        public ref int[,] BoardOf(PlayMode mode)
        {
            if (mode == PlayMode.Journey) return ref journeyChessData;
            return ref mode == PlayMode.Daily ? ref dailyChalengeChessData : ref chessData;
        }

        public ref string?[] TrayOf(PlayMode mode)
        {
            if (mode == PlayMode.Journey) return ref journeyBottomBlock;
            return ref mode == PlayMode.Daily ? ref dailyBottomBlock : ref bottomBlock;
        }

        public ref string?[] HoldOf(PlayMode mode)
        {
            if (mode == PlayMode.Journey) return ref journeyHoldBottomBlock;
            return ref mode == PlayMode.Daily ? ref dailyHoldBottomBlock : ref holdBottomBlock;
        }
    }
}
