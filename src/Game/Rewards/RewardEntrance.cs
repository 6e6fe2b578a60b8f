namespace Patio.Game;

/// <summary>Tells reports where the player could earn something with a moment, and where he wanted to.</summary>
public static class RewardEntrance
{
    /// <param name="entrance">For which reward.</param>
    /// <param name="name">The same in the older events, if they write it otherwise.</param>
    public static void Show(string entrance, string? name = null)
    {
        PlatformBridge.LogAppEvent($"rewardvideo_entranceview_{name ?? entrance}");
        Count(entrance);
    }

    /// <summary>An entrance that the older events don't know.</summary>
    public static void Count(string entrance)
    {
        var high = RecordData.hData;
        PlatformBridge.Events?.Log("Reward_Video_Entrance", new Dictionary<string, object?> { ["Entrance"] = entrance, ["NotClick"] = $"{high.rewardVideo_NoClick}" });
        high.rewardVideo_NoClick++;
        DataStorage.setHdata();
    }

    /// <inheritdoc cref="Show"/>
    public static void Click(string entrance, string? name = null)
    {
        PlatformBridge.LogAppEvent($"rewardvideo_click_{name ?? entrance}");
        EventDataManger.Instance.ShouldShowRewardVideo(entrance);
    }
}
