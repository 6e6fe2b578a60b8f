using Patio.Engine;

namespace Patio.Game;

/// <summary>The title of a moment. Where a wide window has too little room for it beside the picture, it is left out.</summary>
public sealed class MomentLine : Component
{
    private const float Needed = 1650;

    protected override void OnCreated()
    {
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Fit);
        Fit();
    }

    private void Fit() => Owner.Active = !Owner.Stage.IsWide || Owner.CanvasSize.X >= Needed;
}
