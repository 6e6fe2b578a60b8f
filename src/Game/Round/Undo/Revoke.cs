using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The undo button. It takes the last placement back: tiles grow where they had lain, the piece returns to its slot. Where the
/// settings don't give it away it costs a short moment in the courtyard.
/// </summary>
public sealed class Revoke : Component
{
    private const float growSeconds = 0.3f;

    /// <summary>As ads and reports know it.</summary>
    private const string tag = "undo";

    /// <summary>How much of the button is seen while nothing can be taken back.</summary>
    private const float idleAlpha = 0.4f;

    [FromDrawing("undo-watch-badge")] private SceneObject price = null!;

    private Undo undo = null!;

    static Revoke() => StaticState.OnReset(() => Instance = null);

    public static Revoke? Instance { get; private set; }

    /// <summary>There is something to take back.</summary>
    public bool IsPossible => undo.Refusal is null;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private static bool IsFree => EventDataManger.Instance.UndoIsFree();

    /// <summary>Nothing fits any more, and the player hasn't been told yet what comes of it.</summary>
    private static LastLook? LastLook => PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup)?.Get<LastLook>();

    private static bool IsInRound => Low.gameState == RoundStage.Playing || LastLook is not null;

    public void RevokeClick()
    {
        if (!IsInRound) return;

        // After the fatal slip there is no time for a question.
        if (IsFree || !EventDataManger.Instance.UndoAsksFirst() || !IsPossible || LastLook is not null) ifCanRevoke();
        else if (PopupManger.Instance.IsExistDialog(DudoZuza.Revoction) is null) PopupManger.Instance.show(DudoZuza.Revoction);
    }

    /// <summary>Does it, or asks for the moment that pays, or notes why neither can be.</summary>
    public void ifCanRevoke()
    {
        if (!IsFree) EventDataManger.Instance.ShouldShowRewardVideo(tag);
        if (undo.Refusal is { } reason)
        {
            Refuse(reason);
            return;
        }

        Low.clickRevoke++;
        if (IsFree)
        {
            revoke(true);
            return;
        }

        Low.shouldShowRewardViedo++;
        if (PlatformBridge.isRewardVideoReady()) PlatformBridge.showRewardVideoAd(tag, revoke);
        else Refuse("2");
    }

    /// <summary>The moment is over. The round may have ended, or begun anew, while it was asked for.</summary>
    public void revoke(bool isAdFinish)
    {
        if (!isAdFinish || !IsPossible || !IsInRound) return;
        BlockGroup.FinishDrop();
        BlockGroupRotate.Instance?.closeRotateModel();
        var praised = Praised();
        DataStorage.Together(undo.Take);
        if (Praised() != praised) EffectManager.Withdraw();

        // When the tiles grow: now the moment still covers them.
        After(0, static () => AudioManager.Instance.PlayFile("undo"));
        ShowRecord();

        // If nothing fitted after the move, the next start would end the round: that board is on disk already.
        DataStorage.Write();
    }

    protected override void OnCreated()
    {
        Instance = this;
        var rules = RoundRules.Current;
        undo = new(rules.State, ScoreManager.Instance, rules.Tray);
        rules.Hooks.SaveUndo = undo.Save;
        rules.State.Classic.Latest = new(rules.State);
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.PlacedBlockGroup, ShowWhetherItCan);
        this.Listen(EventId.ReplayGame, ShowWhetherItCan);
        ShowWhetherItCan();
    }

    protected override void OnDestroyed()
    {
        RoundRules.Current.Hooks.SaveUndo = () => { };
        if (Instance == this) Instance = null;
    }

    /// <summary>
    /// The button says whether there is something to take back. Where an undo has its price, a press in vain is counted:
    /// it tells how often players would like one.
    /// </summary>
    public void ShowWhetherItCan()
    {
        var button = Owner.GetOrAdd<Group>();
        button.Interactable = IsPossible || !IsFree;
        button.Alpha = IsPossible ? 1 : idleAlpha;
        price.Active = !IsFree;
    }

    /// <summary>What words and points over the bed tell of. Those of an earlier move may stay.</summary>
    private static (int, bool, int) Praised() => (High.eliminateNumber, High.newHightScore, Low.breakBestType);

    private void Refuse(string reason)
    {
        Low.revocationTipsCount++;
        Low.revocationTipsType = string.IsNullOrEmpty(Low.revocationTipsType) ? reason : $"{Low.revocationTipsType},{reason}";
        Low.clickRevokeFail++;
        DataStorage.setLdata();
    }

    /// <summary>All that can be seen follows the record, whatever was under way.</summary>
    private void ShowRecord()
    {
        var (board, views) = (High.chessData, ChessManager.Instance.chessObject);
        for (var x = 0; x < board.GetLength(0); x++)
        {
            for (var y = 0; y < board.GetLength(1); y++)
            {
                if ((views[x, y]?.blockTag ?? 0) != board[x, y]) Show(x, y, board[x, y]);
            }
        }

        LastLook?.Withdraw();
        if (!High.newHightScore) GameScene.Instance.removeNewRecordEffect();
        EventManager.Instance.PostChangeShopRotateCount();
        ShowWhetherItCan();
    }

    private static void Show(int x, int y, int code)
    {
        if (ChessManager.Instance.Take(x, y) is { } old) old.Owner.ScaleTo(0, growSeconds).OnDone(old.DestroySelf);
        if (code == 0) return;
        var cell = BlockManager.creatOneBlock(code, x, y).Owner;
        cell.Scale = default;
        cell.ScaleTo(1, growSeconds);
    }
}
