using Patio.Game;

namespace MiniGame;

public sealed partial class SceneFinishPopup
{
    /// <summary>A moment may have come meanwhile.</summary>
    public void RefreshAdRewardBtn() => rewardAdBtn.IsClickable = PlatformBridge.isRewardVideoReady();
}
