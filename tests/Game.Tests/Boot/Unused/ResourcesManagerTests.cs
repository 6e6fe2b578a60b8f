/*
 * Checks two things that ResourcesManager keeps count of in a running game: who has blocked the
 * screen, and which loads are still under way.
 */
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class ResourcesManagerTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_screen_is_free_again_when_all_who_made_the_player_wait_have_done()
    {
        var resources = ResourcesManager.Instance;
        resources.showSaildLayer();
        Assert.Null(Shield());
        resources.GetLoadGameObject(GameConfig.PopupSaildLayerName);
        resources.closeSaildLayer();

        // Two calls to show need two to close: after the first close the shield must still be
        // there, and only the second removes it.
        resources.showSaildLayer();
        resources.showSaildLayer();
        game.Run(0.5);
        Assert.Equal(-60, Shield()!.Find("loading-icon")!.Rotation, 3f);
        resources.closeSaildLayer();
        game.Run(0.1);
        Assert.NotNull(Shield());
        resources.closeSaildLayer();
        game.Run(0.1);
        Assert.Null(Shield());

        SceneObject? Shield() => game.Stage.Scenes.Root.GetAll<PopupShieldLayer>().SingleOrDefault()?.Owner;
    }

    [Fact]
    public void A_text_to_try_out_is_waited_for_but_not_for_ever()
    {
        using var server = new PlainServer(static asked => asked.Answer("{}"));
        var resources = ResourcesManager.Instance;

        foreach (var (address, name) in ((string, string)[])[(server.Address, "here"), ("http://example.com/a.json", "unsafe"), ("http://127.0.0.1:1/", "gone")])
            resources.LoadTestS3Json(address, name);

        // All three are counted as asked for before any is done. A refused or failed one must also
        // count as done in the end, or the loop below would not finish.
        Assert.Equal((0, 3), (resources.LoadAssetCount, resources.LoadAssetSum));
        while (resources.LoadAssetCount < resources.LoadAssetSum) game.Step();
        // Only the answer of the local server is kept; the other two leave no entry.
        Assert.Equal([new("here", "{}")], resources.TestLoadJson);
    }
}
