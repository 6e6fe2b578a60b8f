using System.Diagnostics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag.Journey;
using Patio.Levels;

const string usage = """
    bonus TABLES     makes the bonus levels anew: a minute or two
    journey TABLES   finds the goals of the Journey levels: some minutes on all cores

    TABLES is the folder content/tables. The same levels come out each time, so a change of the rules shows as a change of the files.
    """;

JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
switch (args)
{
    case ["bonus", var tables]:
        Write(tables, "CollectionGameLevel", "AllLevelDatas", BonusLevels.Make().Select(level => level!.ToJsonString(plain)));
        break;
    case ["journey", var tables]:
        var levels = new string[3 * JourneyLevels.InMap];
        Parallel.For(0, levels.Length, number => levels[number] = Ask(number));
        for (var map = 0; map < 3; map++)
        {
            Write(tables, JourneyLevelDataList.levelName + map, JourneyLevelDataList.levelName + map, levels.Skip(map * JourneyLevels.InMap).Take(JourneyLevels.InMap));
        }

        break;
    case ["level", var number]:
        // In a process of its own, since the game's records are there once a process.
        var (map0, place) = Math.DivRem(int.Parse(number, System.Globalization.CultureInfo.InvariantCulture), JourneyLevels.InMap);
        var (level, careless, lookingAhead) = JourneyLevels.Tune(map0, place);
        Console.Error.WriteLine($"{map0 + 1}.{place + 1} {level.level_goal}: careless {careless:0%}, looking ahead {lookingAhead:0%}");
        Console.WriteLine(JsonSerializer.SerializeToNode(level, plain) is JsonObject json && json.Remove("map_id") && json.Remove("IsScore") && json.Remove("ScoreGoal") && json.Remove("Collections") ? json.ToJsonString(plain) : "");
        break;
    default:
        Console.WriteLine(usage);
        break;
}

static string Ask(int number)
{
    using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "level", $"{number}"]) { RedirectStandardOutput = true })!;
    var line = process.StandardOutput.ReadToEnd().Trim();
    process.WaitForExit();
    return line;
}

// One level a line, so that a difference can be read.
static void Write(string tables, string name, string list, IEnumerable<string> levels) =>
    File.WriteAllText(Path.Combine(tables, name + ".json"), $"{{\"{list}\": [\n  {string.Join(",\n  ", levels)}\n]}}\n");
