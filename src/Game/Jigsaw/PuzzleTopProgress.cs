using System.Globalization;
using Patio.Engine;
using Patio.Game;
using SkiaSharp;

namespace PuzzleGame;

/// <summary>The button to all pictures. From the third one on it shows where the one on the table stands in its group of four.</summary>
public sealed class PuzzleTopProgress : Component
{
    private const int Steps = 4;

    /// <summary>What the water shows before the first step.</summary>
    private const float Start = 10;

    private const float GrowTime = 0.5f;

    [FromDrawing("progress-bar")] private SceneObject progressObj = null!;
    [FromDrawing] private SceneObject picturesLabel = null!;
    [FromDrawing("progress-water")] private Picture _progress = null!;

    private (SKColor Color, int Weight) current;
    private (SKColor Color, int Weight) other;

    public void refreshProgressData()
    {
        ScoreManager.Instance.SetPuzzleCoinEvent(RecordData.hData.PuzzleSumCoin);
        var level = RecordData.hData.PuzzleCurrentLevelID;
        progressObj.Active = JigsawProgress.Group(level) is not null;
        picturesLabel.Active = !progressObj.Active;
        if (JigsawProgress.Group(level) is not var (first, water)) return;
        for (var step = 0; step < Steps; step++)
        {
            var label = LevelLabel(step);
            label.Text = (first + step + 1).ToString(CultureInfo.InvariantCulture);
            (label.Color, label.Weight) = first + step == level ? current : other;
            Owner.Find($"progress-marker-{step + 1}")!.Active = first + step <= level;
        }

        var length = _progress.Owner.Size.X;
        _progress.Owner.StopTweens();
        _progress.Owner.Animate(_progress.Fill, (Start + water) / length, GrowTime, now => _progress.Fill = now);
    }

    protected override void OnCreated()
    {
        // The drawing shows the second step as the current one.
        (other, current) = (Look(LevelLabel(0)), Look(LevelLabel(1)));
        Listen(call => EventManager.Instance.PuzzlePostTopProgressRefresh += call, call => EventManager.Instance.PuzzlePostTopProgressRefresh -= call, refreshProgressData);
    }

    private static (SKColor Color, int Weight) Look(Label label) => (label.Color, label.Weight);

    private Label LevelLabel(int step) => Owner.Find($"progress-level-{step + 1}")!.Get<Label>()!;
}
