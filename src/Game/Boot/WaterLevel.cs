using Patio.Engine;

namespace Patio.Game;

/// <summary>Water in a bar: it rises or sinks to its level in plain sight, however suddenly that changes.</summary>
public sealed class WaterLevel : Component
{
    /// <summary>Full bars in a second.</summary>
    private const float Speed = 3.5f;

    /// <summary>0 is empty, 1 full.</summary>
    public float Level { get; set; }

    /// <summary>Says how high the water stands, and not how high it will.</summary>
    public Label Percent = null!;

    private Picture Water => Get<Picture>()!;

    protected override void OnFrame(float seconds)
    {
        // A picture that took long, as they do while the game loads, must not make it jump.
        var reach = Speed * Math.Min(seconds, 1 / 30f);
        Water.Fill = Math.Clamp(Level, Water.Fill - reach, Water.Fill + reach);
        Percent.Text = $"{MathF.Round(Water.Fill * 100)}%";
    }
}
