using Patio.Engine;
using Plugins;

namespace Patio.Game;

/// <summary>
/// The ads of a computer that has no advertiser: where a video would pay, a moment in the courtyard does. Towards the game
/// they behave as a real service, in whatever way their script says.
/// </summary>
public sealed class CourtyardAds(Stage stage, Func<ContentFile?> findScript) : IAdService
{
    private static readonly string[] moments = ["moment-fountain", "moment-rain", "moment-lemon", "moment-evening"];

    /// <summary>Seconds after a load. At the start, and right after a moment, the game has better things to do than to read drawings.</summary>
    private const double Settled = 5;

    /// <summary>Its own chance: with the shared one, an undo would change the pieces that a seed deals.</summary>
    private readonly Random chance = new();

    private readonly HashSet<string> visibleBanners = [];
    private string next = "";
    private SceneObject? strip;

    public event Action<AdNews>? Happened;

    public string Country => AdScript.Read(findScript).Country;

    /// <summary>Remembered from one start to the next, so that none comes twice in a row.</summary>
    private static string LastMoment
    {
        get => StoredSettings.GetString(nameof(LastMoment));
        set => StoredSettings.SetString(nameof(LastMoment), value);
    }

    public void Start(string userId, Action ready) => After(0, ready);

    public void RequestBid(AdType type, int width, int height, Action<AdBid> answered) => answered(new(null, "nobody bids here"));

    public void Load(AdType type, string unit, AdBid? bid = null)
    {
        var script = ScriptOf(type);
        var fills = script.Fills(unit);
        if (type != AdType.Banner && fills) ChooseMoment();
        After(script.Load, () =>
        {
            if (fills) Tell(AdStep.Loaded, type, unit);
            else Tell(AdStep.LoadFailed, type, unit, script.LoadError, script.LoadErrorCode);
            if (type == AdType.Banner && fills) ShowStrip(unit);
        });
    }

    public void Show(AdType type, string unit, string purpose)
    {
        var script = ScriptOf(type);
        if (script.ShowError.Length > 0)
        {
            Tell(AdStep.DisplayFailed, type, unit, script.ShowError, AdErrorCode.AdDisplayFailed);
            return;
        }

        Moment moment;
        try
        {
            moment = Moment.Show(stage, LastMoment = next, script.SecondsOf(purpose, unit), type == AdType.RewardVideo ? SignOf(purpose) : "");
        }
        catch (Exception exception) when (exception is DrawingException or IOException)
        {
            Log.Error(exception);
            Tell(AdStep.DisplayFailed, type, unit, exception.Message, AdErrorCode.AdDisplayFailed);
            return;
        }

        moment.IsLastChance = purpose == "secondChance";
        if (type == AdType.RewardVideo) moment.Earned += () => Tell(AdStep.Rewarded, type, unit);
        moment.Closed += () => Tell(AdStep.Closed, type, unit);
        Tell(AdStep.Displayed, type, unit);
        Tell(AdStep.Paid, type, unit);
        Click(type, unit, moment.Owner);
    }

    public void ShowBanner(string unit, bool visible)
    {
        if (visible) visibleBanners.Add(unit);
        else visibleBanners.Remove(unit);
        FitStrip();
    }

    /// <summary>These banners never do.</summary>
    public void RefreshBannerByItself(string unit, bool byItself) { }

    /// <summary>Nothing of the player is used here.</summary>
    public void LimitDataUse(bool limited) { }

    private static string SignOf(string tag) => tag switch
    {
        "undo" => "undo",
        "secondChance" or "journey_revive_endgame" or "journey_revive_countdown" => "chance",
        "Hint" or "jigsawhint" or "bonus_hint" => "hint",
        "blockset" or "jigsawcoins" => "",
        _ => "turn",
    };

    private void ChooseMoment()
    {
        var others = Array.FindAll(moments, static moment => moment != LastMoment);
        next = others[chance.Next(others.Length)];
        After(Settled, () => Drawings.Prepare(next));
    }

    private void ShowStrip(string unit)
    {
        if (strip is null)
        {
            strip = Drawings.Load("banner").Copy(stage.Overlay);
            strip.Y -= (Stage.Design.Y + strip.Size.Y) / 2;
        }

        FitStrip();
        Tell(AdStep.Paid, AdType.Banner, unit);
        Click(AdType.Banner, unit, strip);
    }

    /// <summary>Somebody clicks as often as the script says, as long as the ad can be seen. The page that opens takes the focus.</summary>
    private void Click(AdType type, string unit, SceneObject ad, int clicks = 0)
    {
        var script = ScriptOf(type);
        if (clicks >= script.Clicks) return;
        stage.Above.After(1, () =>
        {
            if (!ad.Exists()) return;
            Tell(AdStep.Clicked, type, unit);
            Click(type, unit, ad, clicks + 1);
            if (script.Away <= 0) return;
            stage.LoseFocus();
            stage.Above.After(script.Away, stage.GainFocus);
        });
    }

    private void FitStrip()
    {
        if (strip is null) return;
        strip.Active = visibleBanners.Count > 0;
        stage.Footer = strip.Active ? strip.Size.Y : 0;
    }

    private AdScript.Part ScriptOf(AdType type)
    {
        var script = AdScript.Read(findScript);
        return type switch
        {
            AdType.RewardVideo => script.Rewarded,
            AdType.Interstitial => script.Interstitial,
            _ => script.Banner,
        };
    }

    private void After(double seconds, Action call) => stage.Game.After(seconds, call, real: true);

    private void Tell(AdStep step, AdType type, string unit, string reason = "", AdErrorCode code = AdErrorCode.Unspecified)
    {
        var script = ScriptOf(type);
        Happened?.Invoke(new(step, new(type, unit)
        {
            NetworkName = script.Network,
            NetworkPlacement = script.NetworkPlacement,
            Creative = script.Creative,
            Revenue = script.Revenue,
            Precision = script.Precision,
            Networks = script.Networks,
            Time = stage.Clock.GetUtcNow().ToUnixTimeMilliseconds(),
        }, Reason: reason, Code: code));
    }
}
