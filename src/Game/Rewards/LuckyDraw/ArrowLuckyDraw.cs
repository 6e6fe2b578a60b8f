using System.Text.Json.Nodes;
using Patio.Engine;

namespace HotFixTag;

/// <summary>A row of fields with a pointer that glides over them. Where it is stopped says how often the player gets his reward.</summary>
public sealed class ArrowLuckyDraw : Component
{
    /// <summary>More of them are smaller.</summary>
    private const int usualFields = 7;

    private const int highest = 1000;

    /// <summary>Seconds from one end to the other.</summary>
    public float seconds = 1.6f;

    /// <summary>From one field to the next.</summary>
    public float pitch = 108;

    [FromDrawing("pointer")] private SceneObject arrow = null!;

    // The least, those in between, and the best.
    [FromDrawing] private FreeRotateItem plainField = null!;
    [FromDrawing] private FreeRotateItem glazedField = null!;
    [FromDrawing] private FreeRotateItem goldenField = null!;

    private readonly List<FreeRotateItem> items = [];
    private float way;

    /// <summary>The pointer glides.</summary>
    private bool startUpdate;

    /// <summary>By how much the field below the pointer multiplies.</summary>
    public int Multiplier => items[Math.Clamp((int)MathF.Round(arrow.X / pitch + (items.Count - 1) / 2f), 0, items.Count - 1)].MultiplyingPower;

    /// <summary>Reads what a row can show. Nobody watches a moment to get less than without it.</summary>
    public static IReadOnlyList<int> Multipliers(JsonNode? plan, string key)
    {
        var values = LitJsonTool.GetIntArrayValue(plan, key);
        return values.TrueForAll(static value => value is > 0 and <= highest) ? values : throw new FormatException($"\"{key}\" needs numbers from 1 to {highest}");
    }

    /// <summary>Begins to glide over a row that goes from the first number to the last and back again.</summary>
    public void Begin(IReadOnlyList<int> multipliers)
    {
        var count = 2 * multipliers.Count - 1;
        var size = Math.Min(1, usualFields / (float)count);
        pitch *= size;
        for (var field = 0; field < count; field++)
        {
            var multiplier = multipliers[Math.Min(field, count - 1 - field)];
            var template = multiplier == multipliers.Max() ? goldenField : multiplier == multipliers.Min() ? plainField : glazedField;
            var item = template.Owner.Copy(template.Owner.Parent).Get<FreeRotateItem>()!;
            item.Owner.X = (field - multipliers.Count + 1) * pitch;
            item.Owner.Scale = new(size);
            item.Owner.Active = true;
            item.SetLabel(multiplier);
            items.Add(item);
        }

        arrow.MoveToFront();
        startUpdate = true;
    }

    /// <summary>Stops in the middle of its field, so that nobody doubts which one it is.</summary>
    public void StopArrowMoved()
    {
        startUpdate = false;
        var field = items.MinBy(item => Math.Abs(item.Owner.X - arrow.X))!;
        arrow.MoveXTo(field.Owner.X, 0.2f);
        field.Choose();
    }

    protected override void OnFrame(float passed)
    {
        if (!startUpdate) return;
        way = (way + passed / seconds) % 2;
        arrow.X = -MathF.Cos(way * MathF.PI) * (items.Count - 1) / 2 * pitch;
    }
}
