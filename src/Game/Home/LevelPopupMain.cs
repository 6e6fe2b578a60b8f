using Patio.Engine;
using PuzzleGame;
using ZaroRivi.Level;

namespace Patio.Game;

/// <summary>Three modes on a small page over the game: classic, today's challenge and the jigsaw.</summary>
public sealed class LevelPopupMain : Component
{
    /// <summary>Until the panel has come, and can be explained.</summary>
    private const float secondsToGuide = 0.4f;

    private const float secondsBetweenLooks = 1;

    /// <summary>He has heard here what the daily levels are. The calendar tells him once more.</summary>
    private const int isToldHere = 2;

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

    /// <summary>How far it is to the level that opens the next pictures, where there are such levels.</summary>
    [FromDrawing("player-level")] private LevelProgress progress = null!;

    private DateTime today;

    private static RecordData.HighFrequencyData High => RecordData.hData;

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
        DailyChallengeManager.Instance.PlayToday();
    }

    public void StartJigsaw()
    {
        if (JigsawScreen.IsOpen) JigsawScreen.Enter();
    }

    public void ShowPopupShop()
    {
        EventDataManger.Instance.ClickMenuShopButton();
        PopupManger.Instance.show(DudoZuza.PopupShop);
    }

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        // The last clear may have raised it.
        ScoreManager.Instance.AddWaitingScore();
        classicBest.Active = ClassicRecord.Best > 0;
        classicBestScore.Text = Tools.StringTools.ScoreToString(ClassicRecord.Best);
        if (!classicBest.Active) classic.Play("without-best");

        progress.Owner.Active = LevelManager.Instance.LevelSwitch;
        if (progress.Owner.Active) progress.ShowCurrent();

        // A new day may have begun in the middle of a round, and with it the daily levels.
        DailyChallengeManager.Instance.CheckDailyChallengeIsOpen();
        dailyChallengeButton.Active = GameConfig.DailyChallengeSwitch;
        jigsawButton.Active = JigsawScreen.IsThere;

        // One of them alone stands in the middle.
        if (!dailyChallengeButton.Active) jigsawButton.X = 0;
        if (!jigsawButton.Active) dailyChallengeButton.X = 0;
        if (jigsawButton.Active) ShowPictures(LevelManager.Instance);
        if (!dailyChallengeButton.Active) return;
        ShowMonth();
        Every(secondsBetweenLooks, secondsBetweenLooks, ShowMonth);
        if (RecordData.lData.dailyChallengeGuideStep < isToldHere) After(secondsToGuide, showDailyChallengeGuide);
    }

    private void showDailyChallengeGuide()
    {
        RecordData.lData.dailyChallengeGuideStep = isToldHere;
        DataStorage.setLdata();
        var guide = GuideManager.Open(LayerManager.AbovePopups, LayerManager.AbovePopups);
        guide.GivesWay = guide.LiesOnTiles = true;
        guide.StartRectGuide(dailyChallengeButton, null, "daily_guide");
    }

    /// <summary>Midnight brings another level, and maybe another month.</summary>
    private void ShowMonth()
    {
        var days = DailyChallengeManager.Instance.Days;
        if (today == days.Today) return;
        today = days.Today;
        var (won, all) = days.GetMonthSuccessDays(today.Year, today.Month);
        dailyIconDay.Text = $"{today.Day}";
        dailyChallengProgress.Text = $"{won}/{all}";
        dailyChallenge.Fill = (float)won / all;
        lightImage.Active = !days.IsWon(today);
    }

    private void ShowPictures(LevelManager levels)
    {
        (unlockButton.Active, lockButton.Active) = (JigsawScreen.IsOpen, !JigsawScreen.IsOpen);
        var count = PuzzleLevelDataManager.Instance.LevelDataList.Count;
        jigsawLevelID.Key = new("chooser_picture", Math.Min(High.PuzzleUnlockLevelID + 1, count));
        if (!JigsawScreen.IsOpen) unlockLevel.Key = new("player_level", levels.MinUnlockJigsawLevel);

        // Where levels open the pictures, it counts those that wait for him. The next one alone is no news.
        var news = levels.LevelSwitch ? levels.GetUnlockLevelID() - High.PuzzleUnlockLevelID : PuzzleSceneControl.Progress.News;
        newPictures.Active = news > (levels.LevelSwitch ? 1 : 0) && JigsawScreen.IsOpen;
        newPicturesCount.Text = $"{news}";
    }
}
