using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

[Flags]
public enum HintEdges
{
    None = 0,
    Left = 1,
    Top = 2,
    Right = 4,
    Bottom = 8,
    All = 15,
}

/// <summary>A soft light on an empty cell. It may have lines at its edges, which together run around all cells of a hint.</summary>
public sealed class VudeHintTips : Component
{
    [FromDrawing(Optional = true)] private SceneObject? left = null;
    [FromDrawing(Optional = true)] private SceneObject? top = null;
    [FromDrawing(Optional = true)] private SceneObject? right = null;
    [FromDrawing(Optional = true)] private SceneObject? bottom = null;

    /// <summary>Where a cell has no neighbour among the others.</summary>
    public static HintEdges EdgesOf(IReadOnlyCollection<(int X, int Y)> cells, int x, int y) =>
        (cells.Contains((x - 1, y)) ? 0 : HintEdges.Left) | (cells.Contains((x, y + 1)) ? 0 : HintEdges.Top) |
        (cells.Contains((x + 1, y)) ? 0 : HintEdges.Right) | (cells.Contains((x, y - 1)) ? 0 : HintEdges.Bottom);

    /// <summary>Shows it, with lines at these edges.</summary>
    public void SetHintLight(HintEdges edges)
    {
        left?.Active = edges.HasFlag(HintEdges.Left);
        top?.Active = edges.HasFlag(HintEdges.Top);
        right?.Active = edges.HasFlag(HintEdges.Right);
        bottom?.Active = edges.HasFlag(HintEdges.Bottom);
        Owner.StopTweens();
        var light = Owner.GetOrAdd<Group>();
        light.Alpha = 0;
        HintGlow.On(light);
    }
}
