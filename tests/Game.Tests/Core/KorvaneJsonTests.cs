using Korvane.Utility.Json;

namespace Patio.Game.Tests;

public class KorvaneJsonTests
{
    [Fact]
    public void Numbers_keep_their_kind()
    {
        var map = Assert.IsType<Dictionary<string, object?>>(KorvaneJson.Deserialize("""{"a": [12, 12.0, 1e3, true, null, "x"]} and more"""));

        Assert.Equal([12L, 12.0, 1000.0, true, null, "x"], Assert.IsType<List<object?>>(map["a"]));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\": 1")]
    [InlineData("{\"a\": \"\\ud800\"}")]
    public void Nonsense_is_nothing(string text) => Assert.Null(KorvaneJson.Deserialize(text));

    [Fact]
    public void What_is_written_is_ascii() =>
        Assert.Equal("""{"a":"\u00e9<>'+\n"}""", KorvaneJson.Serialize(new Dictionary<string, object?> { ["a"] = "é<>'+\n" }));
}
