using Patio.Engine;

namespace Patio.Game;

/// <summary>Tells that there is no moment to earn a reward with. <see cref="Moments"/> opens it.</summary>
public sealed class PopupNetworkOutage : Component
{
    /// <summary>For which reward, as reports know it.</summary>
    public string Entrance = "undefined";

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
