using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class DrawingsTests
{
    /// <summary>After a while some parts ask for the game around them.</summary>
    private static readonly Action<Exception> withoutGame = static _ => { };

    static DrawingsTests() => Drawings.ComponentsFrom(typeof(StaticState).Assembly);

    /// <summary>All but those that only a running game fills: the tests that play are full of them.</summary>
    public static IEnumerable<string> Names => Directory.GetFiles(Path.Combine(ContentFiles.Folder, "drawings"), "*.svg").Select(static file => Path.GetFileNameWithoutExtension(file))
        .Where(static name => name is not ("game-screen" or "piece" or "tray" or "nine-tray" or "rotate-tool" or "challenge-sheet"));

    public static TheoryData<string> All => [.. Names];

    [Theory]
    [MemberData(nameof(All))]
    public void Every_drawing_fits_the_code_and_shows_something(string name)
    {
        using var player = new Player();
        using var host = new HeadlessHost(270, 480);
        host.Stage.Texts.Lookup = static (_, key) => Localization.Localization.Get(key);
        var drawing = Drawings.Load(name).Copy();
        host.Run(0.1);

        Assert.All(drawing.GetAll<Label>(hiddenToo: true).Where(label => label.Key is not null), label => Assert.NotEqual(label.Key!.Name, label.Text));
        if (drawing.Get<BasePopup>() is not null && drawing.GetAll<Button>(hiddenToo: true) is { Count: > 0 } buttons)
            Assert.True(buttons.Exists(button => button.Keys != Keys.None), "A popup's buttons need data-button.keys, or nobody can answer it without a mouse");
        if (drawing.Get<BasePopup>() is not null && drawing.GetAll<ClipPlayer>().Exists(static player => player.Playing is { Loops: true }))
            Assert.True(drawing.GetAll<StillWhenIdle>().Count > 0, "Without StillWhenIdle a forgotten window is drawn for ever");
        using var picture = host.Picture();

        // A cover is there for the touches that it keeps away, an offer comes only after a great clear, doors lead to what is open, and a badge counts gifts.
        Assert.True(name is "click-blocker" or "combo-offer" or "collection-door" or "story-entrance" or "shop-badge" || picture.Pixels.Any(pixel => pixel.Alpha > 0));
    }

    /// <summary>What says nothing of wide windows is a part of others, or a strip there.</summary>
    public static TheoryData<string> Wide => [.. Names.Where(static name => File.ReadAllText(Path.Combine(ContentFiles.Folder, "drawings", name + ".svg")).Contains("data-wide"))];

    /// <summary>On a small laptop, in every language: the longest text has the smallest letters.</summary>
    [Theory]
    [MemberData(nameof(Wide))]
    public void In_a_wide_window_every_text_can_be_read(string name)
    {
        using var player = new Player();
        using var host = new HeadlessHost(1366, 768);
        host.Stage.Faulted = withoutGame;
        var texts = host.Stage.Texts;
        texts.Lookup = static (_, key) => Localization.Localization.Get(key);
        var drawing = Drawings.Load(name).Copy();
        host.Run(1);

        foreach (var language in Enum.GetNames<Localization.ELanguageCode>())
        {
            texts.Language = language;
            foreach (var label in drawing.GetAll<Label>(hiddenToo: true))
            {
                var pixels = label.FontSize * label.TextScale * MathF.Sqrt(MathF.Abs(label.Owner.World.GetDeterminant())) * host.Stage.PixelScale;
                Assert.True(pixels >= 13, $"{language} {label.Owner.Name} \"{label.Text}\" has {pixels:0.0} pixels");
            }
        }
    }

    [Theory]
    [MemberData(nameof(Wide))]
    public void In_a_wide_window_of_any_shape_every_button_of_a_popup_is_in_sight(string name)
    {
        using var player = new Player();
        using var host = new HeadlessHost();
        host.Stage.Faulted = withoutGame;
        var drawing = Drawings.Load(name).Copy();

        // What scrolls is in sight only in part, and the bubble of the home screen finds its place when it is shown.
        if (name == "home" || drawing.Get<BasePopup>() is null || drawing.GetAll<ScrollView>(hiddenToo: true).Count > 0) return;
        host.Run(0.8);
        foreach (var (width, height) in ((int, int)[])[(1350, 1080), (1366, 768), (2560, 1080)])
        {
            host.Stage.Resize(width, height);
            host.Step();
            // What a grid hides has no place in it yet.
            foreach (var button in drawing.GetAll<Button>(hiddenToo: true).Where(static button => button.Get<Anchor>() is null && (button.Owner.Active || button.Owner.Parent?.Get<Grid>() is null)))
            {
                var (lowest, highest) = (button.Owner.ToWorld(button.Owner.Bounds.Min), button.Owner.ToWorld(button.Owner.Bounds.Max));
                var edge = host.Stage.CanvasSize / 2;
                Assert.True(Vector2.Clamp(lowest, -edge, edge) == lowest && Vector2.Clamp(highest, -edge, edge) == highest, $"{button.Owner.Name} at {width} × {height}: {lowest} to {highest}");
            }
        }
    }

    /// <summary>Or somebody would restart his round with a click on the wall of the home screen.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("journey-map")]
    [InlineData("daily-calendar")]
    [InlineData("jigsaw-list")]
    [InlineData("jigsaw")]
    [InlineData("journey-complete")]
    public void A_page_keeps_all_touches_from_what_lies_behind_it(string name)
    {
        using var player = new Player();
        using var host = new HeadlessHost();
        host.Stage.Faulted = withoutGame;

        // A cover that lets a film be skipped is gone when that is over.
        Drawings.Load(name).Copy().Find("skip")?.Active = false;
        foreach (var (width, height) in ((int, int)[])[(540, 960), (500, 1100), (1366, 768), (2560, 1080)])
        {
            host.Stage.Resize(width, height);
            host.Run(0.5);
            var edge = host.Stage.CanvasSize / 2 - Vector2.One;
            for (var step = 0; step <= 20; step++)
            {
                foreach (var side in (float[])[-1, 0, 1])
                    Assert.NotNull(host.Stage.Pointer.ObjectAt(edge * new Vector2(step / 10f - 1, side)));
            }
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void Petals_fall_out_of_the_window(int width, int height)
    {
        using var host = new HeadlessHost(width, height);
        var petals = Drawings.Load("petals").Copy();
        host.Run(9);

        Assert.All(Enumerable.Range(1, 12), number => Assert.True(petals.Find($"petal-{number}")!.WorldPosition.Y < -host.Stage.CanvasSize.Y / 2 - 20, $"Petal {number} lies in sight"));
    }

    [Fact]
    public void A_drawing_stands_in_another_one_where_it_is_linked()
    {
        using var host = new PlayedGame();

        // The paws lie on the upper edge of the bed.
        var cat = host.Find("cat");
        var paw = cat.Find("paw-left")!;
        var slab = host.Find("slab");
        Assert.Equal(0.92f, cat.Scale.X, 2);
        Assert.InRange(slab.WorldPosition.Y + slab.Size.Y / 2 - paw.WorldPosition.Y, -20, 20);
    }

    [Fact]
    public void The_cat_breathes_while_somebody_is_there_and_a_forgotten_screen_is_not_drawn()
    {
        using var host = new PlayedGame();
        var head = host.Find("head");
        var rest = head.Y;

        host.Run(1.9);
        Assert.InRange(head.Y - rest, 1, 2);

        host.Run(30);
        Assert.Equal(rest, head.Y, 1);

        // With the first picture effects begin to be rehearsed, at the pace of the threads that read them.
        host.Picture().Dispose();
        host.RunUntil(() => host.Stage.Find("rehearsal") is null, atMost: 100_000);
        using (host.Picture()) host.Run(1);

        host.MoveTo(new(10, 10));
        host.Run(1.5);
        Assert.InRange(head.Y - rest, 1, 2);
    }
}
