namespace Patio.Game;

/// <summary>Moments in the courtyard, which earn the player something.</summary>
public static class Moments
{
    /// <summary>Begins one, or tells the player that there is none just now.</summary>
    /// <param name="tag">What it earns, as ads and reports know it.</param>
    /// <param name="answered">Hears whether it was watched to its end, while it still covers the game. Comes only if there is one.</param>
    /// <param name="begins">Called right before it does: the answer may come at once.</param>
    /// <returns>Whether there is one.</returns>
    public static bool Ask(string tag, Action<bool> answered, Action? begins = null)
    {
        if (PlatformBridge.isRewardVideoReady())
        {
            begins?.Invoke();
            PlatformBridge.showRewardVideoAd(tag, answered);
            return true;
        }

        PopupManger.Instance.show(DudoZuza.PopupNetworkOutage);
        var notice = PopupManger.Instance.IsExistDialog(DudoZuza.PopupNetworkOutage)!.Get<PopupNetworkOutage>()!;
        (notice.Entrance, notice.Retried) = (tag, () => Ask(tag, answered, begins));
        return false;
    }
}
