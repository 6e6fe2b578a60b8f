using Patio.Engine;

namespace Patio.Game;

/// <summary>A page of the developer's panel, which covers the rows until it is closed.</summary>
public sealed class TestPage : Component
{
    public void Close() => Owner.Active = false;
}
