/*
 * Drives AssetBundlesManager with two small bundles on disk, where the files of maps need the one
 * in seas. Nothing calls the manager's Update by itself here, so Run does it once a frame and the
 * waiting loops do it at each look. The tests follow a file from loading to being given back and
 * watch through IsLoaded whether its bundle is still held. Lay can be called again within a test
 * to put a newer bundle in place of the first.
 */
using Patio.Engine;
using ResourceTools;

namespace Patio.Game.Tests;

public sealed class LoadingTests : IDisposable
{
    private readonly Player player = new();
    private readonly HeadlessHost host = new();
    private readonly string map = AssetNames.Of("tables/map.json");
    private readonly string sea = AssetNames.Of("tables/sea.json");

    public LoadingTests()
    {
        // The times given to Run build on this delay of one second: 0.5 is too short for a bundle
        // to go, 2 and 3 are long enough.
        AssetBundlesManager.UnloadDelayTime = 1;
        // The need for sea goes to both files of this bundle, the broken drawing included. Seas is
        // registered only afterwards, so a need may name a file that is not known yet.
        Lay("maps.bundle", [sea], ("tables/map.json", "map"), ("drawings/broken.svg", "<svg"));
        Lay("seas.bundle", [], ("tables/sea.json", "sea"));
    }

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void Bundles_go_a_while_after_the_last_of_their_files_is_given_back()
    {
        var loaded = AssetBundlesManager.LoadAsset<string>(map);
        Assert.Equal("map", loaded);
        Assert.Same(loaded, AssetBundlesManager.LoadAsset<string>(map));
        // Two loads gave the same object but count as two uses. After giving back one, even twice
        // the delay must not unload anything.
        AssetBundlesManager.UnloadAsset(loaded);
        Run(2);
        Assert.Equal((true, true), (IsLoaded("maps"), IsLoaded("seas")));

        AssetBundlesManager.UnloadAsset(loaded);
        Run(0.5);
        Assert.True(IsLoaded("maps"));
        // Together with the half second before, this is more than three delays, so the test also
        // holds if seas goes only after maps has let go of it.
        Run(3);
        Assert.Equal((false, false), (IsLoaded("maps"), IsLoaded("seas")));

        // Another one has come meanwhile.
        Lay("maps.bundle", [], ("tables/map.json", "new map"));
        Assert.Equal("new map", AssetBundlesManager.LoadAsset<string>(map));
    }

    [Fact]
    public void Who_asks_meanwhile_gets_the_same()
    {
        List<object?> got = [];
        AssetBundlesManager.LoadAssetAsync(map, (_, asset) => got.Add(asset));
        AssetBundlesManager.LoadAssetAsync(map, (_, asset) => got.Add(asset));
        // This one call asks for two files and hands over both answers together, with null for the
        // unknown name. With the two calls before, that makes the four answers waited for.
        AssetBundlesManager.LoadAssetsAsync([sea, "no such file"], got.AddRange);

        host.WaitUntil(() =>
        {
            AssetBundlesManager.Update();
            return got.Count == 4;
        });

        // The order of the answers is not part of the promise, so they are sorted first. False
        // comes before true, which puts the null at the end.
        Assert.Equal(["map", "map", "sea", null], got.OrderBy(static asset => asset is null).ThenBy(static asset => asset as string));
        Assert.Same(got.First(static asset => asset is "map"), got.Last(static asset => asset is "map"));
    }

    [Fact]
    public void Who_has_asked_before_a_newer_bundle_came_gets_that_one()
    {
        object? got = null;
        AssetBundlesManager.LoadAssetAsync(map, (_, asset) => got = asset);
        // The new bundle comes after the question but before the first Update, so the old text
        // must not be handed out any more.
        Lay("maps.bundle", [], ("tables/map.json", "new map"));

        host.WaitUntil(() =>
        {
            AssetBundlesManager.Update();
            return got is not null;
        });

        Assert.Equal("new map", got);
    }

    [Fact]
    public void What_can_t_be_loaded_keeps_nothing_here()
    {
        // The drawing is in maps, so the bundle has to be opened before the loading fails. The
        // caller gets null and has nothing to give back, therefore the failed load must release
        // the bundle itself.
        Assert.Null(AssetBundlesManager.LoadAsset<SceneObject>(AssetNames.Of("drawings/broken.svg")));
        Assert.Null(AssetBundlesManager.LoadAsset<string>("no such file"));
        Run(3);
        Assert.False(IsLoaded("maps"));
    }

    [Fact]
    public void Files_that_need_each_other_don_t_wait_for_each_other()
    {
        Lay("maps.bundle", [sea], ("tables/map.json", "map"));
        // Map needs sea, and sea needs map and even itself. Loading has to end in spite of the
        // circle, and once both files are given back the circle must not keep the bundles loaded.
        Lay("seas.bundle", [map, sea], ("tables/sea.json", "sea"));
        object? loaded = null;
        AssetBundlesManager.LoadAssetAsync(sea, (_, asset) => loaded = asset);
        host.WaitUntil(() =>
        {
            AssetBundlesManager.Update();
            return loaded is not null;
        });

        AssetBundlesManager.UnloadAsset(AssetBundlesManager.LoadAsset<string>(map));
        AssetBundlesManager.UnloadAsset(loaded);
        Run(3);
        Assert.Equal((false, false), (IsLoaded("maps"), IsLoaded("seas")));
    }

    /// <summary>Two kinds of work can have one name, and one kind of answer says nothing to the other.</summary>
    [Fact]
    public void A_task_answers_only_its_own_kind()
    {
        var tasks = new TaskExcutor();
        var told = 0;
        tasks.AddTask(new WebRequestTask(tasks, "no such file", (_, _, _) => told++));
        tasks.AddTask(new NetfetchTask(tasks, "no such file", "", (_, _, _) => told += 100));
        tasks.AddTask(new WebRequestTask(tasks, "no such file", (_, _, _) => told++));

        // The loop ends as soon as anything was told. A result of 2 therefore means that both web
        // requests were answered in the same pass, and an answer from the other kind would have
        // added 100.
        host.WaitUntil(() =>
        {
            tasks.Update();
            return told > 0;
        });

        Assert.Equal(2, told);
    }

    [Fact]
    public void A_scene_can_wait_for_its_moment()
    {
        const string Scene = "Assets/Scenes/island.unity";
        AssetBundlesManager.InitRuntimeInfo(new() { BundleName = "scenes.bundle", IsScene = true, Assets = [new() { AssetName = Scene }] }, false);
        host.Stage.Scenes.Register("island", static _ => { });
        SceneLoad? ready = null;
        AssetBundlesManager.LoadScene(Scene, (_, load) => ready = load);
        Run(0.5);
        // The load stops at 0.9 and the scene stays closed until Activate is called, however long
        // that takes.
        Assert.Equal((0.9f, false), (ready!.Progress, host.Stage.Scenes.IsOpen("island")));

        ready.Activate();
        Run(0.1);
        Assert.True(host.Stage.Scenes.IsOpen("island"));

        AssetBundlesManager.UnloadScene(Scene);
        Assert.False(host.Stage.Scenes.IsOpen("island"));
    }

    private static bool IsLoaded(string name) => AssetBundlesManager.BundleInfoDict[name + ".bundle"].Bundle is not null;

    private void Run(double seconds)
    {
        // Counts 60 frames for a second, so Run(0.5) makes 30 steps. The host steps first and the
        // manager updates after it.
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            host.Step();
            AssetBundlesManager.Update();
        }
    }

    /// <summary>
    /// Writes the bundle where the manager looks for downloaded ones and then registers it, so the
    /// file is complete before anything can ask for it. The needs are asset names, not bundle
    /// names, and apply to each of the files.
    /// </summary>
    private void Lay(string name, string[] needs, params (string Path, string Text)[] files)
    {
        var bytes = ContentHost.Pack(files);
        Directory.CreateDirectory(Util.GetPersistentDataPath());
        File.WriteAllBytes(Util.GetReadWritePath(name), bytes);
        AssetBundlesManager.InitRuntimeInfo(new()
        {
            BundleName = name,
            Length = bytes.Length,
            Assets = [.. files.Select(file => new AssetManifestInfo { AssetName = AssetNames.Of(file.Path), Dependencies = needs })],
        }, true);
    }
}
