using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// The developer's panel. Each of its rows is a line in <c>developer-panel.svg</c> that names a method: one of these, or one of a
/// component that the row itself adds.
/// </summary>
public sealed class TQTestConfig : Component
{
    [FromDrawing] private Label facts = null!;
    [FromDrawing] private Caption tips = null!;
    [FromDrawing] private SceneObject panel = null!;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>At once: whoever tries something out wants to see the game.</summary>
    public static void Close() => PopupManger.Instance.recyclePopLayer(DudoZuza.TQTestConfig);

    public void ClosePopup() => Close();

    /// <summary>Shows a page over the rows: a hidden part of the panel, or a drawing of its own, which is read only now.</summary>
    public void Open(string page)
    {
        if (panel.Find(page) is not { } found)
        {
            found = Drawings.Load(page).Copy(panel);
            found.Name = page;
        }

        found.Active = true;
    }

    /// <summary>Opens a popup in place of the panel, as if the game had done it. Some miss what only another round or level has.</summary>
    public void OpenPopup(int id)
    {
        Close();
        var popup = (DudoZuza)id;
        try
        {
            if (IsWhole(popup)) PopupManger.Instance.show(popup);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            PopupManger.Instance.recyclePopLayer(popup);
        }

        if (PopupManger.Has(popup) && PopupManger.Instance.IsExistDialog(popup) is null) ToastManager.Instance.ShowNewNormalToast("This popup can't open here");
    }

    /// <summary>The round on one of the classic boards, as it was left there. Lessons lie over the usual one, so they end.</summary>
    public void PlayOn(int board)
    {
        Owner.Stage.GetAll<Guidance>().ForEach(static lessons => lessons.skipGuide());
        PopupManger.Instance.JumpScene();
        GameScene.Instance.EnterRound(board);
    }

    /// <summary>Answers for the store, which this game has none of.</summary>
    public void Buy(int purchase)
    {
        Close();
        EventManager.Instance.PostBuyConsumeSuccess(purchase);
    }

    public void FailToBuy(int purchase)
    {
        Close();
        EventManager.Instance.PostBuyConsumeFail(purchase);
    }

    /// <summary>As if the player had clicked on an ad: after enough of them he gets other ad units.</summary>
    public void TestIVTCallBack() => IVT.IVTManager.Instance.ClickAdsCallBack(banner: false);

    /// <summary>Tells the server what those clicks would have told it.</summary>
    public void TestHttp() => HttpHelper.HttpManager.Instance?.ReportBlackListUser();

    public void ShowSheet(string drawing)
    {
        Drawings.Load(drawing).Copy(Owner.Parent!);
        Close();
    }

    /// <summary>They are the story's: a player who has no way into it yet has none.</summary>
    public void AddStar(int count)
    {
        MiniGame.StarDataControl.UpdateStarCount(count);
        ToastManager.Instance.ShowNewNormalToast(MiniGame.MiniGameStrategyManager.Current.IsMiniGameOpen
            ? $"{MiniGame.StarDataControl.GetStarCount()} stars"
            : "The story isn't open yet");
    }

    public void SetTipsSwitch()
    {
        GameConfig.TQToastSwitch = !GameConfig.TQToastSwitch;
        ShowTipsSwitch();
    }

    /// <summary>Lets the figures of the board slide in beside it, or away.</summary>
    public void ChessInfo() => Owner.Stage.GetAll<DebugComponent>().ForEach(static info => info.ChangeDebugPosition());

    /// <summary>All labels take their texts and fonts anew.</summary>
    public void ChangeCurAllTmp() => Localization.Localization.Use(Owner.Stage.Texts);

    protected override void OnStarted()
    {
        facts.Text = string.Join("   ", Facts());
        ShowTipsSwitch();
    }

    /// <summary>Not those that show what only another screen has: they would be empty, or without a way out.</summary>
    private static bool IsWhole(DudoZuza id) => id switch
    {
        DudoZuza.PuzzleGameOver or DudoZuza.MiniScenePuzzleGame => false,
        DudoZuza.PopupSurvey => Survey.SurveyManager.Instance.ListData.Count > 0,
        DudoZuza.PuzzleLevelUnlockPopup => ZaroRivi.Level.LevelManager.Instance.LevelSwitch,
        DudoZuza.PopupFreeRotateJewel => HotFixTag.TopProgressJewel.Instance is not null,
        DudoZuza.MiniSceneLockGuidePopup => MiniGame.DataManager.Instance.GetCurrentScene() is not null,
        _ => true,
    };

    private static IEnumerable<string> Facts()
    {
        yield return $"Segment: {GameConfig.SegmentID}";
        yield return $"PutCount: {High.placedBlock.Count}";
        yield return $"ComboCount: {High.roundCombo3Count}";
        yield return $"OriginalScore: {High.oldScore}";
        yield return $"OriginalBestScore: {High.oldBestScore}";
        yield return FormattableString.Invariant($"棋盘复杂度：{Tool.getWeightValue(High.chessData):0.##}");
        if (GameConfig.ScriptDifficulty) yield return $"Script: {High.classicScriptName} ({High.classicScriptTs})";
    }

    private void ShowTipsSwitch() => tips.Text = GameConfig.TQToastSwitch ? "干扰提示 On" : "干扰提示 Off";
}
