using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace MiniGame;

/// <summary>Points to what can be mended next: a bubble speaks of it, and a light shines behind it.</summary>
public sealed class InteractionArea : Component
{
    private const float fadeTime = 0.4f;

    [FromDrawing] private InteractionBubble bubble = null!;

    private SceneObject? point;
    private SceneObject? light;

    /// <param name="target">Where the bubble's tip goes.</param>
    /// <param name="glow">Shines behind the thing.</param>
    public void SetInfo(SceneData scene, int index, SceneObject target, SceneObject glow)
    {
        (point, light) = (target, glow);
        Owner.Active = light.Active = true;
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

    /// <summary>It stays in the window, with its tip where it belongs if there is room.</summary>
    private void Place()
    {
        if (point is null) return;
        var (room, size) = (Owner.Stage.CanvasSize / 2, bubble.Owner.Size);
        bubble.Owner.WorldPosition = Vector2.Clamp(point.WorldPosition, new(size.X / 2 - room.X, -room.Y), new(room.X - size.X / 2, room.Y - size.Y));
    }
}
