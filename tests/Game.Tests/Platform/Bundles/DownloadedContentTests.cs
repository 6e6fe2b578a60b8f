using System.Security.Cryptography;
using ResourceTools;

namespace Patio.Game.Tests;

/// <summary>Content can be just what its publisher has sent, and still no game starts with it.</summary>
public sealed class DownloadedContentTests : IDisposable
{
    private readonly PlayedGame game = new(start: false);

    private string Folder => Path.Combine(game.DataFolder, AssetBundlesConfig.AssetBundlesFolderName);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("drawings/loading.svg", "<svg")]
    [InlineData("drawings/loading.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920"/>""")]
    [InlineData("drawings/game-screen.svg", "<svg")]
    [InlineData("drawings/piece.svg", "")]
    [InlineData("tables/style.json", "{")]
    [InlineData("tables/chessboard_block.json", "[]")]
    [InlineData("tables/JourneyPara.json", "{")]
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

        for (var start = 0; start < 3; start++) game.Start();

        AssertThatItCanBePlayed();
    }

    private void AssertThatItCanBePlayed()
    {
        game.Lay(tray: [16, 1, 7]);
        game.Place(slot: 0, x: 4, y: 4);
        game.Run(1);
        Assert.NotEqual(0, RecordData.hData.score);
    }

    private void Lay(string path, string text)
    {
        var bundle = ContentHost.Pack((path, text));
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, "bad.bundle"), bundle);
        FileUtil.CreateFile(Path.Combine(Folder, AssetBundlesConfig.CacheFileName), new ResourceToolsManifest
        {
            GameVersion = Util.AppVersion,
            ManifestVersion = 2,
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
