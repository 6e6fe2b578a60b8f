/*
 * Checks the search for new content: the version file is asked for, then the manifest, then the
 * bundles that differ from those at hand. ContentHost plays both the server and the player's
 * computer. Publish sets what the server offers, and Start begins the game anew on the same folder
 * and returns at a named step, so a second Start shows what the first one left on disk. Steps,
 * Events and Requests tell what happened; Steps begins empty with each Start, Events grows through
 * the whole test, and Requests is emptied by reading it.
 */
using System.Text.Json.Nodes;
using Patio.Engine;
using ResourceTools;

namespace Patio.Game.Tests;

public sealed class ContentUpdateTests : IDisposable
{
    /// <summary>
    /// Tests wait for this step where downloads have to be over before they go on. Where nothing is
    /// left to fetch they wait for "UpdateBundleCunt 0" instead.
    /// </summary>
    private const string Arrived = "Downloaded_Bundle_Finish";
    private static readonly string app = Util.AppVersion;

    private readonly ContentHost content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void What_is_new_is_fetched_once()
    {
        content.Publish(1, ("harbour", "old"), ("lake", "same"));
        content.Start(Arrived);
        Assert.Equal(["lake.bundle", "harbour.bundle"], Cached().Reverse());
        // Throws away the requests of the first start, so that the check below sees only those of
        // the second.
        content.Requests();

        content.Publish(2, ("harbour", "new"), ("lake", "same"));
        content.Start(Arrived);

        // The lake is published again under version 2, but Pack gives equal bytes for equal text,
        // as it fixes the date and doesn't compress. Its hash stays the same, and only the harbour
        // is fetched.
        Assert.Equal([$"/Android/{app}/Version.txt", $"/Android/{app}/{app}_2/AssetManifest.json", $"/Android/{app}/{app}_2/harbour.bundle"], content.Requests());
        var end = content.Events.Last(static report => report.Name == "Bundle_Download_Success").Fields as JsonObject;
        Assert.Equal(("Maps", "harbour.bundle", 0, 0), ((string)end!["BundleGroup"]!, (string)end["BundleName"]!, (int)end["DownloadTime"]!, (int)end["SumFailedTimes"]!));
        // Two bundles in the first start and one in the second make three, as Events isn't cleared
        // between starts.
        Assert.Equal(3, content.Events.Count(static report => report.Name == "Bundle_Download_Start"));

        // The version on the server is the one already held, so the version file is enough and no
        // manifest is asked for.
        content.Start("UpdateBundleCunt 0");
        Assert.Equal([$"/Android/{app}/Version.txt"], content.Requests());
        Assert.Equal(("new", "same"), (ContentHost.Read("harbour"), ContentHost.Read("lake")));
    }

    [Fact]
    public void What_was_published_from_older_code_is_not_fetched()
    {
        content.Publish(1, ("harbour", "old"));
        // The date is one below the game's own. Without it version 1 would be fetched, since
        // nothing has been downloaded yet.
        content.Spoiled["Version.txt"] = static asked => asked.Answer($$"""{"AppVersion": "{{app}}", "ManifestVersion": 1, "CodeDate": {{Util.CodeDate - 1}}}""");
        // Makes "The game goes on" wait for the server. Otherwise that step could come before the
        // request, and the check would find an empty list.
        content.AsksFirst = true;
        content.Start("The game goes on");

        Assert.Equal([$"/Android/{app}/Version.txt"], content.Requests());
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://example.com")]
    [InlineData("ftp://127.0.0.1")]
    public void Without_a_server_that_can_be_trusted_nothing_is_asked_or_written(string server)
    {
        using var player = new Player();
        using var host = new HeadlessHost();
        GameConfig.BundleRemotUrl = server;
        // A count and not a flag, so that being told twice fails as well.
        var told = 0;
        HotFixTag.EventSystem.EventCenter.AddListener(HotFixTag.EventSystem.EventId.LoadManifestEnd, () => told++);

        var driver = new SceneObject("update");
        driver.Add<RareDivizOzozivIzarazovi>();
        host.Run(0.1);

        // The game is told once that it can go on, the object that searched is gone, and not even
        // the data folder has been made.
        Assert.Equal((1, true, false), (told, driver.IsDestroyed, Directory.Exists(Util.GetPersistentDataPath())));
    }

    /// <summary>Nobody could send them better ones. But where the designer has moved on, the shipped server has only what he left there.</summary>
    [Theory]
    [InlineData("", 3)]
    [InlineData("http://example.com", 3)]
    [InlineData("https//example.com", 3)]
    [InlineData("http://127.0.0.1:1", 3)]
    [InlineData("SERVER/elsewhere", 3)]
    [InlineData("http://127.0.0.1:1", 1)]
    public void Downloaded_settings_that_lead_nowhere_don_t_cut_the_player_off(string address, int next)
    {
        var file = Path.Combine(ContentFiles.Folder, "settings", "remote.json");
        // The file belongs to the game's own content and not to this test's folder, so its text is
        // kept here and written back in the finally block even when a check fails.
        var good = File.ReadAllText(file);
        content.Publish(2, "settings/remote.json", "{}");
        content.Start(Arrived);
        // Version 2 is held by now. 3 is newer and must be fetched through the shipped address,
        // while 1 is older and must be left alone.
        content.Publish(next, ("harbour", "new"));
        content.Requests();
        try
        {
            File.WriteAllText(file, $$$"""{"topics": {"{{{GameConfig.BUNDLE_TOPIC_ID}}}": {"bundle_link_prefix": "{{{content.Address}}}"} } }""");
            // Comes after Start, which sets the working address itself. The address ends with a
            // slash, so "SERVER/elsewhere" becomes a path on the test server where nothing is
            // published.
            GameConfig.BundleRemotUrl = address.Replace("SERVER/", content.Address);
            content.Steps.Clear();
            // Searches again within the running game, because another Start would put the working
            // address back.
            new SceneObject("update").Add<RareDivizOzozivIzarazovi>();
            content.WaitUntil(() => content.Steps.Contains(next > 2 ? Arrived : "RequestRemoteVersionFile Success"));
            // For version 1 the wait ends at the version file, so this second leaves time for a
            // manifest to be asked for by mistake.
            content.Run(1);
        }
        finally
        {
            File.WriteAllText(file, good);
        }

        Assert.Equal(next > 2 ? "new" : null, ContentHost.Read("harbour"));
        Assert.Equal(next > 2, content.Requests().Contains($"/Android/{app}/{app}_{next}/AssetManifest.json"));
    }

    /// <summary>
    /// Each entry has a name for the failure message and the answer given for lake.bundle. Two of
    /// them break off a right file, so the next start may find a part of it left behind.
    /// </summary>
    public static TheoryData<string, Action<PlainServer.Asked>> BadServers => new()
    {
        { "fails", static asked => asked.Answer("500 Internal Server Error", []) },
        { "gives something else", static asked => asked.Answer("200 OK", ContentHost.Pack(("tables/lake.json", "bad"))) },
        { "drops the line", static asked => asked.AnswerFile(ContentHost.Pack(("tables/lake.json", "new")), "\"a\"", cutAfter: 50) },
        { "falls silent", static asked =>
        {
            asked.AnswerFile(ContentHost.Pack(("tables/lake.json", "new")), "\"a\"", cutAfter: 50);
            // The line stays open and nothing more comes, so only the game's own patience can end
            // this download.
            asked.Stall();
        } },
        { "lies about the length", static asked => asked.Answer("200 OK", new byte[20], "Content-Length: 10") },
    };

    /// <summary>Harbour and lake belong together. The lake comes only later, from a server that sends it whole whatever part it is asked for.</summary>
    [Theory]
    [MemberData(nameof(BadServers))]
    public void Until_all_of_a_group_has_come_the_old_one_plays_on(string server, Action<PlainServer.Asked> answer)
    {
        // The mill is missing from version 2. It must stay readable as long as the old group
        // counts, and go when the new one takes over.
        content.Publish(1, ("harbour", "old"), ("lake", "old"), ("mill", "old"));
        content.Start(Arrived);
        content.Publish(2, ("harbour", "new"), ("lake", "new"));
        content.Spoiled["lake.bundle"] = answer;
        // Shortens the wait of one minute that ContentHost has by default, which the silent server
        // would use up.
        content.Patience = TimeSpan.FromSeconds(0.5);
        content.Start("Downloaded_Bundle_Name=harbour.bundle_Group=Maps");
        content.WaitUntil(() => content.Events.Exists(static report => report.Name == "Bundle_Download_Fail"));
        // The new harbour has already arrived here, but without its lake it mustn't be read.
        Assert.Equal(("old", "old", "old"), (ContentHost.Read("harbour"), ContentHost.Read("lake"), ContentHost.Read("mill")));
        content.Requests();

        // A start without a usable answer from the server must also keep to the old group, though
        // half of the new one lies on the disk.
        content.Spoiled["Version.txt"] = static asked => asked.Answer("500 no", []);
        content.Start("RequestRemoteVersionFile Fail");
        Assert.Equal(("old", "old", "old"), (ContentHost.Read("harbour"), ContentHost.Read("lake"), ContentHost.Read("mill")));

        content.Spoiled.Clear();
        content.Spoiled["lake.bundle"] = static asked => asked.Answer("200 OK", ContentHost.Pack(("tables/lake.json", "new")));
        content.Requests();
        content.Start(Arrived);
        // The group is whole now, but it changes content this start began with, so it counts only
        // from the next start.
        Assert.Equal(("old", "old", "old"), (ContentHost.Read("harbour"), ContentHost.Read("lake"), ContentHost.Read("mill")));
        content.Start("UpdateBundleCunt 0");
        Assert.Equal(("new", "new", null), (ContentHost.Read("harbour"), ContentHost.Read("lake"), ContentHost.Read("mill")));
        // The requests were emptied after the harbour had come, so one for it here would mean that
        // a good bundle was thrown away because of the lake.
        Assert.True(content.Requests().TrueForAll(static path => !path.EndsWith("harbour.bundle")), $"a server that {server} cost a bundle that was here");
        Assert.Equal(["harbour.bundle", "lake.bundle"], Cached().Order());
    }

    /// <summary>A drawing, the names of its objects and the tables that name them fit together, and the game has read some of the old ones.</summary>
    [Theory]
    [InlineData("drawings/lake.svg", false)]
    [InlineData("drawings/lake.svg", true)]
    [InlineData("tables/lake.json", true)]
    [InlineData("names.json", true)]
    public void What_arrives_counts_as_a_whole_at_once_or_if_it_changes_what_was_read_at_the_next_start(string path, bool isChanged)
    {
        // Read before anything is downloaded: this shipped text is what the game must still give
        // while an update is held back.
        var texts = ContentFiles.Get("texts/Localization.json").ReadText();
        content.Publish(1, path, "old");
        content.Start(Arrived);
        // Version 2 adds two bundles beside the first. If that one keeps its text it keeps its
        // hash too, and only the additions arrive.
        content.Publish(2, ("one", path, isChanged ? "new" : "old"), ("texts", "texts/Localization.json", "new"), ("mill", "tables/mill.json", "new"));
        content.Start(Arrived);
        // If the first file has changed, the texts and the mill wait with it although they have
        // arrived; a mixture such as old, new, new would be wrong there. If it hasn't, they count
        // within the same start.
        Assert.Equal(isChanged ? ("old", texts, null) : ("old", "new", "new"), All());

        content.Start("UpdateBundleCunt 0");
        Assert.Equal((isChanged ? "new" : "old", "new", "new"), All());

        (string, string, string?) All() => (ContentFiles.Get(path).ReadText(), ContentFiles.Get("texts/Localization.json").ReadText(), ContentHost.Read("mill"));
    }

    [Fact]
    public void A_manifest_that_failed_is_fetched_at_the_next_start()
    {
        content.Publish(1, ("harbour", "old"));
        content.Start(Arrived);
        content.Publish(2, ("harbour", "new"));
        content.Spoiled["AssetManifest.json"] = static asked => asked.Answer("500 Internal Server Error", []);
        content.Start("DownloadManifestFile Fail");
        Assert.Equal("old", ContentHost.Read("harbour"));

        content.Spoiled.Clear();
        // Fetches version 2 only if the failed start didn't note it as held; otherwise nothing
        // would seem new.
        content.Start(Arrived);
        content.Start("UpdateBundleCunt 0");
        Assert.Equal("new", ContentHost.Read("harbour"));
    }

    [Theory]
    [InlineData(false, "UpdateBundleCunt 1")]
    [InlineData(true, "RequestRemoteVersionFile Fail")]
    public void The_game_waits_for_the_server_only_where_that_is_wanted(bool fails, string step)
    {
        content.Publish(1, ("harbour", "new"));
        if (fails) content.Spoiled["Version.txt"] = static asked => asked.Answer("500 no", []);
        foreach (var asksFirst in (bool[])[false, true])
        {
            content.AsksFirst = asksFirst;
            content.Start(step);
            // Start returns at the given step, and without asking first the order is the other way
            // round, so both steps must be there before their places are compared.
            content.WaitUntil(() => content.Steps.Contains("The game goes on"));
            Assert.Equal(asksFirst, content.Steps.IndexOf(step) < content.Steps.IndexOf("The game goes on"));
            // Removes what the first round has downloaded, so that the second one again finds one
            // bundle to fetch.
            Directory.Delete(content.BundleFolder, recursive: true);
        }
    }

    /// <summary>
    /// Each entry spoils one spot of a manifest that is right otherwise, before it is put on the
    /// server. "Another version" says 1 where Version.txt says 2, and 1L &lt;&lt; 50 is a length of
    /// 1,125,899,906,842,624 bytes.
    /// </summary>
    public static TheoryData<string, Action<JsonNode>> BadManifests => new()
    {
        { "a name that leads out", static manifest => manifest["Bundles"]![0]!["BundleName"] = "../harbour.bundle" },
        { "a folder that leads out", static manifest => manifest["Bundles"]![0]!["VersionName"] = "../../elsewhere" },
        { "no hash", static manifest => manifest["Bundles"]![0]!["Hash"] = "00" },
        { "another version", static manifest => manifest["ManifestVersion"] = 1 },
        { "a bundle twice", static manifest => manifest["Bundles"]!.AsArray().Add(manifest["Bundles"]![0]!.DeepClone()) },
        { "no bundles but a number", static manifest => manifest["Bundles"] = 5 },
        { "a null", static manifest => manifest["Bundles"]!.AsArray().Add(null) },
        { "more than a disk holds", static manifest => manifest["Bundles"]![0]!["Length"] = 1L << 50 },
    };

    [Theory]
    [MemberData(nameof(BadManifests))]
    public void A_manifest_that_can_t_be_right_changes_nothing(string fault, Action<JsonNode> spoil)
    {
        content.Publish(1, ("harbour", "old"));
        content.Start(Arrived);
        var list = File.ReadAllText(Path.Combine(content.BundleFolder, "AssetManifest.json"));

        content.Publish(2, spoil, ("harbour", "new"));
        content.Start("DownloadManifestFile Fail");

        // True and not Equal, so that the message names the fault. The manifest on disk must be
        // the old one to the letter.
        Assert.True(list == File.ReadAllText(Path.Combine(content.BundleFolder, "AssetManifest.json")), fault);
        Assert.Equal("old", ContentHost.Read("harbour"));
        // Nothing half done may be left lying beside the files in use.
        Assert.Empty(Directory.GetFiles(content.BundleFolder, "*.next*"));
    }

    /// <summary>Somebody has copied the folder of an older game for a new one: its content would come late in each start, and never count.</summary>
    [Theory]
    [InlineData("../../elsewhere")]
    [InlineData("1.0.0")]
    public void A_version_that_isn_t_the_game_s_own_is_not_followed(string version)
    {
        content.Publish(1, ("harbour", "new"));
        content.Spoiled["Version.txt"] = asked => asked.Answer($$"""{"AppVersion": "{{version}}", "ManifestVersion": 2}""");
        content.Start("RequestRemoteVersionFile Success");
        // Gives a manifest time to be asked for by mistake; the version file must remain the only
        // request.
        content.Run(1);

        Assert.Single(content.Requests());
    }

    [Fact]
    public void A_bundle_that_lies_nowhere_keeps_no_other_one_waiting()
    {
        // Changes only the first bundle, the harbour, so that its path no longer leads to a file
        // on the server.
        content.Publish(1, static manifest => manifest["Bundles"]![0]!["VersionName"] = "", ("harbour", "new"), ("lake", "new"));
        content.Start(Arrived);

        // Both are in the group "Maps", yet the lake counts without the harbour. That differs from
        // a bundle that has a place but fails to come, which holds its group back.
        Assert.Equal((null, "new"), (ContentHost.Read("harbour"), ContentHost.Read("lake")));
    }

    [Fact]
    public void What_has_failed_can_be_asked_for_again_while_the_rest_is_on_its_way()
    {
        // Holds the mill back on the server, so that the group is still on its way while the lake
        // is asked for again.
        using var millComes = new ManualResetEventSlim();
        var tries = 0;
        content.Publish(1, ("harbour", "new"), ("lake", "new"), ("mill", "new"));
        // Tries 1 and 2 fail and try 3 succeeds: the first belongs to Start, the second to
        // UpdateAssets below, and the third to the call Hear makes when it is told of the failure.
        content.Spoiled["lake.bundle"] = asked => asked.Answer(++tries < 3 ? "500 no" : "200 OK", ContentHost.Pack(("tables/lake.json", "new")));
        content.Spoiled["mill.bundle"] = asked =>
        {
            millComes.Wait(asked.Closing);
            asked.Answer("200 OK", ContentHost.Pack(("tables/mill.json", "new")));
        };
        content.Start("Downloaded_Bundle_Name=harbour.bundle_Group=Maps");
        content.WaitUntil(() => content.Events.Exists(static report => report.Name == "Bundle_Download_Fail"));

        List<string> heard = [];
        AssetBundlesManager.UpdateAssets(Hear, "Maps");
        // Both answers about the lake must be in before the mill is let go, or its report could
        // come between them.
        content.WaitUntil(() => heard.Count == 2);
        millComes.Set();
        content.WaitUntil(() => !AssetBundlesManager.CheckIsDownloadGroup("Maps"));

        // The harbour already counts as 1, and the failure of the lake adds nothing. Its success
        // makes 2 and the mill makes 3.
        Assert.Equal(["lake.bundle 1", "lake.bundle 2", "mill.bundle 3"], heard);

        void Hear(bool success, int updatedCount, long updatedLength, int totalCount, long totalLength, string bundle, string group)
        {
            heard.Add($"{bundle} {updatedCount}");
            // Asks again from within the report of the failure, so the update must allow such a
            // call while it is still telling its listeners.
            if (!success) AssetBundlesManager.UpdateAssets(Hear, group);
        }
    }

    [Fact]
    public void Ten_downloads_run_at_a_time()
    {
        using var gate = new ManualResetEventSlim();
        var (open, most) = (0, 0);
        (string Name, string Text)[] bundles = [.. Enumerable.Range(0, 12).Select(static number => ($"map{number}", "new"))];
        content.Publish(1, bundles);
        foreach (var (name, text) in bundles)
        {
            content.Spoiled[name + ".bundle"] = asked =>
            {
                most = Math.Max(most, Interlocked.Increment(ref open));
                gate.Wait(asked.Closing);
                // Counts down before answering, as the answer lets the game begin its next
                // download, which must not be counted together with this one.
                Interlocked.Decrement(ref open);
                asked.AnswerFile(ContentHost.Pack(($"tables/{name}.json", text)), "\"a\"");
            };
        }

        content.Start("UpdateBundleCunt 12");
        content.WaitUntil(() => open == 10);
        // All ten are held at the gate here, so these further rounds leave time for an eleventh
        // request to show up.
        for (var frame = 0; frame < 50; frame++) content.WaitUntil(static () => true);
        gate.Set();
        content.WaitUntil(() => content.Steps.Contains(Arrived));

        // Fails in both directions: with fewer at a time the wait for ten would not end, and with
        // more the highest count would be above 10.
        Assert.Equal(10, most);
    }

    /// <summary>A file of the group is gone, so the group isn't whole: all of it gives way until that one has come again.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("cut")]
    public void A_bundle_whose_file_is_gone_is_fetched_again(string? left)
    {
        content.Publish(1, ("harbour", "new"), ("lake", "new"));
        content.Start(Arrived);
        var file = Path.Combine(content.BundleFolder, "lake.bundle");
        File.Delete(file);
        // In the second case a file is there again, but its three letters don't match the length
        // and hash in the list.
        if (left is not null) File.WriteAllText(file, left);
        content.Requests();

        // The step counts both bundles although only one file is damaged, because the group is put
        // together anew.
        content.Start("UpdateBundleCunt 2");
        Assert.Equal((null, null), (ContentHost.Read("harbour"), ContentHost.Read("lake")));
        content.WaitUntil(() => content.Steps.Contains(Arrived));

        Assert.Equal(("new", "new"), (ContentHost.Read("harbour"), ContentHost.Read("lake")));
        // The harbour is taken from the disk, and the manifest isn't asked for since the version
        // is still 1.
        Assert.Equal([$"/Android/{app}/Version.txt", $"/Android/{app}/{app}_1/lake.bundle"], content.Requests());
    }

    /// <summary>What an older game has downloaded doesn't lie over a newer one's files, and needn't be fetched again.</summary>
    [Fact]
    public void A_new_game_begins_with_its_own_content()
    {
        content.Publish(1, ("harbour", "new"));
        content.Start(Arrived);
        var list = Path.Combine(content.BundleFolder, "CacheBundles.json");
        // Puts another version in place of the game's own throughout the list, so that the bundle
        // looks like one an older game has fetched.
        File.WriteAllText(list, File.ReadAllText(list).Replace(app, "1.0.0"));
        content.Requests();

        content.Start("UpdateBundleCunt 1");
        Assert.Null(ContentHost.Read("harbour"));
        content.WaitUntil(() => content.Steps.Contains(Arrived));

        Assert.Equal("new", ContentHost.Read("harbour"));
        // The file on the disk still has the right content, so it is taken over without a request
        // for it.
        Assert.Equal([$"/Android/{app}/Version.txt"], content.Requests());
    }

    [Theory]
    [MemberData(nameof(DamagedNotes))]
    public void A_damaged_note_of_the_game_s_own_ends_no_update(string note, string text)
    {
        content.Publish(1, ("harbour", "new"));
        content.Start(Arrived);
        File.WriteAllText(Path.Combine(content.BundleFolder, note), text);
        // Gives the next start something to fetch. It reaches the end of a download only if the
        // damaged note doesn't stop it on the way.
        File.Delete(Path.Combine(content.BundleFolder, "harbour.bundle"));

        content.Start(Arrived);

        Assert.Equal("new", ContentHost.Read("harbour"));
    }

    /// <summary>
    /// Five notes with six texts each make 30 cases.
    /// </summary>
    public static MatrixTheoryData<string, string> DamagedNotes => new(
        ["Version.txt", "AssetManifest.json", "CacheBundles.json", "Refused.txt", "Starts.txt"], ["", "{\"AppVer", "null", "5", "{}", "\0\0\0"]);

    /// <summary>The disk is full, or the folder is locked.</summary>
    [Fact]
    public void Where_nothing_can_be_noted_the_game_goes_on_once_and_asks_no_server()
    {
        content.Publish(1, ("harbour", "new"));
        // A folder of this name stands where a file would have to be written, so the attempt fails
        // as it would on a full disk.
        Directory.CreateDirectory(Path.Combine(content.BundleFolder, "Version.txt.new"));
        content.Start("The game goes on");
        // Leaves time for a second "The game goes on" or a late request, either of which would
        // fail the checks.
        content.Run(1);

        Assert.Single(content.Steps, static step => step == "The game goes on");
        Assert.Empty(content.Requests());
        Assert.DoesNotContain(content.Steps, step => step.Contains(content.DataFolder));
    }

    /// <summary>It would tell the name by which the player signs in.</summary>
    [Fact]
    public void A_download_that_can_t_be_written_is_reported_without_its_folder()
    {
        content.Publish(1, ("harbour", "new"));
        Directory.CreateDirectory(content.BundleFolder);
        // A file stands where the download needs a folder, so writing fails while the server
        // itself answers well.
        File.WriteAllText(Path.Combine(content.BundleFolder, "Next"), "in the way");
        content.Start("UpdateBundleCunt 1");
        content.WaitUntil(() => content.Events.Exists(static report => report.Name == "Bundle_Download_Fail"));

        var reason = (string)((JsonObject)content.Events.Find(static report => report.Name == "Bundle_Download_Fail")!.Fields!)["Reason"]!;
        // The reason must still say what was in the way, only without the path that leads there.
        Assert.Contains("Next", reason);
        Assert.DoesNotContain(content.DataFolder, reason);
    }

    [Fact]
    public void A_game_that_takes_no_updates_goes_on_though_it_asks_first()
    {
        content.Publish(1, ("harbour", "new"));
        (content.AsksFirst, content.RunMode) = (true, RunMode.PackageOnly);
        // Asking first makes the game wait for the search, so a mode that takes no updates has to
        // let it go on by itself.
        content.Start("The game goes on");

        Assert.Null(ContentHost.Read("harbour"));
    }

    /// <summary>As they came with the game, were downloaded, and are on the server: letters are contents.</summary>
    [Theory]
    [InlineData("aaa", CheckStatus.InReadOnly, true)]
    [InlineData("a-a", CheckStatus.InReadOnly, false)]
    [InlineData("-aa", CheckStatus.InReadWrite, false)]
    [InlineData("baa", CheckStatus.InReadWrite, false)]
    [InlineData("-ab", CheckStatus.NeedUpdate, true)]
    [InlineData("a-b", CheckStatus.NeedUpdate, false)]
    [InlineData("-a-", CheckStatus.Disuse, true)]
    [InlineData("a--", CheckStatus.Disuse, false)]
    public void A_bundle_is_compared_in_three_lists(string lists, CheckStatus state, bool removes)
    {
        var code = 0;
        // The order is shipped, downloaded, on the server. "-ab" has nothing shipped, a downloaded
        // and b on the server, so it needs an update and the old download can go. In "aaa" the
        // download only repeats what was shipped, so it can go too.
        var check = new CheckInfo(Bundle(lists[0]), Bundle(lists[1]), Bundle(lists[2]));

        Assert.Equal((state, removes), (check.State, check.NeedRemove));

        // Repeats the letter to 32 characters, the length of an MD5 hash in hex. Each bundle gets
        // another VersionCode, so two with the same letter must count as equal by content and not
        // by version.
        BundleManifestInfo? Bundle(char hash) => hash == '-' ? null : new() { BundleName = "a.bundle", Hash = new(hash, 32), Length = 5, VersionCode = code++ };
    }

    /// <summary>Else it would be downloaded once more.</summary>
    [Fact]
    public void A_bundle_without_a_group_is_the_same_however_a_list_says_so() => Assert.Equal(new BundleManifestInfo(), new BundleManifestInfo { Group = "" });

    /// <summary>
    /// Reads the names from the list on the disk, in the order it has there. The file must exist,
    /// so a start has to have finished a download before.
    /// </summary>
    private IEnumerable<string> Cached() =>
        ResourceToolsManifest.Parse(File.ReadAllText(Path.Combine(content.BundleFolder, "CacheBundles.json"))).Bundles.Select(static bundle => bundle.BundleName);
}
