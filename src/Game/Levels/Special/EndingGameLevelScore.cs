using Patio.Engine;
using SkiaSharp;

namespace Patio.Game;

/// <summary>
/// How many tiles lie there, and how many may stay. As long as there are more, the number is a warm one. It is quick, for who has
/// passed a stage must see so before the next one comes.
/// </summary>
public sealed class EndingGameLevelScore : CollectionGameLevelScore
{
    private static readonly SKColor fewInk = new(0x0A, 0x64, 0x70), manyInk = new(0xB7, 0x4A, 0x26);

    [FromDrawing("goal-count")] private Label _text1 = null!;
    [FromDrawing("goal-most")] private Label _text2 = null!;

    private int targetCount;
    private int showCount;
    private int blockCount;

    public override void resetCount()
    {
        base.resetCount();
        if (PuzzleScreen.Current?.Goal is not { } goal) return;
        (targetCount, showCount, blockCount) = (goal.Shown, goal.Shown, goal.MayStay);
        _text2.Text = $"/ {blockCount}";
    }

    public override void checkChessBlock() => targetCount = PuzzleScreen.Current?.Goal.Shown ?? targetCount;

    protected override void OnStep()
    {
        if (showCount != targetCount) _text1.Text = $"{showCount += Math.Sign(targetCount - showCount)}";
        _text1.Color = showCount > blockCount ? manyInk : fewInk;
    }
}
