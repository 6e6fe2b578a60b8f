using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>What the day that is played asks for, as a rule its gem, and as far as its drawing has them how many are left, and a tick once there are none.</summary>
public sealed class DailyChallengeCollection : Component
{
    [FromDrawing] public SceneObject gem = null!;
    [FromDrawing(Optional = true)] private Label? count = null;
    [FromDrawing(Optional = true)] private SceneObject? done = null;

    /// <summary>With the tile on which it lies.</summary>
    public bool HasTile = true;

    private int shown;

    /// <summary>Puts its picture into its place.</summary>
    public static void Lay(SceneObject place, DailyCollectType kind, bool hasTile)
    {
        if (JewelBlock.StoneOf((int)kind + 100) is { } stone) JewelBlock.Lay(stone, place, hasTile);
        else (kind == DailyCollectType.tiles ? Assets.Template("tiles/turquoise-a") : Assets.Template("FlowerCell").Find(hasTile ? "tile" : "blossom")!).Copy(place).Position = default;
    }

    /// <summary>So many are left.</summary>
    public void SetLeft(int left)
    {
        shown = left;
        count?.Text = $"{left}";
        count?.Owner.Active = left > 0;
        done?.Active = left <= 0;
    }

    /// <summary>One has arrived.</summary>
    /// <param name="left">By the record.</param>
    public void Arrive(int left) => SetLeft(Gathering.CountDown(shown, left));

    protected override void OnCreated()
    {
        var daily = DailyChallengeManager.Instance;
        Lay(gem, daily.Wanted, HasTile);
        SetLeft(daily.Level.Left);
    }
}
