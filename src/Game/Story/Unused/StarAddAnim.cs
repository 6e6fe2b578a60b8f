using Patio.Engine;

namespace MiniGame;

/// <summary>A label that rises and goes.</summary>
public sealed class StarAddAnim : Component
{
    public void Init() => Owner.Sequence().Wait(1).Then(Owner.MoveYTo(Owner.Y + 100, 0.5f)).Then(Owner.DestroyNow);
}
