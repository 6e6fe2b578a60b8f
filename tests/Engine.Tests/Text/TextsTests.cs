/*
 * Checks how texts are looked up by language and key, and how labels follow them. The constructor
 * gives the stage a lookup into a small table, which answers null for what it lacks. The label
 * tests then watch both the text and whether the stage asks for a new picture.
 */
namespace Patio.Engine.Tests;

public sealed class TextsTests : IDisposable
{
    private static readonly Dictionary<(string, string), string> table = new()
    {
        [("EN", "play")] = "Play",
        [("DE", "play")] = "Spielen",
        [("EN", "left")] = "{1} of {0} left {",
        [("DE", "left")] = "",
    };

    private readonly HeadlessHost host = new();

    public TextsTests() => host.Stage.Texts.Lookup = static (language, key) => table.GetValueOrDefault((language, key));

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("EN", "play", "Play")]
    [InlineData("DE", "play", "Spielen")]
    [InlineData("DE", "left", "3 of 5 left {")]
    [InlineData("DE", "no-such-text", "no-such-text")]
    public void A_missing_text_falls_back_to_English_and_then_to_its_key(string language, string key, string expected)
    {
        // Get fills in 5 as {0} and 3 as {1}, so the English template becomes "3 of 5 left {". The
        // single brace must survive, and "play" must bear arguments it has no place for.
        host.Stage.Texts.Language = language;

        Assert.Equal(expected, host.Stage.Texts.Get(key, 5, 3));
    }

    [Fact]
    public void Labels_follow_a_change_of_language_until_they_get_a_text_of_their_own()
    {
        var label = new Label { Key = "play" };
        new SceneObject("label").Add(label);
        Assert.Equal("Play", label.Text);
        // Taking a picture settles the need for drawing, so what is seen below comes from the
        // change of language.
        host.Picture().Dispose();

        host.Stage.Texts.Language = "DE";
        Assert.True(host.Stage.NeedsDrawing);
        Assert.Equal("Spielen", label.Text);

        // A text set directly replaces the key, so the next language has nothing to look up.
        label.Text = "12";
        host.Stage.Texts.Language = "EN";
        Assert.Equal("12", label.Text);
    }

    [Fact]
    public void Who_says_the_same_again_needs_no_new_picture()
    {
        var label = new Label { Key = new("left", 5, 3) };
        new SceneObject("label").Add(label);
        host.Picture().Dispose();

        // A new key with equal name and arguments counts as no change; one differing argument is
        // enough for a new picture.
        label.Key = new("left", 5, 3);
        Assert.False(host.Stage.NeedsDrawing);
        label.Key = new("left", 5, 2);
        Assert.True(host.Stage.NeedsDrawing);
    }
}
