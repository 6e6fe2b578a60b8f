using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A special level on the screen. The next stage comes as soon as one is done; who loses begins that one again.</summary>
public sealed class SpecialScreen : PuzzleScreen
{
    private const float secondsToSeeTheStage = 1.4f;
    private const float secondsToSweep = 0.3f;

    private readonly IReadOnlyList<SpecialStage> stages;
    private int stage;
    private SpecialMode rules = null!;

    public SpecialScreen(GameScene scene) : base(scene)
    {
        stages = SpecialStage.Next(GameConfig.GameModel).Stages;
        Lay();
    }

    public override Mode Rules => rules;

    public override TextKey Title { get; } = new("bonus_level_title", Low.completeBonusLevel + 1);

    public override LevelGoal Goal => rules.Goal;

    /// <summary>Where some tiles may stay, the bar has no room for more numbers.</summary>
    public override string? Cleared => GameConfig.GameModel == GameConfig.EndModel && GameConfig.congratulation_writing == "old" ? $"{Progress.Done}/{Progress.All}" : null;

    /// <summary>Where all must go, with the tiles of the pieces.</summary>
    public override (int Done, int All) Progress => GameConfig.GameModel == GameConfig.EndModel ? (rules.Cleared, rules.Tiles) : base.Progress;

    /// <summary>As full as those of the hardest bonus levels.</summary>
    public override IReadOnlyList<int> Jars => BonusManager.Instance.Settings.Rewards.OrderBy(static jars => jars.Key).LastOrDefault().Value ?? [];

    /// <summary>How many stages the level has, and how many of them are done.</summary>
    public (int Done, int All) Stages => (stage, stages.Count);

    public SpecialMode Stage => rules;

    protected override bool IsNew => true;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public override void Won()
    {
        if (stage + 1 == stages.Count)
        {
            // At once: whoever closes the window now has won all the same.
            Low.completeBonusLevel++;
            DataStorage.setLdata();
            PopupSpecialLevelGameReward.PayFirst(Jars);
            base.Won();
            return;
        }

        stage++;
        Lay();
        AudioManager.Instance.OpenBoxAudio();
        SweepBed();
        Shield.Hold(secondsToSeeTheStage, Next);
    }

    public override void GoOn()
    {
        if (Jars.Count > 0) ShowJars();
        else GiveUp();
    }

    public override void GiveUp() => BonusManager.Instance.ExitBonusGame();

    /// <summary>Such a level is offered only now and then: who has done something for it is asked.</summary>
    public override void Back()
    {
        if (stage > 0 || rules.Placed > 0) PopupManger.Instance.show(DudoZuza.LevelGameExit);
        else GiveUp();
    }

    protected override void Prepare()
    {
        RecordData.resetBonusData();
        RecordData.BottomBlock = new string?[SpecialStage.InTray];
        foreach (var (x, y, code) in LevelCells.Read(stages[stage].blockIds)) High.bonusChessData[x, y] = code;
        ScoreManager.Instance.ClearCollectionCount();
    }

    /// <summary>What may stay goes now, from left to right, and is heard.</summary>
    private void SweepBed()
    {
        var bed = ChessManager.Instance;
        if (Goal.Shown > 0) Scene.Owner.Timer(secondsToSweep).OnDone(static () => AudioManager.Instance.PlayDestroyAudio(1));
        for (var x = 0; x < GameConfig.chessRank; x++)
        {
            for (var y = 0; y < GameConfig.chessRank; y++)
            {
                if (bed.Take(x, y) is not { } cell) continue;
                cell.Owner.AttachTo(bed.RowLayer(0));
                cell.DelayDestroy(secondsToSweep + 0.04f * x);
            }
        }
    }

    private void Next()
    {
        Renew(isPlayAnimation: true);
        PopupManger.Instance.show(DudoZuza.PopupLevelGaemTarget);
    }

    private void Lay() => rules = new(RoundState.Current, stages[stage], GameConfig.GameModel == GameConfig.EndingModel ? SpecialStage.InTray : null);
}
