using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;
using Tools;
using ZaroRivi.Level;
using static ZaroRivi.ImportPopup.ImportPopupConfig;

namespace ZaroRivi.ImportPopup;

/// <summary>Invites players of classic rounds to the jigsaw, if the settings want it. Where player levels open the pictures, these invite him.</summary>
public sealed class PuzzleInvitation : Component
{
    static PuzzleInvitation() => StaticState.OnReset(static () => Plan = null);

    /// <summary>Lasts until the game is closed. None if nobody is invited.</summary>
    public static AutoPopupManager? Plan { get; private set; }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    protected override void OnStarted()
    {
        if (!GameConfig.PuzzleModeSwitch || LevelManager.Instance.LevelSwitch || !JigsawScreen.IsThere) return;
        if (Plan is null)
        {
            // On a player's second day more of them may come, from the first one on.
            TimeTools.GetLoginDay(false);
            Plan = Make();
            Plan.DayFirstOpenPopup(Low.gameState == RoundStage.NewPlayer);
        }

        this.Listen(EventId.StartReplayGame, LeaveRound);
        this.Listen(EventId.NewRecord, static () => Plan.NormalImportPopup(MomentType.BestScore));
    }

    private static AutoPopupManager Make()
    {
        var settings = EventDataManger.Instance;
        var popup = new ImportPopupBaseData(
            ImportPopupType.Popup_PuzzleGuie, settings.GetPuzzleGuideCoolingTime(), settings.GetPuzzleGuideMoment(), settings.GetPuzzleGuidePopupPlan(), Low);
        var opening = new Opening(OpeningRank.Alert, DudoZuza.ChangeModel)
        {
            Scope = OpeningScope.Mode,

            // Between two rounds, or not at all: nobody wants it with a piece in mind.
            Patience = TimeSpan.FromSeconds(3),
            Seen = () =>
            {
                popup.AddPopupCount();
                DataStorage.setLdata();
            },
        };
        return new([popup], _ =>
        {
            JigsawScreen.PreparePicture();
            PopupManger.Instance.Gate.Ask(opening);
        });
    }

    /// <summary>The next round is about to begin. After a new best score there is more time to look around, so the last page counts twice.</summary>
    private static void LeaveRound()
    {
        if (RoundState.Current.Mode.Kind != PlayMode.Classic) return;
        if (Low.gameState == RoundStage.Over)
        {
            if (High.newHightScore) Plan!.GameOverPopup();
            Plan!.GameOverPopup();
        }

        // It still has the number of the round that is left.
        if (High.gameOverCount == 3) Plan!.NormalImportPopup(MomentType.ThreeThStartNewRound);
    }
}
