/*
 * Makes the tables of levels, one kind for each command, and writes them as JSON into the folder
 * given. Bonus, daily and stage levels are made within this process. For the Journey the program
 * starts itself again with "level N" for each idea, and gathers what those children print. Records
 * go to a temporary folder of each process, set before any command runs.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag.Journey;
using Patio.Levels;

const string usage = """
    bonus TABLES     makes the bonus levels anew: a minute
    daily TABLES     makes the daily levels anew: a minute
    stages TABLES    makes the stages of special levels anew: a few seconds
    journey TABLES   finds what the Journey levels of journey.txt ask for: a quarter of an hour

    TABLES is the folder content/tables.
    """;

// Whoever makes levels must not lose his own round.
var records = Directory.CreateTempSubdirectory("patio-levels-").FullName;
Patio.Game.Surroundings.DataFolder = Patio.Game.Surroundings.UsualDataFolder = records;
AppDomain.CurrentDomain.ProcessExit += (_, _) =>
{
    if (Directory.Exists(records)) Directory.Delete(records, true);
};

// Nothing is indented, so a level stays on one line of its table.
JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
switch (args)
{
    case ["bonus", var tables]:
        // Write joins all the levels before it opens the file, so a failure while they are made
        // leaves the old table as it was.
        Write(tables, "CollectionGameLevel", "AllLevelDatas", BonusLevels.Make().Select(level => level!.ToJsonString(plain)));
        break;
    case ["daily", var tables]:
        Write(tables, "DailyChallenge", "Levels", DailyLevels.Make().Select(day => JsonSerializer.Serialize(day, plain)));
        break;
    case ["stages", var tables]:
        Write(tables, "endingGameLevel", "AllLevelDatas", StageLevels.Make().Select(stage => stage!.ToJsonString(plain)));
        break;
    case ["journey", var tables]:
        // Ask keeps the order of the ideas, whichever child ends first: idea InMap + 2 becomes the
        // third line of map 1. A child that fails makes Ask throw before any map is written.
        var maps = Workers.Ask("level", JourneyIdea.ReadAll().Count).Chunk(JourneyIdea.InMap).ToArray();
        for (var map = 0; map < maps.Length; map++) Write(tables, JourneyLevelDataList.levelName + map, JourneyLevelDataList.levelName + map, maps[map]);
        break;
    // Run by the children of "journey", with a number that counts from 0. All that is printed here
    // becomes the level's entry in the table, so nothing else may go to standard output.
    case ["level", var number]:
        var level = JourneyTuning.Tune(JourneyIdea.ReadAll()[int.Parse(number, CultureInfo.InvariantCulture)]);
        Console.WriteLine(new JsonObject
        {
            ["level_id"] = level.level_id,
            ["level_type"] = level.level_type,
            ["level_degree"] = level.level_degree,
            ["level_goal"] = level.level_goal,
            ["level_init"] = JsonSerializer.SerializeToNode(level.level_init),
            ["jewel_frequency"] = JsonSerializer.SerializeToNode(level.jewel_frequency),
            ["jewel_rate"] = JsonSerializer.SerializeToNode(level.jewel_rate),
            ["jewel_limit"] = JsonSerializer.SerializeToNode(level.jewel_limit),
            ["block_init"] = JsonSerializer.SerializeToNode(level.block_init),
        }.ToJsonString(plain));
        break;
    default:
        Console.WriteLine(usage);
        break;
}

// One level a line, so that a difference can be read.
static void Write(string tables, string name, string list, IEnumerable<string> levels) =>
    File.WriteAllText(Path.Combine(tables, name + ".json"), $"{{\"{list}\": [\n  {string.Join(",\n  ", levels)}\n]}}\n");
