using HotFixTag;

namespace Patio.Game.Tests;

public sealed class UnusedToolTests : IDisposable
{
    private const int single = 1, square = 19;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Only a single tile fits, in ten places, and completes a row and a column in each.</summary>
    [Fact]
    public void On_a_crowded_board_all_lists_name_the_only_shape()
    {
        RecordData.hData.chessData = BoardPicture.Read(BoardPicture.Crowded);

        Assert.Equal([single], Tool.GetPutIntoGroupId());
        Assert.Equal([single], Tool.getPlaceListBlockID());
        Assert.Equal([single], Tool.GetDestroyBlockGroupId());
        Assert.Equal(10, Tool.GetClearIds().Count);
        Assert.Equal(10, Tool.GetAllGroupPlacePosition().Single().Value.Count);
        Assert.Empty(Tool.GetAllGroupPlacePosition([square]));
        Assert.Equal(10, Tool.GetDeadNums(RecordData.hData.chessData));
    }

    [Theory]
    [InlineData(0, 0, 4)]
    [InlineData(5, 5, 4)]
    [InlineData(0, 9, 0)]
    [InlineData(10, 0, 0)]
    public void The_outer_edge_grows_along_the_border_too(int x, int y, int change)
    {
        var board = new int[10, 10];
        (board[1, 9], board[0, 8]) = (1, 1);

        Assert.Equal(change, Tool.GetChangeOutChessEdge(board, single, new SecondData<int, int>(x, y)));
    }

    [Fact]
    public void Pairs_are_read_and_all_else_is_left_out() => Assert.Equal([[1, 2.5f], [3, 4]], Tool.getTopicList("1:2.5,7,3:4,1:2:3"));
}
