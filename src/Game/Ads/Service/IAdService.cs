namespace Plugins;

/// <summary>
/// Whoever brings the ads. This is the one place where an advertising service can be plugged in; shipped is
/// <see cref="Patio.Game.CourtyardAds"/>. Everything happens on the game's thread.
/// </summary>
public interface IAdService
{
    /// <summary>News of an ad, in this order: loaded, displayed, paid, clicked, rewarded, closed.</summary>
    /// <remarks>
    /// Closed comes when the game runs again; a reward that follows it within 0.15 seconds still counts. Every ad that was
    /// displayed is paid, be it with nothing, since much in the game waits for that.
    /// </remarks>
    event Action<AdNews>? Happened;

    /// <summary>Two letters for the country in which it thinks the player is, once it has started; empty if it doesn't know.</summary>
    string Country { get; }

    /// <param name="userId">The player, as reports know him.</param>
    /// <param name="ready">
    /// To be called when ads can be loaded. A service that sends anything about the player needs his consent before.
    /// </param>
    void Start(string userId, Action ready);

    /// <summary>Asks bidders, who sit in front of the service, for an ad of that size. Exactly one answer comes.</summary>
    void RequestBid(AdType type, int width, int height, Action<AdBid> answered);

    /// <param name="unit">Which one.</param>
    /// <param name="bid">The bid that this load may take, if one was asked for.</param>
    void Load(AdType type, string unit, AdBid? bid = null);

    /// <summary>Shows a loaded ad over the whole window while the game stands still.</summary>
    /// <param name="purpose">What it pays for, or the moment at which it comes.</param>
    void Show(AdType type, string unit, string purpose);

    /// <summary>Shows or hides what the banner of that unit holds, now and later.</summary>
    void ShowBanner(string unit, bool visible);

    /// <summary>New banners come by themselves, and not when <see cref="Load"/> asks for one.</summary>
    void RefreshBannerByItself(string unit, bool byItself);

    /// <summary>The player has not agreed to every use of data.</summary>
    void LimitDataUse(bool limited);
}

/// <summary>What a bidder answers: a bid, or why there is none.</summary>
public readonly record struct AdBid(string? Response, string? Error);
