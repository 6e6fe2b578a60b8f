using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A special level on the screen. The next stage comes as soon as one is done; who loses begins that one again.</summary>
public sealed class SpecialScreen : PuzzleScreen
{
    private readonly IReadOnlyList<SpecialStage> stages;
    private readonly int levels;
    private int stage;
    private SpecialMode rules = null!;

    public SpecialScreen(GameScene scene) : base(scene)
    {
        var all = SpecialStage.Load(GameConfig.GameModel);
        levels = all.Count;
        stages = all[Low.completeBonusLevel % levels];
        Lay();
    }

    public override Mode Rules => rules;

    public override TextKey Title => new("bonus_level_title", Low.completeBonusLevel + 1);

    public override LevelGoal Goal => rules.Goal;

    /// <summary>As full as those of the hardest bonus levels.</summary>
    public override IReadOnlyList<int> Jars => BonusManager.Instance.Settings.Rewards.MaxBy(static jars => jars.Key).Value ?? [];

    protected override bool IsNew => true;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public override void Won()
    {
        if (stage + 1 == stages.Count)
        {
            base.Won();
            return;
        }

        stage++;
        Lay();
        Scene.Run(Delay.Run(RoundState.Current.Here(() => Renew(isPlayAnimation: true)), 1));
    }

    public override void GoOn()
    {
        Low.completeBonusLevel++;
        if (Low.loopBonus == -1 && Low.completeBonusLevel >= levels) Low.loopBonus = 2;
        DataStorage.setLdata();
        PayFirstJar();
        PopupManger.Instance.show(DudoZuza.SpecialLevelGameReward);
    }

    public override void LeaveJars(int opened, int turns) => BonusManager.Instance.ExitBonusGame(opened, turns);

    public override void GiveUp() => BonusManager.Instance.ExitBonusGame();

    protected override void Prepare()
    {
        RecordData.resetBonusData();
        RecordData.BottomBlock = new string?[stages[stage].blockGroupIds.Count];
        foreach (var (x, y, code) in LevelCells.Read(stages[stage].blockIds)) High.bonusChessData[x, y] = code;
        ScoreManager.Instance.ClearCollectionCount();
    }

    private void Lay() => rules = new(RoundState.Current, stages[stage]);
}
