/*
 * Checks that the last placement of a round can be taken back, and that board, tray, hold slot,
 * scores and counts then stand as they did before it. Placing a piece saves through the SaveUndo
 * hook; the tests then call Take and compare the record or the ids of the pieces. What Take needs
 * lies in the shared RoundState and not in the Undo object, so several tests build a second Undo,
 * or a second round, over the same state to stand for a restart. Refusal is null while a move can
 * be taken back, and otherwise a number as text.
 */
using System.Text.Json.Nodes;

namespace Patio.Game.Tests;

public sealed class UndoTests : IDisposable
{
    private readonly Player player = new();
    private readonly ScriptedRound round = Rounds.New(offer: new FixedOffer(5));
    private readonly Undo undo;

    public UndoTests()
    {
        undo = new(round.State, round.Score, round.Tray);
        // No test that places a piece calls Save itself, so this hook is what gives Take a state
        // to go back to.
        round.Hooks.SaveUndo = undo.Save;
        round.Hooks.HasHoldSlot = () => true;
    }

    private RecordData.HighFrequencyData High => round.State.High;

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_clear_that_emptied_the_tray_is_taken_back_with_all_that_came_of_it(bool isRestarted)
    {
        // The open cell of each row is at x = 9, so the piece with id 3, which covers (9, 1) and
        // (9, 0), completes both rows at once.
        for (var y = 0; y < 2; y++) round.State.FillRow(y, open: 1);
        (High.bottomBlock[1], High.holdBottomBlock[0], High.randomShowStarId[0]) = ("3&1&0", "17&1&2", 1);
        (High.ContinuedClearCount, High.CreateBlockGroupStep, High.rotateBlockGroupCount, High.gatherStarCount) = (1, 4, 3, 2);
        (High.bestScore, round.State.Low.changeBestScoreRoundCount) = (400, 0);
        round.Score.setScore(300);
        round.Tray.Restore();
        // Taken only after setScore and Restore, since both may change what is compared.
        var before = Round();

        // Pieces leaves out empty slots: the piece was written to slot 1 of bottomBlock and is
        // still Pieces[0]. It is the only one, so laying it has the next three dealt and moves
        // CreateBlockGroupStep from 4 to 5.
        round.Place(round.Tray.Pieces[0], 9, 1);
        // Stands for a rotation spent after the placement. It has to come back as well, because
        // Round() compares this count.
        High.rotateBlockGroupCount--;
        Assert.Equal((2, 3, 5), (High.ContinuedClearCount, round.Tray.Pieces.Count, High.CreateBlockGroupStep));
        Assert.True(round.Score.clearScore > 0);
        (isRestarted ? new Undo(round.State, round.Score, round.Tray) : undo).Take();
        // Points are added with a delay. Waiting shows that those of the move taken back don't
        // arrive afterwards.
        round.Wait(2);

        Assert.Equal(before, Round());
        Assert.Equal(new Cargo(1, 101), round.Tray.Pieces.Single().Cargo);

        // Once for each placement.
        Assert.Equal("3", undo.Refusal);
        // In the restarted case another Undo did the taking, yet this one refused with "3" as
        // well. A new placement makes it ready again, and a reset of the record ends that with
        // another answer.
        round.Place(round.Tray.Pieces[0], 9, 1);
        Assert.Null(undo.Refusal);
        RecordData.resetData(false, false);
        Assert.Equal("4", undo.Refusal);
    }

    [Fact]
    public void A_bar_that_was_paid_while_a_piece_with_a_star_landed_is_full_again()
    {
        StarRewards rewards = new(round.State, new(round.State, static (_, builtIn) => builtIn));
        High.gatherStarCount = 3;
        // Nothing is laid here, so the hook doesn't run and the state is saved by hand, before the
        // full bar is paid.
        undo.Save();
        rewards.Collect();
        rewards.Gather(1);

        undo.Take();

        Assert.Equal((0, true), (High.rotateBlockGroupCount, rewards.AreDue));
    }

    /// <summary>Stars, scores and offers go by the number of trays.</summary>
    [Theory]
    [InlineData("5&1&-1", null, 1)]
    [InlineData("5&1&-1", "17&1&2", 1)]
    [InlineData("5&1&-1 5&1&0", null, 1)]
    [InlineData("5&1&-1 5&1&0 5&1&1", null, 0)]
    public void A_tray_that_goes_back_is_not_counted_though_one_of_its_pieces_is_held(string tray, string? held, int dealt)
    {
        // One to three pieces, filled up with nulls to the three slots of the tray. The pieces are
        // read from the record by Restore, so the record is written first.
        string?[] pieces = tray.Split(' ');
        (High.bottomBlock, High.holdBottomBlock[0], High.CreateBlockGroupStep) = ([.. pieces, .. new string?[3 - pieces.Length]], held, 4);
        round.Tray.Restore();

        round.Place(round.Tray.Pieces[0], 0, 5);
        // Holding the last piece empties the tray just as laying it does. With two pieces one is
        // laid and one held, so a tray is dealt and the step is 5; with three one is left and it
        // stays 4. Take undoes the hold together with the placement before it.
        if (held is null) Assert.True(round.Tray.Hold(round.Tray.Pieces[0]));
        Assert.Equal(4 + dealt, High.CreateBlockGroupStep);
        undo.Take();

        Assert.Equal((4, held), (High.CreateBlockGroupStep, High.holdBottomBlock[0]));
        Assert.Equal(pieces.Length, round.Tray.Pieces.Count);
    }

    /// <summary>After a restart or a visit to a level, too.</summary>
    [Fact]
    public void A_move_that_ended_a_streak_or_filled_the_star_bar_gives_both_counts_back()
    {
        (High.ContinuedClearCount, High.starGetCount, High.gatherStarCount, High.getStarNum) = (3, 5, 2, 20);
        round.Tray.Deal();
        // On an empty board this completes no line, which sets the streak of 3 to 0.
        round.Place(round.Tray.Pieces[0], 0, 5);
        Assert.Equal(0, High.ContinuedClearCount);

        // Its bar was paid, and is empty again.
        (High.starGetCount, High.gatherStarCount, High.getStarNum) = (6, 0, 21);
        new Undo(round.State, round.Score, round.Tray).Take();

        Assert.Equal((3, 5, 2, 20), (High.ContinuedClearCount, High.starGetCount, High.gatherStarCount, High.getStarNum));
    }

    [Fact]
    public void Points_that_were_still_to_come_stay_with_the_move_before()
    {
        round.State.FillRow(0, open: 1);
        round.Tray.Deal();
        // Completes row 0. Its points are still waiting in clearScore when the next piece is laid,
        // so the state saved for that piece has to include them.
        round.Place(Rounds.Piece(1), 9, 0);
        var (score, waiting) = (High.score, round.Score.clearScore);
        round.Place(round.Tray.Pieces[0], 0, 5);

        undo.Take();
        round.Wait(2);

        // The points of the first move arrive once, and the second move, which was taken back,
        // adds none.
        Assert.Equal(score + waiting, High.score);
    }

    /// <summary>A last piece could else be laid again and again, until a better tray follows.</summary>
    [Theory]
    [InlineData("laid elsewhere")]
    [InlineData("held")]
    [InlineData("laid after a restart")]
    public void A_tray_that_was_taken_back_comes_again(string last)
    {
        // This local pair hides the field undo. It plays on the state of the field round, so High
        // shows its record too.
        var (now, undo) = Begin(round.State);
        High.CreateBlockGroupStep = 4;
        High.bottomBlock[1] = "5&1&0";
        now.Tray.Restore();
        now.Hooks.StarIsDue = static () => true;
        now.Place(now.Tray.Pieces[0], 0, 5);
        // The tray that followed the only piece, with the cargo of its third piece. Both must come
        // back, or taking back could be used to change them.
        var (dealt, star) = (Ids(now), now.Tray.Pieces[2].Cargo);

        for (var time = 0; time < 4; time++)
        {
            undo.Take();
            if (last == "laid after a restart") (now, undo) = Begin(now.State);
            // Each time the piece goes to another column, x = 3 to 6 instead of 0, so the same
            // tray can't be owed to the same place.
            if (last == "held") Assert.True(now.Tray.Hold(now.Tray.Pieces[0]));
            else now.Place(now.Tray.Pieces[0], 3 + time, 5);
            Assert.Equal((dealt, star, 5), (Ids(now), now.Tray.Pieces[2].Cargo, High.CreateBlockGroupStep));
            // Holding saves nothing for Take, so there is no further move to take back.
            if (last == "held") break;
        }

        // Those after it are new.
        while (High.CreateBlockGroupStep == 5)
        {
            var (x, y) = Fits.Places(High.chessData, now.Tray.Pieces[0].Shape).First();
            now.Place(now.Tray.Pieces[0], x, y);
        }

        Assert.NotEqual(dealt, Ids(now));
    }

    /// <summary>With a blocked hold slot even a new tray may have pieces that its repair wouldn't have let pass.</summary>
    [Fact]
    public void Where_the_last_piece_goes_back_to_its_place_nothing_gives_way()
    {
        // Twenty fixed seeds give different trays, and a failure can be repeated.
        for (var seed = 0; seed < 20; seed++)
        {
            var (now, undo) = Begin(Rounds.NewState(), seed: seed);
            var high = now.State.High;
            Offers.MakeSieve(now.State.Board);
            (high.CreateBlockGroupStep, high.bottomBlock) = (4, ["1&1&-1", "19&1&0", null]);
            now.Tray.Restore();
            Assert.True(now.Tray.Hold(now.Tray.Pieces[1]));
            var (x, y) = Fits.Places(now.State.Board, now.Tray.Pieces[0].Shape).First();
            now.Place(now.Tray.Pieces[0], x, y);
            var dealt = Ids(now);
            // Makes sure that the case is the one meant: the piece put on hold counts as blocked
            // after the new tray has come.
            Assert.True(now.State.HoldIsBlocked);

            undo.Take();
            now.Place(now.Tray.Pieces[0], x, y);
            Assert.Equal(dealt, Ids(now));
        }
    }

    /// <summary>Whoever chooses the pieces goes on as if nothing had been taken back, be it by chance or by a list that the record counts through.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_trays_after_it_are_those_that_would_have_come_anyway(bool hasModel)
    {
        // Both runs start from the same seeds. If taking back used up a random number, or moved on
        // in the list, some later tray would differ.
        Assert.Equal(Play(isUndone: false), Play(isUndone: true));

        string Play(bool isUndone)
        {
            Random random = new(3);
            var state = Rounds.NewState();
            state.High.CreateBlockGroupStep = 1;
            var (now, undo) = Begin(state, new TrayOffer(state, Rounds.Shapes, random) { Model = hasModel ? new DifficultProbability(state.High, random) : null }, seed: 3);
            now.Tray.Deal();
            List<string> trays = [];
            while (trays.Count < 6)
            {
                // Asked before the piece is laid, because afterwards the tray already holds the
                // next three.
                var isLast = now.Tray.Pieces.Count == 1;
                Lay(now);
                if (!isLast) continue;
                if (isUndone)
                {
                    undo.Take();
                    // Lay picks its piece and place by a fixed rule, so it repeats the very move
                    // that was taken back.
                    Lay(now);
                }

                trays.Add(Ids(now));
                // Keeps room for the six trays. The board is cleared in both runs at the same
                // point, so the choice of pieces sees the same boards.
                Array.Clear(state.Board);
            }

            return string.Join('\n', trays);
        }

        static void Lay(ScriptedRound round)
        {
            var piece = round.Tray.Pieces.First(round.Tray.Fits);
            var (x, y) = Fits.Places(round.State.Board, piece.Shape).Last();
            round.Place(piece, x, y);
        }
    }

    /// <summary>Each stands for a move that could be taken back, a tray that could come again, or less. The round is worth more.</summary>
    [Theory]
    [InlineData("Undo.Tasks", "{\"Nobody\": 1}")]
    [InlineData("Undo.Tasks", "{\"TotalClearCount\": \"x\"}")]
    [InlineData("Undo.Tasks", "[")]
    [InlineData("Undo.Grey", "4  x")]
    [InlineData("Undo.Before", "{")]
    [InlineData("Tray.Dealt", "5 0 1")]
    [InlineData("Tray.Dealt", "5 0 1 x 1 2 3 000 {}")]
    [InlineData("Tray.Dealt", "5 0 7 2 1 2 3 000 {\"score\":1}")]
    [InlineData("Tray.Dealt", "5 0 1 2 1 2 3 000 {\"score\":")]
    [InlineData("Tray.Dealt", "5 0 1 2 -7 2 9999 000 {\"CreateBlockGroupStep\":5}")]
    [InlineData("Rescue.NextTray", "soon")]
    public void A_note_that_cannot_be_read_harms_no_round(string key, string damaged)
    {
        var (now, undo) = Begin(round.State);
        High.CreateBlockGroupStep = 4;
        High.bottomBlock[1] = "5&1&0";
        now.Tray.Restore();
        now.Place(now.Tray.Pieces[0], 0, 5);

        // Written after the placement, so that the damage stands when Take reads. The two calls
        // that follow have no result to check; they only mustn't throw.
        StoredSettings.SetWithRecords(key, damaged);
        BonusTasks.CountCleared(1);
        Rescue.IsFresh(now.State);
        undo.Take();
        Assert.Equal(5, now.Tray.Pieces.Single().Id);
        // Damaged once more, so that the next deal meets it too.
        StoredSettings.SetWithRecords(key, damaged);
        now.Place(now.Tray.Pieces[0], 0, 5);

        Assert.Equal(3, now.Tray.Pieces.Count);
    }

    [Theory]
    [InlineData(9, 3, 1)]
    [InlineData(10, 2, 1)]
    [InlineData(10, 5, 1)]
    [InlineData(10, 3, 2)]
    public void A_board_or_tray_of_another_size_can_not_be_brought_back(int board, int tray, int hold)
    {
        round.Tray.Deal();
        round.Place(round.Tray.Pieces[0], 0, 5);
        // Shows that the move could be taken back until the sizes changed. Each row differs from
        // 10, 3 and 1 in a single number.
        Assert.Null(undo.Refusal);

        (High.revokeData.chessData, High.revokeData.bottomBlock, High.revokeData.holdBottomBlock) = (new int[board, board], new string?[tray], new string?[hold]);

        Assert.Equal("1", undo.Refusal);
    }

    private static string Ids(ScriptedRound round) => string.Join(' ', round.Tray.Pieces.Select(static piece => piece.Id));

    /// <summary>The saved round goes on, with pieces that come by chance.</summary>
    private static (ScriptedRound Round, Undo Undo) Begin(RoundState state, IPieceOffer? offer = null, int? seed = null)
    {
        // A new round over a state that is already there, as after a restart. The hooks are set
        // before Restore brings back the tray from the record.
        ScriptedRound round = Rounds.New(state, seed ?? Random.Shared.Next(), offer);
        Undo undo = new(state, round.Score, round.Tray);
        (round.Hooks.SaveUndo, round.Hooks.HasHoldSlot, state.Classic.Latest) = (undo.Save, static () => true, new(state));
        round.Tray.Restore();
        return (round, undo);
    }

    private string Round()
    {
        var all = JsonNode.Parse(RecordJson.Write(High))!.AsObject();
        string[] names =
        [
            "chessData", "bottomBlock", "holdBottomBlock", "score", "normalScore", "bestScore", "sumScore", "eliminateNumber", "newHightScore",
            "rotateBlockGroupCount", "gatherStarCount", "randomShowStarId", "placedBlock", "ContinuedClearCount", "CreateBlockGroupStep",
        ];
        // One line for each member, so a failure names the one that differs. A member that is
        // missing from the record, or null, throws here instead of passing as equal.
        return string.Join('\n', names.Select(name => $"{name} {all[name]!.ToJsonString()}"));
    }
}
