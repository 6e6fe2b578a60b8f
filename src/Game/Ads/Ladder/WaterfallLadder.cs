using System.Globalization;
using Patio.Game;
using Tools;
using static Plugins.WaterfallState;

namespace Plugins;

/// <summary>
/// Instead of loading all units of a format, tries them one by one from the dearest to the cheapest. A price at which nothing is
/// to be had rests, longer after each failure, over restarts of the game.
/// </summary>
internal sealed class WaterfallLadder
{
    private const string ResetStampKey = "reset_time_stamp";
    private const string ResetTimerKey = "reset_timer";

    private readonly AdType type;
    private readonly AdUnits units;
    private readonly WaterfallConfig config;
    private readonly Tier high;
    private readonly Tier mid;
    private int resetTimer;

    private WaterfallLadder(AdType type, AdUnits units, WaterfallConfig config)
    {
        (this.type, this.units, this.config) = (type, units, config);
        (high, mid) = (new(this, "HIGH", config.HighTimer), new(this, "MID", config.MidTimer));
        if (ResetStamp == 0) ResetStamp = Now;
        resetTimer = IsReward ? StoredSettings.GetInt(ResetTimerKey, config.ResetTimer) : Low.reset_timer == int.MinValue ? config.ResetTimer : Low.reset_timer;
        if (resetTimer > config.ResetTimer)
        {
            resetTimer = config.ResetTimer;
            if (IsReward) StoredSettings.SetInt(ResetTimerKey, resetTimer);
            else Low.reset_timer = resetTimer;
        }

        HandleWaterfallTimer();
    }

    /// <summary>On which rung a unit is loaded or shown.</summary>
    public WaterfallState State { get; private set; } = None;

    /// <summary>The unit there, if it has an ad.</summary>
    public string? Loaded => units.IsLoaded(Unit) ? Unit : null;

    private static long Now => TimeTools.GetCurrentMSTime();

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>Without a name as long as none was tried.</summary>
    private string Unit => config.Ids[State];

    private bool IsReward => type == AdType.RewardVideo;

    private string Name => WaterfallQXData.NameOf(type);

    /// <summary>When the rests were last looked at.</summary>
    private long ResetStamp
    {
        get => IsReward ? StoredLong(ResetStampKey) : Low.reset_time_stamp;
        set
        {
            if (IsReward) StoreLong(ResetStampKey, value);
            else
            {
                Low.reset_time_stamp = value;
                DataStorage.setLdata();
            }
        }
    }

    /// <summary>Holds until the program ends. None without a topic that wants one, and for players who click too much.</summary>
    /// <param name="units">Know what each unit holds, and hear all news before the ladder does.</param>
    public static WaterfallLadder? Find(AdType type, AdUnits units)
    {
        if (Low.mopubUserState != 0 || !WaterfallQXData.IsWaterfallCustomizationOn()) return null;
        var config = WaterfallQXData.GetConfig(type);
        config = config with { Ids = config.Ids.With(WaterfallQXData.GetWaterfallHMLId(type)) };
        var ladder = new WaterfallLadder(type, units, config);
        if (config.Ids.IsComplete) return ladder;
        PlatformBridge.logESEvent("Code_Default_Waterfall");
        return null;
    }

    /// <summary>The next unit to ask for. None while an ad is there or on its way: whoever looks in meanwhile must not drive it up the ladder.</summary>
    public string? Next()
    {
        if (!units.IsIdle(Unit)) return null;

        // Where no price has anything none is shown either, and rests have to end all the same.
        HandleWaterfallTimer();
        State = high.IsOpen ? State switch { High1 => High2, High2 => High3, _ => High1 }
            : mid.IsOpen ? State == Mid1 ? Mid2 : Mid1
            : WaterfallState.Low;
        units.Loads(Unit);
        return Unit;
    }

    /// <returns>What reports hear of it.</returns>
    public LoadStatus HasLoaded()
    {
        switch (State)
        {
            case High1:
                high.Recover();
                return new(high.Or(2), mid.Or(0), 0);
            case High2:
                mid.Forgive();
                high.Rest();
                high.TellOfRecovery();
                return new(high.Or(1), mid.Or(2), 0);
            case High3:
                high.Rest();
                high.TellOfRecovery();
                return new(high.Or(1), mid.Or(1), 2);
            case Mid1:
                mid.Recover();
                return new(high.Or(high.Since), mid.Or(2), 0);
            case Mid2:
                mid.Rest();
                mid.TellOfRecovery();
                return new(high.Or(high.Since), mid.Or(1), 2);
            default: return new(high.Or(high.Since), mid.Or(mid.Since), 2);
        }
    }

    /// <returns>What reports hear of it; nothing as long as the price has other units, which are to be asked at once.</returns>
    public LoadStatus? HasFailed()
    {
        switch (State)
        {
            case High1:
                high.Fails++;
                return null;
            case Mid1:
                mid.Fails++;
                return null;
            case High3:
                high.Rest();
                return new(high.Or(1), mid.Or(1), 1);
            case Mid2:
                mid.Rest();
                return new(high.Or(high.Since), mid.Or(1), 1);
            case WaterfallState.Low: return new(high.Or(high.Since), mid.Or(mid.Since), 1);
            default: return null;
        }
    }

    /// <summary>Its ad has been seen, or can't be.</summary>
    public void IsSpent()
    {
        if (State is High1 or Mid1) State = None;
    }

    /// <summary>Lets the rests grow shorter by the time since the last look, and ends them all once in a while.</summary>
    public void HandleWaterfallTimer()
    {
        // Somebody may look many times a second: what is left of one counts the next time.
        var last = ResetStamp;
        var now = Now - Math.Max(0, Now - last) % 1000;
        if (now == last) return;
        high.Age(now, last);
        mid.Age(now, last);
        resetTimer -= SecondsBetween(last, now);
        if (resetTimer < 1)
        {
            resetTimer = config.ResetTimer;
            high.Timer = mid.Timer = 0;
            Report("expire");
        }

        ResetStamp = now;
        if (IsReward) StoredSettings.SetInt(ResetTimerKey, resetTimer);
    }

    private static long StoredLong(string key) => long.TryParse(StoredSettings.GetString(key), NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : 0;

    private static void StoreLong(string key, long value) => StoredSettings.SetString(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>None if somebody has set his clock back.</summary>
    private static int SecondsBetween(long start, long end) => (int)Math.Clamp((end - start) / 1000, 0, int.MaxValue);

    private void Report(string reason) =>
        PlatformBridge.logESEvent("ResetCoolTime", new Dictionary<string, object?> { ["ResetReason"] = reason, ["ResetAdType"] = Name });

    /// <summary>The units of one price. All but the good news is stored.</summary>
    /// <param name="coolTime">Seconds of the first rest; -1 leaves the price out.</param>
    private sealed class Tier(WaterfallLadder ladder, string name, int coolTime)
    {
        /// <summary>From here on rests grow no longer.</summary>
        private const int MostFails = 10;

        private readonly string key = $"{(ladder.IsReward ? "REWARD_VIDEO" : "INTERSTITIAL")}_{name}_";
        private bool hasRecovered;

        public bool IsOpen => Timer == 0 && coolTime != -1;

        /// <summary>Seconds of rest that are left.</summary>
        public int Timer
        {
            get => StoredSettings.GetInt(key + "TIMER");
            set => StoredSettings.SetInt(key + "TIMER", value);
        }

        /// <summary>In a row.</summary>
        public int Fails
        {
            get => StoredSettings.GetInt(key + "FAIL_COUNT");
            set => StoredSettings.SetInt(key + "FAIL_COUNT", Math.Min(value, MostFails));
        }

        /// <summary>How long ago the last rest began, as reports count it: below 0.</summary>
        public long Since => Stamp - Now;

        private long Stamp
        {
            get => StoredLong(key + "TIMESTEMP");
            set => StoreLong(key + "TIMESTEMP", value);
        }

        /// <summary>What reports say of a price that is left out, or else of this one.</summary>
        public long Or(long status) => coolTime == -1 ? 3 : status;

        public void Forgive() => (Timer, Fails) = (0, 0);

        public void Recover()
        {
            hasRecovered |= Fails > 0;
            Fails = 0;
        }

        public void TellOfRecovery()
        {
            if (hasRecovered) ladder.Report("match");
            hasRecovered = false;
        }

        public void Rest()
        {
            var seconds = Math.Round(Math.Pow(ladder.config.BackOffMultiplier, Fails - 1) * coolTime);

            // Settings can ask for more than there is, or for no number at all.
            Timer = seconds >= 0 ? (int)Math.Min(seconds, int.MaxValue) : 0;
            Stamp = Now;
            PlatformBridge.LogTopicEvent(GameConfig.WATERFALL_CUSTOMIZATION, $"{ladder.Name}_cool_{name.ToLowerInvariant()}", Timer);
        }

        /// <param name="last">When that was done before. A rest that has begun since counts from there.</param>
        public void Age(long now, long last)
        {
            if (Timer > 0) Timer = Math.Max(0, Timer - SecondsBetween(Math.Max(last, Stamp), now));
        }
    }
}
