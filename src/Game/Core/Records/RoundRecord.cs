namespace Patio.Game;

/// <summary>
/// Where the records keep board, tray and hold slot of a mode. Bonus levels aren't taken up again after a restart and have a
/// board only: their pieces lie in the fields of the classic round, which rests meanwhile.
/// </summary>
public readonly struct RoundRecord(RecordData.HighFrequencyData high, PlayMode mode)
{
    /// <summary>Cell codes by column and row, counted from the lower left; 0 is empty.</summary>
    public ref int[,] Board
    {
        get
        {
            switch (mode)
            {
                case PlayMode.Journey: return ref high.journeyChessData;
                case PlayMode.Daily: return ref high.dailyChalengeChessData;
                case PlayMode.Bonus: return ref high.bonusChessData;
                default: return ref high.chessData;
            }
        }
    }

    /// <summary>One entry for each place from left to right, none for an empty one. The rules of the board read them.</summary>
    public ref string?[] Tray
    {
        get
        {
            switch (mode)
            {
                case PlayMode.Journey: return ref high.journeyBottomBlock;
                case PlayMode.Daily: return ref high.dailyBottomBlock;
                default: return ref high.bottomBlock;
            }
        }
    }

    /// <summary>One entry: the piece in the hold slot.</summary>
    public ref string?[] Hold
    {
        get
        {
            switch (mode)
            {
                case PlayMode.Journey: return ref high.journeyHoldBottomBlock;
                case PlayMode.Daily: return ref high.dailyHoldBottomBlock;
                default: return ref high.holdBottomBlock;
            }
        }
    }
}
