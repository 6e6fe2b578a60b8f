using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Level;

/// <summary>On the last page of a round: counts its experience, shows it below the result, and sees to it that a new level is celebrated.</summary>
public sealed class RoundExperience : Component, IShownWithTag
{
    /// <summary>In front of the page, or of the next round if the player doesn't wait for it.</summary>
    private readonly Opening levelUp = new(OpeningRank.Reward, DudoZuza.PopupLevelUpAnimation)
    {
        Scope = OpeningScope.Mode,
        Page = DudoZuza.GameOverDialog,
        Patience = TimeSpan.FromSeconds(5),
    };

    [FromDrawing("player-level")] private LevelProgress bar = null!;

    private bool isCelebrated;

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
        if (bar.Owner.Active || !(page._Content.Active || page.newRecord.Owner.Active)) return;
        bar.Owner.Active = true;
        bar.ChangeProgress(Celebrate);
    }

    private void Celebrate()
    {
        if (isCelebrated) return;
        isCelebrated = true;
        PopupManger.Instance.Gate.Ask(levelUp);
    }
}
