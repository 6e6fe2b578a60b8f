namespace MiniGame;

public static partial class MainStoryRepository
{
    /// <summary>It is time to invite the player.</summary>
    public static bool StoryScenePop => MiniGameStrategyManager.Current.IsShowNewStoryPopUp();

    /// <summary>Minutes from one invitation to the next.</summary>
    public static int StoryBubbleDuration => MiniGameStrategyManager.Current.Interval;
}
