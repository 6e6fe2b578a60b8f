/*
 * Checks the helpers for text, lists, numbers of unknown type and the kind of device, mostly with
 * rows of input and expected output. The tests on number formats switch the current culture, so
 * the one found at the start is kept in a field and put back in Dispose, where the static state is
 * reset as well. Some functions must ignore that culture and one must follow it, which is why both
 * kinds are run under several cultures.
 */
using System.Globalization;
using Patio.Engine;
using Tools;

namespace Patio.Game.Tests;

public sealed class ToolsTests : IDisposable
{
    private readonly CultureInfo culture = CultureInfo.CurrentCulture;

    public void Dispose()
    {
        CultureInfo.CurrentCulture = culture;
        StaticState.Reset();
    }

    /// <summary>
    /// German writes 1.200.000 and 0,1, so a function that formatted by the current culture would
    /// fail on the second row.
    /// </summary>
    [Theory]
    [InlineData("en-US")]
    [InlineData("de-DE")]
    [InlineData("tr-TR")]
    public void Numbers_look_the_same_in_every_country(string name)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(name);

        Assert.Equal("1,200,000", StringTools.ScoreToString(1200000));
        Assert.Equal("-1,500", StringTools.ScoreToString(-1500));
        Assert.Equal(1234, StringTools.StringToScore("1,234"));
        Assert.Equal("0.1", StringTools.ToString(0.1f));
        Assert.Equal("0.00001", StringTools.ToString(0.00001f));
        Assert.Equal("-0.00001", StringTools.ToString(-0.00001));
        // ToFloat reads a comma as the decimal sign, whereas StringToScore above drops it as a
        // separator of thousands.
        Assert.Equal(1.5f, StringTools.ToFloat("1,5"));
        Assert.Equal(1.5f, StringTools.ToFloat("1.5"));
        Assert.Equal(2000, StringTools.ToFloat(" 2e3 "));
        Assert.Equal("1,-2,3,", ArrayTools.IntArrayToString(new[,] { { 1, -2, 3 } }));
    }

    [Theory]
    [InlineData("en-US", "1,234.50")]
    [InlineData("de-DE", "1.234,50")]
    public void Two_decimals_are_two_in_every_country(string name, string expected)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(name);

        Assert.Equal(expected, StringTools.RetainTwoDecimal(1234.5));
    }

    /// <summary>
    /// 1,000.5 would have two decimal signs, and 1e99 is beyond the range of a float, which ends
    /// near 3.4e38.
    /// </summary>
    [Theory]
    [InlineData("word")]
    [InlineData("")]
    [InlineData("1,000.5")]
    [InlineData("NaN")]
    [InlineData("1e99")]
    public void Text_that_is_no_usable_number_is_zero(string text) => Assert.Equal(0, StringTools.ToFloat(text));

    /// <summary>
    /// 90000 seconds are 25 hours, hence 1 day and 1 hour; a negative time counts as 0.
    /// </summary>
    [Theory]
    [InlineData(-1, "journey_main_time2 0 0")]
    [InlineData(59.9f, "journey_main_time2 0 59")]
    [InlineData(3600, "journey_main_time1 1 0")]
    [InlineData(90000, "journey_main_time 1 1")]
    public void A_countdown_names_its_two_largest_units(float seconds, string expected)
    {
        StringTools.LocalizedText = static (key, first, second) => $"{key} {first} {second}";

        Assert.Equal(expected, StringTools.GetTimeStrHM(seconds));
    }

    [Fact]
    public void A_list_of_numbers_with_an_empty_piece_is_refused()
    {
        Assert.Equal([1, 2], ArrayTools.SplitStringToIntArray("1, 2", ','));
        Assert.Empty(ArrayTools.SplitStringToIntArray("", ','));
        Assert.Throws<FormatException>(() => ArrayTools.SplitStringToIntArray("1,2,", ','));
    }

    /// <summary>
    /// 4294967297 is 2 to the power of 32 plus 1, so the cast to int keeps just the 1. The
    /// fallbacks are 5 and true, and they show up for null and for text that is no number.
    /// </summary>
    [Theory]
    [InlineData(4294967297L, 1, true, 4294967297L, 4294967297.0)]
    [InlineData(-2.9, -2, false, -2L, -2.9)]
    [InlineData("7", 7, true, 7L, 7.0)]
    [InlineData("seven", 5, true, 5L, 5.0)]
    [InlineData(null, 5, true, 5L, 5.0)]
    public void A_value_of_any_kind_is_a_number(object? value, int whole, bool flag, long large, double exact)
    {
        Assert.Equal(whole, CommonUtil.CastValueInt(value, 5));
        Assert.Equal(flag, CommonUtil.CastValueBool(value, true));
        Assert.Equal(large, CommonUtil.CastValueLong(value, 5));
        Assert.Equal(exact, CommonUtil.CastValueDouble(value, 5));
        Assert.Equal((float)exact, CommonUtil.CastValueFloat(value, 5));
    }

    [Theory]
    [InlineData("a[b]c", "[", "]", "b")]
    [InlineData("]a[b", "[", "]", "")]
    [InlineData("ab", "[", "]", "")]
    public void What_stands_between_two_marks_needs_both(string text, string first, string second, string expected) =>
        Assert.Equal(expected, ArrayTools.GetBetweenStr(text, first, second));

    [Fact]
    public void Three_shuffled_things_come_in_one_of_four_orders()
    {
        var orders = new SortedSet<string>();
        // The orders left out are 012 and 102, those with the last item still in its place. With
        // 200 runs it is very unlikely that one of the four is missed by chance.
        for (var i = 0; i < 200; i++)
        {
            var list = new List<int> { 0, 1, 2 };
            ArrayTools.outOfOrderListRandom(list);
            orders.Add(string.Concat(list));
        }

        Assert.Equal(["021", "120", "201", "210"], orders);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("{\"Amount\": \"much\"}")]
    [InlineData("{")]
    public void A_class_is_new_when_its_text_is_useless(string json) => Assert.Equal(3, StringTools.GetBean<Offer>(json).Amount);

    [Theory]
    [InlineData(1080, 1620, "Pad")]
    [InlineData(1080, 1920, "Phone")]
    public void Only_a_tall_window_is_a_phone(int width, int height, string expected)
    {
        using var host = new HeadlessHost(width, height);

        Assert.Equal(expected, DeviceTools.GetPhoneType());
    }

    private sealed class Offer
    {
        /// <summary>
        /// The initial value tells a newly made object from one with a zero in it.
        /// </summary>
        public int Amount = 3;
    }
}
