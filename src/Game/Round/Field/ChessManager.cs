using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// The bed on the screen: a view for each filled cell, ordered so that lower rows lie over higher ones, and the print that
/// shows where a dragged piece would land. What fits is up to the rules; the record holds the board.
/// </summary>
public sealed partial class ChessManager : MonoSingleton<ChessManager>
{
    /// <summary>A piece is in the player's hand. There is only one hand.</summary>
    public bool isDownTarget { get; set; }

    /// <summary>The view of each filled cell, by column and row.</summary>
    public Block?[,] chessObject { get; private set; } = new Block?[0, 0];

    /// <summary>The tray of the current layout, which sets it.</summary>
    public IBottomStage? bottomStage { get; set; }

    public BoardGrid Grid => new(GameConfig.chessRank, new(GameConfig.blockWidth, GameConfig.blockHeight));

    private static SceneObject Layer => LayerManager.Instance.chessBoardLayer;

    public bool ifCanPlaceInPoint(TrayPiece piece, int x, int y) => Fits.At(RoundState.Current.Board, piece.Shape, x, y);

    public bool ifCanPlace(TrayPiece piece) => Fits.Anywhere(RoundState.Current.Board, piece.Shape);

    /// <summary>Whether a turn could make it fit, or none is needed.</summary>
    public bool ifBlockGroupCanPlace(TrayPiece piece) => ShapeTable.Current.Family(piece.Shape).Any(turned => Fits.Anywhere(RoundState.Current.Board, turned));

    /// <summary>Where the views of a row belong.</summary>
    public SceneObject RowLayer(int y) => Layer.Children[Math.Clamp(GameConfig.chessRank - 1 - y, 0, Layer.Children.Count - 1)];

    /// <summary>Shows where a piece would land, its anchor in that cell.</summary>
    public void showBlockPo(Shape shape, int x, int y) { }

    public void hideBlockPo() { }

    /// <summary>Prepares an empty bed of the current size.</summary>
    public void initChessStatus() { }

    /// <summary>Lays the saved board.</summary>
    public void readChessRecord() { }

    /// <summary>Puts a level's starting cells into a board and shows them.</summary>
    public void CreateBlock(IEnumerable<int> levelCodes, int[,] board) { }

    /// <summary>Takes everything off the bed. The record stays.</summary>
    public void ClearChessData() { }

    public void creatWaitingGroup() => bottomStage?.CreatWaitingGroup();

    public void CheckGameOver(float delay) => bottomStage?.IsGameOver(delay);

    public void removeBlockGroup(TrayPiece piece) => bottomStage?.removeBlockGroup(piece);

    public void analyzeBottomArr(string? entry) => bottomStage?.analyzeBottomArr(entry);

    public bool readBottomArrRecord() => bottomStage?.readBottomArrRecord() ?? false;
}
