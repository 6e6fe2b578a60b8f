using System.Globalization;
using Patio.Engine;

namespace MiniGame;

/// <summary>The player's stars, beside the place.</summary>
public sealed class StarView : Component
{
    [FromDrawing] private Label starCount = null!;

    protected override void OnEnabled()
    {
        Listen(call => StarDataControl.OnStarCountChanged += call, call => StarDataControl.OnStarCountChanged -= call, SetStarCount);
        SetStarCount(StarDataControl.GetStarCount());

        // He sees here what he has: it need not come to him on the page to which he goes back.
        StarDataControl.ResetViewStarCount();
    }

    private void SetStarCount(int count) => starCount.Text = count.ToString(CultureInfo.InvariantCulture);
}
