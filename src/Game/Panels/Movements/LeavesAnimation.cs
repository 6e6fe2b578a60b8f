using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets leaves play one of three movements after the other, by chance.</summary>
public sealed class LeavesAnimation : Component
{
    private static readonly string[] top = ["top", "top2", "top3"], bottom = ["bottom", "bottom1", "bottom2"];

    /// <summary>0 for those that hang from above.</summary>
    public int Type;

    protected override void OnStarted()
    {
        var (player, clips) = (Get<ClipPlayer>()!, Type == 0 ? top : bottom);
        player.Ended += _ => player.Play(clips[Random.Shared.Next(clips.Length)]);
    }
}
