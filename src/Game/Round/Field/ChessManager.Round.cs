namespace Patio.Game;

// The way from the round to its tray.
public sealed partial class ChessManager
{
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
