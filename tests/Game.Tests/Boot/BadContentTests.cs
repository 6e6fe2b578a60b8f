/*
 * Plays through starts with downloaded content that is broken or suspected, against a local
 * ContentHost. Download publishes version 1, lets a first start fetch it and closes the game, so
 * that the next start is the first to use it. The tests then start, kill or close the game and
 * look whether the bundle is still in use.
 */
using Patio.Engine;
using ResourceTools;

namespace Patio.Game.Tests;

/// <summary>What was downloaded passed every check, and the game can't start with it.</summary>
public sealed class BadContentTests : IDisposable
{
    private readonly ContentHost content = new();
    private readonly PlayedGame game = new(start: false);

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Theory]
    [InlineData("tables/BlockType.json", "{")]
    [InlineData("drawings/loading.svg", "<svg")]
    [InlineData("drawings/piece.svg", """<svg xmlns="http://www.w3.org/2000/svg"/>""")]
    [InlineData("names.json", """{"drawings": {"Block_1": "nothing"}, "tables": {}}""")]
    public void The_shipped_content_is_taken_in_its_place(string path, string text)
    {
        Download(path, text);
        game.Start();

        Assert.Equal("gameScene", game.Stage.Scenes.ActiveName);
        Assert.Empty(DownloadedContent.Bundles);
        game.WaitUntil(static () => true);

        // The same isn't fetched again, but the next is.
        content.Requests();
        game.Start();
        game.WaitUntil(() => content.Requests().Exists(static request => request.EndsWith("Version.txt")));
        game.Run(1);
        Assert.Empty(content.Requests());
        // A higher version is another matter, and is fetched although version 1 was given up.
        content.Publish(2, ("good", "{}"));
        game.Start();
        game.WaitUntil(static () => DownloadedContent.Bundles.ContainsKey("good.bundle"));
    }

    [Fact]
    public void A_program_that_ends_twice_before_it_has_started_does_without()
    {
        Download("tables/good.json", "new");
        for (var start = 0; start < 2; start++)
        {
            // Begin doesn't wait for the start to finish, so Kill ends the program in the middle
            // of it. The content is still there on both tries and gone on the third.
            game.Begin();
            Assert.NotNull(ContentFiles.Find("tables/good.json"));
            game.Kill();
        }

        game.Begin();
        Assert.Null(ContentFiles.Find("tables/good.json"));
    }

    /// <summary>Whoever has clicked by mistake, or waits in vain.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(20, false)]
    public void A_window_that_is_closed_at_once_says_nothing_about_the_content(double seconds, bool isKept)
    {
        Download("tables/good.json", "new");
        for (var start = 0; start < 3; start++)
        {
            game.Begin();
            // An empty loading scene never gets to the game, so no start succeeds however long it
            // runs.
            game.Stage.Scenes.Register("loading", static _ => { });
            game.Run(seconds);
            game.Close();
        }

        game.Start();
        Assert.Equal(isKept, ContentFiles.Find("tables/good.json") is not null);
    }

    /// <summary>Nobody gets past that notice, so it must not keep out the settings that take it back.</summary>
    [Fact]
    public void A_version_that_was_asked_for_by_mistake_can_be_taken_back()
    {
        Download("settings/remote.json", """{"settings": {"Application.CheckVersion.Version": "99.0"}}""");
        content.Publish(2, "settings/remote.json", "{}");
        game.Begin();
        game.RunUntil(() => game.Stage.GetAll<Notice>().Any());
        // The next version arrives while the notice is still shown, so the start after it no
        // longer asks for 99.0.
        game.WaitUntil(static () => ContentFiles.Get("settings/remote.json").ReadText() == "{}");

        game.Start();

        Assert.Equal("gameScene", game.Stage.Scenes.ActiveName);
    }

    private void Download(string path, string text)
    {
        // SERVER is replaced afterwards because the braces of the JSON would get in the way of an
        // interpolated string.
        game.Settings = """{"topics": {"topic-bundle": {"bundle_link_prefix": "SERVER"}}}""".Replace("SERVER", content.Address);
        content.Publish(1, path, text);
        game.Start();
        game.WaitUntil(static () => DownloadedContent.Bundles.Count > 0);
        game.Close();
    }
}
