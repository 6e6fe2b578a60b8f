using Patio.Engine;

namespace Patio.Game;

/// <summary>The mark around a piece that can be turned.</summary>
public sealed class HoldBlockGroupRotateTips : Component
{
    /// <summary>It answers the tap that turns its piece.</summary>
    public void ClickAnimation() =>
        Owner.Sequence().Then(Owner.ScaleTo(0.8f, 0.15f)).Then(Owner.ScaleTo(1, 0.15f)).Unscaled();
}
