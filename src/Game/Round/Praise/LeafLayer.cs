using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets leaves lean in from the edge while a streak lasts, in windows with room for them below the tray.</summary>
public sealed class LeafLayer : Component
{
    /// <summary>The height by the width from which on there is room.</summary>
    private const float slimmest = 1.7f;

    [FromDrawing] private SceneObject streakLeaf = null!;

    private bool isOpen;

    protected override void OnEnabled()
    {
        this.Listen(EventId.EntryStreak, Open);
        this.Listen(EventId.ExitStreak, Close);
    }

    /// <summary>Told anew with each clear of the streak.</summary>
    private void Open()
    {
        if (isOpen || Adapter.Instance.screenScale < slimmest) return;
        isOpen = true;
        streakLeaf.Active = true;
        streakLeaf.Get<ClipPlayer>()!.Play("open");
    }

    private void Close()
    {
        if (!isOpen) return;
        isOpen = false;
        streakLeaf.Get<ClipPlayer>()!.Play("close", done: () => streakLeaf.Active = false);
    }
}
