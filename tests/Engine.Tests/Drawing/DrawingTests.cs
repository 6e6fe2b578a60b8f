/*
 * Checks the way from the text of an SVG to the objects of a scene. Copy wraps some markup into a
 * drawing of 1080 x 1920, lets Drawing.Read parse it and returns a copy of the template, which
 * lands on the stage of the host. Tests then resize that stage, run it or take its picture. Places
 * in the world count upwards from the middle of the canvas, so in a tall window x, y of the
 * drawing becomes x - 540, 960 - y. Door, Knob and Lock are components for the markup to name.
 */
using System.Numerics;
using SkiaSharp;

namespace Patio.Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    private readonly HeadlessHost host = new(540, 960);

    /// <summary>
    /// Markup names components as text, so they have to be known before the first drawing is read.
    /// Once is enough for all tests, while each has a host of its own.
    /// </summary>
    static DrawingTests() => Drawings.ComponentsFrom(typeof(DrawingTests).Assembly);

    public void Dispose() => host.Dispose();

    [Fact]
    public void What_has_an_id_becomes_an_object_in_its_place()
    {
        var cat = Copy("""
            <g id="cat" transform="translate(640 1060) scale(2)">
              <rect width="40" height="20"/>
              <g transform="translate(10 0)"><path id="tail" data-pivot="5 0" d="M0 0 H10 V-30 H0Z" transform="rotate(90)"/></g>
              <circle id="tail-tip" data-name="tip" data-box="0 0 4 8" data-touch="true" r="3"/>
              <g id="mock-mouse"><rect width="900" height="900"/></g>
            </g>
            """).Find("cat")!;

        // 540, 960 is the middle of the canvas, and everything counts upwards from a parent's origin.
        Assert.Equal(new(2), cat.Scale);
        // The mock mouse is left out in spite of its id, and data-name goes before the id
        // "tail-tip".
        Assert.Equal(["tail", "tip"], cat.Children.Select(child => child.Name));
        var tail = cat.Find("tail")!;
        Assert.Equal(new(10, 30), tail.Size);
        // The path reaches from -30 to 0 in height, so the pivot 5 0 is the middle of its lower
        // edge.
        Assert.Equal(new(0.5f, 0), tail.Pivot);
        Assert.Equal(-90, tail.Rotation, 3);
        var tip = cat.Find("tip")!;
        Assert.Equal(new(4, 8), tip.Size);
        Assert.True(tip.CatchesTouches);
        // Turned by 90 degrees, the pivot 5 0 lies at 0 5. The group without an id adds 10 to x,
        // and the scale doubles it all: 660, 1070 in the drawing, which is 120, -110 here.
        Close(tail.WorldPosition, new(640 + 2 * 10 - 540, 960 - 1060 - 2 * 5));
        // Its box, not its circle, says where the middle is: 2, 4 in the cat, doubled.
        Close(tip.WorldPosition, new(640 + 2 * 2 - 540, 960 - 1060 - 2 * 4));
    }

    [Fact]
    public void A_wide_window_has_an_arrangement_of_its_own_on_top_of_what_moves()
    {
        var screen = Copy("""
            <g id="bar" data-box="0 0 200 100" transform="translate(100 200)" data-wide="252 383 .5">
              <text id="points" x="180" y="60" text-anchor="end">1,200</text>
              <rect id="edge" x="0" y="90" width="200" height="10"/>
            </g>
            <text id="goal" x="576" y="202" font-size="50" data-wide="300 400" data-label.wide-anchor="middle">/ 12,000</text>
            <g id="joint" data-in="tall"><rect width="9" height="9"/></g>
            """);
        var (bar, edge, goal) = (screen.Find("bar")!, screen.Find("edge")!, screen.Find("goal")!);
        // The middle of its box, 100 + 200 / 2 and 200 + 100 / 2, is its place.
        Close(bar.WorldPosition, new(200 - 540, 960 - 250));

        host.Stage.Resize(1920, 1080);
        // In a wide window the first two numbers of data-wide are the middle of the bar on a
        // canvas of 1920 x 1080, and the third is its scale.
        Close(bar.WorldPosition, new(252 - 960, 540 - 383));
        // The edge has its middle at 95, which is 45 below that of the bar, and half of that at
        // scale .5.
        Close(edge.WorldPosition, new(252 - 960, 540 - 383 - 22.5f));
        Close(goal.WorldPosition, new(300 - 960, 540 - 400));
        Assert.False(screen.Find("joint")!.ActiveInTree);

        // Somebody moves it by its own place, and keeps no trace of the window.
        bar.Position += new Vector2(40, 0);
        // The step of 40 is in the bar's own measure, so it is 20 at half the scale. Back in the
        // tall window it counts in full: 200 + 40.
        Close(bar.WorldPosition, new(252 - 960 + 20, 540 - 383));
        host.Stage.Resize(540, 960);
        Close(bar.WorldPosition, new(240 - 540, 960 - 250));
        Assert.True(screen.Find("joint")!.ActiveInTree);

        // Where there is less room than a screen needs, all of it shrinks around the middle.
        host.Stage.Resize(1440, 1080);
        // The factor is 1440 / 1800.
        Close(goal.WorldPosition, 0.8f * new Vector2(300 - 960, 540 - 400));
    }

    [Fact]
    public void Taken_apart_and_put_together_it_looks_like_the_whole()
    {
        const string text = """
            <defs>
              <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#fc8"/><stop offset="1" stop-color="#48a"/></linearGradient>
              <filter id="soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="12"/></filter>
              <clipPath id="round"><circle cx="540" cy="700" r="150"/></clipPath>
              <g id="leaf"><ellipse rx="60" ry="20"/></g>
            </defs>
            <rect width="1080" height="1920" fill="url(#sky)"/>
            <g id="bush" fill="none" stroke="#264" stroke-width="31" transform="translate(301 903) rotate(20)">
              <path d="M0 0 C100 -300 200 100 300 0" stroke-linecap="round"/>
              <use id="leaf-1" href="#leaf" x="33" y="5" style="fill:#7b3"/>
              <path d="M0 30 H300" opacity=".5"/>
              <use id="leaf-2" href="#leaf" transform="translate(200 40) scale(1.5 -1)"/>
            </g>
            <g id="window" clip-path="url(#round)"><rect x="300" y="690" width="900" height="300" fill="#a33"/><rect id="pane" x="400" y="560" width="300" height="140" fill="#fff"/></g>
            <rect id="cloud" x="201.5" y="1303.3" width="400" height="200" rx="70" fill="#fff" filter="url(#soft)"/>
            """;
        Copy(text);

        using var parts = host.Picture();
        using var whole = Whole(text);

        // The largest difference counts and not the average, so a single pixel off by more than 12
        // of 255 in one channel fails. Some is allowed for, as edges and blurs come out a little
        // different in parts.
        Assert.InRange(LargestDifference(parts, whole), 0, 12);
    }

    [Fact]
    public void A_hidden_object_waits_until_the_game_shows_it()
    {
        var mouth = Copy("""<g id="mouth" style="display:none"><rect width="1080" height="1920" fill="red"/></g>""").Find("mouth")!;
        using var before = host.Picture();
        mouth.Active = true;
        using var after = host.Picture();

        // Nothing at all is drawn there before, not even a background.
        Assert.Equal(0, before.GetPixel(270, 480).Alpha);
        Assert.Equal(SKColors.Red, after.GetPixel(270, 480));
    }

    [Fact]
    public void Texts_become_labels()
    {
        // Set before the drawing is copied, so that the title finds "Play" for its key in place of
        // the mock text.
        host.Stage.Texts.Lookup = (_, key) => key == "play" ? "Play" : null;
        var panel = Copy("""
            <g id="panel" font-weight="800" text-anchor="middle" fill="#ff0000">
              <text id="title" x="540" y="960" font-size="100" data-text="play">Mock</text>
              <text font-size="30" fill="#0f0" x="0" y="0">Two
                words</text>
            </g>
            """).Find("panel")!;

        var title = panel.Find("title")!.Get<Label>()!;
        // Weight, anchor and colour come down from the group, and only the size is the title's
        // own.
        Assert.Equal(("Play", 100f, 800, SKColors.Red, TextAnchor.Middle), (title.Text, title.FontSize, title.Weight, title.Color, title.Anchor));
        // Without an id it goes by the name of its element. The line break and the indent in it
        // shrink to one space, and its own fill goes before the group's.
        var words = panel.Find("text")!.Get<Label>()!;
        Assert.Equal(("Two words", SKColors.Lime), (words.Text, words.Color));

        // It grows around its middle, and yet its feet stand where they were drawn.
        Close(title.Owner.WorldPosition + title.Offset, Vector2.Zero);
        // The baseline at 960 is height 0 here. The object stands in the middle of the letters,
        // about a third of the font size above.
        Assert.InRange(title.Owner.WorldPosition.Y, 30, 40);
    }

    /// <summary>
    /// The bar is drawn around the middle of the upper edge. A window of 540 x 1200 has a canvas of
    /// 1080 x 2400, so that edge rises from 960 to 1200. In the second window the canvas stays 1920
    /// high, and the edge where it was.
    /// </summary>
    [Theory]
    [InlineData(540, 1200, 0, 960 + 240)]
    [InlineData(1080, 960, 0, 960)]
    public void What_is_anchored_stays_at_the_edge_of_the_window(int width, int height, float x, float y)
    {
        var bar = Copy("""<rect id="bar" data-anchor.edge="0 1" x="490" y="-50" width="100" height="100"/>""").Find("bar")!;
        var sky = Copy("""<rect id="sky" data-anchor.spreads="true" width="1080" height="1920"/>""").Find("sky")!;

        host.Stage.Resize(width, height);

        Close(bar.WorldPosition, new(x, y));
        // A copy must not be shifted once more on top of what its original was.
        Close(bar.Copy().WorldPosition, new(x, y));
        Close(sky.Scale * sky.Size, host.Stage.CanvasSize);
    }

    [Fact]
    public void It_names_components_sets_their_fields_and_connects_their_events()
    {
        var door = Copy("""
            <g id="door" data-add="Door" data-door.size="3 4" data-door.swing="half-open" data-door.glass="#ff0000" data-door.handle="knob">
              <circle id="knob" r="5" data-knob.turned="Open 2"/>
            </g>
            """).Find("door")!.Get<Door>()!;

        Assert.Equal((new Vector2(3, 4), Swing.HalfOpen, SKColors.Red), (door.Size, door.Swing, door.Glass));
        // The id is turned into the Knob on that object, which is there without a data-add, since
        // setting one of its events is enough.
        Assert.Equal(door.Owner.Find("knob")!.Get<Knob>(), door.Handle);
        // "Open 2" ties the event to the method of the door around the knob, with 2 as its
        // argument.
        door.Handle!.Turn();
        Assert.Equal(2, door.Steps);
    }

    [Fact]
    public void Its_clips_play_on_its_objects()
    {
        var cat = Copy("""
            <g id="cat" data-clip-player.starting="wag">
              <metadata>
                <clip name="wag"><turn what="tail" keys="0: 0; 1: 20"/><move what="tail" keys="0: 0 0; 1: 0 10, quad-in"/></clip>
              </metadata>
              <path id="tail" d="M0 0 H10 V10Z"/>
            </g>
            """).Find("cat")!;
        var tail = cat.Find("tail")!;
        var start = tail.Y;

        // Halfway through the second, the turn has evenly come to 10 of its 20 degrees, and the
        // move with quad-in to 0.5 * 0.5 of its 10, which is 2.5.
        host.Run(0.5);

        // The file counts downwards and with the clock, the game upwards and against it.
        Assert.Equal(-10, tail.Rotation, 2);
        Assert.Equal(start - 2.5f, tail.Y, 2);
    }

    [Theory]
    [InlineData("""<g id="a" data-add="Dor"/>""", "no component \"dor\"")]
    [InlineData("""<g id="a" data-door.colour="red"/>""", "\"colour\"")]
    [InlineData("""<g id="a" data-door.size="3"/>""", "\"3\" is no Vector2")]
    [InlineData("""<g id="a" data-door.handle="bell"/>""", "\"bell\"")]
    [InlineData("""<g id="a" data-knob.turned="Push"/>""", "Push")]
    [InlineData("""<g id="a" data-add="Lock"/>""", "\"key-hole\"")]
    [InlineData("""<g id="a" data-size="3 4"/>""", "data-size")]
    [InlineData("""<rect id="a" width="wide"/>""", "\"wide\"")]
    [InlineData("""<g id="a" transform="matrix(1 0 1 1 0 0)"/>""", "slanted")]
    [InlineData("""<g id="a"><metadata><clip name="b"><turn keys="0"/></clip></metadata></g>""", "\"0\" is no key")]
    [InlineData("""<g id="a"><metadata><clip name="b" loops="true"/></metadata></g>""", "loops means nothing")]
    [InlineData("""<image id="a" href="mous.svg"/>""", "no drawing \"mous.svg\"")]
    [InlineData("""<g id="a"><use href="#a"/></g>""", "contains itself")]
    [InlineData("""<g data-add="Door"/>""", "needs an id")]
    [InlineData("""<g id="a"/><g id="a"/>""", "another element")]
    [InlineData("""<g id="a"><rect></g>""", "'rect'")]
    public void What_makes_no_sense_is_an_error_that_names_the_place(string text, string culprit)
    {
        var error = Assert.Throws<DrawingException>(() => Copy("\n" + text));

        Assert.Contains("test.svg, line 3", error.Message);
        Assert.Contains(culprit, error.Message);
    }

    /// <summary>
    /// Arabic runs from right to left, so the mirrored line begins 253 from the right edge, at 1667
    /// from the left.
    /// </summary>
    [Theory]
    [InlineData("EN", 253)]
    [InlineData("AR", 1920 - 253)]
    public void A_wide_window_has_a_place_for_the_beginning_of_a_line(string language, float x)
    {
        host.Stage.Texts.Language = language;
        host.Stage.Resize(1920, 1080);

        var title = Copy("""<g id="page" data-box="0 0 1080 1920" data-add="Mirror"><text id="title" data-wide="253 68 .5" x="64" y="128" font-size="68">Pictures</text></g>""").Find("title")!;

        // Offset leads from the object's place, the middle of the text, to the point where the
        // text is anchored, which is its beginning here.
        var begin = title.ToWorld(title.Get<Label>()!.Offset);
        Assert.Equal(x - 960, begin.X, 0.01f);
        Assert.Equal(540 - 68, title.WorldPosition.Y, 0.01f);
    }

    /// <summary>
    /// The scale is the lesser of width / 1920 and 1080 / 1000. At 1800 the width decides, with
    /// 0.9375; at 2520 it would allow 1.3125, but the height only 1.08.
    /// </summary>
    [Theory]
    [InlineData(1800, 0.9375f)]
    [InlineData(1920, 1)]
    [InlineData(2520, 1.08f)]
    public void A_group_takes_the_room_that_it_needs_and_leaves_the_rest_alone(int width, float scale)
    {
        host.Stage.Resize(width, 1080);

        var page = Copy("""
            <g id="middle" data-box="0 0 1080 1920" data-wide-needs="1920 1000"><rect id="card" data-wide="1360 540" width="100" height="100"/></g>
            <rect id="close" data-wide="1860 60" data-anchor.edge="1 1" width="100" height="100"/>
            """);

        // The card is 1360 - 960 = 400 right of the middle, and that distance shrinks or grows
        // with its group.
        Close(page.Find("card")!.WorldPosition, new(400 * scale, 0));
        // Outside the group nothing is scaled: it keeps 60 from the right edge and 60 from the
        // top, which is 540 - 60.
        Close(page.Find("close")!.WorldPosition, new(width / 2f - 60, 480));
    }

    [Fact]
    public void What_changes_parents_keeps_its_place_in_a_window_that_shrinks_it()
    {
        host.Stage.Resize(1500, 1080);
        var page = Copy("""<g id="middle" data-box="0 0 1080 1920" data-wide-needs="1920 1000"><rect id="card" data-wide="1360 540" data-anchor.edge="1 0" width="100" height="100"/></g>""");
        // Both are looked up before the first one moves, and the card leaves the group before the
        // group itself leaves the page.
        foreach (var moved in (SceneObject[])[page.Find("card")!, page.Find("middle")!])
        {
            // Taken beforehand, since the new parent has neither the scale nor the place of the
            // old one.
            var before = moved.World;

            moved.AttachInPlace(host.Stage.Kept);

            Close(moved.WorldPosition, before.Translation);
            Assert.Equal(before.M11, moved.World.M11, 0.001f);
        }
    }

    [Fact]
    public void A_sky_that_spreads_covers_the_width_of_any_window_and_stays_behind_its_hills_in_a_wide_one()
    {
        var sky = Copy("""<g id="scene" data-box="0 0 1080 1920" data-wide="1040 370 .8"><g id="sky" data-box="0 0 1080 1920" data-anchor.spreads="true"/></g>""").Find("sky")!;

        // In the wide windows the middle of the scene is 540 - 370 = 170 up, and its half height
        // of 960 counts .8, so the top is at 938 and does not follow the window. In the tall one
        // the sky reaches the edge of the canvas, at 1200.
        foreach (var (width, height, top) in ((int, int, float)[])[(1200, 500, 170 + 0.8f * 960), (1366, 768, 170 + 0.8f * 960), (540, 1200, 1200)])
        {
            host.Stage.Resize(width, height);
            var (corner, other) = (sky.ToWorld(sky.Bounds.Min), sky.ToWorld(sky.Bounds.Max));
            Assert.Equal(host.Stage.CanvasSize.X / 2, other.X, 0.1f);
            // The sky lies evenly around the middle of the window, although its scene stands at
            // 1040 and not at 960.
            Assert.Equal(-other.X, corner.X, 0.1f);
            Assert.Equal(top, other.Y, 0.1f);
        }
    }

    [Fact]
    public void A_drawing_that_stands_in_itself_is_an_error_too()
    {
        // It has to be a real file, because the image inside it is looked up by name, and so leads
        // back to the file being read.
        Directory.CreateDirectory(Path.Combine(ContentFiles.Folder, "drawings"));
        File.WriteAllText(Path.Combine(ContentFiles.Folder, "drawings", "snake.svg"), Svg("""<image id="tail" href="snake.svg" width="9" height="9"/>"""));

        Assert.Contains("snake.svg, line 1, <svg>: it contains itself", Assert.Throws<DrawingException>(() => Drawings.Load("snake")).Message);
    }

    private static SceneObject Copy(string content) => Drawing.Read("test.svg", new StringReader(Svg(content))).Template.Copy();

    private static string Svg(string content) => $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920">
        {content}</svg>
        """;

    /// <summary>
    /// The yardstick: Svg.Skia draws the same markup in one go, at half size, so that 1080 x 1920
    /// fits the 540 x 960 of the host's picture.
    /// </summary>
    private static SKBitmap Whole(string content)
    {
        using var svg = new Svg.Skia.SKSvg();
        var bitmap = new SKBitmap(540, 960);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(0.5f);
        canvas.DrawPicture(svg.FromSvg(Svg(content)));
        return bitmap;
    }

    private static int LargestDifference(SKBitmap one, SKBitmap other)
    {
        // The bytes are compared in pairs, and Zip ends with the shorter row, so both pictures
        // need the same size and pixel format.
        var (a, b) = (one.Bytes, other.Bytes);
        return a.Zip(b, static (x, y) => Math.Abs(x - y)).Max();
    }

    private static void Close(Vector2 actual, Vector2 expected) => Assert.True(Vector2.Distance(actual, expected) < 0.01f, $"{actual} is not {expected}");

    /// <summary>
    /// Markup writes the second one as "half-open".
    /// </summary>
    internal enum Swing { Closed, HalfOpen }

    internal sealed class Door : Component
    {
        public Vector2 Size { get; set; }

        public Swing Swing { get; set; }

        public SKColor Glass { get; set; }

        public Knob? Handle { get; set; }

        public int Steps { get; private set; }

        public void Open(int steps) => Steps += steps;
    }

    internal sealed class Knob : Component
    {
        /// <summary>
        /// It passes nothing on, so what a listener needs must stand in the markup.
        /// </summary>
        public event Action? Turned;

        public void Turn() => Turned?.Invoke();
    }

    internal sealed class Lock : Component
    {
        /// <summary>
        /// Filled in from the drawing by the id "key-hole". Without such an element reading fails,
        /// so it is not null in a Lock that was read.
        /// </summary>
        [FromDrawing] internal SceneObject keyHole = null!;
    }
}
