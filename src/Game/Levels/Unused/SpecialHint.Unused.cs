using Patio.Game;

namespace HotFixTag.Bonus;

public sealed partial class SpecialHint
{
    /// <summary>A hint that is paid with a film. It knows only the level's own way, and so needs no search.</summary>
    /// <param name="isreward">The film was watched to its end.</param>
    /// <returns>Whether a piece could be shown its place.</returns>
    public bool checkCanplace(bool isreward)
    {
        if (!isreward || RoundState.Current.Mode is not BonusMode mode) return false;
        foreach (var piece in Tray.Pieces)
        {
            // One of two equal pieces may lie in its place already.
            foreach (var (_, x, y) in mode.Level.Solution.Where(spot => spot.Shape == piece.Shape && Fits.At(RoundState.Current.Board, spot.Shape, spot.X, spot.Y)))
            {
                Show(piece, x, y);
                return true;
            }
        }

        PopupManger.Instance.show(DudoZuza.BonusHintWarning);
        return false;
    }
}
