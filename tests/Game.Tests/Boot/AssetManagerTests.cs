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

        Assert.Equal("StarCell", assets.getBlock(101).Name);
        Assert.Same(plain, assets.getBlock(7));
        Assert.NotSame(plain, assets.getBlock(1));
    }
}
