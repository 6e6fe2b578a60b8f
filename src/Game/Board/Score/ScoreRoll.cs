using Patio.Engine;

namespace Patio.Game;

/// <summary>A score that counts from one number to another before the player's eyes, at first quickly.</summary>
public readonly record struct ScoreRoll(int From, int Target)
{
    public float Seconds => Math.Abs(Target - From) switch
    {
        < 20 and var points => points * 0.04f,
        < 400 => 0.5f,
        _ => 0.7f,
    };

    public int At(float seconds) => seconds >= Seconds ? Target : From + (int)(Ease.QuadOut.At(seconds / Seconds) * (Target - From));
}
