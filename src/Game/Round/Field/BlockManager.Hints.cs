using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

// Marks that show where a piece could go.
public sealed partial class BlockManager
{
    private readonly List<SceneObject> placeTips = [];

    /// <summary>Marks cells: each by itself, or all with one line around them.</summary>
    public void ShowHint(IReadOnlyCollection<(int X, int Y)> cells, bool asOutline) =>
        ShowHint(cells, asOutline ? AssetManager.Instance.GetLastOnceTipsParticle : AssetManager.Instance.GetLastOnceTipsImage);

    /// <summary>Marks cells as the table of boards wants it.</summary>
    public void ShowHint(IReadOnlyCollection<(int X, int Y)> cells) => ShowHint(cells, AssetManager.Instance.getLastOnceTips);

    private void ShowHint(IReadOnlyCollection<(int X, int Y)> cells, Func<SceneObject> take)
    {
        var bed = ChessManager.Instance;
        foreach (var (x, y) in cells)
        {
            var mark = take();
            mark.AttachTo(bed.RowLayer(GameConfig.chessRank - 1));
            bed.FillCell(mark, x, y);
            mark.Get<VudeHintTips>()?.SetHintLight(VudeHintTips.EdgesOf(cells, x, y));
            placeTips.Add(mark);
        }
    }

    public void removeHintTips()
    {
        foreach (var mark in placeTips) mark.Destroy();
        placeTips.Clear();
    }
}
