using Patio.Engine;
using PuzzleGame;
using ZaroRivi.Level;

namespace Patio.Game;

/// <summary>Three modes on a small page over the game: classic, today's challenge and the jigsaw.</summary>
public sealed class LevelPopupMain : Component
{
    [FromDrawing("classic-button")] private ClipPlayer classic = null!;
    [FromDrawing] private SceneObject classicBest = null!;
    [FromDrawing] private Label classicBestScore = null!;
    [FromDrawing("daily-button")] private SceneObject dailyChallengeButton = null!;
    [FromDrawing] private Label dailyIconDay = null!;
    [FromDrawing("daily-progress")] private Label dailyChallengProgress = null!;
    [FromDrawing("month-fill")] private Picture dailyChallenge = null!;

    /// <summary>Invites to today's challenge until it is won.</summary>
    [FromDrawing] private SceneObject lightImage = null!;

    [FromDrawing] private SceneObject jigsawButton = null!;
    [FromDrawing("jigsaw-number")] private Label jigsawLevelID = null!;
    [FromDrawing("unlocked")] private SceneObject unlockButton = null!;
    [FromDrawing("locked")] private SceneObject lockButton = null!;
    [FromDrawing] private Label unlockLevel = null!;
    [FromDrawing] private SceneObject newPictures = null!;
    [FromDrawing] private Label newPicturesCount = null!;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static bool IsJigsawOpen => LevelManager.Instance.OpenPictures > 0;

    public void StartCliassic()
    {
        EventDataManger.Instance.InterfaceData("Classic");
        closePopup();
        var model = EventDataManger.Instance.getGameModel();
        if (GameConfig.GameModel == model) return;
        if (!High.AFInterfaceClassicClick)
        {
            High.AFInterfaceClassicClick = true;
            EventDataManger.Instance.AFInterfaceClassicClick();
        }

        GameScene.Instance.EnterRound(model);
        DataStorage.setHdata();
    }

    /// <summary>Today's level, or the calendar if it is won.</summary>
    public void ShowDailyChallenge()
    {
        closePopup();
        DailyChallengeManager.Instance.selectDateTime = DailyChallengeManager.Instance.Days.Today;
        Messenger.Broadcast(GameConfig.EnterDailyChallenge, false);
    }

    public void StartJigsaw()
    {
        if (IsJigsawOpen) JigsawScreen.Enter();
    }

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        classicBest.Active = RecordData.UsualBest > 0;
        classicBestScore.Text = Tools.StringTools.ScoreToString(RecordData.UsualBest);
        if (!classicBest.Active) classic.Play("without-best");
        dailyChallengeButton.Active = GameConfig.DailyChallengeSwitch;
        jigsawButton.Active = JigsawScreen.IsThere;

        // One of them alone stands in the middle.
        if (!dailyChallengeButton.Active) jigsawButton.X = 0;
        if (!jigsawButton.Active) dailyChallengeButton.X = 0;
        if (dailyChallengeButton.Active) ShowMonth(DailyChallengeManager.Instance.Days);
        if (jigsawButton.Active) ShowPictures(LevelManager.Instance);
    }

    private void ShowMonth(DailyDays days)
    {
        var (won, all) = days.GetMonthSuccessDays(days.Today.Year, days.Today.Month);
        dailyIconDay.Text = $"{days.Today.Day}";
        dailyChallengProgress.Text = $"{won}/{all}";
        dailyChallenge.Fill = (float)won / all;
        lightImage.Active = !days.IsWon(days.Today);
    }

    private void ShowPictures(LevelManager levels)
    {
        (unlockButton.Active, lockButton.Active) = (IsJigsawOpen, !IsJigsawOpen);
        jigsawLevelID.Key = new("chooser_picture", High.PuzzleUnlockLevelID + 1);
        if (!IsJigsawOpen) unlockLevel.Key = new("player_level", levels.GetLevelRank(1));
        var news = PuzzleSceneControl.Progress.News;
        newPictures.Active = news > 0 && IsJigsawOpen;
        newPicturesCount.Text = $"{news}";
    }
}
