using HotFixTag.EventSystem;
using static Patio.Game.RoundFlow;

namespace Patio.Game;

/// <summary>
/// The classic round on the screen. Records change before the screen does, and a tray is dealt only when the offer knows of the
/// new round: the lists of steps keep that order.
/// </summary>
public sealed class ClassicScreen(GameScene scene) : ModeScreen
{
    public override Mode Rules => RoundState.Current.Classic;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public override void TakeUp(int model)
    {
        ClassicRecord.TakeUp(High, Low, model);
        if (High.chessData.GetLength(0) == GameConfig.chessRank) return;

        // A board of another size, from another version of the game, can't be played on.
        RecordData.resetData(false, false);
        High.score = 0;
    }

    public override void Begin()
    {
        if (PopupGuidance.IsDue)
        {
            Take(ExplainBoard);
            return;
        }

        switch (Low.gameState)
        {
            case RoundStage.NewPlayer: Take(BeginOrGoOnAfterLessons, ReportStart); break;
            case RoundStage.Playing: Take(Save, ReportStart, PutToolsAway, scene.readRecord); break;
            case RoundStage.Over: Take(Save, PutToolsAway, EndPackage, CheckDay); Renew(isPlayAnimation: false); break;
        }
    }

    public override void Renew(bool isPlayAnimation)
    {
        // The score of the last round is in the record longer than its bed.
        DataStorage.Together(() =>
            Take(CloseComboReward, EndStreak, RenewRecord, scene.removeNewRecordEffect, SoundStart, AskForOpinion, ClearScreen, Save, ShowNoPoints, ChooseOffer));
        if (isPlayAnimation) Take(EnterAndDeal, scene.PostRestartGame);
        else Take(Deal);
        Take(ReportStart, TellOfRound, TellOfReplay);
    }

    public override void Restart()
    {
        // Those of the last clear belong to the round that ends here, and may be its best score.
        ScoreManager.Instance.AddWaitingScore();
        if (RecordData.IsRoundPlayed)
        {
            PlatformBridge.Ads?.ShowInterstitialAds("restart", "replay");
            EventDataManger.Instance.roundOverData(replayGame: true);
        }

        RoundRules.Current.BestScores.BeatBestScore();
        Renew(isPlayAnimation: true);
    }

    /// <summary>Until the last page opens, the record says that the round goes on: who closes the window finds its end.</summary>
    public override void NothingFits()
    {
        EventCenter.Broadcast(EventId.Round_over);
        High.InUseOverReset = false;
        PopupManger.Instance.show(DudoZuza.PreventClickPopup);
        PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup)!.Get<LastLook>()!.Over = RoundState.Current.Here(End);
    }

    /// <summary>The page that ends the round, or a second chance.</summary>
    public void End()
    {
        // It would lie in front of the points of the last clear.
        EffectManager.Withdraw();

        // Whoever doesn't wait finds the whole result, too.
        ScoreManager.Instance.AddWaitingScore();
        if (GameConfig.propsBombIsUser == 1 || GameConfig.propsRocketIsUser == 1) return;
        if (GameConfig.forTamsel) scene.Run(Delay.Run(OpenLastPage, 0.8f));
        else Take(OpenLastPage);
    }

    private static void ExplainBoard() => PopupManger.Instance.show(DudoZuza.GuidancePopup);

    private static void Save() => DataStorage.setLdata();

    private static void BeginOrGoOnAfterLessons() => PopupManger.Instance.judgeShow(DudoZuza.Guide);

    private static void ReportStart() => EventDataManger.Instance.startGameScene();

    private static void PutToolsAway() => GameConfig.propsBombIsUser = GameConfig.propsRocketIsUser = 0;

    private static void RenewRecord() => RecordData.resetData(false, false);

    private void SoundStart() => scene.Run(Delay.Run(AudioManager.Instance.PlayDefaultStartAudio, 0.2f));

    private static void AskForOpinion()
    {
        PopupManger.Instance.judgeShow(DudoZuza.RateUs);
        PopupManger.Instance.judgeShow(DudoZuza.PopupSurvey);
    }

    private void ClearScreen() => scene.ClearGameSceneBlock();

    private static void ShowNoPoints()
    {
        ScoreManager.Instance.BeginRound();
        ScoreManager.Instance.SetClearCount(0);
    }

    private void ChooseOffer() => Rules.Offer.BeginRound();

    private static void EnterAndDeal() => Setting.Instance!.refreshAni();

    /// <summary>Whoever closes the window while a second chance is offered comes back to this round, and to the offer.</summary>
    private static void OpenLastPage()
    {
        (Low.gameState, GameScene.curGameState) = PopupManger.HasSecondChance ? (RoundStage.Playing, Whereabouts.ClassicRound) : (RoundStage.Over, Whereabouts.BetweenRounds);
        DataStorage.setLdata();
        PopupManger.Instance.judgeShow(DudoZuza.SecondChance);
    }
}
