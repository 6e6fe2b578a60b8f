using HotFixTag.EventSystem;
using Patio.Game;

namespace ZaroRivi;

// Hints that aren't for every tray. Whoever finds one begins it here, with the settings of its kind.
public sealed partial class ViruVadiRederez
{
    /// <summary>The tray in which a kind was last put off.</summary>
    private int trayPutOff = -1;

    /// <summary>Shows it if the player doesn't find it himself, or puts its kind off until another tray.</summary>
    public void StartHint(Hint hint, VudeHintTopicData data)
    {
        var (trays, tray) = (Player.ShowHintCount, RecordData.hData.CreateBlockGroupStep);
        if (trays.GetValueOrDefault(hint.Kind, 1) is var count && count < data.Chance)
        {
            if (trayPutOff != tray) trays[hint.Kind] = count + 1;
            trayPutOff = tray;
            return;
        }

        plan.Clear();
        plan.Changed -= ShowTool;
        if (hint.Kind == VudeHintType.FlipperFit) plan.Changed += ShowTool;
        hint = hint with { HasOutline = data.Type == VudeHintTopicData.AnimationType.Particle };
        if (hint.Kind == VudeHintType.OnlyPut) plan.Show(hint);
        else if (data.GetDelayTime() is >= 0 and var seconds) plan.Wait(hint, seconds);
    }

    /// <summary>Shows the only place that a piece has left, that of the held one if no other is so badly off.</summary>
    public void CheckOnlyPutHint()
    {
        foreach (var piece in RoundRules.Current.Tray.All)
        {
            if (Fits.Places(RoundState.Current.Board, piece.Shape).Take(2).ToArray() is not [var (x, y)]) continue;
            plan.Clear();
            plan.Show(new(VudeHintType.OnlyPut, piece, new(piece.Shape, x, y)));
            return;
        }
    }

    // Each ends a hint of its kind that has come to nothing since.
    public void checkComboHint() => Check(VudeHintType.Combo, static (board, spot) => Clears.Count(board, spot.Cells) > 2);

    public void checkComboChance() => Check(VudeHintType.ComboChance, static (board, spot) => Fits.At(board, spot.Shape, spot.X, spot.Y));

    public void checkFitHint() => Check(VudeHintType.Fit, static (board, spot) => Fits.At(board, spot.Shape, spot.X, spot.Y));

    public void checkOnlyPutHint() => Check(VudeHintType.OnlyPut, static (board, spot) => spot.Shape.Fits(board).Count == 1);

    /// <summary>The tool that turns pieces glows with the hint that needs it.</summary>
    private static void ShowTool(Hint? hint) => EventCenter.Broadcast(EventId.SetBottomHint, hint?.Kind == VudeHintType.FlipperFit);

    private void Check(VudeHintType kind, Func<Board, Spot, bool> holds)
    {
        if (plan.Hint is { } hint && hint.Kind == kind && !holds(RoundState.Current.Board, hint.Spot)) plan.Clear();
    }
}
