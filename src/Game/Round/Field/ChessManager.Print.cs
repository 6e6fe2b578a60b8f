using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

// The wet print in the recesses where a dragged piece would land.
public sealed partial class ChessManager
{
    /// <summary>Over the cells of the top row and below all others: a print only ever lies in empty recesses.</summary>
    private const int printIndex = 20;

    private readonly List<SceneObject> moveShowBlockPo = [];
    private bool isBlockPoShow;

    /// <summary>Shows where a piece would land with its anchor in that cell.</summary>
    public void showBlockPo(Shape shape, int x, int y)
    {
        hideBlockPo();
        moveShowBlockPo.RemoveAll(static lost => !lost.Exists());
        for (var i = 0; i < shape.Offsets.Count; i++)
        {
            if (i == moveShowBlockPo.Count) moveShowBlockPo.Add(AssetManager.Instance.shadowBlockPrefab.Copy(RowLayer(int.MaxValue)));
            var print = moveShowBlockPo[i];
            if (print.Parent != RowLayer(int.MaxValue)) print.AttachTo(RowLayer(int.MaxValue));
            print.SiblingIndex = printIndex;
            FillCell(print, x + shape.Offsets[i].X, y + shape.Offsets[i].Y);
            print.Active = true;
        }

        isBlockPoShow = true;
    }

    /// <summary>Lays a mark over a whole cell. Marks are drawn for the usual board; other boards have larger cells.</summary>
    public void FillCell(SceneObject mark, int x, int y) =>
        (mark.Position, mark.Scale) = (Grid.Centre(x, y), new Vector2(GameConfig.blockLength, GameConfig.blockImageHeight) / mark.Size);

    public void hideBlockPo()
    {
        if (!isBlockPoShow) return;
        isBlockPoShow = false;
        foreach (var print in moveShowBlockPo) print.Active = false;
    }

    /// <summary>Each board may have a print of its own.</summary>
    private void DropPrints()
    {
        foreach (var print in moveShowBlockPo) print.Destroy();
        moveShowBlockPo.Clear();
    }
}
