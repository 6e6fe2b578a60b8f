using Patio.Engine;

namespace Patio.Game;

/// <summary>For a page that fills the window. It neither comes nor goes by itself: what was seen last melts into what is there now.</summary>
public sealed class Melts : Component
{
    protected override void OnEnabled() => Afterimage.Keep();

    protected override void OnDisabled() => Afterimage.Keep();
}
