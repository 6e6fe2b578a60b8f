/*
 * Keeps running totals of ad earnings in the player's record and hands them out as a snapshot. Add
 * updates the lifetime and daily counters of one format through Count, saves the record and
 * returns the new figures; AddTo later writes them into an event's fields. Calling Add twice for
 * one impression would count it twice.
 */
using System.Globalization;
using Patio.Game;

namespace Plugins;

/// <summary>What ads of one format have earned, this one included: ever, and today.</summary>
public readonly record struct RevenueFigures(RevenueFigures.Span Ever, RevenueFigures.Span Today, double AllFormats)
{
    /// <summary>Counts an impression in the record.</summary>
    public static RevenueFigures Add(AdType type, double revenue, RecordData.HighFrequencyData record)
    {
        // This total spans all formats, so it grows before the type is looked at.
        record.LTTotalReveue_Num += revenue;
        // Each arm passes its own counters by reference, so Count changes the record itself. A
        // type that is neither of the first two counts as a banner.
        var (ever, today) = type switch
        {
            AdType.RewardVideo => (
                Count(revenue, ref record.reward_LTAdtypeCount, ref record.reward_LTAdtypeAverage, ref record.reward_LTAdtypeHighest),
                Count(revenue, ref record.reward_DailyAdtypeCount, ref record.reward_DailyAdtypeAverage, ref record.reward_DailyAdtypeHighest)),
            AdType.Interstitial => (
                Count(revenue, ref record.interstitial_LTAdtypeCount, ref record.interstitial_LTAdtypeAverage, ref record.interstitial_LTAdtypeHighest),
                Count(revenue, ref record.interstitial_DailyAdtypeCount, ref record.interstitial_DailyAdtypeAverage, ref record.interstitial_DailyAdtypeHighest)),
            _ => (
                Count(revenue, ref record.banner_LTAdtypeCount, ref record.banner_LTAdtypeAverage, ref record.banner_LTAdtypeHighest),
                Count(revenue, ref record.banner_DailyAdtypeCount, ref record.banner_DailyAdtypeAverage, ref record.banner_DailyAdtypeHighest)),
        };
        // Comes after the counters have changed, so that what is stored includes this impression.
        DataStorage.setHdata();
        return new(ever, today, record.LTTotalReveue_Num);
    }

    /// <summary>Adds them as texts. What is 0 is left out.</summary>
    internal void AddTo(Dictionary<string, object?> fields, double revenue)
    {
        // As a decimal, a tiny amount is written out in full: 0.00002 rather than 2E-05.
        Add("af_revenue", (decimal)revenue);
        Add("LTAdtypeCount", Ever.Count);
        Add("LTAdtypeAverageEcpm", Ever.AverageEcpm);
        Add("LTAdtypeHighestEcpm", Ever.HighestEcpm);
        Add("LTAdtypeRevenue", Ever.Sum);
        Add("DailyAdtypeRevenue", Today.Sum);
        Add("LTTotalReveue", (decimal)AllFormats);
        Add("DailyAdtypeCount", Today.Count);
        Add("DailyAdtypeAverageEcpm", Today.AverageEcpm);
        Add("DailyAdtypeHighestEcpm", Today.HighestEcpm);

        // The generic form serves int, double and decimal alike, and each value becomes
        // culture-independent text. Negative numbers and NaN fail the test as 0 does, so their
        // keys are missing.
        void Add<T>(string key, T value) where T : System.Numerics.INumber<T>
        {
            if (value > T.Zero) fields[key] = value.ToString(null, CultureInfo.InvariantCulture);
        }
    }

    /// <param name="sum">Named after an average in the record, but it never was one.</param>
    private static Span Count(double revenue, ref int count, ref double sum, ref double highest)
    {
        // Raising the count first means the Span returned has at least one impression to divide
        // by. With 0.002 already counted once, a revenue of 0.004 gives count 2, sum 0.006 and
        // highest 0.004, hence an average of 3 and a highest of 4 per thousand.
        count++;
        sum += revenue;
        highest = Math.Max(highest, revenue);
        return new(count, sum, highest);
    }

    /// <summary>In US dollars; by custom, prices are told for a thousand impressions.</summary>
    public readonly record struct Span(int Count, double Sum, double Highest)
    {
        /// <summary>
        /// A Span with no impressions and no sum gives NaN here, which AddTo leaves out.
        /// </summary>
        public double AverageEcpm => Sum / Count * 1000;

        public double HighestEcpm => Highest * 1000;
    }
}
