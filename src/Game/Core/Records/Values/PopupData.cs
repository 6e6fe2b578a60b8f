namespace ZaroRivi.ImportPopup;

/// <summary>How often one inviting popup has shown.</summary>
public sealed class PopupData
{
    public int SumPopupCount;
    public int DayPopupMaxCount; // since the counters were last reset
    public int NewUserPoupCount; // on the player's first day
    public int CoolingTime; // ended rounds still to wait
}
