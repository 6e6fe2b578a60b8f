/*
 * Measures the texts of Localization.json in the drawings and in the running home screen, and
 * looks for their letters in the fonts. FindSaid reads the SVG files once and notes which texts
 * belong on which label; the layout tests then put these on the labels one after another and look
 * at scale and position. Faults are collected and reported together, so one run shows them all for
 * its language or case. The static fields depend on each other in the order they are written: said
 * needs keys, and both need texts.
 */
using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Localization;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

/// <summary>
/// Every text of every language where the player reads it. New texts and drawings are measured by themselves: a label has its
/// text in <c>data-text</c>, or in <c>data-says</c> those that code will put there, or an example that is one of the texts in
/// English. What no label names counts as the title of a jigsaw.
/// </summary>
public sealed class TextsTests
{
    private const float SmallestScale = 0.8f;

    private static readonly JsonNode[] texts =
        [.. JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFiles.Folder, "texts", "Localization.json")))!["datas"]!.AsArray().Select(static text => text!)];

    private static readonly string[] keys = [.. texts.Select(static text => (string)text["key"]!)];

    /// <summary>Which texts code puts on which label. Two of one drawing may share their name, but not what is drawn there.</summary>
    private static readonly ILookup<(string Drawing, string Label, string? Drawn), TextKey> said = FindSaid();

    static TextsTests() => Drawings.ComponentsFrom(typeof(StaticState).Assembly);

    public static TheoryData<ELanguageCode> Languages => [.. Enum.GetValues<ELanguageCode>()];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_text_fits_its_place(ELanguageCode language)
    {
        using var player = new Player();
        using var host = new HeadlessHost(270, 480);
        // The lookup ignores its first argument and asks the game's own table.
        host.Stage.Texts.Lookup = static (_, key) => Localization.Localization.Get(key);
        host.Stage.Texts.Language = language.ToString();
        // A set, because the same label is measured at two screen sizes and would often report the
        // same fault twice.
        var faults = new SortedSet<string>();
        foreach (var name in DrawingsTests.Names)
        {
            var drawing = Drawings.Load(name).Copy();
            host.Run(0.1);
            // One tall and one wide screen, since the layout depends on the shape.
            foreach (var (width, height) in ((int, int)[])[(270, 480), (553, 346)])
            {
                host.Stage.Resize(width, height);
                foreach (var label in drawing.GetAll<Label>(hiddenToo: true))
                {
                    // Kept because the loop overwrites the key. Without putting it back, the
                    // second size would look for the label under a place that said doesn't know.
                    var drawn = label.Key;
                    // A place without entries gives an empty sequence, and OfType drops the key of
                    // a label that has none.
                    foreach (var text in said[(name, label.Owner.Name, drawn?.Name)].Prepend(drawn).OfType<TextKey>())
                    {
                        label.Key = text;
                        Measure(label);
                    }

                    label.Key = drawn;
                }
            }

            drawing.DestroyNow();

            void Measure(Label label)
            {
                // A text that equals its own key is taken as missing from the table.
                if (label.Text == label.Key!.Name) faults.Add($"{name}, {label.Owner.Name}: there is no text {label.Text}");
                if (label.TextScale < SmallestScale) faults.Add($"{name}, {label.Owner.Name}: \"{label.Text}\" has {label.TextScale:P0} of its size");
                if (!IsInside(label)) faults.Add($"{name}, {label.Owner.Name}: \"{label.Text}\" needs data-label.width, for it leaves its place");
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>In the menus it takes the place of the button's text. Nobody would notice a mark alone.</summary>
    [Fact]
    public void The_question_before_a_restart_has_words_of_its_own()
    {
        Assert.DoesNotContain(Enum.GetNames<ELanguageCode>(), static language => Letters("restart_question", language) == Letters("restart_button", language));

        // Only letters and their marks are left, so "Restart?" and "Restart" are the same here and
        // such a language fails.
        static string Letters(string key, string language) =>
            Regex.Replace((string)texts.Single(text => (string)text["key"]! == key)[language]!, @"[^\p{L}\p{M}]", "");
    }

    /// <summary>
    /// They share the width of the screen, and only a game that runs has all of them. A name may become as small as the line below
    /// it, but no smaller.
    /// </summary>
    [Theory]
    [InlineData(10, 4)]
    [InlineData(12, 5)]
    public void All_that_the_cards_at_home_say_can_be_read(int rounds, int cards)
    {
        const float line = 30;
        using var game = new PlayedGame();
        (RecordData.lData.surverGameOverCout, RecordData.hData.sumCount, RecordData.hData.NewBonusGuideState) = (rounds, rounds, 3);
        game.Lay([1, 16, 7], score: 50);
        var faults = new List<string>();
        foreach (var language in Enum.GetNames<ELanguageCode>())
        {
            game.Stage.Texts.Language = language;
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(0.5);
            var row = game.Find("entrances");
            // Makes sure that the row is as full as the case says, for with fewer cards each has
            // more room and the test would prove less.
            Assert.Equal(cards, row.Children.Count(static card => card.Active));
            foreach (var label in row.Children.Where(static card => card.Active).SelectMany(static card => card.GetAll<Label>(hiddenToo: true)))
            {
                // The null finds only labels drawn without data-text. One that has it is measured
                // with its own key alone.
                foreach (var text in said[("home", label.Owner.Name, null)].Prepend(label.Key).OfType<TextKey>().ToArray())
                {
                    label.Key = text;
                    // The limit is the smaller of 30 and 80 % of the drawn size. A size of 50 may
                    // shrink to 30, though 80 % would be 40, while a size of 30 may shrink to 24.
                    if (label.FontSize * label.TextScale < Math.Min(line, SmallestScale * label.FontSize)) faults.Add($"{language}, {label.Owner.Name}: \"{label.Text}\" has {label.TextScale:P0} of its size");
                }
            }

            PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);
            game.Run(0.5);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_game_brings_a_font_for_every_letter(ELanguageCode language)
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "fonts");
        // GetFiles gives an empty list when nothing matches, so a language without a Noto file has
        // to do with Open Sans.
        SKFont[] fonts = [.. Directory.GetFiles(folder, "OpenSans-Bold.*").Concat(Directory.GetFiles(folder, $"Noto-{language}.*")).Select(static file => new SKFont(SKTypeface.FromFile(file)))];

        // Runes instead of chars, so a letter made of a surrogate pair is looked up as one. Format
        // and control characters, such as a line break, need no glyph.
        var letters = texts.SelectMany(text => ((string)text[language.ToString()]!).EnumerateRunes())
            .Where(static letter => Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Format or UnicodeCategory.Control));
        var missing = letters.Where(letter => !Array.Exists(fonts, font => font.ContainsGlyph(letter.Value))).Distinct();

        Assert.True(!missing.Any(), $"tools/fonts makes them anew, with {string.Join(' ', missing)}");
    }

    /// <summary>
    /// Starts with all keys as the rest and takes away those that a label draws or says. What
    /// remains is put on the picture name of jigsaw-done, so a new text that no drawing mentions is
    /// measured there.
    /// </summary>
    private static ILookup<(string Drawing, string Label, string? Drawn), TextKey> FindSaid()
    {
        var found = new List<((string Drawing, string Label, string? Drawn) Place, TextKey Text)>();
        var rest = keys.ToHashSet();
        foreach (var file in Directory.GetFiles(Path.Combine(ContentFiles.Folder, "drawings"), "*.svg"))
        {
            foreach (var label in XDocument.Load(file).Descendants().Where(static element => element.Name.LocalName == "text"))
            {
                // Has to give the same name as label.Owner.Name in the tests, or the texts found
                // here are never measured.
                var name = (string?)label.Attribute("data-name") ?? (string?)label.Attribute("id") ?? "";
                var drawn = (string?)label.Attribute("data-text");
                if (drawn is not null) rest.Remove(drawn);
                found.AddRange(TextsOn(label).Select(text => ((Path.GetFileNameWithoutExtension(file), name, drawn), text)));
            }
        }

        rest.ExceptWith(found.Select(static entry => entry.Text.Name));
        found.AddRange(rest.Select(static key => (("jigsaw-done", "picture-name", (string?)null), new TextKey(key, 888, 88))));
        return found.ToLookup(static entry => entry.Place, static entry => entry.Text);
    }

    /// <summary>
    /// Tries data-says first, even on a label that has data-text, and the label's example last. For
    /// the example each English text becomes a pattern: Regex.Escape turns "Level {0}" into one
    /// with "\{0}", which is then replaced by "(.+)". The first text that matches is taken, and
    /// what the groups caught becomes its arguments. With data-says there is no example to take
    /// them from, so 888 and 88 fill the gaps.
    /// </summary>
    private static IEnumerable<TextKey> TextsOn(XElement label)
    {
        // "bonus_task_*" are all that begin so.
        if ((string?)label.Attribute("data-says") is { } said)
            return said.Split(' ').SelectMany(static key => key.EndsWith('*') ? keys.Where(other => other.StartsWith(key[..^1], StringComparison.Ordinal)) : [key]).Select(static key => new TextKey(key, 888, 88));
        // Nothing to add, since the tests prepend the drawn key themselves.
        if (label.Attribute("data-text") is not null) return [];

        // The example "Level 12" stands for "Level {0}".
        return texts.Select(text => (Key: (string)text["key"]!, Match: Regex.Match(label.Value.Trim(), $"^{Regex.Replace(Regex.Escape((string)text["EN"]!), @"\\{\d}", "(.+)")}$")))
            .Where(static example => example.Match.Success).Take(1)
            .Select(static example => new TextKey(example.Key, [.. example.Match.Groups.Values.Skip(1).Select(static number => number.Value)]));
    }

    /// <summary>Whether it stays on its button, its panel or at least on the screen.</summary>
    private static bool IsInside(Label label)
    {
        var width = label.TextSize.X;
        // The offset is where the anchor lies, not the left edge. With a width of 100 and an
        // offset of 50 the text starts at 0 if anchored in the middle, and at -50 if at the end.
        var left = label.Offset.X - label.Anchor switch { TextAnchor.Middle => width / 2, TextAnchor.End => width, _ => 0 };
        // The nearest object above with a picture is what the label must stay on.
        var ground = label.Owner.Parent;
        while (ground is not null && ground.Get<Picture>() is null) ground = ground.Parent;
        // Without such a ground the whole canvas counts, with x = 0 in its middle.
        var (middle, room) = ground is null ? (0, label.Owner.Stage.CanvasSize.X) : (ground.Bounds.Center.X, ground.Bounds.Width);

        // The whole row goes to the middle.
        if (label.Owner.Parent?.Get<Balance>() is { Owner: var row }) return row.Children[0].Size.X + width <= room;
        // Both ends have to lie on the ground.
        return On(left) && On(left + width);

        bool On(float x)
        {
            var place = label.Owner.ToWorld(new(x, label.Offset.Y));
            // Goes through world coordinates, because label and ground each have their own. One
            // unit beyond the edge is allowed: with a room of 200 around 0, 101 still passes.
            return MathF.Abs((ground?.FromWorld(place) ?? place).X - middle) <= room / 2 + 1;
        }
    }
}
