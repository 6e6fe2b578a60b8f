namespace Patio.Game;

/// <summary>Something in the player's hands that can rumble.</summary>
public interface IRumble
{
    bool IsConnected { get; }

    /// <param name="strength">0 to 1.</param>
    void Shake(float strength, int milliseconds);
}
