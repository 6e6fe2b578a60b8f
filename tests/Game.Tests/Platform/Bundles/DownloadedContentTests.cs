/*
 * Puts a bundle holding one file, with a matching manifest, into the download folder of a game
 * that has not started yet, then starts the game and looks at what is in force. The tests call Lay
 * before Start or Begin, because the content has to be there when the game starts. Most of them
 * expect that a piece can still be played or that the shipped values still hold. Others ask
 * ContentFiles whether the downloaded file counts at all. The game and its data folder belong to
 * one test and go with Dispose.
 */
using System.Security.Cryptography;
using Patio.Engine;
using ResourceTools;

namespace Patio.Game.Tests;

/// <summary>Content can be just what its publisher has sent, and still no game starts with it.</summary>
public sealed class DownloadedContentTests : IDisposable
{
    private readonly PlayedGame game = new(start: false);

    private string Folder => Path.Combine(game.DataFolder, AssetBundlesConfig.AssetBundlesFolderName);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The cases fail at different depths. Some can't be parsed, such as "&lt;svg" or "{". Others
    /// are well formed but have nothing in them or the wrong shape: a drawing without shapes, a
    /// list where it is null, or a list with a null entry. A reader that only catches parse errors
    /// would miss the second sort.
    /// </summary>
    [Theory]
    [InlineData("drawings/loading.svg", "<svg")]
    [InlineData("drawings/loading.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920"/>""")]
    [InlineData("drawings/game-screen.svg", "<svg")]
    [InlineData("drawings/piece.svg", "")]
    [InlineData("tables/style.json", "{")]
    [InlineData("tables/style.json", """{"allData": [{"describe": "UI_1", "normal_top": "tray", "normal_bottom": "wall", "background": "wall", "bonus_top": "tray", "bonus_bottom": "tray", "journey_top": "tray", "journey_bottom": "tray"}]}""")]
    [InlineData("tables/chessboard_block.json", "[]")]
    [InlineData("tables/JourneyPara.json", "{")]
    [InlineData("tables/BonusUnlockData.json", """{"AllUnlockDatas": null}""")]
    [InlineData("tables/CollectionGameLevel.json", """{"AllLevelDatas": [null]}""")]
    [InlineData("tables/DailyChallenge.json", """{"Levels": null}""")]
    [InlineData("texts/Localization.json", "{}")]
    [InlineData("settings/remote.json", "[")]
    public void The_game_starts_whatever_was_downloaded(string path, string text)
    {
        Lay(path, text);

        game.Start();

        AssertThatItCanBePlayed();
    }

    /// <summary>Nothing fails, but there is nothing to play with either. The player closes the window and tries again.</summary>
    [Fact]
    public void An_empty_screen_is_no_start()
    {
        Lay("drawings/game-screen.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920"/>""");

        // Only the state after the third start is checked, so the earlier ones may well show the
        // empty screen.
        for (var start = 0; start < 3; start++) game.Start();

        AssertThatItCanBePlayed();
    }

    /// <summary>But whatever comes after it is the content's fault again.</summary>
    [Theory]
    [InlineData("2000-1-1", true)]
    [InlineData("2100-1-1", false)]
    public void Who_leaves_at_the_version_gate_has_nothing_against_the_content(string end, bool endsThere)
    {
        Lay("tables/good.json", "{}");
        // The settings end in two closing braces. With three dollar signs these stay plain text,
        // and only three braces in a row take in a value.
        game.Settings = $$$"""{"settings": {"Application.CheckVersion.Version": "99.0", "Application.CheckVersion.EndTime": "{{{end}}}"}}""";
        for (var start = 0; start < 4; start++)
        {
            game.Begin();
            game.RunUntil(() => game.Stage.GetAll<Notice>().Any());
            game.Run(6);
            // With an end in the past the game is killed while the notice stands, and four such
            // starts leave the content in place. With an end in 2100 the notice is clicked away
            // first, so being killed afterwards counts against the content, and the file is no
            // longer found.
            if (!endsThere) game.Click("other-button");
            game.Kill();
        }

        game.Begin();
        Assert.Equal(endsThere, ContentFiles.Find("tables/good.json") is not null);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("{}")]
    [InlineData("""{"datas": []}""")]
    [InlineData("""{"datas": [null, {"key": "loading_failed_text", "EN": null}, {"EN": "What for?"}]}""")]
    public void Texts_that_nobody_can_read_leave_the_shipped_ones(string texts)
    {
        // The last case brings the very key that is looked up, with null as its text. If that
        // entry replaced the shipped one, the lookup would give null.
        Lay("texts/Localization.json", texts);

        game.Start();

        Assert.NotNull(Localization.Localization.Get("loading_failed_text"));
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("""{"settings": []}""")]
    [InlineData("""{"settings": {}, "topics": "none"}""")]
    public void Settings_that_nobody_can_read_leave_the_shipped_ones(string settings)
    {
        // The last case has settings of the right shape but topics that are a string. The value
        // looked up must be the shipped one there too.
        Lay("settings/remote.json", settings);

        game.Start();

        Assert.Equal("true", PlatformBridge.Native.GetSetting("Application.Story.Switch"));
    }

    /// <summary>Somebody has released a game without raising the version.</summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void What_was_published_from_older_code_does_not_lie_over_the_game(int seconds, bool counts)
    {
        // One second decides: content dated CodeDate - 1 is ignored, while content with exactly
        // the date of the game still counts.
        Lay("tables/good.json", "{}", Util.CodeDate + seconds);

        game.Start();

        Assert.Equal(counts, ContentFiles.Find("tables/good.json") is not null);
    }

    /// <summary>
    /// Puts three known pieces on the tray and places the first. A score other than 0 shows that
    /// the board, the tray and the scoring all work, which a start without an exception would not
    /// show.
    /// </summary>
    private void AssertThatItCanBePlayed()
    {
        game.Lay(tray: [16, 1, 7]);
        game.Place(slot: 0, x: 4, y: 4);
        game.Run(1);
        Assert.NotEqual(0, RecordData.hData.score);
    }

    /// <summary>
    /// Without a codeDate the manifest says 0, and that does not count as older code: the test of
    /// the version gate lays its file so and expects to find it. Length and hash are taken from the
    /// bytes just written, so the bundle agrees with its manifest and only the content itself is
    /// bad.
    /// </summary>
    private void Lay(string path, string text, long codeDate = 0)
    {
        var bundle = ContentHost.Pack((path, text));
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, "bad.bundle"), bundle);
        FileUtil.CreateFile(Path.Combine(Folder, AssetBundlesConfig.CacheFileName), new ResourceToolsManifest
        {
            GameVersion = Util.AppVersion,
            ManifestVersion = 2,
            CodeDate = codeDate,
            Bundles =
            [
                new()
                {
                    BundleName = "bad.bundle", Group = "Journey", Length = bundle.Length, Hash = Convert.ToHexStringLower(MD5.HashData(bundle)),
                    Assets = [new() { AssetName = AssetNames.Of(path) }],
                },
            ],
        });
    }
}
