/*
 * Checks how ResourcesManager.LoadLuaFile and LuaManager deal with a script in the content folder.
 * The constructor adds the manager and writes a script that does nothing but fail, so a report of
 * an exception proves that it ran.
 */
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class LuaManagerTests : IDisposable
{
    private static readonly string scripts = Path.Combine(ContentFiles.Folder, "scripts");

    private readonly Player player = new();
    private readonly HeadlessHost host = new();
    private readonly ResourcesManager loader = new SceneObject("loader").Add<ResourcesManager>();

    public LuaManagerTests()
    {
        new SceneObject("scripts").Add<LuaManager>();
        Directory.CreateDirectory(scripts);
        File.WriteAllText(Path.Combine(scripts, "hotfixlua.lua"), "error('wrong')");
    }

    public void Dispose()
    {
        // The folder lies among the content that other tests read, so it may not stay behind.
        Directory.Delete(scripts, recursive: true);
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void A_script_runs_once_and_its_error_is_reported()
    {
        loader.LoadLuaFile();
        loader.LoadLuaFile();
        host.Run(0.1);

        // Both requests count as asked for and done, but a single report shows that the second did
        // not run the script again.
        Assert.Equal((2, 2), (loader.LoadAssetSum, loader.LoadAssetCount));
        Assert.Single(player.Reports, static report => report.EndsWith("ExceptionEvent"));
    }

    [Fact]
    public void Scripts_can_be_switched_off()
    {
        player.Configure("""{"settings": {"Application.Hotfix.enable": "false"}}""");
        PlatformBridge.Native.Refresh();

        loader.LoadLuaFile();

        Assert.Equal(0, loader.LoadAssetSum);
    }
}
