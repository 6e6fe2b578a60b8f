namespace Patio.Game;

/// <summary>The free turns of a day. Who doesn't want to wait for the next one gets it for a moment.</summary>
public sealed class FreeTurns(RecordData.HighFrequencyData high, ShopManager shop)
{
    /// <summary>Turns that he gets at once.</summary>
    public const int Turns = 1;

    private static DateTime Now => Surroundings.Now;

    /// <summary>How many times there is still something today.</summary>
    public int Left => high.freeRotateCount < 0 ? shop.FreeRotatePerRound : high.freeRotateCount;

    /// <summary>Where nobody has to wait, each is paid with a moment.</summary>
    public bool NeedsMoment => shop.WaitingTimeNextRotate == 0 || (Left < shop.FreeRotatePerRound && NextFreeTime > Now);

    /// <summary>When the next one is free again. A clock that was set back makes nobody wait any longer.</summary>
    public DateTime NextFreeTime => high.nextFreeTime > Now.AddMinutes(shop.WaitingTimeNextRotate) ? default : high.nextFreeTime;

    /// <summary>Gives it to the player. Doesn't save.</summary>
    public void Take()
    {
        high.freeRotateCount = Left - 1;
        high.nextFreeTime = Left > 0 && shop.WaitingTimeNextRotate > 0 ? Now.AddMinutes(shop.WaitingTimeNextRotate) : default;
        if (Left == 0) high.resetFreeTime = Now.Date.AddDays(1);
        RoundState.Current.Turns.Give(Turns);
    }
}
