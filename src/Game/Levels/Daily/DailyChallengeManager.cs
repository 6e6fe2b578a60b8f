using System.Text.Json;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// The daily challenge as the rest of the game knows it: a level for each day, medals on the way through a month, and a crown for
/// all of its days. A level that was begun before midnight still counts for its own day.
/// </summary>
public sealed partial class DailyChallengeManager : Singleton<DailyChallengeManager>
{
    /// <summary>The kind of gift that is turns of pieces.</summary>
    public const string RotateKeyName = "props";

    private readonly DailyChallengeDatas table = new([]);
    private readonly DailyChallengeReward rewards = new([], [], new(RotateKeyName, 0));

    /// <summary>The levels of the day that is played, by their places in the table, and which of them it is. The first one wins the day.</summary>
    private IReadOnlyList<int> _listLevel = [];
    private int _challengCout;

    private DailyChallengeManager()
    {
        Days = new(Low, Surroundings.Clock);
        Level = new(High);
        selectDateTime = Days.Today;
        if (Json.FindTable(DailyChallengeDatas.Load) is { } all && Json.FindTable(DailyChallengeReward.Load) is { } reward) (table, rewards) = (all, reward);
        Messenger.AddListener<bool>(GameConfig.EnterDailyChallenge, EntranceGame);
        ScoreManager.Instance.SetCollectionCountEvent += Collect;
        EventCenter.AddListener(EventId.AddSuccessfullData, successLevel);
        EventCenter.AddListener(EventId.ReplayGame, CheckDailyChallengeIsOpen);
    }

    public DailyDays Days { get; }

    public DailyLevel Level { get; }

    public DailyGems Gems { get; } = new();

    /// <summary>The day that the player has picked.</summary>
    public DateTime selectDateTime { get; set; }

    /// <summary>The day whose level is played; none has the least date.</summary>
    public DateTime dailyChallenge { get; private set; }

    /// <summary>How many its level asks for.</summary>
    public int Goal { get; private set; }

    /// <summary>A day was just won: the calendar shows it when it opens next.</summary>
    public bool ShowSuccessAnimationTag { get; set; }

    /// <summary>What medals bring, from the lowest to the highest.</summary>
    public IReadOnlyList<DailyGift> RewardDatas => [.. rewards.Medals.Select(static medal => medal.Gift)];

    /// <summary>What the winner of the day that is played may choose from.</summary>
    public IReadOnlyList<int> Jars => rewards.Jars(dailyChallenge.Day);

    /// <summary>What medals and crown have brought with the last win. The player has them, but only the calendar tells him.</summary>
    public int MedalTurns { get; private set; }

    /// <summary>For a month in which every day was won.</summary>
    public DailyGift MonthsRewardData => rewards.Crown;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>How many days of a month each medal asks for. The highest never asks for more than there are.</summary>
    public IReadOnlyList<int> RewardProgress(int year, int month) =>
        [.. rewards.Medals.Select(medal => Math.Min(medal.Days, DateTime.DaysInMonth(year, month)))];

    public DailyCollectType GemOf(DateTime day) => DailyLevel.GemOf(day, Low.DCFirstOpenGame);

    /// <summary>What it asks for.</summary>
    public DailyCollectType Wanted => Level.Goal ?? GemOf(dailyChallenge);

    /// <summary>There is a daily challenge as soon as there are levels for it, and the player has come as far as they want.</summary>
    public void CheckDailyChallengeIsOpen() =>
        GameConfig.DailyChallengeSwitch |= table.Levels.Count > 0 && (table.startTime is not { } start || Tool.JudgeUnitTimeSwitch(start.Unit, start.Count));

    /// <summary>To today's level, or to the calendar if it is won.</summary>
    public void PlayToday()
    {
        selectDateTime = Days.Today;
        EntranceGame(isAgain: false);
    }

    /// <summary>To the level of the picked day, or to the calendar if that day is won.</summary>
    /// <param name="isAgain">The day that is played begins anew, whatever was picked meanwhile.</param>
    public void EntranceGame(bool isAgain)
    {
        if (isAgain && dailyChallenge != default) selectDateTime = dailyChallenge;
        if (Days.IsWon(selectDateTime))
        {
            LeaveHome();
            PlatformBridge.logESEvent("DailyChallengeHomeOpen");
            PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
        }
        else if (SetDailyChallengeData(selectDateTime.Date))
        {
            LeaveHome();
            ChangeGameModel();
        }
        else
        {
            ToastManager.Instance.ShowNewNormalToast(Stage.Current.Texts.Get("loading_failed_text"));
        }
    }

    /// <summary>Prepares the level of a day, or takes it up again. False if there is none.</summary>
    public bool SetDailyChallengeData(DateTime date)
    {
        if (table.Levels.Count == 0) return false;
        SetFirstRunChallenge();
        dailyChallenge = date;
        (_listLevel, _challengCout) = (table.LevelsOf(Math.Abs((date - Low.DCFirstOpenGame.Date).Days)), 0);
        EnterLevel();

        // From a won level the calendar leads straight to the next one, where its turns can be used.
        RoundState.Current.Turns.TakeIn();
        DataStorage.setHdata();
        return true;
    }

    public void SetFirstRunChallenge()
    {
        if (Days.Begin()) DataStorage.setLdata();
    }

    /// <summary>Shows the level that was prepared, and what it asks for.</summary>
    public void ChangeGameModel()
    {
        GameScene.Instance.ChangeGameModel(GameConfig.DailyModel);

        // Whoever closes the window now finds the way back at home.
        GameScene.curGameState = Whereabouts.BetweenRounds;
        PopupManger.Instance.show(DudoZuza.DailyPopupTarget);
    }

    /// <summary>Back to the classic round.</summary>
    public void ChangeNormalGame()
    {
        ChangeDailyChallengeTime();
        GameScene.Instance.ChangeNormalGame();
    }

    /// <summary>No day is played any more.</summary>
    public void ChangeDailyChallengeTime() => dailyChallenge = default;

    /// <summary>The day that is played is won. What it brings is the player's at once; the calendar only shows it.</summary>
    public void successLevel()
    {
        High.todayHasDone = true;
        MedalTurns = 0;

        // In a year the same level comes again, and must not begin where this one ends.
        High.lastDailyLevelId = -1;
        if (Days.Win(dailyChallenge))
        {
            var (won, days) = Days.GetMonthSuccessDays(dailyChallenge.Year, dailyChallenge.Month);
            foreach (var (needed, gift) in RewardProgress(dailyChallenge.Year, dailyChallenge.Month).Zip(RewardDatas))
            {
                if (needed == won) AddRewardData(gift);
            }

            if (won == days) AddRewardData(MonthsRewardData);
            ShowSuccessAnimationTag = true;
            EventDataManger.Instance.LogAFDailyChallengeSuccess();
        }

        DataStorage.setLdata();
        DataStorage.setHdata();
    }

    /// <summary>The day that is played is lost: whoever comes back to it finds it as it was in the beginning.</summary>
    public void LoseLevel()
    {
        High.lastDailyLevelId = -1;
        PlatformBridge.logESEvent("DailyChallengeFail");
        DataStorage.setHdata();
    }

    private void EnterLevel()
    {
        var level = table.Levels[_listLevel[Math.Min(_challengCout, _listLevel.Count - 1)]];
        Goal = level.level_goal[1];
        Level.Enter(level, GemOf(dailyChallenge));
    }

    private static void LeaveHome() => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)?.Get<BasePopup>()!.ClosePopup();

    private void AddRewardData(DailyGift gift)
    {
        if (gift.Type != RotateKeyName)
        {
            High.PuzzleSumCoin += gift.Num;
            return;
        }

        RoundState.Current.Turns.Give(gift.Num);
        MedalTurns += gift.Num;
    }

    private void Collect(int code)
    {
        if (RoundState.Current.Mode is DailyMode) Level.Collect(code);
    }
}
