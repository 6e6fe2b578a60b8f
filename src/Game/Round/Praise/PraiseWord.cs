using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A word over the bed, which goes by itself. It keeps no touch from the pieces below.</summary>
public sealed class PraiseWord : Component
{
    private const float Margin = 60;

    private Action? gone;

    [FromDrawing] private SceneObject pill = null!;
    [FromDrawing] private Label words = null!;

    /// <summary>With the pill on which it stands.</summary>
    public Vector2 Size => pill.Size;

    /// <param name="text">None leaves the one that is drawn.</param>
    /// <param name="gone">Its place is free, because its time is over or because it had to make room.</param>
    public void Say(string? text, Action gone)
    {
        this.gone = gone;
        if (text is not null) words.Text = text;
        pill.Size = pill.Size with { X = words.TextSize.X + 2 * Margin };
        Get<ClipPlayer>()!.Play("wait");
        Get<ClipPlayer>()!.Queue("come", done: Leave);
    }

    /// <summary>Calls that, too, when it has gone.</summary>
    public void Then(Action next) => gone += next;

    public void MakeRoom()
    {
        // One that hasn't come yet is never seen, but the tiles below still burst. One that is leaving already would be seen anew.
        var clips = Get<ClipPlayer>()!;
        if (clips.Playing?.Name == "wait") clips.Play("wait", done: Go);
        else if (clips.Playing?.Name == "come") Leave();
    }

    /// <summary>Its move doesn't count any more: nothing takes its place.</summary>
    public void Withdraw()
    {
        gone = null;
        if (Get<ClipPlayer>()!.Playing?.Name == "wait") Go();
        else MakeRoom();
    }

    private void Leave() => Get<ClipPlayer>()!.Play("leave", done: Go);

    private void Go()
    {
        ObjectPool.recycleObj(Owner);
        gone?.Invoke();
    }
}
