/*
 * Breaks the tables of the game in many ways and checks two things: that a game with such tables
 * can still be played, and that ContentCheck reports faults before content is published. Broken
 * derives the damaged texts from a shipped table, with Paths naming the places to damage and
 * Member walking to them. Each test round lays one damaged table for each mode over the shipped
 * content, through ContentFiles.Lay. That is shared by the whole process, so Dispose takes it
 * back.
 */
using System.Text.Json.Nodes;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Patio.Content;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Tables in which something is missing, null, of another kind or out of range, whichever member it is.</summary>
public sealed class BrokenTablesTests : IDisposable
{
    /// <summary>
    /// A higher number takes more samples from the same faults, and each one starts a game of its
    /// own.
    /// </summary>
    private const int rounds = 12;

    /// <summary>One of each list is broken at a time.</summary>
    private static readonly string[][] modes =
    [
        ["JourneyPara", "journey_0", "journeyRounds", "journeyScripts", "journeyBlockWeights"],
        ["CollectionGameLevel", "BonusUnlockData", "SpecialGameLevelID"],
        ["DailyChallenge", "DailyChallengeReward"],
        ["puzzleLevelData", "JigsawConfig", "LevelConfigurationData"],
        ["StoryResources", "StorySceneJigsaw"],
        ["EndGameGuide", "challengeLevelData", "endGameLevel", "endingGameLevel", "endingGameLevelID"],
        ["style", "chessboard_block", "InterveneGroupData", "classicScripts", "blockWeights", "ReadDataDifficult"],
    ];

    private readonly PlayedGame game = new(start: false);

    public void Dispose()
    {
        game.Dispose();
        // Comes after the game has gone, which may read tables until then.
        ContentFiles.Lay(null);
    }

    /// <summary>They cost their own mode, and no other.</summary>
    [Theory]
    [MemberData(nameof(Rounds))]
    public void Classic_rounds_can_be_played_and_every_mode_opens_or_is_not_there(int round)
    {
        Dictionary<string, string> broken = [];
        foreach (var tables in modes)
        {
            var all = tables.SelectMany(static table => Broken(table).Select(text => (table, text))).ToList();
            // Spreads the rounds evenly over the faults of all tables in the list. With 600 of
            // them round 5 takes number 250, and round 0 takes the first, "{" for the first table.
            // Multiplying comes first, as round / rounds would be 0 in whole numbers.
            var (name, text) = all[all.Count * round / rounds];
            broken[$"tables/{name}.json"] = text;
        }

        // Null leaves a path to the shipped content. The stream is made anew for each reading,
        // since one that was read to its end would give nothing the second time.
        ContentFiles.Lay(path => broken.TryGetValue(path, out var text) ? new(default, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(text))) : null);
        game.Start();
        game.Lay(tray: [16, 1, 7]);
        game.Place(slot: 0, x: 4, y: 4);
        game.Place(slot: 1, x: 0, y: 0);
        game.Place(slot: 2, x: 0, y: 4);
        game.Run(1);
        Assert.NotEqual(0, RecordData.hData.score);
        // All three pieces are laid, so these are a new tray: the damaged tables didn't stop the
        // dealing.
        Assert.Equal(3, game.Pieces.Count);

        (RecordData.hData.sumCount, RecordData.hData.isFirstPop, RecordData.hData.newPopTimes, RecordData.hData.normalBestScore) = (11, false, 9, 900);
        JourneyManager.Instance.BeginFirstMap();
        // From here on nothing is asserted. A mode may refuse to open or have no levels, and is
        // skipped then; the test fails only if something throws.
        if (JourneyManager.Instance.EntranceGame(isNeedRefreshData: true)) game.Run(3);
        if (BonusManager.Instance.Day.DicLevelDatas.Values.FirstOrDefault() is { } level)
        {
            BonusManager.Instance.CurrentLevelData = level;
            BonusManager.Instance.EntranceBonusGame();
            game.Run(3);
        }

        DailyChallengeManager.Instance.EntranceGame(isAgain: false);
        game.Run(3);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(2);
        // Even rounds open the jigsaw and odd ones the story, if the button is there at all.
        if (game.Find(round % 2 == 0 ? "jigsaw-button" : "story-button") is { ActiveInTree: true } button) game.Click(button.WorldPosition);
        game.Run(3);
    }

    [Fact]
    public void What_is_shipped_could_be_published() => Assert.Empty(ContentCheck.Run(ContentFiles.Folder));

    [Fact]
    public void Players_can_be_sent_to_a_newer_version()
    {
        using TemporaryFolder folder = new();
        Array.ForEach(["drawings", "tables", "settings"], name => Directory.CreateDirectory(folder.File(name)));
        File.WriteAllText(folder.File("settings/remote.json"), """{"settings": {"Application.CheckVersion.Version": "99.0"}}""");

        // The version is far above any real one and still no fault, since a setting like this is
        // the way to ask for an update.
        Assert.Empty(ContentCheck.Run(folder.Path));
    }

    [Theory]
    [InlineData("BonusUnlockData", """{"AllUnlockDatas": [{"id": 1}]}""")]
    [InlineData("journey_1", """{"journey_1": []}""")]
    [InlineData("journey_1", """{"journey_1": [{"level_id": 0, "level_type": "jewel", "level_degree": 1, "level_goal": "10,6;10,6", "level_init": [], "jewel_frequency": [1, 1, 1], "jewel_rate": [1, 1], "jewel_limit": [9, 9], "block_init": []}]}""")]
    [InlineData("journey_1", """{"journey_1": [{"level_id": 0, "level_type": "jewel", "level_degree": 1, "level_goal": "33,6", "level_init": [], "jewel_frequency": [1, 1, 1], "jewel_rate": [1], "jewel_limit": [9], "block_init": []}]}""")]
    [InlineData("journey_1", """{"journey_1": [{"level_id": 0, "level_type": "jewel", "level_degree": 1, "level_goal": "10,6;11,6", "level_init": [], "jewel_frequency": [1, 1, 1], "jewel_rate": [2147483647, 1], "jewel_limit": [9, 9], "block_init": []}]}""")]
    [InlineData("chessboard_block", """{"blockData": [null]}""")]
    [InlineData("chessboard_block", """{"blockData": [{"describe": "UI_2", "block": "Block_1", "chessboard": "board", "placetip": "BlockShadow", "last_placetip": "VudeHintTips", "block_width": 94, "block_height": 94, "block_image_width": 92, "block_image_height": 92, "block_chess_width": 92, "block_chess_height": 92, "block_size": 0.5}]}""")]
    [InlineData("journeyScripts", "{}")]
    [InlineData("endingGameLevelID", """{"AllLevelDatas": [{"id": 1, "levelId": [0, 99]}]}""")]
    [InlineData("journey_9", """{"journey_9": []}""")]
    [InlineData("JourneyPara", """{"journey": [{"journey_id": 0, "journey_name": "shop", "reward_node": "1,1", "last_time": -1, "interval": -1, "time_switch": false, "level_count": -20}]}""")]
    [InlineData("JourneyPara", """{"journey": [{"journey_id": 0, "journey_name": "shop", "reward_node": "1,1", "last_time": 2147483647, "interval": -1, "time_switch": true, "level_count": 20}]}""")]
    public void What_lacks_something_cannot(string table, string text)
    {
        using TemporaryFolder folder = new();
        // The folder holds nothing but the one table, so a complaint can't come from the shipped
        // content. How many there are is left open, as one fault may be reported more than once.
        Directory.CreateDirectory(folder.File("drawings"));
        Directory.CreateDirectory(folder.File("tables"));
        File.WriteAllText(folder.File($"tables/{table}.json"), text);

        // The rows reach from missing members to numbers that are well formed but can't be used:
        // jewel rates of 2147483647 and 1, for instance, add up to more than an int can hold.
        Assert.NotEmpty(ContentCheck.Run(folder.Path));
    }

    /// <summary>Nothing would fail before the player is there, with a board and nothing to lay on it.</summary>
    [Theory]
    [InlineData("style", "\"nine-tray\"", "\"nine-board\"")]
    [InlineData("style", "\"Journey_bottom_2\"", "\"wall\"")]
    [InlineData("BlockType", "\"StarCell\"", "\"tray\"")]
    public void Nor_can_what_names_a_drawing_of_another_kind(string table, string good, string bad)
    {
        using TemporaryFolder folder = new();
        Directory.CreateDirectory(folder.File("drawings"));
        Directory.CreateDirectory(folder.File("tables"));
        // The shipped table with one name exchanged. The new name belongs to a drawing too, so
        // looking whether it exists isn't enough.
        File.WriteAllText(folder.File($"tables/{table}.json"), ContentFiles.Get($"tables/{table}.json").ReadText().Replace(good, bad));

        // Exactly one complaint, so the rest of the table passes. Were the good name no longer in
        // the table, nothing would be replaced and this would fail.
        Assert.Single(ContentCheck.Run(folder.Path));
    }

    public static TheoryData<int> Rounds => [.. Enumerable.Range(0, rounds)];

    /// <summary>The table with one fault after the other. Of rows that are alike the first one has them.</summary>
    private static IEnumerable<string> Broken(string table)
    {
        // Read from the disk, past anything that Lay has put over it, so the faults are made from
        // the sound table.
        var text = File.ReadAllText(Path.Combine(ContentFiles.Folder, "tables", table + ".json"));
        // Not JSON at all, and then JSON with nothing in it. With eight faults for each path, a
        // table with 50 paths gives 2 + 8 · 50 = 402 texts.
        yield return "{";
        yield return "{}";
        foreach (var path in Paths(JsonNode.Parse(text)!))
        {
            // The null without quotes removes the member, while "null" keeps it and sets its value
            // to null.
            foreach (var fault in new[] { null, "null", "\"x\"", "{}", "[]", "999", "-1", "2147483647" })
            {
                // Parsed again for each fault, because the change is made in the tree itself and
                // would otherwise add up with the next.
                var root = JsonNode.Parse(text)!;
                // Walks down to the node that holds the last key, as that is where the member is
                // removed or replaced.
                var (parent, last) = (path.SkipLast(1).Aggregate(root, Member), path[^1]);
                // Paths goes into the first row of a list only, so position 0 is always the one
                // meant here.
                if (fault is null && parent is JsonArray list) list.RemoveAt(0);
                else if (fault is null) parent.AsObject().Remove((string)last);
                else if (parent is JsonArray items) items[0] = JsonNode.Parse(fault);
                else parent[(string)last] = JsonNode.Parse(fault);
                yield return root.ToJsonString();
            }
        }
    }

    private static IEnumerable<object[]> Paths(JsonNode node)
    {
        // For {"a": [{"b": 1}, {"b": 2}]} the paths are a, then a and 0, then a, 0 and b. Plain
        // values, null and empty lists have nothing below them and end the descent.
        var members = node switch
        {
            JsonObject all => all.Select(static member => ((object)member.Key, member.Value)),
            JsonArray { Count: > 0 } rows => [(0, rows[0])],
            _ => [],
        };
        foreach (var (key, member) in members)
        {
            yield return [key];
            foreach (var below in Paths(member!)) yield return [key, .. below];
        }
    }

    /// <summary>
    /// Keys are boxed as objects: an int is a position in a list, anything else the name of a
    /// member.
    /// </summary>
    private static JsonNode Member(JsonNode node, object key) => key is int index ? node[index]! : node[(string)key]!;
}
