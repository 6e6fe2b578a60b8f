using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A special level on the screen. The next stage comes as soon as one is done; who loses begins that one again.</summary>
public sealed class SpecialScreen : PuzzleScreen
{
    private const float secondsToSeeTheStage = 1;

    private readonly IReadOnlyList<SpecialStage> stages;
    private readonly int levels;
    private int stage;
    private SpecialMode rules = null!;

    public SpecialScreen(GameScene scene) : base(scene)
    {
        (levels, stages) = SpecialStage.Next(GameConfig.GameModel);
        Lay();
    }

    public override Mode Rules => rules;

    public override TextKey Title { get; } = new("bonus_level_title", Low.completeBonusLevel + 1);

    public override LevelGoal Goal => rules.Goal;

    /// <summary>As full as those of the hardest bonus levels.</summary>
    public override IReadOnlyList<int> Jars => BonusManager.Instance.Settings.Rewards.MaxBy(static jars => jars.Key).Value ?? [];

    /// <summary>How many stages the level has, and how many of them are done.</summary>
    public (int Done, int All) Stages => (stage, stages.Count);

    public SpecialMode Stage => rules;

    protected override bool IsNew => true;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public override void Won()
    {
        if (stage + 1 == stages.Count)
        {
            Count();
            base.Won();
            return;
        }

        stage++;
        Lay();
        AudioManager.Instance.OpenBoxAudio();
        Scene.Run(Delay.Run(RoundState.Current.Here(Next), secondsToSeeTheStage));
    }

    public override void GoOn()
    {
        PayFirstJar();
        PopupManger.Instance.show(DudoZuza.SpecialLevelGameReward);
    }

    public override void LeaveJars(int opened, int turns) => BonusManager.Instance.ExitBonusGame(opened, turns);

    public override void GiveUp() => BonusManager.Instance.ExitBonusGame();

    protected override void Prepare()
    {
        RecordData.resetBonusData();
        RecordData.BottomBlock = new string?[SpecialStage.InTray];
        foreach (var (x, y, code) in LevelCells.Read(stages[stage].blockIds)) High.bonusChessData[x, y] = code;
        ScoreManager.Instance.ClearCollectionCount();
    }

    /// <summary>At once: whoever closes the window now has won all the same.</summary>
    private void Count()
    {
        Low.completeBonusLevel++;
        if (Low.loopBonus == -1 && Low.completeBonusLevel >= levels) Low.loopBonus = 2;
        DataStorage.setLdata();
    }

    private void Next()
    {
        Renew(isPlayAnimation: true);
        PopupManger.Instance.show(DudoZuza.PopupLevelGaemTarget);
    }

    private void Lay() => rules = new(RoundState.Current, stages[stage], GameConfig.GameModel == GameConfig.EndingModel ? SpecialStage.InTray : null);
}
