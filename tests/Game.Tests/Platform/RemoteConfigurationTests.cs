/*
 * Tests RemoteConfiguration against real files in a temporary folder. Configure writes its texts
 * to 0.json, 1.json and so on, and hands over a name and an opening function for each, in order of
 * rising precedence. Because functions are passed and not contents, a test can change a file with
 * Write and call Refresh to have it read again.
 */
using HotFixTag;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class RemoteConfigurationTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_later_file_lies_over_an_earlier_one()
    {
        var configuration = Configure(
            """{"settings": {"a": "1", "b": 2}, "topics": {"t": {"x": 1, "y": 1}}}""",
            """{"settings": {"a": "3"}, "topics": {"t": {"x": 5}}}""");

        // Files are merged value by value: topic t takes x from the second file but keeps y from
        // the first. A missing setting is "", a missing topic value null.
        Assert.Equal("3", configuration.GetSetting("a"));
        Assert.Equal("2", configuration.GetSetting("b"));
        Assert.Equal("", configuration.GetSetting("c"));
        Assert.Equal("5", configuration.GetTopicValue("t", "x").Text());
        Assert.Equal("1", configuration.GetTopicValue("t", "y").Text());
        Assert.Null(configuration.GetTopicValue("t", "z"));
    }

    [Fact]
    public void Only_topics_with_new_values_are_told()
    {
        var configuration = Configure("""{"topics": {"same": {"x": 1}, "changed": {"x": 1}, "gone": {"x": 1}}}""");
        var changed = new List<string>();
        configuration.TopicChanged += changed.Add;

        // Nothing has changed yet, so this refresh must tell nothing; otherwise topics would show
        // up twice or "same" would appear below.
        configuration.Refresh();
        Write(0, """{"topics": {"same": {"x": 1}, "changed": {"x": 10}, "new": {}}}""");
        configuration.Refresh();

        // "gone" is told because it disappeared, and "new" although it holds no values. Sorting
        // keeps the order of the calls out of the test.
        Assert.Equal(["changed", "gone", "new"], changed.Order());
    }

    [Theory]
    [InlineData("{\"settings\": {")]
    [InlineData("[]")]
    [InlineData("{\"settings\": 5}")]
    [InlineData("{\"settings\": {\"a\": \"\\ud800\"}}")]
    public void A_file_that_makes_no_sense_changes_nothing(string text)
    {
        // The bad text is tried twice: first as a later file at the start, then in place of the
        // good file. The last case is well-formed JSON whose string holds half a surrogate pair.
        var configuration = Configure("""{"settings": {"a": "1"}}""", text);

        Write(0, text);
        configuration.Refresh();

        Assert.Equal("1", configuration.GetSetting("a"));
    }

    [Fact]
    public void A_file_that_is_locked_is_read_once_it_is_free()
    {
        var configuration = Configure("""{"settings": {"a": "1"}}""");
        // FileShare.None keeps the refresh from opening the file, although its new text has
        // already been flushed.
        using (var editor = new StreamWriter(File.Open(folder.File("0.json"), FileMode.Create, FileAccess.Write, FileShare.None)))
        {
            editor.Write("""{"settings": {"a": "25"}}""");
            editor.Flush();
            configuration.Refresh();
            Assert.Equal("1", configuration.GetSetting("a"));
        }

        // Nothing is written between the two refreshes, so a failed read must not be remembered as
        // having seen the new version.
        configuration.Refresh();

        Assert.Equal("25", configuration.GetSetting("a"));
    }

    private RemoteConfiguration Configure(params string[] texts)
    {
        for (var i = 0; i < texts.Length; i++) Write(i, texts[i]);
        return new(texts.Select((_, i) => ($"{i}", (Func<ContentFile?>)(() => ContentFile.On(folder.File($"{i}.json"))))));
    }

    private void Write(int file, string text) => File.WriteAllText(folder.File($"{file}.json"), text);
}
