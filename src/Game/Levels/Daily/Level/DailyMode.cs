using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>The rules of a daily level: its pieces come in a fixed order, again and again, and the gems on board and pieces must be gathered.</summary>
public sealed class DailyMode(RoundState round, DailyLevel level, Random random) : Mode(round)
{
    private const int places = 3;

    public override PlayMode Kind => PlayMode.Daily;

    public override bool HasHoldSlot => GameUITopicData.if_holder_exist;

    public override bool IsWon => level.IsMet;

    public override IReadOnlyList<Shape>? NextPieces()
    {
        var next = new Shape[places];
        for (var place = 0; place < places; place++)
        {
            if (High.daillyBottomIndex >= High.dailyBottomArr.Count) High.daillyBottomIndex = 0;
            var (shape, gem) = DailyLevel.Read(High.dailyBottomArr[High.daillyBottomIndex++]);
            next[place] = ShapeTable.Current.At(shape - 1);
            High.dailyGems.Remove(place - 1);
            if (gem > 0) High.dailyGems[place - 1] = [random.Next(next[place].Offsets.Count), gem];
        }

        return next;
    }

    public override Cargo? CargoOf(TrayPiece piece, Random random) =>
        High.dailyGems.GetValueOrDefault(piece.Position) is [var cell, var code] && cell < piece.Shape.Offsets.Count ? new(cell, code) : null;

    public override void Unload(int position) => High.dailyGems.Remove(position);

    public override void Reload(int from, int to)
    {
        if (High.dailyGems.Remove(from, out var gem)) High.dailyGems[to] = gem;
    }

    public override int Cover(int old, int code) => code;

    public override void CountTime(float seconds) => High.DailyChallengeGameTime += seconds;
}
