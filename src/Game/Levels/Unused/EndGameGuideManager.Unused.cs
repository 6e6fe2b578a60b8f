using Patio.Game;

namespace EndGameGuide;

public sealed partial class EndGameGuideManager
{
    /// <summary>The shape that the prepared board wants next, or so many after that; −1 if it wants none.</summary>
    public int GetBlockGroupID(int index) =>
        CurrentLevelData?.blockGroupIds?.ElementAtOrDefault(index + RecordData.hData.placeBlockCount) is > 0 and var id ? id : -1;
}
