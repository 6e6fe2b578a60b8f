using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace Plugins;

/// <summary>
/// Decides at each moment of the game that could bring an interstitial whether it does: not in a player's first days, not
/// right after another one, and only at every so many-th chance. What it decides by is read once.
/// </summary>
public sealed class InterstitialManager
{
    /// <summary>What the settings call each moment, and what the game does.</summary>
    private static readonly (string Plan, string Placement)[] names =
    [
        ("account", "roundover"), ("roundstart", "roundstart"), ("session", "session"), ("bonusround", "bonusround"),
        ("replay", "restart"), ("jigsawround", "jigsawover"), ("dailychallenge", "dailychallenge"),
    ];

    private readonly AppLovinMediationAdapter ads;
    private readonly OlderPacing? older;

    /// <summary>At which chance one comes, again and again: 3 is every third, 0 none.</summary>
    private readonly Dictionary<string, int> plan = [];

    private readonly Dictionary<string, int> chancesLeft;
    private readonly (InterstitialSwitchType Unit, int Number) beginners = (InterstitialSwitchType.None, 0);

    public InterstitialManager(AppLovinMediationAdapter ads)
    {
        this.ads = ads;
        var settings = EventDataManger.Instance;
        if (settings.GetOlderPacing() is > 0 and var rule)
        {
            older = new((OlderPacing.Rule)rule);
            ads.Happened += older.Hear;
        }

        var wanted = RemoteText.Read(nameof(InterstitialManager), settings.GetInterAdsPopupPlan(), "{}", static node => node!.AsObject());
        foreach (var (key, placement) in names)
            if (wanted[key] is { } value) plan[placement] = Number(value);
        chancesLeft = new(plan);

        if (RemoteText.Read(nameof(InterstitialManager), settings.GetInterAdsDisappear(), "{}", ReadRule) is not { } unseen) return;
        beginners = unseen;

        // A pause that was left over from the last time is none after a night.
        RecordData.hData.showIntAdTime = 0;
    }

    /// <summary>What is counted of a player who shall see none yet.</summary>
    private enum InterstitialSwitchType { None, Round, Day, Session }

    private enum Reason { switch_off, new_protect, cool_time, frequency }

    public bool ShowInterstitialAds(string placement, string entrance, eJourneyInterstitial journey)
    {
        ads.AssignInterstitialType(placement, entrance);

        // In a daily level the classic round rests, and the older rules would count it each time.
        if (older is not null && entrance != "daily_challenge" && placement is ("roundover" or "roundstart" or "session" or "restart" or "bonusround"))
            return ShowByOlderRule(placement, entrance);
        if (Objection(placement) is { } reason) return Refuse(placement, reason);

        // Journey counts its moments itself.
        if (journey == eJourneyInterstitial.None && IsOutOfTurn(placement) is { } early) return Refuse(placement, early);
        if (!Show(placement, entrance)) return false;
        if (journey != eJourneyInterstitial.None) EventDataManger.Instance.SendJourneyIntersShow();
        return true;
    }

    public bool ShowMiniGameInterstitialAds(string placement, string entrance)
    {
        ads.AssignInterstitialType(placement, entrance);
        return Show(placement, entrance);
    }

    /// <summary>None where it counts by something unknown, which then changes nothing.</summary>
    private static (InterstitialSwitchType, int)? ReadRule(JsonNode? node)
    {
        var number = node!["num"] is { } value ? Number(value) : 0;
        return node["unit"]?.Text() switch
        {
            null => (InterstitialSwitchType.None, 0),
            "round" => (InterstitialSwitchType.Round, number),
            "day" => (InterstitialSwitchType.Day, number),
            "session" => (InterstitialSwitchType.Session, number),
            _ => null,
        };
    }

    private static int Number(JsonNode value) => int.TryParse(value.Text(), CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Why none may come now, whatever the plan says.</summary>
    private Reason? Objection(string placement)
    {
        if (placement is not ("roundover" or "roundstart" or "session" or "restart")) return null;
        if (RecordData.hData.showIntAdTime > 0) return Reason.cool_time;
        var player = RecordData.lData;
        return beginners.Unit switch
        {
            InterstitialSwitchType.Session when player.sessionCount <= beginners.Number => beginners.Number == 0 ? Reason.switch_off : Reason.frequency,
            InterstitialSwitchType.Day when player.loginNumberDay <= beginners.Number => Reason.new_protect,
            InterstitialSwitchType.Round when player.surverGameOverCout <= beginners.Number => Reason.new_protect,
            _ => null,
        };
    }

    /// <summary>Counts this chance. It is used up even if no ad is loaded.</summary>
    private Reason? IsOutOfTurn(string placement)
    {
        switch (chancesLeft.GetValueOrDefault(placement))
        {
            case 0: return Reason.switch_off;
            case > 1:
                chancesLeft[placement]--;
                return Reason.new_protect;
            default:
                chancesLeft[placement] = plan[placement];
                return null;
        }
    }

    /// <summary>It is asked when a round ends, and must not count the same one twice.</summary>
    private bool ShowByOlderRule(string placement, string entrance)
    {
        if (placement is "roundstart" or "session") return Refuse(placement, Reason.switch_off);
        var choice = older!.Choose(isBonus: placement == "bonusround");
        if (choice == OlderPacing.Choice.None) return Refuse(placement, Reason.frequency);
        ads.Tell(AdStep.Allowed, AdType.Interstitial, entrance);
        if (choice == OlderPacing.Choice.Short) PlatformBridge.showInterstitialAd5s();
        else PlatformBridge.showInterstitialAd(placement, entrance);
        return true;
    }

    private bool Refuse(string placement, Reason reason)
    {
        ads.Tell(AdStep.Refused, AdType.Interstitial, placement, reason.ToString());
        return false;
    }

    private bool Show(string placement, string entrance)
    {
        EventDataManger.Instance.shouldShowInsert();
        ads.Tell(AdStep.Allowed, AdType.Interstitial, entrance);
        if (!PlatformBridge.isInterstitialReady()) return false;
        PlatformBridge.showInterstitialAd(placement, entrance);
        return true;
    }
}
