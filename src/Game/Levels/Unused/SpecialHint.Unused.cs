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
            var (shape, x, y) = mode.Level.Solution.First(spot => spot.Shape == piece.Shape);
            if (!Fits.At(RoundState.Current.Board, shape, x, y)) continue;
            Show(piece, x, y);
            return true;
        }

        PopupManger.Instance.show(DudoZuza.BonusHintWarning);
        return false;
    }
}
