/*
 * Fills the static members of GameConfig from remote settings, at two moments. InitGameConfigData
 * does the full reading: switches, style, rewards, test rounds, popup names, easy mode and block
 * weights. EntryGameInitData repeats only the clearing effect and the script difficulty, so these
 * can change between two visits to the game screen. The rest keeps what the start has read until
 * other code reads it again, as ReloadDifficultData does with the weights.
 */
using System.Globalization;
using GameStrategyModule;
using HotFixTag;
using ZaroRivi.TopUi;
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>
/// Copies remote settings into the configuration. None of them can stop the game: what makes no sense is reported, and
/// the built-in value stays.
/// </summary>
public static partial class GameConfig
{
    /// <summary>Once, on the start screen.</summary>
    public static void InitGameConfigData()
    {
        // This event and the one at the end enclose the reading, so a start without an end in the
        // reports means that an exception broke it off.
        logESEvent("GameConfigInitDataStart");
        ReadSwitches();
        ReadStyle();
        ReadRewards();
        SetAutoTestRoundConfig();
        // With any other style the popup names stay as they are.
        if (UIPopupStyle == 0) NamePopups();
        ReadEasyMode();
        ReloadDifficultData();
        logESEvent("GameConfigInitDataEnd");
    }

    /// <summary>Each time the game screen opens.</summary>
    public static void EntryGameInitData()
    {
        // ReadStyle has read the effect once already; a name that has changed since then takes
        // hold here.
        ReadClearEffect();
        // Only the switch is set here. The Journey scripts themselves are read in
        // SteerlaneReloadData.RefreshJourneyScriptDifficultyData, whereas the next call reads the
        // classic scripts too if they are on.
        JourneyScriptDifficulty = ScriptDifficultyQxData.JourneyScriptDifficultySwitch();
        GetClassicScriptDifficultyData();
    }

    /// <summary>
    /// The board of nine is restored only if its button is offered, it was the last board stored
    /// and sprite9GuidanceLevel is above 0. Then ClassicModel is NineModel whatever getGameModel
    /// says; with a level of 0 getGameModel decides. GameModel starts as UsualModel in both cases.
    /// </summary>
    private static void ReadSwitches()
    {
        var settings = EventDataManger.Instance;
        ComplexityEnable = getConfigBoolean("Application.TQSampleEvent.Complexity.Enabled", true);
        ComplexityRatio = getConfigFloat("Application.TQSampleEvent.Complexity.ReportRatio", 0.5f);
        PollingSaveDataSwitch = GetPollingSaveDataSwitch();
        PollingSaveDataTime = GetPollingSaveDataTime();
        isShowSecodChance = settings.isShowSecodChance();
        BonusSwitch = settings.getBonusSwitch();
        HideBanner = getConfigBoolean("Application.Banner.HideBanner", true);
        MaxRandomBlockId = settings.GetRandomBlockMaxId();
        S3Url = getConfigString("Application.TestFolder", "");
        BundleRemotUrl = GetStringToTestNow(BUNDLE_TOPIC_ID, "bundle_link_prefix", "");

        IsBR = false;
        SegmentID = getSegmentID();
        UIType = settings.GetUIType();
        OldEsSwitch = settings.GetOldEsSwitch();
        pellithUrl = getConfigString("Application.PrivacyPage", "");

        // Who left the board of nine before he had seen how it is played finds the usual one, not the explanation over his home screen.
        var isOnNine = settings.HasNineButton() && StoredSettings.GetInt(LastBoard) == NineModel && RecordData.lData.sprite9GuidanceLevel > 0;
        (GameModel, ClassicModel) = (UsualModel, isOnNine ? NineModel : settings.getGameModel());
        minChessRank = settings.GetMinChessRank();
        chessRank = settings.GetChessRank();
        blackListSwitch = settings.getBlackListSwitch();
        diffLevel = settings.GetDiffLevel();
        Diff5Group = settings.Diff5Group();
        highcpmValue = getConfigFloat("Application.RevenueConfig.HighCpmValue", 0.05f, 0, 1000);
        // The cast from float rounds to about seven significant digits, so 0.3f becomes exactly
        // 0.3 and not 0.3000000119.
        fb24RevenueValue = (decimal)getConfigFloat("Application.RevenueConfig.FB24Revenu", 0.3f, 0, 1000);
    }

    private static void ReadStyle()
    {
        var settings = EventDataManger.Instance;
        ChessboardBlocksName = settings.GetUIDesignChessboardBlocks();
        UIStyleName = settings.GetUIDesignUIStyle();
        GameOverWordName = "NoSpace_1";
        ClearAudioName = "Eliminate_sound_1";
        ReadClearEffect();
        // The slot is on unless its topic says otherwise, so "Bonus_bottom_3" is the usual name.
        var hasHoldSlot = GameUITopicData.if_holder_exist;
        DailyChallengeBottomStageName_3 = hasHoldSlot ? "Bonus_bottom_3" : "Bonus_bottom_4";
        specialType = settings.getSpecialeType();
        celebrate = settings.getCelebrate();
        congratulation_writing = settings.getCongratulationWriting();
    }

    private static void ReadRewards()
    {
        var settings = EventDataManger.Instance;
        ChestType = settings.getChestType();
        ChestItem = settings.getChestItem();
        // Any number but 0 turns it on.
        ChestAutoOpen = settings.getChestAutoOpen() != 0;
        ChestBigRequirePoints = settings.getChestRequirePoints(bigIs: true);
        ChestSmallRequirePoints = settings.getChestRequirePoints(bigIs: false);
        ChestSmallItemNumber = settings.getChestItemNumber(bigIs: false);
        // Has to follow the line above, whose result is the default here: if small chests give 3
        // and "bigTurns" isn't set, big ones give 3 as well.
        ChestBigItemNumber = getConfigInt("Application.Chest.bigTurns", ChestSmallItemNumber, 1, 1000);
        ShopManager.Instance.FreeRotatePerRound = getConfigInt("Application.Shop.freeTurns", 0, 0, 1000);
        showBlockPackage = getConfigString("Application.Shop.package", "none");
        // Going through numbers tidies the list before it is stored as text again: "15, x,-2"
        // becomes "15,0,0", and "15,,20" becomes "15,20".
        packageContent = string.Join(',', Numbers("Application.Shop.packageFamilies", "15,20,21,22,23"));
        // In these three lists an entry that is no number stays as 0 and isn't dropped, so the
        // entries after it keep their places: "5,x,80" gives 5, 0, 80.
        ShopManager.Instance.PurchaseAmountList = Numbers("Application.Shop.paidAmounts");
        ShopManager.Instance.PurchasePriceList = Numbers("Application.Shop.paidIds");
        ShopManager.Instance.PurchaseDiscountList = Numbers("Application.Shop.paidDiscounts");
        ShopManager.Instance.WaitingTimeNextRotate = getConfigInt("Application.Shop.minutesBetweenFreeTurns", 0, 0, 1440);

        PuzzleModeSwitch = settings.GetLevelTopicSwitch();
        PuzzleUnlockFirstScore = settings.getPuzzleUnlockFirstScore();
        PuzzleUnlockSecondScore = settings.getPuzzleUnlockSecondScore();
        PuzzleUnlockTime = settings.getPuzzleUnlockTime();
        PuzzleTouchHeight = settings.GetPuzzleTouchHeight();
        PuzzleCoinAmount = ["5", "75", "150"];
        CollectionMinutes = settings.GetCollectionMinutes();
        SpecialintervalTime = settings.getSpecialintervalTime();
    }

    /// <summary>Of "5,25,80". What is no number counts as 0.</summary>
    private static int[] Numbers(string key, string builtIn = "") =>
        [.. getConfigString(key, builtIn).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? Math.Max(0, number) : 0)];

    private static void NamePopups()
    {
        UIPopupGameover = "gameover_classic-old";
        UIPopupMenu = "setting_classic_old";
        UIPopupBonus = "bonus_classic_old";
        UIPuzzlePopupGameover = "jigsaw_gameover_old";
        UIPuzzlePopupMenu = "jigsaw_setting_old";
        UIPuzzlePopupUpdate = "jigsaw_update_old";
        UIPuzzlePopupMain = "jigsaw_main_old";
    }

    /// <summary>
    /// The name is stored unchecked. EventDataManger.BlockDestroyType turns it into a number:
    /// "drop_default" gives 1, and a name it doesn't know gives 0.
    /// </summary>
    private static void ReadClearEffect() => EliminateEffectName = GetStringToTestNow(ELIMINATEEFFECT_TOPIC_ID, "animation", "drop_default");

    /// <summary>
    /// Serves as the callback for JSON that can't be read and for bad easy mode parameters; the
    /// reading then goes on with a fallback.
    /// </summary>
    private static void Report(string problem) => EventDataManger.Instance.ExceptionEvent(nameof(GameConfig), problem);
}
