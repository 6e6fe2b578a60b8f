/*
 * Plays the publishing of a new Journey map from end to end: a player wins the three maps there
 * are, a fourth is drawn into a copy of the content, and the restarted game fetches it from a
 * local server. The copied content and the server's files live in one temporary folder, so the
 * shipped content stays as it is. The first Publish has to come before DrawWinterQuay, for only
 * then does the second one show what the new map changes.
 */
using System.Text.Json.Nodes;
using Patio.Content;
using Patio.Engine;
using ResourceTools;

namespace Patio.Game.Tests;

/// <summary>A designer publishes a fourth map of Journey as docs/content.md tells it, and players get it.</summary>
public sealed class NewMapTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly PlayedGame game;

    public NewMapTests()
    {
        Copy(ContentFiles.Folder, folder.File("content"));
        game = new(seed: 3);
    }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_won_all_maps_finds_a_new_one_when_he_next_comes_home(bool leftBeforeItClosed)
    {
        WinAll(leftBeforeItClosed);
        Publisher publisher = new(folder.File("content"), folder.File("server"));
        publisher.Publish();
        DrawWinterQuay();
        // A bundle that the new map doesn't touch must not be counted up to version 2, so a
        // further name here means that a change has spread too far.
        var isNew = publisher.Publish().Bundles.Where(static bundle => bundle.VersionCode == 2).Select(static bundle => bundle.BundleName);
        Assert.Equal(["resources_moved_journey_local.bundle", "resources_moved_journey_remote_level4.bundle", "resources_moved_texts.bundle"], isNew);
        // Port 0 lets the system choose a free one, so the address is known only now and takes the
        // place of SERVER in the settings below.
        var server = ContentServer.Open(folder.File("server"), port: 0);
        // Disposed by hand further down to take the server away, and again when the method ends.
        using var closing = (IDisposable)server;
        game.Close();
        game.Settings = """{"topics": {"topic-bundle": {"bundle_link_prefix": "SERVER"}}}""".Replace("SERVER", server.Urls.Single());
        GameScene.curGameState = 1;
        game.Start();
        // Taken before the bundles arrive, to show that the download alone moves nobody: it is 2
        // before and after, and 3 once the home popup is shown.
        var map = High.journeyCurrentMap;

        game.WaitUntil(() => DownloadedContent.Bundles.Count > 0);
        game.Run(1);

        // Nothing happens where he is.
        Assert.Equal((2, 2), (map, High.journeyCurrentMap));
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        Assert.Equal((3, 0, true), (High.journeyCurrentMap, High.journeyLevel, High.isJourneyOpen));
        Assert.Equal("Winter Quay", JourneyManager.Instance.GetJourneyNameByIndex(3));
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
        game.Run(1);
        Assert.Contains(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)!.GetAll<Label>(), static label => label.Text == "Winter Quay");
        Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));

        // It stays when the server doesn't.
        closing.Dispose();
        game.Close();
        game.Start();
        // Maps count from 0, so the fourth has index 3.
        Assert.Equal((4, 3), (JourneyManager.Instance.JourneyMap.journey.Count, High.journeyCurrentMap));
        Assert.True(Drawings.Has("journey-map-winter-quay"));
    }

    private static void Copy(string from, string to)
    {
        // The folders below the source are kept. File.Copy doesn't overwrite, so a target that
        // already exists makes it throw.
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }

    private void WinAll(bool leftBeforeItClosed)
    {
        game.StandAt(level: 19, map: 2);
        JourneyManager.Instance.WinLevel();
        // He may have won the last level without the map being closed. Both ways have to end with
        // journeyIsFinish set, from which the rest of the test starts.
        if (!leftBeforeItClosed) JourneyManager.Instance.CloseFinishedMap();
        Assert.True(High.journeyIsFinish);
    }

    /// <summary>Lemon Bay under another name.</summary>
    private void DrawWinterQuay()
    {
        var content = folder.File("content");
        Copy("drawings/journey-map-lemon-bay.svg", "drawings/journey-map-winter-quay.svg", "journey_map_lemon_bay", "journey_map_winter_quay");
        // The quotes belong to what is replaced, so only the whole string "journey_0" changes and
        // not a longer one that contains it.
        Copy("tables/journey_0.json", "tables/journey_3.json", "\"journey_0\"", "\"journey_3\"");
        Change("texts/Localization.json", static texts =>
        {
            // A JsonNode can have only one parent, so adding the node itself instead of a clone
            // would throw.
            var name = texts["datas"]!.AsArray().Single(static text => (string)text!["key"]! == "journey_map_lemon_bay")!.DeepClone();
            // This overwrites the key as well, which is why the key is set afterwards. ToArray is
            // needed because the object can't be changed while its members are enumerated.
            foreach (var language in name.AsObject().Select(static member => member.Key).ToArray()) name[language] = "Winter Quay";
            name["key"] = "journey_map_winter_quay";
            texts["datas"]!.AsArray().Add(name);
        });
        Change("tables/JourneyPara.json", static table =>
        {
            var maps = table["journey"]!.AsArray();
            // Cloned before the third map is changed below, so the new last map inherits its
            // interval and its ending.
            var map = maps[2]!.DeepClone();
            (map["journey_id"], map["journey_name"]) = (3, "journey_map_winter_quay");
            maps[2]!["interval"] = 0;
            maps[2]!.AsObject().Remove("ending");
            maps.Add(map);
        });

        void Copy(string from, string to, string old, string name) =>
            File.WriteAllText(Path.Combine(content, to), File.ReadAllText(Path.Combine(content, from)).Replace(old, name));
    }

    private void Change(string file, Action<JsonNode> change)
    {
        var path = Path.Combine(folder.File("content"), file);
        var json = JsonNode.Parse(File.ReadAllText(path))!;
        change(json);
        File.WriteAllText(path, json.ToJsonString());
    }
}
