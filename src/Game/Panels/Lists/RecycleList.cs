using System.Numerics;
using Patio.Engine;

namespace VudeEditor;

/// <summary>A plain list, whose items may have sizes of their own.</summary>
public sealed class RecycleList : RecycleView
{
    private readonly List<CellInfo> cells = [];

    /// <summary>Fills an object that has just become that item's.</summary>
    public Action<int, SceneObject> ItemUpdated { get; set; } = static (_, _) => { };

    /// <summary>None gives all the size of the template.</summary>
    public Func<int, Vector2>? ItemSize { get; set; }

    /// <summary>The list has so many items now.</summary>
    /// <param name="incrementally">Only its end has changed: other items keep their objects as they are.</param>
    public void UpdateList(int count, bool incrementally = false)
    {
        for (var i = incrementally ? count : 0; i < cells.Count; i++) Hide(cells[i]);
        if (cells.Count > count) cells.RemoveRange(count, cells.Count - count);
        while (cells.Count < count) cells.Add(new());

        // The next row begins below the largest item of this one.
        var (along, end) = (0f, 0f);
        for (var i = 0; i < count; i++)
        {
            if (i > 0 && i % lines == 0) along = end + Along(Gaps);
            var size = ItemSize?.Invoke(i) ?? Template.Size;
            (cells[i].size, cells[i].pos) = (size, At(along, i % lines * Across(size + Gaps)));
            end = Math.Max(end, along + Along(size));
        }

        Resize(end);
        Follow();
    }

    protected override void Follow()
    {
        for (var i = 0; i < cells.Count; i++)
        {
            if (Show(cells[i])) ItemUpdated(i, cells[i].obj!);
        }
    }
}
