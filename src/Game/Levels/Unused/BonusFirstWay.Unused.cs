using System.Numerics;
using Patio.Engine;

namespace HotFixTag.Bonus;

public sealed partial class BonusFirstWay
{
    /// <summary>Shows how the list is closed, in place of the piece that makes a combo. The next piece that is placed leads on.</summary>
    public void GuideCloseBonusEntrances(SceneObject close)
    {
        if (High.BonusGuideState != atPiece) return;
        Open(close, null, 0, new Vector2(120));
        guide!.Hand.Tap(close);
        Go(placing);
    }
}
