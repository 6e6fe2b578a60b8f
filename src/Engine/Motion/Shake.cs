using System.Numerics;

namespace Patio.Engine;

/// <summary>How an object shakes: it swings through its place, each time in another direction.</summary>
/// <param name="Strength">Canvas units to each side.</param>
/// <param name="Vibrato">Swings in a second.</param>
/// <param name="Randomness">Degrees by which a swing may miss the opposite direction; 0 shakes along one line.</param>
/// <param name="Fades">Whether the swings get smaller towards the end.</param>
public readonly record struct Shake(Vector2 Strength, int Vibrato = 10, float Randomness = 90, bool Fades = true)
{
    internal Func<float, Vector2> Way(float seconds, Random random)
    {
        // The places where it turns back, from rest to rest.
        var turns = new Vector2[Math.Max(2, (int)(Vibrato * seconds)) + 1];
        var angle = random.NextSingle() * 360;
        for (var i = 1; i < turns.Length - 1; i++)
        {
            angle += 180 + (random.NextSingle() * 2 - 1) * Randomness;
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            turns[i] = new Vector2(cos, sin) * Strength * (Fades ? 1 - (float)i / (turns.Length - 1) : 1);
        }

        return part =>
        {
            var at = Math.Clamp(part, 0, 1) * (turns.Length - 1);
            var from = Math.Min((int)at, turns.Length - 2);
            return Vector2.Lerp(turns[from], turns[from + 1], at - from);
        };
    }
}
