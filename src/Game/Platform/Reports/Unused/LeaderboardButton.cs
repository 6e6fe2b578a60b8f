using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows how others play. There is no leaderboard yet, and no drawing has such a button.</summary>
public sealed class LeaderboardButton : Component
{
    private const int RoundOver = 1;

    /// <param name="type">1 on the page at a round's end, anything else in the menu.</param>
    public void ShowLeaderboard(int type)
    {
        PlatformBridge.showLeaderboard();
        var events = EventDataManger.Instance;
        events.LeaderboardEsData(type);
        if (type == RoundOver) events.gameover_rank_click();
        else events.setting_rank();
    }
}
