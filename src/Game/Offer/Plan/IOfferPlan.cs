using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>May replace what the base model proposes, by rules of the round's configuration.</summary>
public interface IOfferPlan
{
    /// <summary>The piece chosen last fits after a turn, and the player shall be shown so.</summary>
    bool ShowRotateGuide { get; }

    /// <summary>The place in the shape table to go on with: the proposal, or the plan's own choice.</summary>
    /// <param name="index">−1, 0 and 1 for the pieces of a tray.</param>
    int GetInterferenceGroupId(int proposal, int index, BaseDifficultModes facts);

    /// <summary>Somebody else has chosen the whole tray.</summary>
    void StandBack();
}
