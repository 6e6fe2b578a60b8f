using Patio.Engine;

namespace Patio.Game;

/// <summary>A score that counts from one number to another before the player's eyes, at first quickly.</summary>
/// <param name="IsOfLevel">It is what a level asks for, and is given more time.</param>
public readonly record struct ScoreRoll(int From, int Target, bool IsOfLevel = false)
{
    public float Seconds => Math.Abs(Target - From) switch
    {
        < 20 and var points => points * 0.04f,
        < 400 => IsOfLevel ? 1 : 0.5f,
        _ => IsOfLevel ? 1.3f : 0.7f,
    };

    public int At(float seconds) => seconds >= Seconds ? Target : From + (int)(Ease.QuadOut.At(seconds / Seconds) * (Target - From));
}
