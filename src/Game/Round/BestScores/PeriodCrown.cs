using Patio.Engine;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>The crown of a best score. Its jewels tell the period.</summary>
public sealed class PeriodCrown : Component
{
    public BestScoreType Period { get; set; }

    public void Show(BestScoreType period)
    {
        Period = period;

        // Looked for, since it is also told while the card that it is on still waits to be seen.
        var jewels = Owner.Find("jewels")!;
        for (var i = 0; i < jewels.Children.Count; i++) jewels.Children[i].Active = i == (int)period;
    }

    protected override void OnCreated() => Show(Period);
}
