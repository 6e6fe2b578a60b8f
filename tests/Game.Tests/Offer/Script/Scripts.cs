using System.Text.Json.Nodes;
using BlockGroupDifficult.ScriptDifficulty;

namespace Patio.Game.Tests;

/// <summary>Players whose trays are dealt by scripts.</summary>
internal static class Scripts
{
    /// <summary>In classic rounds.</summary>
    /// <param name="texts">Topic, key and text. Without any the built-in scripts hold.</param>
    public static Player Classic(params IEnumerable<(string Topic, string Key, string Text)> texts) => Begin([(GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), .. texts]);

    public static Player Journey(params IEnumerable<(string Topic, string Key, string Text)> texts)
    {
        var player = Begin([(GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "script"), .. texts]);
        RecordData.hData.isInNormalGame = false;
        return player;
    }

    /// <summary>One list of weapons for every board, and a target of 1000.</summary>
    public static Player Forced(string weapons) => Classic(Force(weapons));

    public static (string, string, string)[] Force(string weapons) =>
    [
        (GameConfig.CLASSIC_SCRIPT_LIB, "script_list", """[{"script_name":"t","script_cfg":[{"ts_range":[50],"module":["m","m"]}]}]"""),
        (GameConfig.CLASSIC_SCRIPT_LIB, "module_list", $$"""[{"module_name":"m","module_cfg":[{},["weapon_cfg",{{weapons}}]]}]"""),
        (GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_macro_strategy", """[{"script_name":"t","ts":1000}]"""),
        (GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_micro_strategy", "[]"),
    ];

    public static string Settings(params IEnumerable<(string Topic, string Key, string Text)> texts) => new JsonObject
    {
        ["topics"] = new JsonObject(texts.GroupBy(text => text.Topic).Select(static topic =>
            KeyValuePair.Create<string, JsonNode?>(topic.Key, new JsonObject(topic.Select(static text => KeyValuePair.Create<string, JsonNode?>(text.Key, text.Text)))))),
    }.ToJsonString();

    /// <summary>A tray for the board as it is, by the ids of its shapes.</summary>
    public static int[] Deal()
    {
        var mode = RoundState.Current.Mode;
        mode.Offer.SetStepData();
        mode.CountTray();
        return [.. Enumerable.Range(-1, 3).Select(call => mode.Offer.GetBlockGroupID(call) + 1)];
    }

    /// <summary>The module that the last classic tray came from.</summary>
    public static string Module => ScriptDifficultyManager.Instance.CurrentStepData!.Strategy.Module;

    private static Player Begin(IEnumerable<(string, string, string)> texts)
    {
        Player player = new(Settings(texts));
        Surroundings.Random = new(1);
        (RecordData.hData.isInNormalGame, RecordData.lData.gameState) = (true, RoundStage.Playing);
        GameConfig.EntryGameInitData();
        RoundState.Current.Classic.Offer = OfferChoice.ForClassic();
        return player;
    }
}
