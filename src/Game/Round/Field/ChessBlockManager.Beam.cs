using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

// The beam of light that some ways of clearing send along a line, and the light of a full box.
public sealed partial class ChessBlockManager
{
    private static void ShowBeam(int line)
    {
        var isRow = FullLines.IsRow(line);
        var beam = AssetManager.Instance.GetBlockDestroyLight(isRow);
        var place = MiddleOf(line) * (isRow ? Vector2.UnitY : Vector2.UnitX);
        Burst.Show(beam, LayerManager.Instance.chessBoardLayer.Position + place);
        beam.Get<ClipPlayer>()!.Play(isRow ? "ZUOYOU1" : "SHANGXIA1");
    }

    /// <summary>Whatever the way of clearing: it tells the eye that more than a line went.</summary>
    private static void ShowBoxLight(int box)
    {
        var light = AssetManager.Instance.GetBoxLight();
        Burst.Show(light, LayerManager.Instance.chessBoardLayer.Position + MiddleOf(box));
        light.Get<ClipPlayer>()!.Play("FANGKUAI1");
    }

    private static Vector2 MiddleOf(int line)
    {
        var cells = FullLines.Cells(line, GameConfig.chessRank).Select(static cell => Bed.Grid.Centre(cell.X, cell.Y)).ToArray();
        return cells.Aggregate(Vector2.Add) / cells.Length;
    }
}
