/*
 * Checks the boards that are laid out beforehand for rounds with certain numbers.
 * EndGameGuideManager is first asked alone, with a table of occasions and a count of finished
 * rounds, then the stored boards are examined, and at last a whole PlayedGame goes through such a
 * round. The count in surverGameOverCout links them: a round's number is that count plus one.
 */
using EndGameGuide;
using HotFixTag;

namespace Patio.Game.Tests;

public sealed class PreparedRoundTests
{
    private const string third = """{"settings": {"Application.EndGameGuide": {"occasion": [{"type": "LTround", "num": "3", "id": 1}]}}}""";

    /// <summary>Each entry is a round's number and its board. "none" ends the list, and a board that isn't there is no occasion.</summary>
    [Theory]
    [InlineData("""[{"type": "LTround", "num": 3, "id": 0}, {"type": "LTround", "num": "5", "id": 2}]""", "3:0 5:2")]
    [InlineData("""[{"type": "LTround", "num": 3, "id": 99}, {"type": "LTround", "num": 3, "id": 1}]""", "3:1")]
    [InlineData("""[{"type": "day", "num": 2, "id": 0}, {"type": "LTround", "num": 4, "id": 0}]""", "4:0")]
    [InlineData("""[{"type": "LTround", "num": 2, "id": 0}, {"type": "none"}, {"type": "LTround", "num": 4, "id": 0}]""", "2:0")]
    [InlineData("""[{"type": "LTround", "num": 2}, {"type": "LTround", "num": 4, "id": 0}]""", "")]
    [InlineData("""7""", "")]
    public void Each_occasion_comes_once(string occasions, string expected)
    {
        RecordData.LowFrequencyData player = new();
        EndGameGuideManager manager = new(player, EndGameGuideData.ReadAll(LitJsonTool.ToObject($$"""{"occasion": {{occasions}}}""")), EndGameGuideLevelData.Load);
        List<string> came = [];
        // The manager reads the count from the player's data, so raising it here moves on to the
        // next round, from number 1 to number 6.
        for (; player.surverGameOverCout < 6; player.surverGameOverCout++)
        {
            if (manager.Take() is { } board) came.Add($"{player.surverGameOverCout + 1}:{board.id}");
            // The first Take uses the occasion up, so a second one in the same round must give
            // nothing.
            Assert.Null(manager.Take());
        }

        Assert.Equal(expected, string.Join(' ', came));
    }

    /// <summary>The first shapes of the table are those that trays are mended with.</summary>
    [Fact]
    public void Boards_are_open_to_every_simple_piece_and_have_no_full_line()
    {
        foreach (var level in EndGameGuideLevelData.Load().AllLevelDatas)
        {
            var codes = new int[10, 10];
            foreach (var (x, y, code) in LevelCells.Read(level.blockIds)) codes[x, y] = code;
            Board board = codes;
            Assert.Equal(board, Clears.Sweep(board));
            Assert.All(ShapeTable.Current.All.Take(19), shape => Assert.True(Fits.Anywhere(board, shape), $"Board {level.id} has no room for shape {shape.Id}"));
        }
    }

    [Fact]
    public void The_board_lies_there_when_its_round_begins_and_never_again()
    {
        using PlayedGame game = new(third, seed: 4);
        game.Lay([1, 16, 7], score: 300);
        // Two rounds are over, so the next board is due in round 3, the number in the setting.
        RecordData.lData.surverGameOverCout = 2;

        // A round that is on already isn't touched.
        game.Place(0, 0, 0);
        game.Place(1, 4, 4);
        game.Place(2, 8, 4);
        Assert.True(Tiles() < 10);

        GameScene.Instance.ReplayGame();
        game.Run(2);
        // The saved cells and the cell objects on the stage must agree, or the board would be seen
        // but not count.
        Assert.Equal((32, 32), (Tiles(), ChessManager.Instance.chessObject.Cast<object?>().Count(cell => cell is not null)));
        Assert.Equal(3, game.Pieces.Count);

        game.Close();
        // The restart must bring back the saved 32 tiles, and the replay after it must not lay
        // them again.
        game.Start();
        game.Run(1);
        Assert.Equal(32, Tiles());
        GameScene.Instance.ReplayGame();
        game.Run(2);
        Assert.Equal(0, Tiles());
    }

    private static int Tiles() => RecordData.ChessData.Cast<int>().Count(cell => cell != 0);
}
