/*
 * Checks that the last picture of the window covers a new screen until that screen is painted, and
 * then fades. One bitmap plays the window: the stage gets its last picture from it, and Draw steps
 * the game, paints the stage into the same bitmap and reads one pixel back. xUnit builds the class
 * anew for each case, so no case sees the pixels of another.
 */
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

public sealed class AfterimageTests : IDisposable
{
    private static readonly SKPointI corner = new(2, 2);

    private readonly PlayedGame game = new();
    private readonly SKBitmap window = new(540, 960);

    public AfterimageTests()
    {
        game.Run(1);
        game.Stage.LastPicture = () => SKImage.FromBitmap(window);
    }

    public void Dispose()
    {
        game.Dispose();
        window.Dispose();
    }

    /// <summary>Red stands for what was seen last.</summary>
    [Theory]
    [InlineData("a page")]
    [InlineData("a mode")]
    [InlineData("a scene")]
    public void What_was_seen_last_stays_until_all_is_painted_and_then_melts(string comes)
    {
        // The bitmap must be red before the screen changes, because the kept picture is made from
        // it.
        window.Erase(SKColors.Red);
        if (comes == "a page") PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        else if (comes == "a mode") GameScene.Instance.ChangeGameModel(GameConfig.NineModel);
        else PuzzleGame.JigsawScreen.Open();
        for (var step = 0; step < 2; step++) Draw();
        Assert.Equal(SKColors.Red, window.GetPixel(corner.X, corner.Y));

        // Only the effect of taking the picture counts, so the image is thrown away. From here on
        // the cover may fade.
        game.Picture().Dispose();
        HashSet<SKColor> seen = [];
        for (var step = 0; step < 30; step++) seen.Add(Draw());
        // Five or more colours in thirty steps show a gradual change, where a sudden one would
        // give fewer.
        Assert.True(seen.Count > 4, "it goes at once");
        Assert.Empty(game.Stage.Overlay.Children);
    }

    /// <summary>Many steps pass then before the first picture of the page.</summary>
    [Fact]
    public void A_slow_turn_does_not_melt_it_before_anything_was_drawn()
    {
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        // Time passes here without any painting, and the cover must not fade by time alone.
        game.Stage.Advance(0.1);

        Assert.True(Afterimage.HidesAll);
    }

    [Fact]
    public void Whoever_hurries_on_does_not_see_it_for_longer()
    {
        var kept = 0;
        game.Stage.LastPicture = () =>
        {
            kept++;
            return SKImage.FromBitmap(window);
        };
        for (var screen = 0; screen < 11; screen++)
        {
            Afterimage.Keep();
            game.Run(0.05);
        }

        // Eleven calls 0.05 seconds apart span about half a second, yet only two of them fetch a
        // picture.
        Assert.Equal(2, kept);
    }

    [Fact]
    public void Presses_reach_the_new_page_before_it_is_seen()
    {
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Step();
        // Proves that the click below happens while the page is still covered.
        Assert.True(Afterimage.HidesAll);
        game.Click("settings-button");

        Assert.True(PopupManger.Instance.IsStaying(DudoZuza.PopupMenu));
    }

    [Fact]
    public void A_window_of_another_size_has_no_use_for_it()
    {
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Stage.Resize(1366, 768);

        Assert.Empty(game.Stage.Overlay.Children);
    }

    private SKColor Draw()
    {
        game.Step();
        using SKCanvas canvas = new(window);
        Painter.Draw(game.Stage, canvas);
        return window.GetPixel(corner.X, corner.Y);
    }
}
