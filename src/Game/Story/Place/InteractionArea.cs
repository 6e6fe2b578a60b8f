using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace MiniGame;

/// <summary>Points to what can be mended next: a bubble speaks of it, and a light shines behind it.</summary>
public sealed class InteractionArea : Component
{
    private const float fadeTime = 0.4f;

    /// <summary>What lies in front of the place, at the edges of the window.</summary>
    private static readonly string[] bars = ["back-button", "progress", "star-balance"];

    [FromDrawing] private InteractionBubble bubble = null!;

    private SceneObject? point;
    private SceneObject? light;

    /// <param name="target">Where the bubble's tip goes.</param>
    /// <param name="glow">Shines behind the thing.</param>
    public void SetInfo(SceneData scene, int index, SceneObject target, SceneObject glow)
    {
        (point, light) = (target, glow);
        Owner.Active = light.Active = true;

        // Many press the thing itself, and it is as if they had pressed the bubble.
        if (light.Get<Button>() is null) light.Add<Button>().Clicked += bubble.Answer;
        bubble.InitWithIndex(scene, index);
        Owner.GetOrAdd<Group>().Alpha = 0;
        Owner.FadeTo(1, fadeTime);
        Place();
    }

    /// <summary>The thing is mended.</summary>
    public void TryHide() => Owner.Active = light!.Active = false;

    protected override void OnEnabled()
    {
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Place);
        this.Listen<bool>(EventId.GuideAnim, isShown => light?.Active = isShown);
        this.Listen(EventId.StarCostAnim, () => light?.Active = false);
    }

    /// <summary>It stays in the window and beside the bars, with its tip where it belongs if there is room.</summary>
    private void Place()
    {
        if (point is null) return;
        var bubbleSize = bubble.Owner.ToWorld(bubble.Owner.Bounds.Max) - bubble.Owner.ToWorld(bubble.Owner.Bounds.Min);
        var (room, half) = (Owner.Stage.CanvasSize / 2, bubbleSize.X / 2);
        var tip = Vector2.Clamp(point.WorldPosition, new(half - room.X, -room.Y), new(room.X - half, room.Y - bubbleSize.Y));
        foreach (var bar in bars)
        {
            var edge = Owner.Parent!.Find(bar)!;
            var (low, high) = (edge.ToWorld(edge.Bounds.Min), edge.ToWorld(edge.Bounds.Max));
            if (tip.X + half < low.X || tip.X - half > high.X || tip.Y + bubbleSize.Y < low.Y || tip.Y > high.Y) continue;
            tip.Y = low.Y > 0 ? low.Y - bubbleSize.Y : high.Y;
        }

        bubble.Owner.WorldPosition = tip;
    }
}
