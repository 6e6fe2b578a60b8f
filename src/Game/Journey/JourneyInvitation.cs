using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// After his first rounds the way into Journey opens, without a word: the home screen tells of it when he comes there, or, if the
/// settings want it so, opens before his next round. Later he is told when a map will close soon.
/// </summary>
public sealed class JourneyInvitation : Component
{
    /// <summary>With this the home screen points to Journey, which the player doesn't know yet.</summary>
    public const int UnlockGuide = -1;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    protected override void OnEnabled()
    {
        this.Listen(EventId.GameOverDialog, Announce);
        this.Listen(EventId.StartReplayGame, ReportWayHome);
        this.Listen(EventId.StartRound, ShowJourneyGuide);
        this.Listen<bool>(EventId.EntryShortGuide, BeginWithJourney);
    }

    protected override void OnStarted() => Journey.HurryUp();

    /// <summary>The next thing that the player is shown is the way into Journey.</summary>
    public static bool IsNext => Journey.Strategy is { InterruptsRounds: true, IsNeedShowJourneyHomeBtn: true };

    /// <summary>Where the settings want it, the lessons lead to the map, whatever else opens Journey, and the first round waits behind it.</summary>
    private static void BeginWithJourney(bool areLessonsOver)
    {
        if (!areLessonsOver || High.isJourneyOpen || !Journey.Strategy.IsNeedShowJourneyButton || !StartPage.IsJourneyFirst(StartPage.Rule)) return;
        PlatformBridge.logESEvent("GuideOpenJoureny");
        Journey.OpenNextMap();
    }

    private static void Announce() => High.isShowGameOverPageHomeBtn |= !High.isShowedFirstGuideDialog && Journey.Strategy.IsNeedShowJourneyHomeBtn;

    /// <summary>The player has pressed any button of the last page, and this time all of them lead home.</summary>
    private static void ReportWayHome()
    {
        if (GameScene.Instance.Mode != PlayMode.Classic || RecordData.lData.gameState != RoundStage.Over || !IsNext) return;
        PlatformBridge.logESEvent("EndGameHomeButton", new Dictionary<string, object?> { ["Action"] = "Click" });
    }

    private static void ShowJourneyGuide()
    {
        // His lessons are no round yet.
        if (!FirstRound.AreLessonsOver) return;
        if (!Journey.Strategy.InterruptsRounds)
        {
            if (GameScene.Instance.Mode == PlayMode.Classic) Journey.BeginFirstMap();
            return;
        }

        if (!High.isShowGameOverPageHomeBtn || GameScene.Instance.Mode != PlayMode.Classic || !Journey.Strategy.IsNeedShowJourney) return;
        if (High.JourneyGuideIndex == 0) High.JourneyGuideIndex = 1;

        // It may have opened without a word, before the settings wanted it so.
        Journey.BeginFirstMap();
        (High.isShowedFirstGuideDialog, High.isShowGameOverPageHomeBtn) = (true, false);
        PopupManger.Instance.ShowUnasked(DudoZuza.JourneyPopupHome, UnlockGuide);
    }
}
