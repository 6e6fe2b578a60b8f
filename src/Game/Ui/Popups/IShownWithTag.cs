namespace Patio.Game;

/// <summary>A component on a popup's root that wants to know with which tag the popup was shown.</summary>
public interface IShownWithTag
{
    void Shown(int tag);
}
