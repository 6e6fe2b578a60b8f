/*
 * Plays 3000 seeded rounds with random pieces and places, and keeps its own sums of cells, lines,
 * trays and points. After each move the board and the saved tray must agree with them, and at the
 * end the counters of the record too. A seed fixes both the round and the choices, so a failure
 * can be repeated.
 */
namespace Patio.Game.Tests;

public sealed class RandomRoundTests : IDisposable
{
    public void Dispose() => StaticState.Reset();

    /// <summary>Plays whole rounds blindly and adds up by hand what the rules must have counted.</summary>
    [Fact]
    public void Cells_scores_and_counters_add_up_in_thousands_of_rounds()
    {
        for (var seed = 0; seed < 3000; seed++) Play(seed);
    }

    private static void Play(int seed)
    {
        Random random = new(seed);
        var round = Rounds.New(seed: seed);
        var high = round.State.High;
        var (filled, cells, lines, trays, points) = (0, 0, 0, 0, 0);
        round.Tray.Dealt += () =>
        {
            trays++;
            Assert.Equal(3, round.Tray.Pieces.Count);
            // A deal must leave at least one piece that can be placed, or the round would end at
            // once.
            Assert.Contains(round.Tray.Pieces, round.Tray.Fits);
        };
        var ends = 0;
        round.Tray.RoundEnded += () => ends++;
        // Even seeds play with a place to hold a piece, odd ones without.
        round.Hooks.HasHoldSlot = () => seed % 2 == 0;
        round.Tray.Deal();

        while (!round.Tray.IsOver)
        {
            var fitting = Fitting(round);
            if (fitting.Length == 0 || random.Next(20) == 0)
            {
                // When nothing fits, or once in twenty turns, the last piece is put aside if
                // possible and the choice starts over. Otherwise the wait gives a pending end of
                // the round time to come.
                if (round.Tray.Hold(round.Tray.Pieces[^1])) continue;
                round.Wait(1);
                if (fitting.Length == 0) break;
            }

            var piece = fitting[random.Next(fitting.Length)];
            var count = piece.Shape.Count;
            var places = Fits.Places(round.State.Board, piece.Shape).ToArray();
            var (x, y) = places[random.Next(places.Length)];
            var result = round.Place(piece, x, y);
            // Sometimes less than a second passes and often none, so moves also meet delayed work
            // that is still pending.
            if (random.Next(3) == 0) round.Wait(random.NextDouble());

            cells += count;
            lines += result.Lines.Count;
            // The cells of a piece bring points only if its move clears a line.
            points += result.ClearPoints + (result.Lines.Count > 0 ? count : 0);
            filled += count - result.Cleared.Count;
            Assert.Equal(filled, ((Board)round.State.Board).Filled.Count);
            Assert.Equal(round.Tray.Pieces.Select(piece => $"{piece.Entry}"), high.bottomBlock.OfType<string>());
            if (round.Tray.IsOver) Assert.Empty(Fitting(round));
        }

        round.Wait(2);
        Assert.Equal((true, 1), (round.Tray.IsOver, ends));
        Assert.Empty(Fitting(round));
        Assert.Equal((cells, lines, trays, points), (high.placeBlockCount, high.eliminateNumber, high.CreateBlockGroupStep, high.score));
        // Each tray but the last leaves an entry when the next one is dealt.
        Assert.Equal(trays - 1, high.residueBlockCount.Count);
        Assert.Equal(string.Join(',', high.residueBlockCount), high.EasyDifficultStepData);
    }

    private static TrayPiece[] Fitting(ScriptedRound round) =>
        [.. (round.Tray.Held is { } held ? round.Tray.Pieces.Append(held) : round.Tray.Pieces).Where(round.Tray.Fits)];
}
