using BlockGroupDifficult;

namespace Patio.Game;

/// <summary>A Journey level on the screen.</summary>
public sealed class JourneyScreen(GameScene scene) : LevelScreen(scene)
{
    private const int firstGoal = 600;

    public override Mode Rules { get; } = new JourneyMode(RoundState.Current) { Offer = JourneyBaseDifficult.Instance };

    protected override bool IsNew => High.lastJourneyLevel != High.journeyLevel;

    public override void TakeUp(int model)
    {
        base.TakeUp(model);
        JourneyBaseDifficult.Instance.initBaseDifficult();
        JourneyBaseDifficult.Instance.InitDifficultType();
    }

    public override void NothingFits() => Renew(isPlayAnimation: false);

    public override void Won()
    {
        High.journeyLevel++;
        Leave();
    }

    protected override void Prepare()
    {
        RecordData.resetJourneyData();
        High.lastJourneyLevel = High.journeyLevel;
        High.journeyNeedScore = firstGoal;
    }
}
