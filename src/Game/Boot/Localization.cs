using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace Localization;

public enum ELanguageCode { EN, ZH, KO, ES, PT, JA, DA, NL, FI, FR, IT, NO, PL, RU, SV, TR, VI, AR, HI, TH }

/// <summary>The texts of the game by key, from <c>content/texts/Localization.json</c>. It is read when a text is first needed.</summary>
public static class Localization
{
    private const string file = "texts/Localization.json";

    private static Lazy<Dictionary<string, JsonNode>> table = new(Read);

    static Localization() => ContentFiles.Changed += static () => table = new(Read);

    /// <summary>The text in the player's language, or none.</summary>
    public static string? Get(string key) => Get(Stage.Current.Texts.Language, key);

    /// <summary>The device's language if the game speaks it, else English.</summary>
    public static ELanguageCode LanguageOf(string device) => device.ToUpperInvariant() switch
    {
        // Norwegian has two written forms with names of their own.
        "NB" or "NN" => ELanguageCode.NO,
        { Length: 2 } code when Enum.TryParse<ELanguageCode>(code, out var language) => language,
        _ => ELanguageCode.EN,
    };

    /// <summary>Reads the texts on another thread, before the first label asks.</summary>
    internal static void Prepare() => Task.Run(static () => table.Value);

    /// <summary>Lets all labels speak the player's language.</summary>
    internal static void Use(Texts texts)
    {
        var language = LanguageOf(PlatformBridge.GetLocalLanguage()).ToString();

        // A language's own name is written in its letters. Without a font for them English can at least be read.
        texts.Language = Fonts.CanShow(CultureInfo.GetCultureInfo(language).NativeName) ? language : nameof(ELanguageCode.EN);
        texts.Lookup = Get;
        StringTools.LocalizedText = (key, first, second) => texts.Get(key, first, second);
    }

    private static string? Get(string language, string key) =>
        table.Value.TryGetValue(key, out var text) && LitJsonTool.GetStringValue(text, language) is { Length: > 0 } found ? found : null;

    /// <summary>Of downloaded texts each can be missing or damaged. The shipped one holds then.</summary>
    private static Dictionary<string, JsonNode> Read()
    {
        var texts = new Dictionary<string, JsonNode>();
        var (newest, shipped) = (ContentFiles.Find(file), ContentFile.On(Path.Combine(ContentFiles.Folder, file)));
        Add(texts, newest);
        if (newest?.Version != shipped?.Version) Add(texts, shipped);
        return texts;
    }

    private static void Add(Dictionary<string, JsonNode> texts, ContentFile? source)
    {
        try
        {
            foreach (var text in LitJsonTool.ToObject(source!.ReadText())!["datas"]!.AsArray())
            {
                if (LitJsonTool.GetStringValue(text, nameof(ELanguageCode.EN)).Length > 0) texts.TryAdd(LitJsonTool.GetStringValue(text, "key"), text!);
            }
        }
        catch (Exception exception)
        {
            // Keys instead of words look poor, but the game can be played.
            Log.Error($"There are no texts: {exception.Message}");
        }
    }
}
