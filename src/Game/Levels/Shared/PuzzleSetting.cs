namespace Patio.Game;

/// <summary>The top bar of a level that is solved by thinking.</summary>
public sealed class PuzzleSetting : Setting
{
    /// <summary>Back to where the player has come from.</summary>
    public void BonusExitBack() => PuzzleScreen.Current?.Back();
}
