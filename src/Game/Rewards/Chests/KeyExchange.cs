namespace Patio.Game;

/// <summary>Keys buy turns, some times a round.</summary>
public static class KeyExchange
{
    public const int Price = 100;
    private const int mostPerRound = 10;
    private const int leastTurns = 8, mostTurns = 15;

    static KeyExchange() => StaticState.OnReset(static () => Paid = null);

    /// <summary>The player has fewer keys.</summary>
    public static event Action? Paid;

    public static int Left => Math.Max(0, mostPerRound - High.KeyExchangesNumber);

    public static bool HasKeys => High.HasKeyNumber >= Price;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>Pays and saves.</summary>
    /// <returns>How many turns he has got; none if he can't pay, or has done it too often.</returns>
    public static int Buy()
    {
        if (!HasKeys || Left == 0) return 0;
        High.HasKeyNumber -= Price;
        High.KeyExchangesNumber++;
        var turns = Surroundings.Random.Next(leastTurns, mostTurns + 1);
        RoundState.Current.Turns.Give(turns);
        DataStorage.setHdata();
        Paid?.Invoke();
        return turns;
    }
}
