/*
 * Finds faults in a content folder by running the real game on it without a window. Run leads the
 * log and the content files through its own hooks, loads the drawings, starts the game up to its
 * scene and then reads what is left in the list of later reads. Warnings, errors and caught
 * exceptions all meet in Log.Write and become lines of the result. Last it names the tables that
 * nobody asked for. Log.Write and ContentFiles are static, so Run puts them back at the end.
 */
using System.Text.Json.Nodes;
using BlockGroupDifficult;
using BlockGroupDifficult.ScriptDifficulty;
using Challenge;
using EndGameGuide;
using HotFixTag.Bonus;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;
using VH.Art.Model;
using ZaroRivi.Block;
using ZaroRivi.Guide;
using ZaroRivi.Level;

namespace Patio.Content;

/// <summary>
/// Starts the game on the content, and reads what a first start leaves for later. Whatever it complains of, nobody shall get: a player
/// would find a mode closed, or an old drawing among new ones.
/// </summary>
public static class ContentCheck
{
    /// <summary>Tables that the settings may ask for, or that wait until their mode is opened.</summary>
    private static readonly Action[] later =
    [
        static () => CheckBoard(GameConfig.NineModel),
        static () => CheckBoard(GameConfig.UsualModel),
        static () => Array.ForEach([GameConfig.JourneyScoreModel, GameConfig.DailyModel, GameConfig.BonusModel], ScreenParts.Check),
        static () => Array.ForEach([.. BlockManager.Instance.BlockTypeDatas.Keys], CheckTile),
        static () => Array.ForEach(["guidenceData_clean", "guidenceData_short", "guidenceData_shortnothold"], static table => Root.Read(table)),
        static () => BonusUnlockDatas.Load(),
        static () => ChallengeLevelDataList.Load(),
        static () => EndGameGuideLevelData.Load(),
        static () => SpecialStage.Load(GameConfig.EndModel),
        static () => SpecialStage.Load(GameConfig.EndingModel),
        static () => LevelCollection.Load(),
        static () => StoryResources.Read(),
        static () => StorySceneJigsaw.Read(),
        static () => LevelManager.ReadTable(),
        static () => _ = PuzzleLevelDataManager.Instance,
        static () => Array.ForEach([.. Enumerable.Range(0, JourneyManager.Instance.JourneyMap.journey.Count)], static map => JourneyManager.Instance.LevelDatas.GetJourneyMotifAllLevelData(map)),
        static () => JourneyDesigns.Load(),
        static () => _ = ScriptDifficultyManager.Instance.IsReady && JourneyScriptDifficultyManager.Instance.IsReady,
        static () => ReadSets(GameConfig.ReadDataDifficult, static table => table, static set => ReadDataDifficultItem.ReadSet(set.Parent, set.GetPropertyName())),
        static () => ReadSets("blockWeights", static table => table["weight_classic"], static set => _ = set.AsArray().Select(static stretch => RandomDifficultData.Read(stretch, ShapeTable.Current.Count)).ToList()),
        static () => ReadSets("journeyBlockWeights", static table => table["weight_journey"], static set => _ = set.AsArray().Select(static stretch => JourneyRandomDifficultData.Read(stretch, ShapeTable.Current.Count)).ToList()),
    ];

    /// <summary>What is wrong with the content in that folder.</summary>
    public static List<string> Run(string content)
    {
        List<string> faults = [];
        HashSet<string> asked = [];
        // Keeps the present log and makes a fresh data folder, so the game starts as for a new
        // player. The finally block undoes both.
        var (write, data) = (Log.Write, Directory.CreateTempSubdirectory("patio-content-").FullName);
        Log.Write = (level, line) =>
        {
            // Whatever isn't "info" is a fault, so a mere warning also keeps content from being
            // published.
            if (level != "info") faults.Add(line);
        };
        ContentFiles.Lay(path =>
        {
            // Files may be asked for on several threads, and a HashSet doesn't bear that without a
            // lock.
            lock (asked) asked.Add(path);
            return ContentFile.On(Path.Combine(content, path));
        });
        try
        {
            using HeadlessHost host = new();
            // What goes wrong while the stage runs is logged as well, and so lands in the list.
            host.Stage.Faulted = static exception => Log.Error(exception.Message);

            // Settings may send the players of this version to a newer one. That is no fault.
            var settings = Path.Combine(data, "settings.json");
            File.WriteAllText(settings, """{"settings": {"Application.CheckVersion.Version": "0"}}""");
            using GameProgram game = new(host.Stage, new() { Data = data, Settings = settings });
            // Each drawing has its own Try, so a broken one doesn't hide the next.
            foreach (var drawing in Names("drawings")) Try(() => Drawings.Load(drawing));
            Try(() =>
            {
                game.Start();
                host.RunUntil(() => host.Stage.Scenes.ActiveName == "gameScene");
            });
            // Comes after the start, since many of these reads go through managers that belong to
            // a running game.
            Array.ForEach(later, Try);
            // Must come last, when all reading is done. A new table that a first start doesn't
            // read needs its own entry in the list of later reads, or it is reported here.
            faults.AddRange(Names("tables").Where(table => !asked.Contains($"tables/{table}.json")).Select(static table => $"Nobody reads the table \"{table}\""));
        }
        finally
        {
            // The game and the host were disposed on leaving the try block, so their folder is
            // deleted after they have ended.
            ContentFiles.Lay(null);
            Log.Write = write;
            Directory.Delete(data, recursive: true);
        }

        return faults;

        IEnumerable<string> Names(string folder) => Directory.GetFiles(Path.Combine(content, folder)).Select(static file => Path.GetFileNameWithoutExtension(file));
    }

    private static void CheckBoard(int model)
    {
        StartTables.DressFor(model);
        ScreenParts.Check(model);
    }

    private static void CheckTile(int kind)
    {
        // The exception reaches Try, which makes a fault of it.
        if (AssetManager.Instance.getBlock(kind).Get<Block>() is null) throw new DrawingException($"The drawing for cells of kind {kind} is no tile");
    }

    /// <summary>The settings choose one of them by its name.</summary>
    private static void ReadSets(string table, Func<JsonNode, JsonNode?> sets, Action<JsonNode> read)
    {
        // The function picks the object whose properties are the sets, and each is read in turn.
        // If it is missing or one set fails, the exception ends the whole table, and Try reports
        // one fault for it.
        foreach (var (_, set) in sets(Json.Parse(Assets.Text(table))!)!.AsObject()) read(set!);
    }

    /// <summary>
    /// Goes on after any failure. The message gets into the result through the Log.Write that Run
    /// has put in place.
    /// </summary>
    private static void Try(Action read)
    {
        try
        {
            read();
        }
        catch (Exception exception)
        {
            Log.Error(exception.Message);
        }
    }
}
