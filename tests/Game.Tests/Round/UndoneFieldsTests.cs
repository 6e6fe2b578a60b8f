using System.Text.Json.Nodes;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using static HotFixTag.Bonus.BonusUnlockType;

namespace Patio.Game.Tests;

public sealed class UndoneFieldsTests : IDisposable
{
    /// <summary>What changes for good: time and totals of the player, what was reported or earned once, what came before the drop, and the cat's nerves.</summary>
    private static readonly string[] lasting =
    [
        "gameAllTime", "round_all_inningtime", "sumPlaceBlockCount", "sumClearCount", "unlockBonusBlockGroup", "EveryDayFirstOncePutBlockTag",
        "AFRoundoverFirstcombo", "CurrProgress", "pickup_time", "putBlockTime", "Nervous_Num",
    ];

    /// <summary>With a star in every other tray.</summary>
    private readonly PlayedGame game = new("""{"topics": {"topic-top-progress-star": {"density_stars": {"density_stars": 25}, "distribute_stars": {"distribute_stars": [1], "step_length": 50}}}}""");

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => game.Dispose();

    /// <summary>A new field that a move changes either comes back by itself, or somebody has to say here or at the field that it lasts.</summary>
    [Fact]
    public void An_undo_brings_back_every_field_that_its_move_has_changed()
    {
        var fields = typeof(RecordData.HighFrequencyData).GetFields()
            .Where(static field => !field.IsDefined(typeof(OutlivesUndoAttribute), false) && !lasting.Contains(field.Name)).Select(static field => field.Name).ToArray();
        High.randomShowStarId[-1] = 0;
        Lay();
        var (taken, combos, stars) = (0, 0, 0);
        while (taken < 25)
        {
            // Some rounds end early.
            if (game.Pieces.FirstOrDefault(static piece => RoundRules.Current.Tray.Fits(piece.Piece)) is not { } piece)
            {
                Lay();
                continue;
            }

            var (slot, shape) = (piece.positionIndex + 1, piece.Piece.Shape);
            var (x, y) = Fits.Places(High.chessData, shape).MaxBy(place => FullLines.Through(High.chessData, shape.At(place.X, place.Y).Ascending).Count);
            var before = Record();
            game.Place(slot, x, y);
            game.Run(1);
            if (!RoundRules.Current.Tray.IsOver)
            {
                Revoke.Instance!.revoke(true);
                game.Run(0.6);
                var after = Record();
                Assert.Empty(fields.Where(name => !JsonNode.DeepEquals(before[name], after[name])).Select(name => $"{name}: {before[name]} is {after[name]} after {taken} moves"));
                taken++;
                game.Place(slot, x, y);
                game.Run(1);
            }

            (combos, stars) = (Math.Max(combos, High.roundComboCount), Math.Max(stars, High.starGetCount));
            game.TakeReward();
        }

        Assert.True(combos > 0 && stars > 0);
    }

    private void Lay()
    {
        game.Lay([7, 8, 28], string.Concat(Enumerable.Repeat("..........\n", 6)) + string.Join('\n', Enumerable.Repeat("#########.", 4)));
        game.Run(1);
    }

    /// <summary>They open bonus levels. Whoever takes a move back and makes it again has made it once, whatever it was.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tasks_count_only_moves_that_stay(bool isClosedBetween)
    {
        game.Lay([ShapeTable.LargeSquare, 1, 28], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Join('\n', Enumerable.Repeat("#######...", 3)));
        RoundState.Current.GreyIds.Add(ShapeTable.LargeSquare);
        RoundState.Current.Turns.Give(5);
        var once = Move();
        foreach (var type in new[] { TotalClearCount, TotalComboCount, TotalUse3x3BlockCount, TotalUnlockGrayBlockCoun, TotalUseRotateCount, TotalUseHoldBlockCount }) Assert.Contains(type, once);
        if (isClosedBetween)
        {
            game.Close();
            game.Start();
            game.Run(1);
        }

        // A moment that pays for it was watched all the same.
        var takenBack = Count(static () =>
        {
            EventCenter.Broadcast(EventId.TriggerBonusStatisticalData, TotalShowRewardVideoCount, 1);
            Revoke.Instance!.revoke(true);
        });
        Assert.True(takenBack.Remove(TotalShowRewardVideoCount, out var watched) && watched == 1);
        Assert.Equal(once, takenBack.ToDictionary(static task => task.Key, static task => -task.Value));
        game.Run(1);
        Assert.Equal(once, Move());

        Dictionary<BonusUnlockType, int> Move() => Count(() =>
        {
            game.Place(0, 7, 2);
            RoundState.Current.Turns.Pay();
            game.Run(1);
            game.Hold(1);
        });
    }

    private static Dictionary<BonusUnlockType, int> Count(Action play)
    {
        Dictionary<BonusUnlockType, int> counted = [];
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, Hear);
        play();
        EventCenter.RemoveListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, Hear);
        return counted;

        // Two of them ask for the best of the day, and are told what was reached.
        void Hear(BonusUnlockType type, int amount)
        {
            if (type is not (ClassicAttainScore or SumContinueClearCount)) counted[type] = counted.GetValueOrDefault(type) + amount;
        }
    }

    private static JsonObject Record() => JsonNode.Parse(RecordJson.Write(High))!.AsObject();
}
