using System.Globalization;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game;

/// <summary>How many tiles lie there, and how many may stay. As long as there are more, the number is a warm one.</summary>
public sealed class EndingGameLevelScore : CollectionGameLevelScore
{
    private static readonly SKColor fewInk = new(0x0A, 0x64, 0x70), manyInk = new(0xB7, 0x4A, 0x26);

    [FromDrawing("goal-count")] private Label _text1 = null!;
    [FromDrawing("goal-most")] private Label _text2 = null!;

    private int blockCount;

    public override void resetCount()
    {
        base.resetCount();
        blockCount = PuzzleScreen.Current?.Goal.MayStay ?? 0;
        _text2.Text = $"/ {blockCount}";
    }

    protected override void OnStep() => _text1.Color = int.Parse(_text1.Text, CultureInfo.InvariantCulture) > blockCount ? manyInk : fewInk;
}
