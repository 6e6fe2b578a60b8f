using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Puts its active children into rows of cells, from the upper left corner, or from the upper right one with a
/// <see cref="Mirror"/>. It grows downwards with them. It only acts when children come, go or change places, so what they
/// do in between is their own affair.
/// </summary>
public sealed class Grid : Component
{
    private readonly List<SceneObject> placed = [];

    public Vector2 Cell { get; set; } = new(100);

    /// <summary>Between two cells of a row, and between two rows.</summary>
    public Vector2 Spacing { get; set; }

    /// <summary>Cells in a row; 0 is as many as the width holds.</summary>
    public int Columns { get; set; }

    /// <summary>Cells in a row of a wide window, where that differs.</summary>
    public int WideColumns { get; set; }

    /// <summary>It keeps its height, which its rows share evenly: for a panel where some of them may be hidden.</summary>
    public bool SharesHeight { get; set; }

    /// <summary>Its lower edge stays where it is, not the upper one.</summary>
    public bool GrowsUpwards { get; set; }

    /// <summary>Cells that don't fill their row stand in its middle.</summary>
    public bool Centres { get; set; }

    public void Arrange()
    {
        placed.Clear();
        foreach (var child in Owner.Children)
        {
            if (child.Active) placed.Add(child);
        }

        var wanted = WideColumns > 0 && Owner.Stage.IsWide ? WideColumns : Columns;
        var columns = wanted > 0 ? wanted : Math.Max(1, (int)((Owner.Size.X + Spacing.X) / (Cell.X + Spacing.X)));
        var rows = (placed.Count + columns - 1) / columns;
        var cell = SharesHeight ? Cell with { Y = (Owner.Size.Y + Spacing.Y) / rows - Spacing.Y } : Cell;
        var step = cell + Spacing;
        if (!SharesHeight) Resize(Math.Max(0, rows * step.Y - Spacing.Y));
        var isFromRight = Get<Mirror>() is { IsTurned: true };
        var start = new Vector2(isFromRight ? Owner.Bounds.Max.X : Owner.Bounds.Min.X, Owner.Bounds.Max.Y);
        var way = new Vector2(isFromRight ? -1 : 1, -1);
        for (var i = 0; i < placed.Count; i++)
        {
            var free = Centres ? Math.Max(0, i / columns * columns + columns - placed.Count) * step.X / 2 : 0;
            var middle = start + way * (new Vector2(i % columns, i / columns) * step + new Vector2(free, 0) + cell / 2);
            placed[i].Position = middle - placed[i].Bounds.Center * placed[i].Scale;
        }
    }

    protected internal override void OnEnabled()
    {
        if (WideColumns > 0) Listen(call => Owner.Stage.Fitted += call, call => Owner.Stage.Fitted -= call, Arrange);
    }

    protected internal override void OnStarted() => Arrange();

    protected internal override void OnLateStep()
    {
        if (HasChanged()) Arrange();
    }

    private bool HasChanged()
    {
        var next = 0;
        for (var i = 0; i < Owner.ChildList.Count; i++)
        {
            if (!Owner.ChildList[i].Active) continue;
            if (next == placed.Count || placed[next++] != Owner.ChildList[i]) return true;
        }

        return next != placed.Count;
    }

    private void Resize(float height)
    {
        var before = Owner.Bounds;
        Owner.Size = new(Owner.Size.X, height);
        Owner.Y += (GrowsUpwards ? before.Min.Y - Owner.Bounds.Min.Y : before.Max.Y - Owner.Bounds.Max.Y) * Owner.Scale.Y;
    }
}
