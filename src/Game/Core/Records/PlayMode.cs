namespace Patio.Game;

/// <summary>Which board is on screen.</summary>
public enum PlayMode
{
    Classic,
    Journey,
    Daily,
    Bonus,
}
