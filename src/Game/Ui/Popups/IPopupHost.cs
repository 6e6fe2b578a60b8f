using Patio.Engine;

namespace Patio.Game;

/// <summary>The screen behind the popups, as far as popups that come by themselves must know it. The game scene is one.</summary>
public interface IPopupHost
{
    bool IsJourney { get; }

    /// <summary>False right after a level was lost: nobody gives stars then.</summary>
    bool MayAskForStars { get; }

    /// <summary>The first lesson for a new player, or none where the game has no lessons.</summary>
    SceneObject? Guidance { get; }

    /// <summary>Explains the hold slot, if there is one.</summary>
    void TeachHold();

    /// <summary>Goes on with the saved round.</summary>
    void readRecord();
}
