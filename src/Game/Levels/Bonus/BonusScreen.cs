/*
 * Plays one bonus level by the rules of BonusMode. The manager's chosen level is taken once, when
 * the screen is built, and Prepare writes its cells into the record. Won notes in hasJars whether
 * there are jars to choose from, and GoOn later reads that to show them or leave.
 */
using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A bonus level on the screen. It begins anew whenever it is entered.</summary>
public sealed class BonusScreen : PuzzleScreen
{
    private readonly BonusMode rules;
    private bool hasJars;

    /// <summary>
    /// A level must be chosen in the manager before this runs, or it throws.
    /// </summary>
    public BonusScreen(GameScene scene) : base(scene) =>
        rules = new(RoundState.Current, Manager.CurrentLevelData ?? throw new InvalidOperationException("No bonus level was chosen."));

    public override Mode Rules => rules;

    /// <summary>Without a number: the list of the day, where the player chose it, has none either.</summary>
    public override TextKey Title { get; } = new("home_bonus_button");

    public override LevelGoal Goal => rules.Goal;

    /// <summary>
    /// Looked up by the level's degree. A degree that the rewards don't list gives an empty list,
    /// and then a win leads straight out.
    /// </summary>
    public override IReadOnlyList<int> Jars => Manager.Settings.Rewards.GetValueOrDefault(rules.Level.degree) ?? [];

    protected override bool IsNew => true;

    private static BonusManager Manager => BonusManager.Instance;

    public override void Won()
    {
        SendBonusEvents.SendBonusLevelWin();
        // SetCurrentItemFinish stands first so that it runs even for a level without jars.
        hasJars = Manager.SetCurrentItemFinish() && Jars.Count > 0;
        if (hasJars) PopupSpecialLevelGameReward.PayFirst(Jars);
        base.Won();
    }

    public override void GoOn()
    {
        Manager.OfferAd(eBonusInterstitial.BonusWin);
        if (!hasJars)
        {
            Manager.ExitBonusGame();
            return;
        }

        ShowJars();
    }

    public override void Lose()
    {
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "level_fail");
        SendBonusEvents.SendBonusLevelLose("BonusLevelLose");
        PlatformBridge.LogAppEvent("bonus_level_lose");
        rules.ForgetPlaced();
        Manager.OfferAd(eBonusInterstitial.BonusLose);
    }

    public override void TryAgain()
    {
        ReportRestart();
        base.TryAgain();
    }

    public override void GiveUp() => Manager.ExitBonusGame();

    protected override void Prepare()
    {
        RecordData.resetBonusData();
        RecordData.BottomBlock = new string?[rules.Level.blockGroupIdPos.Count];
        // Cells are written after the reset, onto a cleared record.
        foreach (var (x, y, code) in LevelCells.Read(rules.Level.blockIds)) High.bonusChessData[x, y] = code;
        ScoreManager.Instance.ClearCollectionCount();
    }
}
