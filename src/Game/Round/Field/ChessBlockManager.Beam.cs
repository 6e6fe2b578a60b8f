using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

// The beam of light that some ways of clearing send along a line.
public sealed partial class ChessBlockManager
{
    private static void ShowBeam(int line, int style)
    {
        var isRow = line >= FullLines.FirstRow;
        var beam = AssetManager.Instance.GetBlockDestroyLight(isRow);
        var place = isRow ? Bed.Grid.Centre(0, line - FullLines.FirstRow) * Vector2.UnitY : Bed.Grid.Centre(line, 0) * Vector2.UnitX;
        Burst.Show(beam, LayerManager.Instance.chessBoardLayer.Position + place);
        var player = beam.Get<ClipPlayer>()!;
        player.Speed = style == 10 ? 0.5f : 1;
        player.Play(isRow ? "ZUOYOU1" : "SHANGXIA1");
    }
}
