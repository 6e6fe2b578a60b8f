using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>How a player handles the pieces, counted from the left: 0, 1, 2, and 3 in the hold slot.</summary>
public partial class PlayedGame
{
    /// <summary>The pieces that can be seen, from left to right.</summary>
    public IReadOnlyList<BlockGroup> Pieces => [.. HoldBottomStage.Instance!.Shown().OrderBy(piece => piece.positionIndex)];

    public BlockGroup Piece(int slot) => Pieces.Single(piece => piece.positionIndex == slot - 1);

    /// <summary>
    /// Begins the game with a round that was left like this. Pieces are given by their shapes' ids, 0 for none; the board as
    /// <see cref="BoardPicture"/> has it.
    /// </summary>
    public void Lay(int[] tray, string? board = null, int hold = 0, int score = 0)
    {
        ScoreManager.Instance.setScore(score);
        RecordData.lData.gameState = 1;

        // He comes back to this round, and has heard of the other modes.
        GameScene.curGameState = 1;
        RecordData.hData.isShowedFirstGuideDialog = RecordData.hData.firstShowOrClickBonus = true;
        RecordData.hData.chessData = board is null ? new int[10, 10] : BoardPicture.Read(board);
        RecordData.hData.bottomBlock = [.. tray.Select((id, slot) => Entry(id, slot))];
        RecordData.hData.holdBottomBlock = [Entry(hold, 3)];
        Close();
        Start();
        Run(0.5);

        static string? Entry(int id, int slot) => id == 0 ? null : new TrayEntry(id, 1, slot - 1).ToString();
    }

    /// <summary>Lays a piece on the board: the highest cell of its first column comes to lie on that cell.</summary>
    public void Place(int slot, int x, int y)
    {
        Hover(slot, x, y);
        Release();
        Run(0.3);
    }

    /// <summary>Holds a piece over the board, where it would be dropped on that cell.</summary>
    public void Hover(int slot, int x, int y)
    {
        var piece = Piece(slot);
        Press(piece.Owner.WorldPosition);
        Run(0.2);
        var bed = LayerManager.Instance.chessBoardLayer;
        var target = bed.ToWorld(ChessManager.Instance.Grid.Centre(x, y));

        // The piece doesn't always go as far as the hand, which stays in the window.
        var (room, speed) = (Stage.CanvasSize / 2, BlockGroupMoveData.Instance.GroupMoveSpeed);
        for (var tries = 0; tries < 20 && (target - Cell()).Length() > 5; tries++)
            MoveTo(Vector2.Clamp(Stage.Pointer.Position + (target - Cell()) / speed, -room, room), 0.1);

        // Where its tile would land, however large the piece is in the hand.
        Vector2 Cell() => bed.ToWorld(bed.PlaceOf(piece.Owner) + piece.blocks[0].TouchStartPosition);
    }

    /// <summary>Puts a piece into the hold slot.</summary>
    public void Hold(int slot)
    {
        Drag(Piece(slot).Owner.WorldPosition, HoldBottomStage.Instance!.backups.Dish.WorldPosition, 0.4);
        Run(0.3);
    }

    /// <summary>After a move that has filled the star bar, waits for the turns. If there is a panel, nothing else can be touched until the player has taken them.</summary>
    public void TakeReward()
    {
        if (HotFixTag.TopProgress.Instance?.Rewards.AreDue != true || RecordData.lData.gameState != 1 || RoundRules.Current.Tray.IsOver) return;
        if (HotFixTag.TopProgress.Instance.ProgressData.HasPanel)
        {
            RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate) is not null);
            Run(1);
            Click("collect-button");
        }

        RunUntil(() => !HotFixTag.TopProgress.Instance!.Rewards.AreDue);
        Run(0.5);
    }
}
