using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Level;

/// <summary>On the last page of a round: counts its experience, shows it with the result, and sees to it that a new level is celebrated.</summary>
public sealed class RoundExperience : Component, IShownWithTag
{
    private readonly Opening levelUp = new(OpeningRank.Reward, DudoZuza.PopupLevelUpAnimation)
    {
        Scope = OpeningScope.Mode,
        Page = DudoZuza.GameOverDialog,
        IsWanted = static () => IsBetweenRounds,
    };

    [FromDrawing("player-level")] private LevelProgress bar = null!;

    /// <summary>The one below a new best score, where that lies elsewhere than the usual result.</summary>
    [FromDrawing(Optional = true)] private LevelProgress? recordLevel = null;

    private bool isCelebrated;

    /// <summary>The page is there, or the next round has no piece yet: who doesn't wait for his new level sees it then.</summary>
    public static bool IsBetweenRounds => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null || RecordData.hData.placedBlock.Count == 0;

    private static LevelManager Levels => LevelManager.Instance;

    public void Shown(int tag)
    {
        if (!Levels.LevelSwitch) return;
        Levels.ChangeCurrentLevel();
        DataStorage.setLdata();
        isCelebrated = Levels.UpLevel == RecordData.lData.currentLevel;
        Listen(call => ScoreManager.Instance.ScoreChangeEndEvent += call, call => ScoreManager.Instance.ScoreChangeEndEvent -= call, ShowBar);
    }

    protected override void OnDestroyed()
    {
        if (Levels.LevelSwitch) Celebrate();
    }

    /// <summary>The score in the top bar may have counted up, long before the result is there.</summary>
    private void ShowBar()
    {
        var page = Get<GameOverDialogIcons>()!;
        var isRecord = page.newRecord.Owner.Active;
        var shown = isRecord ? recordLevel ?? bar : bar;
        if (shown.Owner.Active || !(page._Content.Active || isRecord)) return;
        shown.Owner.Active = true;
        shown.ChangeProgress(Celebrate);
    }

    private void Celebrate()
    {
        if (isCelebrated) return;
        isCelebrated = true;
        PopupManger.Instance.Gate.Ask(levelUp);
    }
}
