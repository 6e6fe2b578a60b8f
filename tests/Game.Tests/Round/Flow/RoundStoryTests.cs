using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

/// <summary>Whole rounds as a player lives them, from the start of the program to the next round.</summary>
public sealed class RoundStoryTests : IDisposable
{
    private readonly PlayedGame game = new(seed: 5);
    private readonly Hand hand;

    public RoundStoryTests() => hand = new(game);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static PopupManger Popups => PopupManger.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_round_is_played_until_nothing_fits_and_then_the_next_one()
    {
        var ends = 0;
        EventCenter.AddListener(EventId.Round_over, () => ends++);
        game.Run(1);
        var chance = new Random(1);
        for (var moves = 0; ends == 0; moves++)
        {
            Assert.True(moves < 1000);
            if (!hand.Move(chance)) game.Run(0.3);
            game.Run(0.05);
        }

        // Nothing can be touched any more, and the page comes a second later.
        Assert.NotNull(Popups.IsExistDialog(DudoZuza.PreventClickPopup));
        game.Run(0.9);
        Assert.Null(Popups.IsExistDialog(DudoZuza.GameOverDialog));
        game.Run(0.2);
        var page = Popups.IsExistDialog(DudoZuza.GameOverDialog)!.Get<GameOverDialogIcons>()!;
        Assert.Equal(1, RecordData.lData.surverGameOverCout);

        game.Run(2.8);
        Assert.False(page._Content.Active);
        game.Run(1.5);
        var score = High.score;
        Assert.True(score > 0);
        Assert.Equal(score.ToString("N0"), page._NormalScoreText.Text);
        Assert.Equal(1, ends);

        game.Click("replay-button");
        Assert.Equal((0, score, 2), (High.score, RecordData.lData.upRoundScore, High.sumCount));
        Assert.All(High.chessData.Cast<int>(), cell => Assert.Equal(0, cell));
        game.Run(0.3);
        Assert.Empty(Hand.Pieces);
        game.Run(1);
        Assert.Equal(3, Hand.Pieces.Length);
        Assert.Equal(0, Popups.GetShowLayerCount());
        Assert.True(hand.Move(chance));
        game.Run(0.1);
        Assert.Equal(2, Hand.Pieces.Length);
    }

    [Fact]
    public void Who_closes_the_game_finds_the_round_as_it_was()
    {
        PlayALittle();
        hand.Hold(Hand.Pieces[0]);
        game.Run(0.5);
        var left = Screen();
        Assert.Equal(2, Hand.Pieces.Last().positionIndex);

        game.Close();
        game.Start();
        game.Run(1.5);

        Assert.Equal(left, Screen());
    }

    [Fact]
    public void A_program_that_dies_loses_only_what_came_after_the_last_save()
    {
        PlayALittle();
        game.Run(GameConfig.PollingSaveDataTime);
        var saved = Screen();
        hand.Move(new Random(2));
        game.Run(0.5);
        Assert.NotEqual(saved, Screen());

        game.Kill();
        game.Start();
        game.Run(1.5);

        Assert.Equal(saved, Screen());
    }

    [Fact]
    public void Points_that_still_wait_are_saved_with_their_round_and_lost_with_it()
    {
        game.Run(1);
        ClearALine();
        Assert.True(ScoreManager.Instance.clearScore > 0);
        var expected = High.score + ScoreManager.Instance.clearScore;
        game.Close();
        game.Start();
        game.Run(1);
        Assert.Equal(expected, High.score);

        ClearALine();
        game.Click("restart-button");
        game.Run(2);
        Assert.Equal((0, "0"), (High.score, game.Find("score").Get<Label>()!.Text));
    }

    [Fact]
    public void Who_leaves_right_after_the_last_move_begins_a_new_round()
    {
        game.Run(1);
        hand.Move(new Random(1));
        FillBoard();
        game.Run(0.2);
        Assert.Equal(2, RecordData.lData.gameState);

        game.Close();
        game.Start();
        game.Run(1.5);

        Assert.Equal(0, High.score);
        Assert.All(High.chessData.Cast<int>(), cell => Assert.Equal(0, cell));
        Assert.Equal(3, Hand.Pieces.Length);
        Assert.Equal(0, Popups.GetShowLayerCount());
    }

    [Fact]
    public void A_round_that_was_left_without_a_move_ends_when_it_comes_back()
    {
        game.Run(1);
        for (var i = 0; i < 100; i++) High.chessData[i % 10, i / 10] = i % 10 == i / 10 ? 0 : 1;
        (High.bottomBlock, High.holdBottomBlock) = (["19&1&-1", "19&1&0", null], [null]);
        game.Close();
        game.Start();
        Assert.Equal(0, Popups.GetShowLayerCount());

        game.Run(0.8);

        Assert.NotNull(Popups.IsExistDialog(DudoZuza.PreventClickPopup));
    }

    [Fact]
    public void Two_quick_restarts_deal_one_tray_after_the_entrance()
    {
        PlayALittle();
        var trays = 0;
        EventCenter.AddListener(EventId.CreateBlockGropu, () => trays++);

        game.Click("restart-button");
        game.Run(0.1);
        game.Click("restart-button");
        Assert.Equal(0, trays);
        game.Run(1.5);

        Assert.Equal((1, 3), (trays, Hand.Pieces.Length));
        Assert.All(High.chessData.Cast<int>(), cell => Assert.Equal(0, cell));
    }

    [Fact]
    public void A_round_counts_once_when_it_is_left_for_a_new_one()
    {
        List<string> reports = [];
        GameFacts.LongReport = (name, _) =>
        {
            reports.Add(name);
            return null;
        };
        game.Run(1);
        game.Click("restart-button");
        game.Run(1);
        Assert.DoesNotContain("RoundOver", reports);

        hand.Move(new Random(1));
        game.Run(0.1);
        game.Click("restart-button");
        game.Run(1);
        Assert.Single(reports, "RoundOver");
    }

    [Fact]
    public void A_board_of_another_size_gives_way_to_a_new_round()
    {
        PlayALittle();
        High.chessData = new int[9, 9];
        High.chessData[4, 4] = 1;
        game.Close();
        game.Start();
        game.Run(1.5);

        Assert.Equal(new int[10, 10], High.chessData);
        Assert.Equal((0, 3), (High.score, Hand.Pieces.Length));
    }

    /// <summary>All that the player sees of a round.</summary>
    private string Screen()
    {
        var bed = ChessManager.Instance.chessObject;
        var cells = string.Concat(Enumerable.Range(0, 100).Select(i => bed[i % 10, i / 10] is null ? '.' : '#'));
        var pieces = string.Join(' ', Hand.Pieces.Select(piece => $"{piece.positionIndex}:{piece.blockId}x{piece.blocks.Count}"));
        return $"{cells} {pieces} {game.Find("score").Get<Label>()!.Text}";
    }

    private void PlayALittle()
    {
        game.Run(1);
        var chance = new Random(1);
        for (var moves = 0; moves < 4; moves++)
        {
            Assert.True(hand.Move(chance));
            game.Run(1);
        }
    }

    /// <summary>Completes the lowest row with the first piece, whatever it is.</summary>
    private void ClearALine()
    {
        var piece = Hand.Pieces[0];
        var cells = piece.Piece.Shape.Offsets;
        var lowest = cells.Min(cell => cell.Y);
        Array.Clear(High.chessData);
        for (var x = 0; x < 10; x++) High.chessData[x, 0] = cells.Contains((x, lowest)) ? 0 : 1;
        hand.Put(piece, 0, -lowest);
        game.Run(0.1);
    }

    private void FillBoard()
    {
        for (var i = 0; i < 100; i++) High.chessData[i % 10, i / 10] = i % 10 == i / 10 ? 0 : 1;
        ChessManager.Instance.CheckGameOver(0);
    }
}
