using Patio.Engine;
using Patio.Game;
using ZaroRivi;
using static PuzzleGame.PuzzleGameData;

namespace PuzzleGame;

/// <summary>
/// Lays the first two pieces of the first picture together with the player: a paw shows the way, their places glow, and all other
/// pieces wait. Only where the settings want it, since who comes here has learned to drag.
/// </summary>
public sealed class PuzzleGuideLayer : Component
{
    private const int piecesToLay = 2;
    private const float greyAlpha = 0.4f;

    /// <summary>A piece that goes back has arrived by then.</summary>
    private const float secondsToSettle = 0.4f;

    private GuideHand hand = null!;
    private SceneObject? glow;

    /// <summary>The button for hints, which makes way.</summary>
    private Group hint = null!;
    private int shown = Nobody;
    private float wait = secondsToSettle;

    private static PuzzleSceneControl Control => PuzzleSceneControl.Instance!;

    private static int First => Control.Rules.Tray.First();

    public static bool IsWanted(PuzzleGameData game) => game.LevelId == 0 && !RecordData.lData.PuzzleGuideTag && EventDataManger.Instance.HasJigsawGuide();

    /// <summary>Only the first piece may be taken.</summary>
    public bool Wants(PuzzleBlockGroup piece) => piece.Id == First;

    protected override void OnCreated()
    {
        hand = Drawings.Load("guide").Find("guide-hand")!.Copy(Owner).Get<GuideHand>()!;
        hint = Control.Owner.Find("hint-tool")!.GetOrAdd<Group>();
        (hint.Alpha, hint.Interactable) = (0, false);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, BeginAnew);
    }

    protected override void OnStep()
    {
        var (game, rules) = (Control.GameData, Control.Rules);
        if (game.GameState != PuzzleGameState.GameRun || rules.Tray.Count == 0 || Control.Pieces.Count - rules.Tray.Count >= piecesToLay)
        {
            Close();
        }
        else if (game.TouchId != Nobody)
        {
            BeginAnew();
        }
        else if (shown != First && (wait -= Time.StepTime) <= 0)
        {
            Show(Control.Pieces[First]);
        }
    }

    protected override void OnDestroyed()
    {
        glow?.Destroy();
        (hint.Alpha, hint.Interactable) = (1, true);
    }

    /// <summary>The piece is in the player's hand, or lies elsewhere in another window: the way is shown again once it rests.</summary>
    private void BeginAnew()
    {
        hand.Stop();
        (shown, wait) = (Nobody, secondsToSettle);
    }

    private void Show(PuzzleBlockGroup piece)
    {
        (shown, wait) = (piece.Id, secondsToSettle);
        foreach (var other in Control.Pieces.Values) other.Owner.GetOrAdd<Group>().Alpha = other == piece || Control.Rules.ChessIndex(other.Id) is not null ? 1 : greyAlpha;

        var (board, home) = (Control.GameData.Board, piece.GroupData.chessIndex);
        glow?.Destroy();
        glow = new("place-glow", Control.Laid);
        (int X, int Y)[] cells = [.. piece.GroupData.Offsets.Select(cell => (home.Column + cell.Column, -home.Row - cell.Row))];
        foreach (var (x, y) in cells)
        {
            var mark = AssetManager.Instance.GetLastOnceTipsParticle();
            mark.AttachTo(glow);
            (mark.Position, mark.Scale) = (board.Centre(-y, x), new(PuzzleChessManager.BlockSize / mark.Size.X));
            mark.Get<VudeHintTips>()!.SetHintLight(VudeHintTips.EdgesOf(cells, x, y));
        }

        hand.Lead(piece.Owner.WorldPosition, Control.Laid.ToWorld(board.Centre(home.Row, home.Column) - piece.Anchor), 1);
    }

    private void Close()
    {
        foreach (var piece in Control.Pieces.Values) piece.Owner.GetOrAdd<Group>().Alpha = 1;
        RecordData.lData.PuzzleGuideTag = true;
        DataStorage.setLdata();
        Owner.Destroy();
    }
}
