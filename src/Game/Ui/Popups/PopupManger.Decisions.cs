using Survey;

namespace Patio.Game;

// Popups that come by themselves.
public sealed partial class PopupManger
{
    private readonly Opening starRequest = new(OpeningRank.Rating, DudoZuza.RateUs)
    {
        Scope = OpeningScope.Mode,
        Seen = static () => StarRequests.NoteSeen(RecordData.lData),
    };

    private readonly Opening survey = new(OpeningRank.Rating, DudoZuza.PopupSurvey) { Scope = OpeningScope.Mode };

    /// <summary>The player is asked for stars now or in a moment, so other dialogs hold back.</summary>
    public bool ShowRateUs => Gate.IsWaiting(starRequest) || starRequest.IsOpen();

    /// <summary>
    /// Decides what comes: the first lesson or the saved round (1003), a request for stars or nothing (1002), a
    /// survey or nothing (1013), a second chance or the end of the round (1001).
    /// </summary>
    public void judgeShow(DudoZuza id)
    {
        switch (id)
        {
            case DudoZuza.Guide:
                BeginOrGoOn();
                break;
            case DudoZuza.RateUs:
                if (Has(DudoZuza.RateUs) && PlatformBridge.HasStorePage && StarRequests.IsDue(RecordData.lData, Host.MayAskForStars)) Gate.Ask(starRequest);
                break;
            case DudoZuza.PopupSurvey:
                if (SurveyManager.Instance.IsDue(RecordData.hData.sumCount)) Gate.Ask(survey);
                break;
            case DudoZuza.SecondChance:
                if (IsSecondChanceDue) EventDataManger.Instance.TopicShuldShowRewardVideo();
                if (HasSecondChance) Gate.CountOffer();
                if (HasSecondChance) ShowUnasked(DudoZuza.SecondChance);
                else show(DudoZuza.GameOverDialog);
                break;
        }
    }

    /// <summary>One is to be had in this round, which was not offered yet.</summary>
    public static bool HasSecondChance => IsSecondChanceDue && PlatformBridge.isRewardVideoReady();

    private static bool IsSecondChanceDue => GameConfig.isShowSecodChance && !RecordData.lData.secondChanceShow && Has(DudoZuza.SecondChance);

    private void BeginOrGoOn()
    {
        var player = RecordData.lData;
        if (!Host.IsJourney && !FirstRound.AreLessonsOver && Host.Guidance is not null)
        {
            show(DudoZuza.Guide);
            return;
        }

        // In a game without lessons there is nothing to learn. Without this the hold slot would never come.
        if (!Host.IsJourney) player.guideLevel = FirstRound.LessonsOver;
        player.gameState = RoundStage.Playing;
        EventDataManger.Instance.OnGuideComplete();
        Host.readRecord();
    }
}
