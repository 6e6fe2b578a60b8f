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

    /// <summary>Later in the round pieces have fewer places. Boards of other sizes are left alone.</summary>
    [Fact]
    public void Small_boards_get_tighter()
    {
        DifficultConfig config = new(round, Rounds.Shapes, new(1));
        config.initDifficultyData(false);
        config.createTouchBlockGroupData();
        Assert.Equal((0, ""), (round.Low.difficultRandomEnum, round.Low.difficultCreateId));

        round.Board = new int[8, 8];
        for (var x = 0; x < 8; x++)
        {
            for (var y = 0; y < 8; y++) round.Board[x, y] = (x * y + x) % 4 == 1 ? 1 : 0;
        }

        config.initDifficultyData(false);
        Assert.True(Places() > Places(pieces: 200));
        Assert.Equal("4,1", round.Low.difficultCreateId);

        int Places(int pieces = 0)
        {
            round.High.placedBlock.AddRange(new int[pieces]);
            config.createTouchBlockGroupData();
            return Enumerable.Range(0, 3).Sum(slot => Rounds.Shapes.At(config.getBlockGroupData(slot) - 1).Fits(round.Board).Count);
        }
    }

    /// <summary>Each beginning has three trays, and then another one is drawn.</summary>
    [Fact]
    public void Written_beginnings_follow_one_another()
    {
        DifficultOpenings openings = new(round.High, new(1));
        round.High.firstRoundRandomIndex = 7;
        int[] ids = [.. Enumerable.Range(0, 9).Select(piece => openings.getFirstRoundData(piece % 3))];
        Assert.Equal((15, 15, 16), (ids[1], ids[4], ids[8]));
        Assert.All(ids[6..7], id => Assert.InRange(id, 5, 7));
        Assert.Equal((0, 0), (round.High.firstRoundRandomIndex, round.High.comboTouchCount));
    }

    private static int[] Tray(IBaseModel model) => [model.GetBlockGroupDataId(-1), model.GetBlockGroupDataId(0), model.GetBlockGroupDataId(1)];
}
