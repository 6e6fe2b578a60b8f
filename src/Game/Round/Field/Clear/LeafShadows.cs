using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The leaves on the wall sway once after a clear. A clear while they sway changes nothing, or they would jump.</summary>
public sealed class LeafShadows : Component
{
    protected override void OnEnabled() => this.Listen<int>(EventId.ClearCount, Sway);

    private void Sway(int lines)
    {
        if (Get<ClipPlayer>() is { Playing: null } leaves) leaves.Play("sway");
    }
}
