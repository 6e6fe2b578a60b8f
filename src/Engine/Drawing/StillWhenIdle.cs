using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Lets what breathes and sways below its object come to rest while nobody touches the game, and go on with the next
/// movement of the pointer. A screen on which nothing moves is not drawn, so a forgotten window costs nothing.
/// </summary>
public sealed class StillWhenIdle : Component
{
    private readonly List<(ClipPlayer Player, string Clip, float Speed)> resting = [];
    private readonly List<Motion> waiting = [];
    private Vector2 pointer;
    private double touched;

    /// <summary>For how long nobody has touched anything. By then all stands still.</summary>
    public float Seconds { get; set; } = 10;

    public bool IsIdle => IsIdleAfter(0);

    /// <summary>To be called by what goes round and round, where it may stand for long: it waits there if the next round would end too late.</summary>
    /// <param name="round">How long one takes. In seconds.</param>
    public void Rest(Motion movement, float round)
    {
        if (!IsIdleAfter(round)) return;
        movement.Pause();
        waiting.Add(movement);
    }

    protected internal override void OnStarted()
    {
        touched = Time.RealSeconds;

        // Between two rounds a clip stands in its drawn pose.
        foreach (var player in Owner.GetAll<ClipPlayer>(hiddenToo: true)) player.Ended += ended => Rest(player, ended);
    }

    protected internal override void OnStep()
    {
        var now = Owner.Stage.Pointer;
        var isTouched = now.Position != pointer || now.IsDown;
        if (isTouched)
        {
            (pointer, touched) = (now.Position, Time.RealSeconds);
            foreach (var movement in waiting) movement.Resume();
            waiting.Clear();
        }

        // Another clip has something to tell, whoever is there.
        for (var i = resting.Count - 1; i >= 0; i--)
        {
            var (player, clip, speed) = resting[i];
            if (!isTouched && player.Playing?.Name == clip) continue;
            player.Speed = speed;
            resting.RemoveAt(i);
        }
    }

    /// <summary>Nobody will have touched anything for that long when a movement of so many seconds has ended, so it had better not begin.</summary>
    private bool IsIdleAfter(float movement) => Time.RealSeconds + movement - touched > Seconds;

    /// <summary>Only what would go round again rests. A clip that follows another one leads somewhere, perhaps to sleep.</summary>
    private void Rest(ClipPlayer player, string ended)
    {
        if (player.Playing is not { } next || next.Name != ended || player.Speed == 0 || !IsIdleAfter(next.Length / player.Speed)) return;
        resting.Add((player, ended, player.Speed));
        player.Speed = 0;
    }
}
