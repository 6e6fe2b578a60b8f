using Patio.Engine;

namespace Patio.Game;

/// <summary>Tells that there is no moment to earn a reward with. <see cref="Moments"/> opens it.</summary>
public sealed class PopupNetworkOutage : Component
{
    private static readonly HashSet<string> entrances =
        ["story_multiply_rotate", "collect_star", "journey_gift_box", "journey_proactively_add", "classic_proactively_add", "bonus_game"];

    /// <summary>For which reward. Reports know only some of them here.</summary>
    public string Entrance { get; set => field = entrances.Contains(value) ? value : "undefined"; } = "undefined";

    /// <summary>Asks for the moment anew.</summary>
    public Action? Retried;

    /// <summary>If there is still none, the same comes again.</summary>
    public void RetryPopup()
    {
        Report("Retry");
        Get<BasePopup>()!.ClosePopup();
        Retried?.Invoke();
    }

    public void ClosePopup()
    {
        Report("ESBoard");
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnStarted() => Report("Show");

    private void Report(string action) =>
        PlatformBridge.Events?.Log("Connection_Lost_Board", new Dictionary<string, object?> { ["Action"] = action, ["Entrance"] = Entrance });
}
