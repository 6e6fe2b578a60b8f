using Patio.Engine;

namespace Patio.Game;

public sealed partial class BlockGroup
{
    /// <summary>Ends the drag of a held piece where it is now.</summary>
    public void CheckCanAutoPlace(in PointerEvent pointer)
    {
        checkIfCanPlace();
        OnDragEnd(pointer);
    }
}
