using System.Numerics;
using Patio.Engine;

namespace VudeEditor;

/// <summary>
/// A long list in the <see cref="ScrollView"/> beside it. Only cells in sight have objects; what leaves gives its own to what
/// comes. Places count from the content's upper left corner, downwards negative, so the content's origin has to be there.
/// </summary>
public abstract class RecycleView : Component
{
    /// <summary>Cells in a row, or in a column if the list runs sideways.</summary>
    public int lines = 1;

    public float squareSpacing = 5;

    /// <summary>Gaps between columns and between rows, in place of <see cref="squareSpacing"/>.</summary>
    public Vector2 Spacing;

    /// <summary>Copied for each cell. Without one the first child of the content is taken.</summary>
    public SceneObject? cell;

    private readonly Stack<SceneObject> Pool = [];

    protected SceneObject Template => cell!;

    protected bool IsVertical => !View.IsHorizontal;

    protected SceneObject Content => View.Content;

    protected Vector2 Gaps => Spacing == default ? new(squareSpacing) : Spacing;

    private ScrollView View { get; set; } = null!;

    /// <summary>Gives objects to what has come into sight, and takes them from what has left it.</summary>
    protected abstract void Follow();

    protected override void OnCreated()
    {
        View = Get<ScrollView>()!;
        cell ??= Content.Children[0];
        cell.Active = false;
        Listen(call => View.Scrolled += call, call => View.Scrolled -= call, Follow);
    }

    protected float Along(Vector2 size) => IsVertical ? size.Y : size.X;

    protected float Across(Vector2 size) => IsVertical ? size.X : size.Y;

    /// <summary>A place in the content, from how far it is along the list and across it.</summary>
    protected Vector2 At(float along, float across) => IsVertical ? new(across, -along) : new(along, -across);

    /// <summary>Puts the upper left corner of an object there, wherever its drawing has its origin.</summary>
    protected static void Place(SceneObject target, Vector2 corner) => target.Position = corner - new Vector2(target.Bounds.Min.X, target.Bounds.Max.Y);

    protected void Resize(float length) => Content.Size = IsVertical ? Content.Size with { Y = length } : Content.Size with { X = length };

    /// <summary>True if the cell is in sight and had no object until now.</summary>
    protected bool Show(CellInfo info)
    {
        if (IsOutRange(info))
        {
            Hide(info);
            return false;
        }

        var isNew = info.obj is null;
        if (isNew)
        {
            info.obj = Pool.TryPop(out var idle) ? idle : Template.Copy(Content);
            info.obj.Size = info.size;
            info.obj.Active = true;
        }

        Place(info.obj!, info.pos);
        return isNew;
    }

    protected void Hide(CellInfo info)
    {
        if (info.obj is null) return;
        info.obj.Active = false;
        Pool.Push(info.obj);
        info.obj = null;
    }

    private bool IsOutRange(CellInfo info)
    {
        var start = (IsVertical ? -info.pos.Y : info.pos.X) - View.Scroll;
        return start < -Along(info.size) || start > Along(Owner.Size);
    }

    protected sealed class CellInfo
    {
        public Vector2 pos, size;

        /// <summary>None while it is out of sight.</summary>
        public SceneObject? obj;
    }
}
