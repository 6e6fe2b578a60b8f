using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// A level that is solved by thinking: a prepared board, given pieces, a goal. Bonus and special levels share the popups
/// around it, which ask here for all that they show and tell what the player has chosen.
/// </summary>
public abstract class PuzzleScreen(GameScene scene) : LevelScreen(scene), IHasJars
{
    /// <summary>The level on screen, if there is one.</summary>
    public static PuzzleScreen? Current => GameScene.Instance.Exists() ? GameScene.Instance.Screen as PuzzleScreen : null;

    /// <summary>How the popups name the level.</summary>
    public abstract TextKey Title { get; }

    public abstract LevelGoal Goal { get; }

    /// <summary>What the top bar says in place of the number that is left.</summary>
    public virtual string? Cleared => null;

    /// <summary>How far the player is. Where his own tiles count, more may be left than in the beginning.</summary>
    public virtual (int Done, int All) Progress => (Math.Max(0, Goal.Count - Goal.Left), Goal.Count);

    public abstract IReadOnlyList<int> Jars { get; }

    /// <summary>Seconds from the last clear to the popup. What flies to the goal must arrive before, and its number come to 0.</summary>
    private float SecondsToSeeTheWin => (Goal.IsFlowers ? 1.45f : 0.8f) + EventDataManger.Instance.GetLevelWonDelay();

    /// <summary>The player has seen that he has won.</summary>
    public abstract void GoOn();

    public void LeaveJars(int opened, int turns)
    {
        SendBonusEvents.SendBonusReward($"open{opened}reward");
        if (opened > 0) PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "get_reward");
        BonusManager.Instance.ExitBonusGame(opened, turns);
    }

    /// <summary>He has seen that he has lost, and how much was missing.</summary>
    public virtual void Lose() { }

    public virtual void TryAgain() => Scene.refreshGame(isClickRefresh: false, isPlayAnimation: true);

    public abstract void GiveUp();

    /// <summary>He presses the button that leads back.</summary>
    public virtual void Back() => GiveUp();

    public override void Restart()
    {
        ReportRestart();
        BonusManager.Instance.OfferAd(eBonusInterstitial.BonusRestart);
        base.Restart();
    }

    public override void NothingFits()
    {
        GameScene.curGameState = Whereabouts.BetweenRounds;
        PopupManger.Instance.ShowUnasked(DudoZuza.BonusPopupNoMoveLeft);
    }

    public override void Won() => Shield.Hold(SecondsToSeeTheWin, Celebrate);

    protected static void ReportRestart()
    {
        SendBonusEvents.SendBonusLevelLose("BonusLevelRestart");
        PlatformBridge.LogAppEvent("bonus_level_restart");
    }

    protected static void ShowJars()
    {
        SendBonusEvents.SendBonusReward("Show");
        PopupManger.Instance.ShowUnasked(DudoZuza.SpecialLevelGameReward);
    }

    private static void Celebrate()
    {
        AudioManager.Instance.OpenBoxAudio();
        PopupManger.Instance.ShowUnasked(DudoZuza.WellDoneDialog);
    }
}
