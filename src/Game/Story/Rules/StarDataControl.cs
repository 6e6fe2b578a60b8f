using HotFixTag.EventSystem;
using Patio.Game;

namespace MiniGame;

/// <summary>
/// The player's stars for the story. What a classic round has earned waits in its record, where an undo takes it back, and comes
/// in when the round is over.
/// </summary>
public static class StarDataControl
{
    private static int? viewStarCount;

    static StarDataControl() => StaticState.OnReset(static () =>
    {
        viewStarCount = null;
        OnStarCountChanged = OnStarViewCountChanged = null;
    });

    /// <summary>The player has more stars, or fewer.</summary>
    public static event Action<int>? OnStarCountChanged;

    /// <summary>The screen shows another number while stars fly.</summary>
    public static event Action<int>? OnStarViewCountChanged;

    /// <summary>What the player has seen of his stars. Those that have come since still have to fly.</summary>
    public static int ViewStarCount => viewStarCount ??= GetStarCount();

    private static MiniGameStrategyManager Strategy => MiniGameStrategyManager.Current;

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    public static int GetStarCount() => MainStoryRepository.Stars ?? Strategy.StarsConsumingStrategy.initial_stars_num;

    /// <summary>Stars count from the moment at which the story opens. What was won before is not for it.</summary>
    public static void Open()
    {
        if (!Strategy.IsMiniGameOpen || MainStoryRepository.Stars is not null) return;
        MainStoryRepository.SaveStars(Strategy.StarsConsumingStrategy.initial_stars_num);
        Record.getStarNum = 0;
        DataStorage.setHdata();
        TellOfChange();
        EventCenter.Broadcast(EventId.ActiveIcon);
    }

    /// <summary>A round is over, and its stars come in.</summary>
    public static void TakeIn()
    {
        var earned = Record.getStarNum;
        Record.getStarNum = 0;
        if (earned > 0 && Strategy.IsMiniGameOpen && MainStoryRepository.Stars is { } stars)
        {
            _ = ViewStarCount;

            // Settings may give him as many as there can be.
            MainStoryRepository.SaveStars(Math.Max(stars, stars + earned));
            TellOfChange();
        }

        // Last: where each change is written at once, the stars would else be gone from the round and not yet here.
        DataStorage.setHdata();
    }

    /// <summary>Gives or takes some, for whoever tries the story out.</summary>
    public static void UpdateStarCount(int offset)
    {
        if (!Strategy.IsMiniGameOpen) return;
        MainStoryRepository.SaveStars(Math.Max(0, GetStarCount() + offset));
        DataStorage.setHdata();
        TellOfChange();
    }

    /// <summary>Pays for a thing, or tells that there are too few.</summary>
    public static bool Pay(SceneActionData item)
    {
        var left = GetStarCount() - item.StarCount;
        if (left < 0) return false;
        MainStoryRepository.SavePaid(item.ID, left);
        Record.isShowStarAnim = false;
        DataStorage.Write();
        TellOfChange();
        return true;
    }

    /// <summary>All stars have been seen.</summary>
    public static void ResetViewStarCount() => UpdateViewStarCount(GetStarCount() - ViewStarCount);

    public static void UpdateViewStarCount(int offset)
    {
        viewStarCount = ViewStarCount + offset;
        OnStarViewCountChanged?.Invoke(ViewStarCount);
    }

    private static void TellOfChange()
    {
        StoryReports.StarsCount(GetStarCount());
        OnStarCountChanged?.Invoke(GetStarCount());
    }
}
