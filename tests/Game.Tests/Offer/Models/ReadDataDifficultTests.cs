/*
 * Checks ReadDataDifficult, which deals rounds written down in advance as lists of shape ids
 * instead of drawing them. The group in the low-frequency record selects which rounds a player
 * gets, while the loop index and the placed blocks in the high-frequency record tell where to go
 * on. One test plays through TrayOffer to see the shuffled slots, and the others ask the model
 * directly.
 */
using BlockGroupDifficult;

namespace Patio.Game.Tests;

public sealed class ReadDataDifficultTests
{
    private readonly RoundState round = Rounds.NewState();

    private static readonly ReadDataDifficultItem[] set =
    [
        new("a1", [.. Enumerable.Range(1, 10)], "a"), new("b1", [19, 19, 19], "b"), new("a2", [16, 17, 18], "a"),
    ];

    /// <summary>Each answer goes into the slot that the shuffle has for it, and the shuffle never leaves the last one where it was.</summary>
    [Fact]
    public void Written_rounds_come_tray_by_tray_in_shuffled_slots()
    {
        round.Low.ReadDataDifficultGroupId = "a";
        var first = 0;
        for (var seed = 0; seed < 200; seed++)
        {
            // The seeds share one round, so the index is put back to let each of them begin with
            // the first tray of a1.
            round.High.readDataLoopIndex = 0;
            TrayOffer offer = new(round, Rounds.Shapes, new(seed)) { Model = new ReadDataDifficult(set, round, new(seed)) };
            var played = Rounds.New(round, seed, offer);
            played.Tray.Deal();

            int[] ids = [.. played.Tray.Pieces.Select(piece => piece.Id)];
            Assert.Equal([1, 2, 3], ids.Order());
            Assert.NotEqual(3, ids[2]);
            if (ids[2] == 1) first++;
        }

        // The last slot holds 1 or 2 with equal chance, so about 100 of the 200 seeds should give
        // 1.
        Assert.InRange(first, 70, 130);
    }

    [Fact]
    public void The_next_round_is_the_next_one_of_the_players_group_and_the_last_one_stays()
    {
        using Player player = new();
        (round.Low.ReadDataDifficultGroupId, round.High.readDataLoopIndex) = ("a", -1);
        ReadDataDifficult model = new(set, round, new(1));
        List<int> begun = [];
        for (var number = 0; number < 3; number++)
        {
            begun.Add(model.GetBlockGroupDataId(-1));
            model.GameOverFunc();
        }

        // b1 belongs to another group and is passed over, so a2 follows a1 and then repeats.
        Assert.Equal([1, 16, 16], begun);
        Assert.Equal(["ES ExceptionEvent"], player.Reports);
    }

    [Fact]
    public void A_tray_that_is_not_written_whole_is_left_to_the_repair_and_a_round_goes_on_after_a_restart()
    {
        round.Low.ReadDataDifficultGroupId = "a";
        ReadDataDifficult model = new(set, round, new(1));
        Assert.Equal(1, model.GetBlockGroupDataId(-1));
        round.High.readDataLoopIndex = 1;
        round.High.placedBlock = [1, 2, 3, 4, 5, 6];

        // A new model over the same round stands for the restart. Six placed blocks are two trays,
        // so it goes on with the seventh id.
        model = new(set, round, new(1));
        Assert.Equal((7, false), (model.GetBlockGroupDataId(-1), model.ReadDataIsOver));

        round.High.placedBlock.AddRange([7, 8, 9]);
        // Nine of the ten ids are used up. The one left does not make a tray, hence -1 and the end
        // of the written round.
        Assert.Equal((-1, true), (model.GetBlockGroupDataId(-1), model.ReadDataIsOver));
    }

    [Fact]
    public void The_shipped_set_can_be_played_and_a_missing_one_is_reported()
    {
        using Player player = new();

        Assert.InRange(ReadDataDifficult.Load("tidy", round, new(1)).GetBlockGroupDataId(-1), 1, 92);
        Assert.Empty(player.Reports);

        Assert.Equal(-1, ReadDataDifficult.Load("null", round, new(1)).GetBlockGroupDataId(-1));
        Assert.Equal(["ES ExceptionEvent"], player.Reports);
    }
}
