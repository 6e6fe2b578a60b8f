/*
 * Fixes the edge cases of KorvaneJson in both directions, and of Logger, whose lines are caught in
 * a list by the private output class.
 */
using Korvane.Utility.Json;
using Korvane.Utility.Log;

namespace Patio.Game.Tests;

public class KorvaneJsonTests
{
    [Fact]
    public void Numbers_keep_their_kind()
    {
        // The text after the closing brace is ignored. A number with a point or an exponent
        // becomes a double, any other a long.
        var map = Assert.IsType<Dictionary<string, object?>>(KorvaneJson.Deserialize("""{"a": [12, 12.0, 1e3, true, null, "x"]} and more"""));

        Assert.Equal([12L, 12.0, 1000.0, true, null, "x"], Assert.IsType<List<object?>>(map["a"]));
    }

    /// <summary>
    /// Broken input gives null instead of an exception, even if only a lone surrogate is wrong.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\": 1")]
    [InlineData("{\"a\": \"\\ud800\"}")]
    public void Nonsense_is_nothing(string text) => Assert.Null(KorvaneJson.Deserialize(text));

    [Fact]
    public void What_is_no_number_list_or_table_is_told_by_its_text()
    {
        object?[] values = ['x', Guid.Empty, TimeSpan.FromSeconds(90), DayOfWeek.Friday, new DateTime(2026, 7, 14), 0.5f, 1.10m, double.NaN, 7L, null, true];

        Assert.Equal("""["x","00000000-0000-0000-0000-000000000000","00:01:30","Friday","07/14/2026 00:00:00",0.5,1.1,0,7,null,true]""", KorvaneJson.Serialize(values));
    }

    [Fact]
    public void A_list_in_itself_is_nothing()
    {
        List<object> list = [];
        list.Add(list);

        // A list that contains itself would never end, so the result is null.
        Assert.Null(KorvaneJson.Serialize(list));
    }

    [Fact]
    public void A_line_for_the_log_never_fails()
    {
        List<string> lines = [];
        Logger logger = new("a", new Lines(lines));

        logger.LogFormat("{0}");
        logger.ErrorFormat("{1}", 1);
        logger.LogFormat("{0} of {1}", 1, 2);
        // A format that lacks its arguments is written as it stands, but null as the argument
        // list, or an item that is null, leaves no line at all. So six calls give four lines.
        logger.LogFormat("nothing", null);
        logger.Log([1, 2, 3]);
        logger.Log(["a", null]);

        Assert.Equal(["{0}", "{1}", "1 of 2", "123"], lines);
    }

    [Fact]
    public void What_is_written_is_ascii() =>
        Assert.Equal("""{"a":"\u00e9<>'+\n\u007f\ud83d\ude00\\U"}""", KorvaneJson.Serialize(new Dictionary<string, object?> { ["a"] = "é<>'+\n\u007f😀\\U" }));

    private sealed class Lines(List<string> lines) : ILogOutput
    {
        public void Write(LogLevel level, string channel, string message) => lines.Add(message);
    }
}
