using System.Numerics;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Engine;
using Tools;
using ZaroRivi.TopUi;
using static Patio.Game.GameConfig;

namespace Patio.Game;

/// <summary>
/// The three tables from which the configuration takes the look of the screen, the measures of the board and the sets of
/// pieces that help. One that can't be used is a designer's slip: the game then takes the one it was built with.
/// </summary>
public static class StartTables
{
    private const string nine = "nine";

    /// <summary>The tile that the settings may ask for, as <c>content/names.json</c> knows it.</summary>
    private const string whiteTile = "WhiteBlock";

    private static bool isNine;

    /// <summary>All that the tables have named so far.</summary>
    private static string?[] Drawings =>
    [
        BottomStageName, TopUIName, BgName, BonusBottomStageName, BonusTopUIName, JourneyBottomStageName, JourneyTopUIName, DailyChallengeTopName_3, DailyChallengeBottomStageName_3,
        BlockName, ChessName, LastOnceTipsName, BlockShadowName,
    ];

    static StartTables() => StaticState.OnReset(() => isNine = false);

    /// <summary>The board of nine has a wall, a tray and a bed of its own, and larger cells. All else wears what the settings ask for.</summary>
    public static void DressFor(int model)
    {
        if (isNine == (model == NineModel)) return;
        isNine = !isNine;
        Read("style", static table => ReadRound(Entry(table, "allData", isNine ? nine : UIStyleName, isNeeded: true)!));
        Read("chessboard_block", static table => ReadBoard(Entry(table, "blockData", isNine ? nine : ChessboardBlocksName, isNeeded: true)!));
    }

    /// <summary>Names of the drawings, by the style that the settings ask for.</summary>
    public static void ReadStyle(JsonNode? table)
    {
        if (Entry(table, "allData", UIStyleName, isNeeded: TopUIName is null) is not { } style) return;
        ReadRound(style);
        (BonusBottomStageName, BonusTopUIName) = (Text(style, "bonus_bottom"), Text(style, "bonus_top"));
        (JourneyBottomStageName, JourneyTopUIName) = (Text(style, "journey_bottom"), Text(style, "journey_top"));
        DailyChallengeTopName_3 = LitJsonTool.GetStringValue(style, "daily_challenge_top", "DailyChallenge_top_1");
        DailyChallengeBottomStageName_3 = LitJsonTool.GetStringValue(style, "daily_challenge_bottom", "Bonus_bottom_3");
    }

    private static void ReadRound(JsonNode style) =>
        (BottomStageName, TopUIName, BgName) = (Text(style, "normal_bottom"), Text(style, "normal_top"), Text(style, "background"));

    /// <summary>The measures of board and cells, and how they look.</summary>
    public static void ReadBoards(JsonNode? table)
    {
        if (Entry(table, "blockData", ChessboardBlocksName, isNeeded: ChessName is null) is { } board) ReadBoard(board);
    }

    private static void ReadBoard(JsonNode board)
    {
        (BlockName, ChessName) = (EventDataManger.Instance.HasWhiteTiles() ? whiteTile : Text(board, "block"), Text(board, "chessboard"));
        (LastOnceTipsName, BlockShadowName) = (Text(board, "last_placetip"), Text(board, "placetip"));
        (blockLength, blockImageHeight) = ((int)Size(board, "block_image_width"), (int)Size(board, "block_image_height"));
        (chessBlockWidth, chessBlockHeight) = ((int)Size(board, "block_chess_width"), (int)Size(board, "block_chess_height"));
        (blockWidth, blockHeight) = (Size(board, "block_width"), Size(board, "block_height"));
        BlockGap = board["gap"] is null ? 1 : Size(board, "gap", 0.5f, 2);

        // Without the hold slot the tray has room for pieces of the usual size.
        var hasHoldSlot = GameUITopicData.if_holder_exist;
        var size = hasHoldSlot ? Size(board, "block_size", 0.1f, 1) : 0.5f;
        GroupInitScale = new Vector3(size, size, 1);
    }

    /// <summary>Sets of pieces with their weights. The first set of a name counts, and a piece without a weight doesn't.</summary>
    public static void ReadHelp(JsonNode? table)
    {
        var sets = table!["allData"]!.AsArray().Select(set => (Name: Text(set!, "describe"),
            Pieces: Text(set!, "groupData").Split(',').Select(piece => ArrayTools.SplitStringToIntArray(piece, ';')).Where(piece => piece.Length > 1).ToList()));
        foreach (var (name, pieces) in sets.ToArray()) InterveneBlockGroupData.TryAdd(name, pieces);
    }

    internal static void Load()
    {
        Read("style", ReadStyle);
        Read("chessboard_block", ReadBoards);
        Read("InterveneGroupData", ReadHelp);
    }

    internal static string BuiltIn(string name)
    {
        using var table = new StreamReader(typeof(StartTables).Assembly.GetManifestResourceStream(name + ".json")!);
        return table.ReadToEnd();
    }

    private static void Read(string name, Action<JsonNode?> take)
    {
        try
        {
            take(LitJsonTool.ToObject(Assets.Text($"Assets/Resources_moved/JSON/Josn_moved/{name}.json")));
            if (Drawings.FirstOrDefault(static drawing => drawing is not null && !Assets.Has(drawing)) is { } missing) throw new FormatException($"there is no drawing \"{missing}\"");
        }
        catch (Exception exception)
        {
            Log.Error($"The table \"{name}\" can't be used, so the one that was built in holds: {exception.Message}");
            take(LitJsonTool.ToObject(BuiltIn(name)));
        }
    }

    /// <summary>An unknown name changes nothing. Where something has to change, the built-in table has to do, which knows all names.</summary>
    private static JsonNode? Entry(JsonNode? table, string list, string name, bool isNeeded) =>
        table![list]!.AsArray().FirstOrDefault(entry => LitJsonTool.GetStringValue(entry, "describe") == name) ?? (isNeeded ? throw new FormatException($"it has no \"{name}\"") : null);

    private static string Text(JsonNode entry, string key) => entry[key] is { } value ? value.Text() : throw new FormatException($"\"{key}\" is missing");

    /// <summary>As shipped, of a cell that a hand can hit and of which nine fit side by side.</summary>
    private static float Size(JsonNode entry, string key, float least = 20, float most = 120) =>
        StringTools.ToFloat(Text(entry, key)) is var size && size >= least && size <= most ? size : throw new FormatException($"\"{key}\" must be from {least} to {most}");
}
