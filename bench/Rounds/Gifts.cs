using HotFixTag;

namespace Patio.Game.Benchmarks;

/// <summary>
/// What play earns besides stars: turns from jars, and those that are offered for a moment. This player takes every offer, so
/// rounds can't grow longer than his.
/// </summary>
public sealed class Gifts
{
    /// <summary>Seconds between any two offers, as the gate keeps them.</summary>
    private const double offerGap = 180;

    private readonly RoundState state;
    private readonly Chests chests;
    private readonly ComboRotateManager combos;
    private readonly EntrancePlayCollectstar draws;
    private readonly Random random;
    private double seconds;
    private double lastOffer = double.MinValue;
    private double lastCombo = double.MinValue;

    public Gifts(RoundState state, Random random)
    {
        (this.state, this.random) = (state, random);
        GameConfig.InitGameConfigData();
        chests = new(state);
        combos = ComboRotateManager.Load();
        draws = new(state, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, key, builtIn));
    }

    /// <summary>Jars opened so far.</summary>
    public int Opened { get; private set; }

    /// <summary>Moments that paid with turns.</summary>
    public int Offers { get; private set; }

    /// <summary>A piece was placed, and cleared so many lines.</summary>
    public void Take(int lines, int fitting)
    {
        seconds += RoundReport.SecondsPerPiece;
        if (chests.Open() is not null) Opened++;
        if (lines < combos.ComboNumber || !combos.IsOfUse(fitting) || seconds - lastCombo < combos.Frequency || !MayOffer()) return;
        lastCombo = seconds;
        state.Turns.Give(combos.AwardNum);
    }

    /// <summary>By how much the turns of a full star bar are multiplied.</summary>
    public int Draw()
    {
        var isDrawn = draws.TurntableSwitch(1) && MayOffer();
        state.Low.lastTimePlayCollectstar = isDrawn ? 1 : state.Low.lastTimePlayCollectstar + 1;
        return isDrawn ? draws.AwardNum[random.Next(draws.AwardNum.Count)] : 1;
    }

    private bool MayOffer()
    {
        if (seconds - lastOffer < offerGap) return false;
        (lastOffer, Offers) = (seconds, Offers + 1);
        return true;
    }
}
