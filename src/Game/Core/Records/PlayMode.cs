namespace Patio.Game;

/// <summary>What is played. <see cref="RoundRecord"/> knows where the records keep it.</summary>
public enum PlayMode
{
    Classic,
    Journey,
    Daily,
    Bonus,
}
