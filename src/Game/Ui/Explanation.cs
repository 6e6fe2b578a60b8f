using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A few words beside the thing that they tell of. They keep no touch from what lies below, and leave with the next press, or when something opens over them.</summary>
public sealed class Explanation : Component
{
    private const float secondsToRead = 4;
    private const float secondsToLeave = 0.15f;

    /// <summary>Between it and the edge of the window.</summary>
    private const float edge = 16;

    /// <summary>Of the bed, around its cells.</summary>
    private const float bedRim = 36;

    [FromDrawing] private SceneObject plate = null!;
    [FromDrawing] private SceneObject tip = null!;
    [FromDrawing] private Label words = null!;

    private SceneObject thing = null!;
    private int side;

    /// <summary>From the thing to where the tip points.</summary>
    private Vector2 toTip;

    private int presses;

    /// <param name="side">1 above the thing, -1 below it, 0 on it and no wider than it is.</param>
    public static void Open(TextKey text, SceneObject thing, int side)
    {
        var layer = PopupManger.PageOf(thing) ?? LayerManager.Instance.EffectLayer;
        Drawings.Load("explanation").Find("explanation")!.Copy(layer).Get<Explanation>()!.Show(text, thing, side);
    }

    private void Show(TextKey text, SceneObject thing, int side)
    {
        var pointer = Owner.Stage.Pointer;
        (this.thing, this.side, presses) = (thing, side, pointer.Presses);
        var layer = Owner.Parent!;
        var (low, high) = (layer.FromWorld(thing.ToWorld(thing.Bounds.Min)), layer.FromWorld(thing.ToWorld(thing.Bounds.Max)));
        words.Key = text;
        if (side == 0) words.WideWidth = words.Width = high.X - low.X - 8;
        plate.Size = words.TextSize + 2 * new Vector2(side == 0 ? 16 : 24, 16);

        // A long thing is told of where it was pressed.
        toTip = (side == 0 ? (low + high) / 2 : new(layer.FromWorld(pointer.Position).X, side > 0 ? high.Y : low.Y)) - layer.PlaceOf(thing);
        tip.Active = side != 0;
        tip.Rotation = side < 0 ? 180 : 0;
        Place();
        Owner.PopIn();
        After(secondsToRead, Leave);
    }

    /// <summary>The thing may still be on its way, with the bar of a new round.</summary>
    private void Place()
    {
        var (layer, bed) = (Owner.Parent!, LayerManager.Instance.chessBoardLayer);
        var place = layer.PlaceOf(thing) + toTip;
        var farthest = (layer.CanvasSize.X - plate.Size.X) / 2 - edge;
        var x = Math.Clamp(place.X, -farthest, farthest);

        // What is told of beside it stands left of the bed in a wide window, and the bed stays free.
        if (side != 0 && layer == LayerManager.Instance.EffectLayer && Owner.Stage.IsWide) x = Math.Min(x, layer.FromWorld(bed.ToWorld(bed.Bounds.Min)).X - bedRim - plate.Size.X / 2);
        Owner.Position = new(x, place.Y + side * (tip.Size.Y + plate.Size.Y / 2));
        tip.Position = new(place.X - Owner.X, -side * plate.Size.Y / 2);
    }

    protected override void OnEnabled()
    {
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Leave);
        this.Listen(EventId.ShowPopup, Leave);
    }

    protected override void OnStep()
    {
        if (Owner.Stage.Pointer.Presses != presses || thing is not { IsDestroyed: false, ActiveInTree: true }) Leave();
        else Place();
    }

    private void Leave()
    {
        Enabled = false;
        Owner.FadeTo(0, secondsToLeave);
        Owner.Destroy(secondsToLeave);
    }
}
