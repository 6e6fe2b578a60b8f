using HotFixTag;

namespace Patio.Game.Tests;

/// <summary>Tests that ask about the board that is being played.</summary>
public abstract class PlayedBoardTests
{
    protected PlayedBoardTests()
    {
        StaticState.Reset();
        RecordData.hData = new();
        Surroundings.Random = new(1);
    }

    protected static int[,] Playing
    {
        set => RecordData.hData.chessData = value;
    }

    protected static int[] Allowed
    {
        set => BoardFacts.Current.AllowedIds = () => value;
    }
}
