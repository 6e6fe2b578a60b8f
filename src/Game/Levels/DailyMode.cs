namespace Patio.Game;

/// <summary>The rules of a daily level: the day's pieces come one tray after the other, and its gems must be cleared.</summary>
public sealed class DailyMode(RoundState round, IReadOnlyList<int> pieces) : Mode(round)
{
    private const int firstGem = 110;

    public override PlayMode Kind => PlayMode.Daily;

    public override bool IsWon => !Round.Board.Cast<int>().Any(static code => code >= firstGem);

    public override IReadOnlyList<Shape>? NextPieces()
    {
        var next = new Shape[3];
        for (var place = 0; place < next.Length; place++) next[place] = ShapeTable.Current.At(pieces[High.daillyBottomIndex++ % pieces.Count] - 1);
        return next;
    }

    public override int Cover(int old, int code) => code;

    public override void CountTime(float seconds) => High.DailyChallengeGameTime += seconds;
}
