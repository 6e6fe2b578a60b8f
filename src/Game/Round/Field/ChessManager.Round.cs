namespace Patio.Game;

// The way from the round to its tray, and to the levels that put something on the bed.
public sealed partial class ChessManager
{
    /// <summary>
    /// Begins a new level of Journey or of the daily challenge, if one waits in place of the saved board. Who runs the levels
    /// sets it.
    /// </summary>
    public Func<bool> LevelBegins { get; set; } = static () => false;

    /// <summary>The tray of the current layout, which sets it.</summary>
    public BottomStage? bottomStage { get; set; }

    /// <summary>What is left in the tray.</summary>
    public IReadOnlyList<BlockGroup> bottomGameObjectArr => bottomStage?.bottomGameObjectArr ?? [];

    /// <summary>Deals a new tray.</summary>
    public void creatWaitingGroup() => bottomStage?.CreatWaitingGroup();

    public void CheckGameOver(float delay) => bottomStage?.IsGameOver(delay);

    public void removeBlockGroup(TrayPiece piece) => bottomStage?.removeBlockGroup(piece);

    public bool readBottomArrRecord() => bottomStage?.readBottomArrRecord() ?? false;
}
