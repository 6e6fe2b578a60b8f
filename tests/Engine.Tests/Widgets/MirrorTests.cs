/*
 * Checks that layouts turn round for a language read from the right. Each test sets the stage's
 * language before a Mirror comes into effect, then compares positions, anchors or ink with the
 * values for the other side. Row builds the icon and text that two of the tests share.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class MirrorTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("EN", -300, 200)]
    [InlineData("AR", 300, -200)]
    public void Who_reads_from_the_right_finds_the_parts_there(string language, float icon, float text)
    {
        host.Stage.Texts.Language = language;
        var row = Row();

        // The icon's middle is at -350 + 50 = -300, and the middle is what must be mirrored, not
        // the origin.
        Assert.Equal(icon, Ink.Find(host).Center.X, 1f);
        var label = row.Find("text")!.Get<Label>()!;
        // Object and offset count together: 150 + 50 = 200 becomes -200, and the anchor changes
        // its side with them.
        Assert.Equal(text, label.Owner.X + label.Offset.X);
        Assert.Equal(language == "AR" ? TextAnchor.End : TextAnchor.Start, label.Anchor);
    }

    [Theory]
    [InlineData(1080, 960)]
    [InlineData(1920, 1080)]
    public void What_hangs_at_an_edge_of_the_window_hangs_at_the_other(int width, int height)
    {
        host.Stage.Texts.Language = "AR";
        host.Stage.Resize(width, height);

        var back = Drawing.Read("page.svg", new StringReader("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920" data-add="Mirror">
              <g id="back" data-box="40 52 88 88" data-wide="84 96" data-anchor.edge="-1 1"/>
            </svg>
            """)).Template.Copy().Find("back")!;

        // The box has its middle 84 from the left and 96 from the top. Mirrored, the 84 count from
        // the right edge of the canvas, whatever shape the window has.
        Assert.Equal(host.Stage.CanvasSize / 2 - new Vector2(84, 96), back.WorldPosition);
    }

    /// <summary>
    /// The copy is made from parts that are already turned. Turning them again when it becomes
    /// active would bring the icon back to -300.
    /// </summary>
    [Fact]
    public void A_copy_does_not_turn_back()
    {
        host.Stage.Texts.Language = "AR";
        var row = Row();
        row.Active = false;

        row.Copy().Active = true;

        Assert.Equal(300, Ink.Find(host).Center.X, 1f);
    }

    [Theory]
    [InlineData("EN", 1)]
    [InlineData("AR", -1)]
    public void An_arrow_points_the_way_that_is_read_with_all_that_is_on_it(string language, float width)
    {
        host.Stage.Texts.Language = language;
        var arrow = new SceneObject("arrow") { Size = new(40) };
        var head = new SceneObject("head", arrow) { X = 15 };
        // Flipping turns the object's own scale, so the children go along: the head at 15 comes to
        // lie at -15.
        arrow.Add(new Mirror { Flips = true });

        Assert.Equal(new Vector2(width, 1), arrow.Scale);
        Assert.Equal(15 * width, arrow.ToWorld(head.Position).X);
    }

    [Fact]
    public void A_grid_begins_on_the_right()
    {
        host.Stage.Texts.Language = "AR";
        var shelf = new SceneObject("shelf") { Size = new(300, 100) };
        foreach (var name in (string[])["a", "b"]) _ = new SceneObject(name, shelf) { Size = new(100) };
        shelf.Add<Mirror>();
        shelf.Add<Grid>();

        host.Step();

        // Read from the left, the squares would stand at -100 and 0; from the right the first
        // stands at 100.
        Assert.Equal((100f, 0f), (host.Find("a").X, host.Find("b").X));
    }

    /// <summary>An icon whose origin is not its middle, and an empty text.</summary>
    private static SceneObject Row()
    {
        // The row stays inactive until its parts and the Mirror are in place, so that it is turned
        // as a whole.
        var row = new SceneObject("row") { Size = new(800, 100), Active = false };
        var icon = Block.Add("icon", new(100), row);
        (icon.Pivot, icon.Position) = (new(0, 0.5f), new Vector2(-350, 0));
        var text = new SceneObject("text", row) { X = 150 };
        text.Add(new Label { Offset = new(50, 0) });
        row.Add<Mirror>();
        row.Active = true;
        return row;
    }
}
