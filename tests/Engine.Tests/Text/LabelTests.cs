/*
 * Checks the layout and drawing of labels by looking at the pixels they leave. A test adds a label
 * with Add, lets Ink.Find measure the box of the coloured pixels on the headless stage, and
 * compares it with the sizes the label reports. Where parts of a text must be told apart, colour
 * marks paint them red, green or blue and the filters at the end pick them out. Positions are in
 * stage units, with the origin in the middle and y growing upwards.
 */
using System.Numerics;
using SkiaSharp;

namespace Patio.Engine.Tests;

public sealed class LabelTests : IDisposable
{
    /// <summary>
    /// Height of a capital as a share of the font size: at size 200 it is 142.8.
    /// </summary>
    private const float CapitalHeight = 0.714f;

    private readonly HeadlessHost host = new(1080, 1920);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The factor left, times the text's width, gives the way from the offset to the left edge: a
    /// text 400 wide with its middle at 30 begins at 30 - 200 = -170.
    /// </summary>
    [Theory]
    [InlineData(TextAnchor.Start, 0)]
    [InlineData(TextAnchor.Middle, -0.5)]
    [InlineData(TextAnchor.End, -1)]
    public void A_text_stands_on_its_baseline_at_its_anchor(TextAnchor anchor, float left)
    {
        var label = Add(new() { Text = "HEH", FontSize = 200, Anchor = anchor, Offset = new(30, 70) });

        var ink = Ink.Find(host);

        // Letters keep some air to their sides.
        Assert.Equal(30 + left * label.TextSize.X, ink.Min.X, 20f);
        Assert.Equal(label.TextSize.X, ink.Width, 40f);
        Assert.Equal(70, ink.Min.Y, 1f);
        Assert.Equal(70 + 200 * CapitalHeight, ink.Max.Y, 1f);
    }

    /// <summary>
    /// The ink as a whole is centred, so three lines must spread evenly around the height at which
    /// a single one stands.
    /// </summary>
    [Theory]
    [InlineData("H")]
    [InlineData("H\nE\nH")]
    public void Capitals_stand_in_the_middle(string text)
    {
        Add(new() { Text = text, FontSize = 100, Level = TextLevel.Middle });

        Assert.Equal(0, Ink.Find(host).Center.Y, 1f);
    }

    [Fact]
    public void A_long_text_goes_on_in_the_next_line()
    {
        var label = Add(new() { Text = "Lay the tiles into the stone bed and fill whole rows.", Width = 400 });

        Assert.Equal(4, label.LineCount);
        Assert.InRange(Ink.Find(host).Width, 300, 400);
        Assert.Equal(4 * 46 * label.LineSpacing, label.TextSize.Y, 0.1f);
    }

    /// <summary>
    /// The text is first measured in one line, then gets 97% of that width and must break. Filling
    /// the first line to its end would leave it nearly as wide as the whole. The wider line may
    /// take only 45 to 65%, so the break has to fall near the middle. The last case puts a full
    /// line before it, which is not red and therefore stays out of the measure.
    /// </summary>
    [Theory]
    [InlineData("Lay the tiles into the stone bed")]
    [InlineData("הנח את האריחים בתוך מיטת האבן")]
    [InlineData("ลาก\u200bตัวต่อ\u200bไป\u200bใส่\u200bช่อง\u200bว่าง\u200bใน\u200bแถว")]
    [InlineData("把瓷砖放进\u200b石床\u200b填满整行")]
    [InlineData("Lay the tiles into the stone bed", "This line fills the whole width\n")]
    public void No_word_is_left_alone_on_the_last_line(string text, string before = "")
    {
        text = $"<color=#ff0000>{text}</color>";
        var label = Add(new() { Text = text, FontSize = 40 });
        var whole = label.TextSize.X;

        (label.Text, label.Width) = (before + text, whole * 0.97f);

        Assert.Equal(before == "" ? 2 : 3, label.LineCount);
        Assert.InRange(Ink.Find(host, IsRed).Width, whole * 0.45f, whole * 0.65f);
    }

    /// <summary>
    /// The width just holds the longest word, so three lines are needed. The short red word must
    /// move down to the green one instead of staying behind the second word; equal heights of their
    /// middles show that they share a line.
    /// </summary>
    [Fact]
    public void Nor_below_a_word_that_is_longer_than_all_others()
    {
        // This text is only here to be measured: the right side of the next assignment is worked
        // out before the text is replaced.
        var label = Add(new() { Text = "Przeciągnij" });
        (label.Width, label.Text) = (label.TextSize.X + 1, "Przeciągnij klocek <color=#ff0000>w</color> <color=#00ff00>lukę</color>");

        Assert.Equal(3, label.LineCount);
        Assert.Equal(Ink.Find(host, IsGreen).Center.Y, Ink.Find(host, IsRed).Center.Y, 20f);
    }

    /// <summary>
    /// Without wrapping, or with a single word wider than the label, only a smaller size helps, and
    /// the word must not be cut. With a height of 90 the text may wrap, but shrinks until its two
    /// lines fit. A height of 0 sets no limit. The lower bounds catch a text that shrinks further
    /// than it must.
    /// </summary>
    [Theory]
    [InlineData("Weiterspielen und gewinnen", false, 0, 1)]
    [InlineData("Weiterspielen und noch einmal gewinnen", true, 90, 2)]
    [InlineData("Donaudampfschifffahrtsgesellschaft", true, 0, 1)]
    [InlineData("9ジグソーボックス", true, 0, 1)]
    public void A_text_without_room_becomes_as_small_as_it_must(string text, bool wraps, float height, int lines)
    {
        var label = Add(new() { Text = text, FontSize = 60, Width = 300, Height = height, Wraps = wraps });

        Assert.Equal(lines, label.LineCount);
        Assert.InRange(label.TextSize.X, 200, 300.1f);
        if (height > 0) Assert.InRange(label.TextSize.Y, height * 0.7f, height + 0.1f);
        Assert.InRange(Ink.Find(host).Width, 190, 300);
    }

    [Fact]
    public void A_smaller_text_stays_in_the_middle_of_its_button()
    {
        Add(new() { Text = "HEHEHEHE", FontSize = 100, Width = 200, Wraps = false });

        // The middle is that of capitals at the full size, 35.7 above the baseline. A text that
        // shrank towards its baseline would sit lower.
        Assert.Equal(100 * CapitalHeight / 2, Ink.Find(host).Center.Y, 1f);
    }

    [Fact]
    public void Texts_side_by_side_can_share_the_size_of_the_smallest()
    {
        var buttons = new SceneObject("buttons");
        buttons.Add<EvenText>();
        var texts = new[] { "HE", "HEHEHEHE" }.Select(text => (Label)new SceneObject(text, buttons).Add(new Label { Text = text, FontSize = 100, Width = 200, Wraps = false })).ToList();
        // The short text fits by itself; its scale changes only when the step lets EvenText
        // compare the two.
        Assert.Equal(1, texts[0].TextScale);

        host.Step();

        Assert.InRange(texts[1].TextScale, 0.2f, 0.5f);
        Assert.Equal(texts[1].TextScale, texts[0].TextScale);
        // The long text has four times the letters of the short one and fills 200, so at the same
        // scale the short one is 50 wide.
        Assert.Equal(200 / 4f, texts[0].TextSize.X, 1f);
    }

    /// <summary>
    /// At 70% of the full width one break is needed, and it must fall between the two coloured
    /// parts. A break inside either would put both colours on one line, and the lowest red pixel
    /// would no longer be above the highest green one.
    /// </summary>
    [Theory]
    [InlineData("置ける場所は\u200b", "あと一つです")]
    [InlineData("填满一行，", "这一行就会消除")]
    [InlineData("วางตัวต่อ\u200b", "ลงในช่องว่าง")]
    public void Words_without_blanks_between_them_stay_whole(string first, string second)
    {
        var label = Add(new() { Text = $"<color=#ff0000>{first}</color><color=#00ff00>{second}</color>" });
        label.Width = label.TextSize.X * 0.7f;

        Assert.Equal(2, label.LineCount);
        Assert.True(Ink.Find(host, IsRed).Min.Y > Ink.Find(host, IsGreen).Max.Y);
    }

    [Fact]
    public void Marks_change_colour_weight_and_size()
    {
        // The second letter has no colour mark, so it shows the label's own blue.
        Add(new() { Text = "<color=#ff0000>H</color> <size=200%><b>H</b></size>", FontSize = 100, Color = SKColors.Blue });

        var (red, blue) = (Ink.Find(host, IsRed), Ink.Find(host, IsBlue));

        Assert.True(red.Max.X < blue.Min.X);
        Assert.Equal(2 * red.Height, blue.Height, 2f);
    }

    /// <summary>
    /// The word stands at the right and the number to its left, yet the digits keep their order
    /// from left to right. Each digit has its own colour, so a change of colour within a number
    /// must not turn it round.
    /// </summary>
    [Fact]
    public void Hebrew_runs_from_right_to_left_and_keeps_its_numbers()
    {
        Add(new() { Text = "<color=#ff0000>שלב</color> 1<color=#00ff00>2</color>", FontSize = 100, Color = SKColors.Blue });

        var (word, one, two) = (Ink.Find(host, IsRed), Ink.Find(host, IsBlue), Ink.Find(host, IsGreen));

        Assert.True(one.Max.X < two.Min.X);
        Assert.True(two.Max.X < word.Min.X);
    }

    [Theory]
    [InlineData("العربية हिन्दी ไทย 한국어 日本語", true)]
    [InlineData("\U0010FFF0", false)]
    public void It_is_known_what_can_be_shown(string text, bool can) => Assert.Equal(can, Fonts.CanShow(text));

    [Fact]
    public void A_character_that_no_font_has_still_shows_something()
    {
        Add(new() { Text = "\U0010FFF0" });

        Assert.True(Ink.Find(host).Width > 10);
    }

    /// <summary>
    /// Size 50 in an object scaled by 4 must give the very pixels of size 200, which a stretched
    /// picture of small letters would not.
    /// </summary>
    [Fact]
    public void Text_is_as_sharp_in_a_scaled_object_as_in_its_own_size()
    {
        var label = Add(new() { Text = "Sharp", FontSize = 50 });
        label.Owner.Scale = new(4);
        using var scaled = host.Picture();
        label.Owner.Scale = Vector2.One;
        label.FontSize = 200;
        using var large = host.Picture();

        Assert.True(scaled.Pixels.AsSpan().SequenceEqual(large.Pixels));
    }

    [Fact]
    public void Drawing_a_resting_label_takes_no_memory()
    {
        Add(new() { Text = "12,480 <b>points</b>", LowerColor = SKColors.Teal });
        using var bitmap = new SKBitmap(540, 960);
        using var canvas = new SKCanvas(bitmap);
        // The first drawings may allocate what later ones reuse, so they stay outside the
        // measurement.
        for (var time = 0; time < 3; time++) Painter.Draw(host.Stage, canvas);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Painter.Draw(host.Stage, canvas);

        // The second reading is taken before Assert runs, so memory used by the assertion does not
        // count.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_copy_looks_like_its_template()
    {
        host.Stage.Texts.Lookup = (_, key) => key == "level" ? "Level {0}" : null;
        var label = Add(new() { Key = new("level", 12), FontSize = 80, Color = SKColors.Red, Alpha = 0.5f });
        using var original = host.Picture();

        label.Owner.Copy();
        // With the template hidden, the second picture shows the copy alone.
        label.Owner.Active = false;

        using var copy = host.Picture();
        Assert.Equal("Level 12", label.Text);
        Assert.True(original.Pixels.AsSpan().SequenceEqual(copy.Pixels));
    }

    private Label Add(Label label)
    {
        new SceneObject("label").Add(label);
        return label;
    }

    /// <summary>
    /// The alpha limit leaves out the faint pixels at the edges of letters. These three filters
    /// look at one channel each, so white would pass them all; use them with pure colours.
    /// </summary>
    private static bool IsRed(SKColor color) => color is { Alpha: > 127, Red: > 127 };

    private static bool IsGreen(SKColor color) => color is { Alpha: > 127, Green: > 127 };

    private static bool IsBlue(SKColor color) => color is { Alpha: > 127, Blue: > 127 };
}
