using Patio.Engine;

namespace Patio.Game;

/// <summary>A page that shows what drawings can have. A click or Escape takes it away.</summary>
public sealed class DeveloperSheet : Component
{
    public void Close() => Owner.Destroy();
}
