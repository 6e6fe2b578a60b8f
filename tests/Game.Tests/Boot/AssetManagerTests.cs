/*
 * Checks what AssetManager hands out, from cells and effects to beams, and how Assets finds a
 * table by its path. A PlayedGame is begun before the manager is used, and the static settings of
 * each case are made after that.
 */
using System.Reflection;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class AssetManagerTests
{
    [Fact]
    public void Cells_come_from_the_pool_of_their_kind()
    {
        using var game = new PlayedGame();
        AssetManager.NameOfBlock = code => code == 101 ? "StarCell" : null;
        var assets = AssetManager.Instance;
        var plain = assets.getBlock(1);
        ObjectPool.RecyclePoolObj(plain);

        // Asked while the plain cell waits in the pool, so a pool shared by both kinds would give
        // the wrong one. Code 7 has no name of its own and gets the plain cell back, which leaves
        // none for the last call.
        Assert.Equal("StarCell", assets.getBlock(101).Name);
        Assert.Same(plain, assets.getBlock(7));
        Assert.NotSame(plain, assets.getBlock(1));
    }

    /// <summary>They are found by the names of the members, which nobody else compares.</summary>
    [Fact]
    public void Everything_that_is_handed_out_has_a_drawing()
    {
        using var game = new PlayedGame();
        // Only methods without parameters can be called blindly. DeclaredOnly leaves out those
        // that are inherited.
        var parts = typeof(AssetManager).GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(static part => part.ReturnType == typeof(SceneObject) && part.GetParameters().Length == 0);

        Assert.All(parts, static part => Assert.NotNull(part.Invoke(AssetManager.Instance, null)));
    }

    /// <summary>A tile that couldn't leave would lie there for good.</summary>
    [Theory]
    [InlineData("Block_1")]
    [InlineData("Block_2")]
    [InlineData("Block_3")]
    [InlineData("Block_4")]
    [InlineData("another tile")]
    public void Tiles_of_every_skin_can_leave(string skin)
    {
        using var game = new PlayedGame();
        // The last skin is none of the four, and must still get an effect.
        GameConfig.BlockName = skin;

        Assert.NotNull(AssetManager.Instance.GetDestroyEffect().Get<DestroyEffect>());
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(5, 0.5f)]
    [InlineData(10, 0.5f)]
    public void Beams_run_as_fast_as_the_cells_leave(int type, float speed)
    {
        using var game = new PlayedGame();
        AssetManager.BlockDestroyType = () => type;

        Assert.Equal(speed, AssetManager.Instance.GetBlockDestroyLight(true).Get<ClipPlayer>()!.Speed);
    }

    [Fact]
    public void A_folder_among_the_tables_holds_another_version_of_them()
    {
        var folder = Path.Combine(ContentFiles.Folder, "tables", "OtherLevels");
        Directory.CreateDirectory(folder);
        try
        {
            File.WriteAllText(Path.Combine(folder, "journey_0.json"), "other");

            Assert.Equal("other", Assets.Text("OtherLevels/journey_0"));
            // Neither journey_1 in the new folder nor a folder JourneyLevel exists, so the plain
            // table is the answer.
            Assert.Equal(Assets.Text("journey_1"), Assets.Text("OtherLevels/journey_1"));
            Assert.Equal(Assets.Text("journey_0"), Assets.Text("JourneyLevel/journey_0"));
        }
        finally
        {
            // Other tests read the same content folder, so it is put back even after a failure.
            Directory.Delete(folder, recursive: true);
        }
    }
}
