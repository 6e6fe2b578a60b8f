using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Lets what breathes and sways below its object come to rest while nobody touches the game, and go on with the next
/// movement of the pointer. A screen on which nothing moves is not drawn, so a forgotten window costs nothing.
/// </summary>
public sealed class StillWhenIdle : Component
{
    private readonly List<(ClipPlayer Player, float Speed)> resting = [];
    private Vector2 pointer;
    private double touched;

    /// <summary>For how long nobody has touched anything.</summary>
    public float Seconds { get; set; } = 10;

    public bool IsIdle => Time.RealSeconds - touched > Seconds;

    protected internal override void OnStarted()
    {
        touched = Time.RealSeconds;

        // Between two rounds a clip stands in its drawn pose.
        foreach (var player in Owner.GetAll<ClipPlayer>(hiddenToo: true)) player.Ended += ended => Rest(player, ended);
    }

    protected internal override void OnStep()
    {
        var now = Owner.Stage.Pointer;
        if (now.Position == pointer && !now.IsDown) return;
        pointer = now.Position;
        touched = Time.RealSeconds;
        foreach (var (player, speed) in resting) player.Speed = speed;
        resting.Clear();
    }

    /// <summary>Only what would go round again rests. A clip that follows another one leads somewhere, perhaps to sleep.</summary>
    private void Rest(ClipPlayer player, string ended)
    {
        if (!IsIdle || player.Playing?.Name != ended || player.Speed == 0) return;
        resting.Add((player, player.Speed));
        player.Speed = 0;
    }
}
