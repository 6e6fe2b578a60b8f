using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>The gem of the day that is played, and as far as its drawing has them how many are left, and a tick once there are none.</summary>
public sealed class DailyChallengeCollection : Component
{
    [FromDrawing] public SceneObject gem = null!;
    [FromDrawing(Optional = true)] private Label? count = null;
    [FromDrawing(Optional = true)] private SceneObject? done = null;

    /// <summary>With the tile on which it lies.</summary>
    public bool HasTile = true;

    /// <summary>Puts a gem into its place.</summary>
    public static void Lay(SceneObject place, DailyCollectType kind, bool hasTile) =>
        JewelBlock.Lay(JewelBlock.StoneOf((int)kind + 100)!, place, hasTile);

    /// <summary>So many are left.</summary>
    public void SetLeft(int left)
    {
        count?.Text = $"{left}";
        count?.Owner.Active = left > 0;
        done?.Active = left <= 0;
    }

    protected override void OnCreated()
    {
        var daily = DailyChallengeManager.Instance;
        Lay(gem, daily.GemOf(daily.dailyChallenge), HasTile);
        SetLeft(daily.Level.Left);
    }
}
