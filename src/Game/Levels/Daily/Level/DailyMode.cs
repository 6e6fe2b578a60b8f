using ZaroRivi.Block;
using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>The rules of a daily level: its pieces come in a fixed order, again and again, and the gems on board and pieces must be gathered.</summary>
public sealed class DailyMode(RoundState round, DailyLevel level, DailyGems gems, Random random) : Mode(round)
{
    private const int places = 3;

    public override PlayMode Kind => PlayMode.Daily;

    public override bool HasHints => true;

    public override bool HasHoldSlot => GameUITopicData.if_holder_exist;

    public override bool IsWon => level.IsMet;

    /// <inheritdoc cref="BonusMode.PieceCode"/>
    public override int PieceCode => level.Goal == DailyCollectType.tiles ? LevelGoal.Filler : base.PieceCode;

    /// <summary>All that were dealt and have left the tray.</summary>
    public override int Placed => High.daillyBottomIndex - Round.Tray.Count(static piece => piece is not null);

    public override IReadOnlyList<Shape>? NextPieces()
    {
        var next = new Shape[places];
        var brought = new (int, Cargo?)[places];
        for (var place = 0; place < places; place++)
        {
            // It counts on when the pieces begin anew.
            var (shape, gem) = DailyLevel.Read(High.dailyBottomArr[High.daillyBottomIndex++ % High.dailyBottomArr.Count]);
            next[place] = ShapeTable.Current.At(shape - 1);
            brought[place] = (place - 1, gem > 0 ? new(random.Next(next[place].Offsets.Count), gem) : null);
        }

        gems.Put(brought);
        return next;
    }

    public override Cargo? CargoOf(Shape shape, int position, Random random) =>
        gems.At(position) is { } gem && gem.Cell < shape.Offsets.Count ? gem : null;

    public override void Unload(int position) => gems.Put((position, null));

    public override void Reload(int from, int to) => gems.Put((to, gems.At(from)), (from, null));

    public override int Cover(int old, int code) => code;

    public override void CountPlaced(Placement move) => BonusTasks.CountPlaced(Round, move);

    public override void CountCleared(int lines)
    {
        base.CountCleared(lines);
        BonusTasks.CountCleared(lines);
    }

    public override void CountTime(float seconds) => High.DailyChallengeGameTime += seconds;
}
