using Patio.Game;

namespace HotFixTag.UserTag;

/// <summary>Remembers the player's recent rounds and days, and has him graded by them, for whoever groups players.</summary>
public sealed class UserTagManager : Singleton<UserTagManager>
{
    private readonly UserLevelTag _userLevelTag = new();
    private readonly UserPlayTag _userPlayTag = new();

    private UserTagManager() { }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public int GetUserLevelFrontRoundCount() => _userLevelTag.FrontRoundScoreCount;

    public int GetUserPlayFrontRoundCount() => _userPlayTag.FrontRoundPlaceCount;

    /// <summary>The game is opened for the first time on a day. The counts are still those of the day before.</summary>
    public void OneDayFirstOpenAppCheckUserTag()
    {
        Keep(High.FrontNRoundPlaceCount, High.OneDayPlaceBlockGroupCount, _userPlayTag.FrontRoundPlaceCount);
        _userLevelTag.OneDayFirstOpenAppCheckUserTag();
        _userPlayTag.OneDayFirstOpenAppCheckUserTag();
    }

    /// <summary>A classic round is over.</summary>
    public void AddCurrentRoundScore()
    {
        Keep(High.FrontNRoundScore, High.oldScore, _userLevelTag.FrontRoundScoreCount);
        _userLevelTag.FrontRoundCheckUserTag();
    }

    private static void Keep(List<int> latest, int value, int count)
    {
        latest.Add(value);
        if (latest.Count > count) latest.RemoveAt(0);
    }
}
