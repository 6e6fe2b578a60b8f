using BlockGroupDifficult;
using HotFixTag.Journey;

namespace Patio.Game;

/// <summary>
/// A Journey level on the screen. <see cref="JourneyManager"/> has prepared its record before the screen changes; dialogs lead
/// on from its end.
/// </summary>
public sealed class JourneyScreen : LevelScreen
{
    private readonly JourneyManager journey = JourneyManager.Instance;
    private readonly JourneyMode rules;

    public JourneyScreen(GameScene scene) : base(scene)
    {
        rules = new(RoundState.Current, journey.Goal, new Jewels(High, Surroundings.Random), journey.CurrentLevelData) { Offer = JourneyBaseDifficult.Instance };
        JourneyBaseDifficult.Instance.LevelProgress = () => journey.Goal.Progress;
        JourneyBaseDifficult.Instance.LevelDegree = () => journey.CurrentLevelData?.level_degree ?? 1;
    }

    public override Mode Rules => rules;

    /// <summary>The player is far enough for a second chance, and has one left or can earn it.</summary>
    public bool HasRevive => journey.Strategy.MayRevive(journey.Goal.Progress) && (High.journeyReviveFreeNum > 0 || PlatformBridge.isRewardVideoReady());

    protected override bool IsNew => false;

    public override void Renew(bool isPlayAnimation) => journey.EntranceGame(isNeedRefreshData: true);

    public override void Restart()
    {
        EventDataManger.Instance.JourneyLevelRestart();
        base.Restart();
    }

    /// <summary>The round goes on with other pieces.</summary>
    public void Revive()
    {
        rules.Rescue(RoundRules.Current.Tray);
        DataStorage.setHdata();
    }

    public override void NothingFits()
    {
        GameScene.curGameState = 3;
        if (HasRevive && PopupManger.Has(DudoZuza.JourneyPopupFailRevive)) PopupManger.Instance.show(DudoZuza.JourneyPopupFailRevive);
        else Lose();
    }

    /// <summary>No second chance, or none wanted.</summary>
    public void Lose()
    {
        journey.JourneyFail();
        if (PopupManger.Has(DudoZuza.JourneyPopupNoSpaceLeft)) PopupManger.Instance.show(DudoZuza.JourneyPopupNoSpaceLeft);
        else Renew(isPlayAnimation: false);
    }

    public override void Won()
    {
        GameScene.curGameState = 3;
        journey.WinLevel();
        if (PopupManger.Has(DudoZuza.JourneyPopupWellDone)) PopupManger.Instance.show(DudoZuza.JourneyPopupWellDone);
        else if (!journey.EntranceGame(isNeedRefreshData: false)) Leave();
    }

    protected override void Prepare() { }
}
