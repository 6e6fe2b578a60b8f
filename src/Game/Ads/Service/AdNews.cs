namespace Plugins;

/// <summary>The way of an ad, from the question whether there may be one to its end.</summary>
public enum AdStep
{
    /// <summary>The game's own rules don't want an interstitial now.</summary>
    Refused,

    /// <summary>The game's own rules want an interstitial now.</summary>
    Allowed,

    /// <summary>A load has begun. For interstitials it comes once for their whole list.</summary>
    Requested,

    // From here on the service speaks.
    Loaded,
    LoadFailed,

    /// <summary>The game wants it on screen now.</summary>
    ShowAsked,

    /// <summary>One was loaded, and is on its way there.</summary>
    ShowBegins,

    Displayed,
    DisplayFailed,
    Clicked,
    Paid,
    Rewarded,
    Closed,
}

/// <summary>One step of one ad, for the placement that waits for it and for all reports.</summary>
/// <param name="Step">What happened.</param>
/// <param name="Ad">To which ad; a question has only its type.</param>
/// <param name="Entrance">The moment of the game that it is for: a reward's tag, or an interstitial's entrance.</param>
/// <param name="Reason">Why it failed or was refused.</param>
/// <param name="LoadTime">Milliseconds since the load began.</param>
/// <param name="Code">The kind of a failure.</param>
/// <param name="Record">What the network itself writes about it, as JSON, for whoever collects such records.</param>
/// <param name="Rung">Where the unit stands on its ladder, if there is one.</param>
/// <param name="Status">How a load on that ladder went, once it has ended for its price.</param>
public sealed record AdNews(
    AdStep Step,
    AdInfo Ad,
    string Entrance = "",
    string Reason = "",
    long LoadTime = 0,
    AdErrorCode Code = AdErrorCode.Unspecified,
    string Record = "",
    WaterfallState Rung = WaterfallState.None,
    LoadStatus? Status = null);
