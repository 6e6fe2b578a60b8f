using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using Localization;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

/// <summary>
/// Every text of every language where the player reads it. A new text or drawing is measured by itself: a label tells its
/// text in <c>data-text</c>, or in <c>data-says</c> which ones code will put there. Toasts are known by the end of their key.
/// </summary>
public sealed class TextsTests
{
    private const float SmallestScale = 0.7f;

    private static readonly JsonNode[] texts =
        [.. JsonNode.Parse(File.ReadAllText(Path.Combine(Surroundings.ContentFolder, "texts", "Localization.json")))!["datas"]!.AsArray().Select(static text => text!)];

    private static readonly string[] keys = [.. texts.Select(static text => (string)text["key"]!)];

    /// <summary>Which texts code puts on which label.</summary>
    private static readonly ILookup<(string Drawing, string Label), string> said = Directory.GetFiles(Drawings.Folder, "*.svg")
        .SelectMany(static file => XDocument.Load(file).Descendants().Where(static element => element.Attribute("data-says") is not null)
            .SelectMany(element => Keys(element).Select(key => (Label: (Path.GetFileNameWithoutExtension(file), Name(element)), Key: key))))
        .ToLookup(static entry => entry.Label, static entry => entry.Key);

    static TextsTests() => Drawings.ComponentsFrom(typeof(StaticState).Assembly);

    public static TheoryData<ELanguageCode> Languages => [.. Enum.GetValues<ELanguageCode>()];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_text_fits_its_place(ELanguageCode language)
    {
        using var player = new Player();
        using var host = new HeadlessHost(270, 480);
        host.Stage.Texts.Lookup = static (_, key) => Localization.Localization.Get(key);
        host.Stage.Texts.Language = language.ToString();
        var faults = new List<string>();
        foreach (var name in DrawingsTests.Names)
        {
            var drawing = Drawings.Load(name).Copy();
            host.Run(0.1);
            foreach (var label in drawing.GetAll<Label>(hiddenToo: true))
            {
                if (label.Key is not null) Measure(label);
                foreach (var key in said[(name, label.Owner.Name)])
                {
                    label.Key = new(key, 88_888);
                    Measure(label);
                }
            }

            drawing.DestroyNow();

            void Measure(Label label)
            {
                if (label.TextScale < SmallestScale) faults.Add($"{name}, {label.Owner.Name}: \"{label.Text}\" has {label.TextScale:P0} of its size");
                if (!IsInside(label)) faults.Add($"{name}, {label.Owner.Name}: \"{label.Text}\" needs data-label.width, for it leaves its place");
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Every_text_is_measured()
    {
        var drawn = Directory.GetFiles(Drawings.Folder, "*.svg").SelectMany(static file => XDocument.Load(file).Descendants()).Select(static element => (string?)element.Attribute("data-text"));
        var measured = said.SelectMany(static label => label).Concat(drawn).ToHashSet();

        Assert.True(measured.IsSupersetOf(keys), $"Name them in the data-says of the label that shows them: {string.Join(' ', keys.Except(measured))}");
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_game_brings_a_font_for_every_letter(ELanguageCode language)
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "fonts");
        SKFont[] fonts = [.. Directory.GetFiles(folder, "OpenSans-Bold.*").Concat(Directory.GetFiles(folder, $"Noto-{language}.*")).Select(static file => new SKFont(SKTypeface.FromFile(file)))];

        var letters = texts.SelectMany(text => ((string)text[language.ToString()]!).EnumerateRunes())
            .Where(static letter => Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Format or UnicodeCategory.Control));
        var missing = letters.Where(letter => !Array.Exists(fonts, font => font.ContainsGlyph(letter.Value))).Distinct();

        Assert.True(!missing.Any(), $"tools/fonts makes them anew, with {string.Join(' ', missing)}");
    }

    private static IEnumerable<string> Keys(XElement element) => ((string)element.Attribute("data-says")!).Split(' ')
        .SelectMany(static key => key.StartsWith('*') ? keys.Where(other => other.EndsWith(key[1..], StringComparison.Ordinal)) : [key]);

    private static string Name(XElement element) => (string?)element.Attribute("data-name") ?? (string)element.Attribute("id")!;

    /// <summary>Whether it stays on its button, its panel or at least on the screen.</summary>
    private static bool IsInside(Label label)
    {
        var width = label.TextSize.X;
        var left = label.Offset.X - label.Anchor switch { TextAnchor.Middle => width / 2, TextAnchor.End => width, _ => 0 };
        var ground = label.Owner.Parent;
        while (ground is not null && ground.Get<Picture>() is null) ground = ground.Parent;
        var (middle, room) = ground is null ? (0, label.Owner.Stage.CanvasSize.X) : (ground.Bounds.Center.X, ground.Bounds.Width);
        return On(left) && On(left + width);

        bool On(float x)
        {
            var place = label.Owner.ToWorld(new(x, label.Offset.Y));
            return MathF.Abs((ground?.FromWorld(place) ?? place).X - middle) <= room / 2 + 1;
        }
    }
}
