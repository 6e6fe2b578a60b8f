using Difficult.DynamicDifficult;

namespace Patio.Game.Tests;

/// <summary>Base models that the shipped rounds don't use.</summary>
public sealed class EarlierModelsTests : IDisposable
{
    private readonly Player player = new();
    private readonly RoundState round = RoundState.Current;

    public void Dispose() => player.Dispose();

    /// <summary>A bag holds each shape as often as it is likely, and the next one is the same.</summary>
    [Theory]
    [InlineData(1, 291, 25)]
    [InlineData(2, 283, 25)]
    [InlineData(9, 287, 17)]
    public void The_bag_comes_out_whole(int level, int size, int singles)
    {
        GameConfig.diffLevel = level;
        DifficultProbability model = new(round.High, new(1));
        Assert.Equal((size, singles), (model.Bag.Count, model.Bag.Count(shape => shape == 0)));
        for (var piece = 0; piece < 3 * size; piece++) Assert.InRange(model.GetBlockGroupDataId(piece % 3 - 1), 1, 19 + 5);
    }

    /// <summary>What was wanted comes, but for two of a kind or too many tiny pieces.</summary>
    [Fact]
    public void Trays_have_as_many_cells_as_planned()
    {
        PuzzleDiffcult model = new(round.High, Rounds.Shapes, new(1));
        Assert.All(model.Plan, cells => Assert.InRange(cells, 5, 19));
        var met = model.Plan.Count(cells => Tray(model).Sum(id => Rounds.Shapes.At(id - 1).Count) == cells);
        Assert.Equal(model.Plan.Count, met);
    }

    [Fact]
    public void The_large_square_comes_again_and_again()
    {
        DynamicRandomBlockID model = new(round.High, new(1));
        List<int> squares = [];
        for (var tray = 0; tray < 300; tray++)
        {
            if (Tray(model).Contains(ShapeTable.LargeSquare)) squares.Add(tray);
            round.High.placedBlock.AddRange([5, 6, 7]);
        }

        Assert.InRange(squares[0], 0, 3);
        var gaps = squares.Zip(squares.Skip(1), (one, next) => next - one).ToArray();
        Assert.Equal(Enumerable.Range(1, 10), gaps.Distinct().Order());
    }

    /// <summary>On an empty board, where nothing clears, larger pieces leave less room.</summary>
    [Fact]
    public void Three_shapes_meet_the_curve()
    {
        var (easy, hard) = (Cells("1:0"), Cells("1:1"));
        Assert.True(easy < hard, $"{easy} < {hard}");

        Offers.MakeSieve(round.Board);
        Assert.Equal([0, 0, 0], Tray(new DifficultSegment(StepDynamicDifficult.ReadTable("1:0.5", round.High), round, Rounds.Shapes, new(1))));

        int Cells(string curve) => Tray(new DifficultSegment(StepDynamicDifficult.ReadTable(curve, round.High), round, Rounds.Shapes, new(1))).Sum(id => Rounds.Shapes.At(id - 1).Count);
    }

    private static int[] Tray(IBaseModel model) => [model.GetBlockGroupDataId(-1), model.GetBlockGroupDataId(0), model.GetBlockGroupDataId(1)];
}
