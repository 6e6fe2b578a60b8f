using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>Board, rewards, start and end of a round: most are read once when the game is loaded.</summary>
public sealed partial class EventDataManger
{
    public int GetChessRank() => getConfigInt("Application.GameConfig.chessRank", 10, 9, 10);

    public int GetMinChessRank() => getConfigInt("Application.GameConfig.minChessRank", 1, 0, 4);

    public int GetUIType() => getConfigInt("Application.GameConfig.UIType", 0);

    public bool GetOldEsSwitch() => getConfigBoolean("Application.OldEsSwitch", false);

    /// <summary>From higher above the pointer a small piece can't come down to the lowest row of a wide window.</summary>
    public int GetPuzzleTouchHeight() => getConfigInt("Application.Puzzle.TouchHeight", 150, 0, 150);

    /// <summary>What a hint costs in the jigsaw.</summary>
    public int GetPuzzleHintCoin() => getConfigInt("Application.Puzzle.HintCoin", 150, 0, 1_000_000);

    /// <summary>A jigsaw is done as soon as its tray is empty, however its pieces lie.</summary>
    public bool IsJigsawDoneAnyhow() => getConfigBoolean("Application.Puzzle.AnyPlaceWins", true);

    /// <inheritdoc cref="TrayRules.WholeBelow"/>
    public int GetWholeTraysBelow() => getConfigInt("Application.Offer.WholeTraysBelow", 0, 0, 100);

    public int GetRandomBlockMaxId() => getConfigInt("Application.RandomBlock.MaxId", 90);

    /// <summary>The board of the classic round. A number that belongs to no other means the usual one.</summary>
    public int getGameModel()
    {
        var model = getConfigInt("Application.GameConfig.GameModel", GameConfig.UsualModel);
        return GameConfig.IsOtherBoard(model) ? model : GameConfig.UsualModel;
    }

    /// <summary>A card of the home screen leads to the board of nine. The usual one has its own button.</summary>
    public bool HasNineButton() => getConfigBoolean("Application.NineBoxes.Switch", false);

    /// <summary>The board with shadows under its pieces, which asking turns on.</summary>
    public string GetUIDesignChessboardBlocks()
    {
        GameConfig.BlockShadow = true;
        return "UI_2";
    }

    public string GetUIDesignUIStyle() => "UI_1";

    /// <summary>Plain tiles are white, and light up in the hand where they would clear.</summary>
    public bool HasWhiteTiles() => getConfigBoolean("Application.Tiles.White", false);

    public string getChestType() => "small+big";

    /// <summary>What a jar holds: turns, or with "keys" what buys them.</summary>
    public string getChestItem() => getConfigString("Application.Chest.item", "rotate");

    /// <summary>At 0 a jar with turns waits for a click.</summary>
    public int getChestAutoOpen() => getConfigInt("Application.Chest.autoOpen", 1);

    public int Diff5Group() => 0;

    public int getPuzzleUnlockFirstScore() => 4000;

    public int getPuzzleUnlockSecondScore() => 2000;

    public int getPuzzleUnlockTime() => 120;

    /// <summary>Minutes in which the levels of the collection can be played, from when the first one opens.</summary>
    public int GetCollectionMinutes() => getConfigInt("Application.Bonus.CollectionMinutes", 120, 1, 100_000);

    /// <summary>Minutes from then until the next ones come.</summary>
    public int getSpecialintervalTime() => getConfigInt("Application.Bonus.CollectionPause", 240, 1, 100_000);

    /// <summary>"dynamic" lets an ornament of the top bar move now and then.</summary>
    public string getSpecialeType() => getConfigString("Application.TopBar.Ornament", "static");

    public string getCelebrate() => "fireworks";

    public string getCongratulationWriting() => "old";

    /// <summary>Now and then the player is invited to the jigsaw.</summary>
    public bool GetLevelTopicSwitch() => getConfigBoolean("Application.JigsawInvitation.Switch", false);

    /// <summary>Classic rounds bring experience, and with it levels that open the pictures of the jigsaw.</summary>
    public bool GetPlayerLevelSwitch() => getConfigBoolean("Application.PlayerLevel.Switch", false);

    public bool isShowSecodChance() => getConfigBoolean("Application.SecondChance.Switch", false);

    /// <summary>0 brings other pieces, anything else frees a corner of the board.</summary>
    public int SecondChanceType() => getConfigInt("Application.GameConfig.SecondChanceType", 1);

    public float getResurgenceCancleDelayTime() => getConfigFloat("Application.SecondChance.CloseDelay", 1, 0, 10);

    /// <summary>Which drawing the last page has: "board" and "plain" are older ones.</summary>
    public string GetGameOverPage() => getConfigString("Application.GameOver.Page", "");

    /// <summary>Buttons to the shop say how many free turns wait there.</summary>
    public bool HasShopBadge() => getConfigBoolean("Application.Shop.badge", false);

    /// <summary>The rotate button sparkles when turns arrive that were won elsewhere.</summary>
    public bool HasTurnSparks() => getConfigBoolean("Application.Rotate.sparks", false);

    /// <summary>Nothing can be pressed while turns arrive that were won elsewhere.</summary>
    public bool ArrivalsHoldUp() => getConfigBoolean("Application.Rotate.holdsUp", false);

    /// <summary>At a second chance in Journey the old pieces are seen to leave.</summary>
    public bool ShrinksOldPieces() => getConfigBoolean("Application.Journey.shrinkOldPieces", false);

    /// <summary>What tells of bonus levels shows how hard they are, and whether any wait.</summary>
    public bool HasBonusLooks() => getConfigBoolean("Application.Bonus.Looks", false);

    /// <summary>Each step of a bonus task is told of. Not everybody wants to read that.</summary>
    public bool TellsOfBonusSteps() => getConfigBoolean("Application.Bonus.Progress", false);

    /// <summary>The menu's way home leads to a small page of three modes, and not to the home screen.</summary>
    public bool HasModeChooser() => getConfigBoolean("Application.Menu.ModeChooser", false);

    /// <summary>Which special levels are offered in classic rounds: 3 for none.</summary>
    public int getBonusSwitch() => getConfigInt("Application.Bonus.Switch", 3);

    /// <summary>From a bonus level a list leads to further ones, which points of classic rounds open.</summary>
    public bool HasCollection() => getConfigBoolean("Application.Bonus.Collection", false);

    /// <summary>Seconds in which the player sees the board of a level that he has just won. He can do nothing meanwhile, so they are few.</summary>
    public float GetLevelWonDelay() => getConfigFloat("Application.Level.WonDelay", 3, 0, 3);

    /// <summary>Who wins a daily level may choose a jar. Otherwise a panel says that it is complete.</summary>
    public bool HasDailyJars() => getConfigBoolean("Application.Daily.Jars", false);

    public int RestartBonusLevel() => getConfigInt("Application.Bonus.RestartID", 1);

    /// <summary>Points to the first special level, to the second and so on.</summary>
    public string getShowEndLevelScore() => getConfigString("Application.Bonus.Points", "300,100");

    public string getIQData() => getConfigMap("Application.IQ");

    /// <summary>What opens a chest, the big one or a small one.</summary>
    public int getChestRequirePoints(bool bigIs) => bigIs
        ? getConfigInt("Application.Chest.bigPoints", 200, 1, 1_000_000)
        : getConfigInt("Application.Chest.smallPoints", 100, 1, 1_000_000);

    /// <summary>Points toward the first chest that a newcomer has from the start, so that it opens soon.</summary>
    public int GetFirstChestPoints() => getConfigInt("Application.Chest.firstPoints", 0, 0, 1_000_000);

    public int getChestItemNumber(bool bigIs) => bigIs ? 2 : 1;
}
