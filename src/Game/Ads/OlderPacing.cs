using Patio.Game;
using Tools;

namespace Plugins;

/// <summary>
/// Other ways to pace interstitials, asked once when a round ends: by what it has scored, or by an account that play time fills
/// and each ad empties. On a player's first day the average of his rounds decides.
/// </summary>
internal sealed class OlderPacing(OlderPacing.Rule rule)
{
    private const float Price = 20;
    private const float ShortPrice = 15;

    /// <summary>A weak round is no reason for one if there was one after the last round.</summary>
    private bool cameLast = true;

    public enum Rule { None, EachRound, Score, PlayTime }

    public enum Choice { None, Usual, Short }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>Each interstitial counts, also one that this rule didn't choose, such as that for who comes back to the window.</summary>
    public void Hear(AdNews news) => cameLast |= news is { Step: AdStep.ShowBegins, Ad.Type: AdType.Interstitial };

    /// <summary>What comes now, and is loaded.</summary>
    public Choice Choose(bool isBonus)
    {
        var isFirstDay = TimeTools.GetLoginDay(false) == 0;
        var wanted = isFirstDay && !AverageAllows(isBonus) ? Choice.None : isBonus ? Choice.Short : isFirstDay ? Choice.Usual : rule switch
        {
            Rule.EachRound => Choice.Usual,
            Rule.Score => ByScore(),
            _ => ByPlayTime(),
        };
        if (!isBonus) cameLast = false;
        var choice = wanted switch
        {
            Choice.Short when PlatformBridge.isInterstitialReady5s() => Choice.Short,
            Choice.Short or Choice.Usual when PlatformBridge.isInterstitialReady() => Choice.Usual,
            _ => Choice.None,
        };

        // By play time it has been told already, as it is even when none comes.
        if (choice != Choice.None && (isBonus || isFirstDay || rule != Rule.PlayTime)) EventDataManger.Instance.shouldShowInsert();
        return choice;
    }

    /// <param name="isBonus">The classic round rests, and counts when it ends.</param>
    private static bool AverageAllows(bool isBonus)
    {
        if (!isBonus) High.GrandTotalScore += High.score;
        var rounds = Low.surverGameOverCout - 1;
        if (rounds > GameConfig.BannerRoundEdge) EventDataManger.Instance.OnGuideComplete();
        return rounds > GameConfig.InterAdsRoundEdge && High.GrandTotalScore / rounds >= int.Parse(GameConfig.InterAdsEvenScoreEdge);
    }

    private static Choice ByPlayTime()
    {
        Low.RemainingValue += High.gameTime * (float)GameConfig.Type3CpmPerSecond;
        var events = EventDataManger.Instance;
        events.shouldShowInsert();
        if (Low.RemainingValue > Price) events.InterstitialAdsShouldShowNormalAds();
        else if (Low.RemainingValue > ShortPrice && GameConfig.Google5sEnable) events.InterstitialAdsShouldShowGoogleAds();

        var choice = Choice.None;
        if (Low.RemainingValue > Price && PlatformBridge.isInterstitialReady()) choice = Choice.Usual;
        else if (Low.RemainingValue > ShortPrice && GameConfig.Google5sEnable && PlatformBridge.isInterstitialReady5s()) choice = Choice.Short;
        Low.RemainingValue -= choice switch { Choice.Usual => Price, Choice.Short => ShortPrice, _ => 0 };
        DataStorage.setLdata();
        return choice;
    }

    private Choice ByScore()
    {
        if (High.score > EventDataManger.Instance.getInteAdsChanceScore()) return Choice.Usual;
        if (cameLast) return Choice.None;
        EventDataManger.Instance.InterstitialAdsShouldShowAdsLowscore();
        return GameConfig.Google5sEnable ? Choice.Short : Choice.Usual;
    }
}
