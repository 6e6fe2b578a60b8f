using Patio.Engine;

namespace Patio.Game;

/// <summary>A page that shows what drawings can have. A click takes it away.</summary>
public sealed class DeveloperSheet : Component, IPointerClick
{
    public void OnPointerClick(in PointerEvent pointer) => Owner.Destroy();
}
