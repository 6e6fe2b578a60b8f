using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>
/// Everything under the game that is not the game: the machine it runs on and the services around it. The game calls it
/// through <see cref="PlatformBridge"/> only.
/// </summary>
public interface INativeSide
{
    /// <summary>A topic has new values. Comes on the game's thread.</summary>
    event Action<string>? TopicFetched;

    DeviceFacts Device { get; }

    ISoundPool Sounds { get; }

    /// <summary>What the player agreed to, in the words of the consent dialog; empty while nobody asked.</summary>
    string ConsentText { get; }

    /// <summary>The name under which analytics knows this installation; empty until it has one.</summary>
    string AnalyticsInstanceId { get; }

    /// <summary>The text of a remote setting, empty when nobody set it.</summary>
    string GetSetting(string key);

    /// <summary>What an A/B topic says under that key for this player, or nothing.</summary>
    JsonNode? GetTopicValue(string topic, string variation);

    /// <summary>Looks whether settings and topics have changed.</summary>
    void Refresh();

    void Report(GameEvent report);

    /// <summary>Somebody wants to know what is reported. Else nobody needs to write it down.</summary>
    bool IsHeard { get; }

    void SetGranted(bool granted);

    void FetchAnalyticsInstanceId();

    /// <summary>The game has a page in a store.</summary>
    bool HasStorePage { get; }

    void OpenStorePage();

    /// <summary>Opens a page of the web in the player's browser.</summary>
    void OpenPage(string address);

    void ShowLeaderboard();

    void SubmitLeaderboardScore(long score);

    void ShowToast(string message);

    /// <summary>There is something in the player's hands that can rumble.</summary>
    bool CanVibrate { get; }

    /// <summary>Milliseconds of rest and buzz in turns, with a strength for each if wanted; repeats from an index, or not at -1.</summary>
    void Vibrate(string pattern, string? amplitudes, int repeat);

    /// <summary>A short tick of a named kind.</summary>
    void GiveFeedback(string kind);
}
