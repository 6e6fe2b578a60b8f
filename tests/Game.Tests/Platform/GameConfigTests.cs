/*
 * Checks how GameConfig fills its static values from the built-in ones and from the remote
 * settings a Player supplies. InitGameConfigData does this at the start, EntryGameInitData when
 * the game screen opens, and StaticState.Reset brings back the state before both. Log output is
 * silenced for each test and restored by Dispose, because Log.Write is shared by the whole
 * program.
 */
using System.Text.Json.Nodes;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class GameConfigTests : IDisposable
{
    private readonly Action<string, string> usualLog = Log.Write;

    public GameConfigTests() => Log.Write = (_, _) => { };

    public void Dispose() => Log.Write = usualLog;

    [Fact]
    public void Without_remote_settings_the_game_plays_as_built()
    {
        using var player = new Player();
        // A wrong value beforehand, so that the 10 below shows that the initialisation really sets
        // it.
        GameConfig.chessRank = 9;

        GameConfig.InitGameConfigData();

        // Nothing may come between the two reports, so this also shows that the built-in values
        // cause no complaint.
        Assert.Equal(["GameConfigInitDataStart", "GameConfigInitDataEnd"], player.Events.Select(report => report.Name));
        Assert.Equal((10, 6, "fireworks", "drop_default"), (GameConfig.chessRank, GameConfig.GameModel, GameConfig.celebrate, GameConfig.EliminateEffectName));
        Assert.Equal(["5", "75", "150"], GameConfig.PuzzleCoinAmount);
        Assert.Equal(("none", "", ""), (GameConfig.EasyDifficultName, GameConfig.EasyDifficultWeight, GameConfig.EasyDifficultDisturbLast));
        Assert.Equal((0.3m, "Bonus_bottom_3", "setting_classic_old"), (GameConfig.fb24RevenueValue, GameConfig.DailyChallengeBottomStageName_3, GameConfig.UIPopupMenu));
        Assert.Equal(5, JsonNode.Parse(GameConfig.BuiltInBlockWeight)!["weight_classic"]!["test_0228_1"]!.AsArray().Count);
        Assert.Equal(3, JsonNode.Parse(GameConfig.BuiltInJourneyBlockWeight)!["weight_journey"]!.AsObject().Count);
    }

    [Fact]
    public void What_makes_no_sense_is_reported_and_stays_as_built()
    {
        using var player = new Player(
            """
            {
              "settings": {
                "Application.TQSampleEvent.FixedBlockRound.RoundConfig": "[1, 2,",
                "Application.Chest.smallPoints": "0",
                "Application.Chest.bigPoints": "-5",
                "Application.Chest.bigTurns": "many"
              },
              "topics": {"topic-easymode-diff": {"function": {"formula": "cos", "para": {"a": "1,5", "c": 2.5, "d": 3}}, "set_weight": "{", "disturb_last": {}}}
            }
            """);

        GameConfig.InitGameConfigData();

        // Zero and negative points are refused just like text that is no number, and the built-in
        // 100, 200 and 1 stay.
        Assert.Equal((100, 200, 1), (GameConfig.ChestSmallRequirePoints, GameConfig.ChestBigRequirePoints, GameConfig.ChestBigItemNumber));
        // A comma serves as decimal point, so "1,5" becomes 1.5. The missing B and the broken
        // number 2.5 for C both end as 0, while the whole number 3 is taken for D.
        Assert.Equal((1.5f, 0, 0, 3), (GameConfig.EasyDifficultA, GameConfig.EasyDifficultB, GameConfig.EasyDifficultC, GameConfig.EasyDifficultD));
        // Weights that can't be parsed leave an empty text, but an empty object is valid and is
        // kept as it is.
        Assert.Equal(("", "{}"), (GameConfig.EasyDifficultWeight, GameConfig.EasyDifficultDisturbLast));
        Assert.Equal([], GameConfig.AutoTestBlockList!);
        // The start and end of the initialisation are reported too, so only the exceptions are
        // picked out. Their number is exact: a further complaint, or one less, fails the test.
        var problems = player.Events.Where(report => report.Name == "ExceptionEvent").Select(report => ((JsonObject)report.Fields!)["Value"]!.ToString()).ToList();
        Assert.Equal(4, problems.Count);
        Assert.Contains("EasyDifficultB is null", problems);
    }

    [Fact]
    public void Scripts_are_read_again_when_the_game_screen_opens()
    {
        using var player = new Player("""{"topics": {"topic-classic-lv-difficulty": {"mode": "script_mode", "case": 4}, "topic-eliminateeffect": {"animation": "laser_drop"}}}""");
        var read = new List<string>();
        // Notes the effect name at the moment the scripts are read. A single "laser_drop" shows
        // that the settings were in force by then and that the scripts were read once.
        HotFixTag.SteerlaneReloadData.ReadClassicScripts = () => read.Add(GameConfig.EliminateEffectName);

        GameConfig.EntryGameInitData();

        Assert.Equal(["laser_drop"], read);
        Assert.Equal((true, false, 4), (GameConfig.ScriptDifficulty, GameConfig.JourneyScriptDifficulty, GameConfig.classic_lv_difficulty_case));
    }

    [Fact]
    public void A_game_that_was_never_started_has_the_built_in_values()
    {
        // This changes the content of a shared collection and not the field itself, so Reset has
        // to bring back contents as well.
        GameConfig.InterveneBlockGroupData["easy"] = [[1, 2, 3]];
        (GameConfig.chessRank, GameConfig.BgName, GameConfig.PuzzleCoinAmount) = (9, "night", []);

        StaticState.Reset();

        Assert.Equal((10, null), (GameConfig.chessRank, GameConfig.BgName));
        // The middle amount is 7 here and 75 after InitGameConfigData, so these are the values
        // from before any initialisation.
        Assert.Equal(["5", "7", "150"], GameConfig.PuzzleCoinAmount);
        Assert.Empty(GameConfig.InterveneBlockGroupData);
    }
}
