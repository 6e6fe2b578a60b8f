/*
 * Paints the stage without a window and compares the colours of single pixels. Tests copy objects
 * out of the shared sheet or a small drawing of their own, change them and look through Sees,
 * which paints a new picture for each look. Where it matters what is shown before a picture is
 * ready, they call Painter.Draw once by themselves. Pixel rows count downwards while Y on the
 * stage grows upwards, so an object at (x, y) is looked for at (540 + x, 960 - y).
 */
using System.Numerics;
using SkiaSharp;

namespace Patio.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    // One canvas unit is one pixel, and (540, 960) the middle.
    private readonly HeadlessHost host = new(1080, 1920);
    /// <summary>
    /// The white square covers 490 to 590 across and 910 to 1010 down. The flag has a blue frame 10
    /// units wide around a green field, which lets a test tell a kept frame from a stretched one.
    /// </summary>
    private readonly SceneObject sheet = Drawing.Read("test.svg", new StringReader("""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920">
          <rect id="white" x="490" y="910" width="100" height="100" fill="#fff"/>
          <rect id="red" width="40" height="40" fill="#f00"/>
          <g id="flag"><rect width="100" height="100" fill="#00f"/><rect x="10" y="10" width="80" height="80" fill="#0f0"/></g>
        </svg>
        """)).Template;

    public void Dispose() => host.Dispose();

    [Fact]
    public void It_is_tinted_and_swapped_by_name()
    {
        var picture = Show("white");
        picture.Tint = new(255, 128, 0);
        Sees(new(255, 128, 0), 500, 920);

        picture.Tint = SKColors.White;
        picture.Show("red");
        // In the middle the red square, 40 wide, covers 520 to 560 and 940 to 980, so this is just
        // inside its corner. The next point belonged to the larger white square and must be empty
        // now.
        Sees(SKColors.Red, 525, 945);
        Sees(SKColors.Empty, 500, 920);
    }

    /// <summary>A drawing may come over the network. What it names must not be fetched from this computer, or from any other.</summary>
    [Theory]
    [InlineData("<image width='99' height='99' href='data:image/png;base64,PNG'/>", true)]
    [InlineData("<image width='99' height='99' href='FOLDER/red.png'/>", false)]
    [InlineData("<defs><filter id='f'><feImage href='FOLDER/red.png'/></filter></defs><rect width='99' height='99' filter='url(#f)'/>", false)]
    public void A_drawing_shows_only_what_it_has(string content, bool isRed)
    {
        using var red = new SKBitmap(1, 1);
        red.SetPixel(0, 0, SKColors.Red);
        var png = red.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        var folder = Directory.CreateTempSubdirectory("patio-test-").FullName;
        // The file really exists, so a drawing that reached for it would find red. Otherwise the
        // cases that expect nothing would pass even if it was read.
        File.WriteAllBytes(Path.Combine(folder, "red.png"), png);

        var drawn = content.Replace("PNG", Convert.ToBase64String(png)).Replace("FOLDER", new Uri(folder).AbsoluteUri);
        Drawing.Read("test.svg", new StringReader($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 99 99'><g id='all' data-box='0 0 99 99'>{drawn}</g></svg>")).Template.Find("all")!.Copy();

        using var picture = host.Picture();
        // The folder must outlive the painting, or a late read would fail unnoticed.
        Directory.Delete(folder, recursive: true);
        Assert.Equal(isRed, picture.GetPixel(540, 960) == SKColors.Red);
    }

    /// <summary>No more is painted than a clip path leaves, and no less: what is blurred around the cut reaches out of it.</summary>
    [Theory]
    [InlineData("<g clip-path='url(#edge)'><rect x='-99' width='999' height='999' fill='red'/></g>", false)]
    [InlineData("<g filter='url(#soft)'><g clip-path='url(#edge)'><rect x='-99' width='999' height='999' fill='red'/></g></g>", true)]
    public void What_a_clip_path_leaves_is_seen_whole(string content, bool isSoft)
    {
        Drawing.Read("test.svg", new StringReader($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
              <defs>
                <clipPath id="edge"><rect width="100" height="100"/></clipPath>
                <filter id="soft" x="-100%" y="-100%" width="300%" height="300%"><feGaussianBlur stdDeviation="20"/></filter>
              </defs>
              <g id="cut" data-box="0 0 100 100">{content}</g>
            </svg>
            """)).Template.Find("cut")!.Copy();

        using var picture = host.Picture();
        // The group reaches down to 960 + 50 = 1010, while its rect goes on far below, so the clip
        // path makes this edge. 25 pixels further down only the blur can leave anything, and 2
        // pixels above the edge the red must still be there.
        Assert.Equal(isSoft, picture.GetPixel(540, 1010 + 25).Alpha > 0);
        Assert.True(picture.GetPixel(540, 1010 - 2).Red > 100);
    }

    /// <summary>Pictures as large as the window share their pixels with those that look the same.</summary>
    [Fact]
    public void What_fills_the_window_has_its_own_colours()
    {
        // The three drawings share file name, ids and size and differ in colour alone. Pixels
        // shared by one of those would show the colour of the round before.
        foreach (var colour in (SKColor[])[SKColors.Red, SKColors.Blue, SKColors.Red])
        {
            // SKColor writes red as #ffff0000, alpha first. Without the leading ff it is #ff0000,
            // as SVG wants it.
            var dimmer = Drawing.Read("test.svg", new StringReader($"""
                <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920">
                  <defs><linearGradient id="dusk"><stop stop-color="{colour.ToString().Replace("#ff", "#")}"/></linearGradient></defs>
                  <g id="dimmer"><rect width="1080" height="1920" fill="url(#dusk)"/></g>
                </svg>
                """)).Template.Find("dimmer")!.Copy();
            Sees(colour, 540, 960);
            dimmer.Destroy();
        }
    }

    [Fact]
    public void A_group_that_fades_as_one_lets_nothing_shine_through_its_parts()
    {
        // What was drawn before it must not matter, not even a thing without size.
        Show("white").Owner.Scale = default;
        var flag = sheet.Find("flag")!.Copy();
        // Placed on the centre of the flag, red has green and blue below it. If each part faded by
        // itself, they would shine through.
        sheet.Find("red")!.Copy(flag).WorldPosition = flag.WorldPosition;
        (flag.GetOrAdd<Group>().Alpha, flag.GetOrAdd<Group>().FadesAsOne) = (0.5f, true);

        // Half of 255 is rounded to 128, and the red itself stays pure.
        Sees(new(255, 0, 0, 128), 540 + (int)flag.X, 960 - (int)flag.Y);
    }

    [Fact]
    public void Who_sits_on_the_edge_of_a_greyed_object_is_seen_whole()
    {
        var flag = sheet.Find("flag")!.Copy(Show("white").Owner);
        var sitting = sheet.Find("red")!.Copy(flag);
        // The flag ends 50 units below its centre and red lies 180 to 220 below it, well outside.
        // A grey picture cut to the size of the flag would lose it.
        sitting.WorldPosition = flag.WorldPosition - new Vector2(0, 200);
        flag.GetOrAdd<Group>().IsGrey = true;

        using var picture = host.Picture();
        Assert.NotEqual(SKColors.Empty, picture.GetPixel(540 + (int)sitting.WorldPosition.X, 960 - (int)sitting.WorldPosition.Y));
    }

    [Fact]
    public void It_stays_until_the_next_one_is_there()
    {
        var picture = Show("red");
        // Red has been painted in full before white is asked for. The single Draw below may come
        // before white is ready, and the middle belongs to both squares, so it must not be empty.
        using (host.Picture()) picture.Show("white");

        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        Painter.Draw(host.Stage, canvas);

        Assert.NotEqual(SKColors.Empty, bitmap.GetPixel(540, 960));
    }

    [Theory]
    [InlineData(FillWay.Right, 500, 1000, 580, 920)]
    [InlineData(FillWay.Up, 580, 1000, 500, 920)]
    [InlineData(FillWay.Round, 580, 920, 500, 1000)]
    public void It_shows_a_part_of_itself(FillWay way, int shownX, int shownY, int hiddenX, int hiddenY)
    {
        // Of 100 pixels 30 are left: 490 to 520 from the left, or 980 to 1010 from the bottom.
        // Round, 0.3 is 108 degrees of a turn, which takes in the upper right corner and not the
        // lower left.
        var picture = Show("white");
        (picture.Fill, picture.FillWay) = (0.3f, way);

        Sees(SKColors.White, shownX, shownY);
        Sees(SKColors.Empty, hiddenX, hiddenY);
    }

    [Fact]
    public void Stretched_to_its_object_it_keeps_its_corners()
    {
        var picture = Show("flag");
        picture.Corners = 20;
        picture.Owner.Size = new(400, 100);

        // The object now covers 340 to 740. The blue frame is still 10 wide, up to 350 and from
        // 730; stretched along with the rest it would be 40 wide, and 355 would be blue.
        Sees(SKColors.Blue, 345, 960);
        Sees(SKColors.Lime, 355, 960);
        Sees(SKColors.Lime, 725, 960);
        Sees(SKColors.Blue, 735, 960);

        picture.Fill = 0.5f;
        // Half of 400 ends at 540, and the frame closes the bar there from 530 on. The bar gets
        // shorter instead of being cut off.
        Sees(SKColors.Lime, 525, 960);
        Sees(SKColors.Blue, 535, 960);
        Sees(SKColors.Empty, 545, 960);

        // A bar that just begins comes out of its left end, whose shape stays.
        picture.Fill = 0.1f;
        // A tenth is 40 wide and ends at 380. Green at 375 shows that the right frame is not
        // squeezed in here.
        Sees(SKColors.Blue, 345, 960);
        Sees(SKColors.Lime, 375, 960);
        Sees(SKColors.Empty, 385, 960);
    }

    [Fact]
    public void While_it_grows_it_stays_in_place_and_at_rest_it_is_sharp()
    {
        var picture = Show("white");
        using (host.Picture())
        {
            picture.Owner.Scale = new(3.5f);
        }

        // Not finished on purpose: what is there already has to do for the moment.
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        Painter.Draw(host.Stage, canvas);
        Assert.Equal(SKColors.White, bitmap.GetPixel(370, 790));
        // Right after the change the enlarged old picture will do. Once the object has rested for
        // a quarter of a second, the stage asks to be drawn again, for a sharp one.
        Assert.False(host.Stage.NeedsDrawing);
        host.Run(0.25);
        Assert.True(host.Stage.NeedsDrawing);

        // 100 * 3.5 = 350 wide, so the left edge is at 540 - 175 = 365 and the pixel beside it
        // must be quite empty.
        Sees(SKColors.White, 365, 785);
        Sees(SKColors.Empty, 364, 785);
        Assert.False(host.Stage.NeedsDrawing);
    }

    /// <summary>Pieces wait in the tray like that. The start screen stays until nothing is missing.</summary>
    [Fact]
    public void Without_any_size_it_keeps_nobody_waiting()
    {
        Show("white").Owner.Scale = default;
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);

        // Drawn once, without waiting: a thing of no size must leave nothing to be made.
        Painter.Draw(host.Stage, canvas);

        Assert.False(host.Stage.IsUnfinished);
        Assert.False(host.Stage.NeedsDrawing);
    }

    [Fact]
    public void First_seen_squeezed_it_is_clear_as_soon_as_it_is_whole_though_it_never_rests()
    {
        var eye = Show("flag").Owner;
        // It is 5 pixels high now, and its frame half a pixel. Stretched to full height, such a
        // picture could not show the clean edge at 920 that is checked at the end.
        eye.Scale = new(1, 0.05f);
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        Painter.Draw(host.Stage, canvas);

        // It breathes, while another thread makes what is asked for.
        for (var frame = 0; frame < 1000 && bitmap.GetPixel(540, 916) != SKColors.Blue; frame++)
        {
            // Gives the other thread time. After 1000 frames the loop gives up, so that a picture
            // that never comes fails the test instead of hanging it.
            Thread.Sleep(1);
            host.Step();
            (eye.Scale, eye.X) = (new(1), 0.3f * (frame % 2));
            canvas.Clear();
            Painter.Draw(host.Stage, canvas);
        }

        Assert.Equal(SKColors.Blue, bitmap.GetPixel(540, 916));
        Assert.Equal(SKColors.Lime, bitmap.GetPixel(540, 923));
    }

    [Fact]
    public void Drawing_what_is_there_already_allocates_nothing()
    {
        Show("white").Tint = SKColors.Red;
        Show("flag").Corners = 20;
        Show("red").Fill = 0.5f;
        using var bitmap = host.Picture();
        using var canvas = new SKCanvas(bitmap);
        // This round is not measured, so what the first drawing on a new canvas may need does not
        // count. The three pictures cover a tint, kept corners and a partial fill.
        Painter.Draw(host.Stage, canvas);

        // Counts this thread alone, so work on others does not disturb the exact comparison.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Painter.Draw(host.Stage, canvas);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private Picture Show(string name)
    {
        // The copy leaves its place in the drawing for the middle of the stage, where the pixel
        // numbers of the tests expect it.
        var copy = sheet.Find(name)!.Copy();
        copy.Position = default;
        return copy.Get<Picture>()!;
    }

    private void Sees(SKColor color, int x, int y)
    {
        using var picture = host.Picture();
        Assert.Equal(color, picture.GetPixel(x, y));
    }
}
