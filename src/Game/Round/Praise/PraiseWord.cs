using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A word over the bed, which goes by itself. It keeps no touch from the pieces below.</summary>
public sealed class PraiseWord : Component
{
    private const float Margin = 60;

    [FromDrawing] private SceneObject pill = null!;
    [FromDrawing] private Label words = null!;

    /// <summary>With the pill on which it stands.</summary>
    public Vector2 Size => pill.Size;

    /// <param name="text">None leaves the one that is drawn.</param>
    /// <param name="gone">Not called if it has to make room.</param>
    public void Say(string? text, Action gone)
    {
        if (text is not null) words.Text = text;
        pill.Size = pill.Size with { X = words.TextSize.X + 2 * Margin };
        Get<ClipPlayer>()!.Play("wait");
        Get<ClipPlayer>()!.Queue("come", done: () => Leave(gone));
    }

    public void MakeRoom()
    {
        // One that hasn't come yet would be seen now, and one that is leaving already anew.
        var clip = Get<ClipPlayer>()!.Playing?.Name;
        if (clip == "wait") ObjectPool.recycleObj(Owner);
        if (clip == "come") Leave(null);
    }

    private void Leave(Action? gone) => Get<ClipPlayer>()!.Play("leave", done: () =>
    {
        ObjectPool.recycleObj(Owner);
        gone?.Invoke();
    });
}
