namespace Patio.Game;

/// <summary>The tray on the screen as the round flow reaches it, through <see cref="ChessManager"/>. Each mode brings its own.</summary>
public interface IBottomStage
{
    /// <summary>Deals a new tray.</summary>
    void CreatWaitingGroup();

    /// <summary>A piece lies on the board now. The last one brings the next tray.</summary>
    void removeBlockGroup(TrayPiece piece);

    /// <summary>Looks after that many seconds whether any piece can be placed.</summary>
    void IsGameOver(float delay);

    /// <summary>Makes the piece that a record's entry describes; an empty entry makes none.</summary>
    void analyzeBottomArr(string? entry);

    /// <summary>Makes all saved pieces. False if there are none.</summary>
    bool readBottomArrRecord();
}
