using Patio.Engine;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>The crown of a best score. Its jewels tell the period.</summary>
public sealed class PeriodCrown : Component
{
    /// <summary>One set for each period, the longest first.</summary>
    [FromDrawing] private SceneObject jewels = null!;

    public BestScoreType Period { get; set; }

    public void Show(BestScoreType period)
    {
        Period = period;
        for (var i = 0; i < jewels.Children.Count; i++) jewels.Children[i].Active = i == (int)period;
    }

    protected override void OnCreated() => Show(Period);
}
