namespace Patio.Game;

public sealed partial class EventDataManger
{
    /// <summary>1 if a piece of the tray fits nowhere.</summary>
    public int GrayBlock() => RoundRules.Current.Tray is var tray && tray.Pieces.All(tray.Fits) ? 0 : 1;
}
