/*
 * Checks how the screen is put together when the game mode changes and how it fits different
 * window sizes. ChangeGameModelUI replaces the bar, tray and board, and the round starts only once
 * the tray is there. The constructor subscribes to the hub's events and notes their order in told,
 * which the tests compare. Some tests also divert the static Log.Write, which Dispose puts back.
 */
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class AutoChangeUITests : IDisposable
{
    /// <summary>
    /// Created before the constructor subscribes, so told holds nothing from the building of the
    /// game itself.
    /// </summary>
    private readonly PlayedGame game = new();
    private readonly List<string> told = [];
    private readonly Action<string, string> usualLog = Log.Write;

    public AutoChangeUITests()
    {
        var hub = EventManager.Instance;
        hub.InitTopUI += () => told.Add("bar");
        hub.InitBottomStage += () => told.Add("tray");
        hub.StartGame += () => told.Add("round");
        hub.InitChess += () => told.Add("bed");
    }

    public void Dispose()
    {
        // Log.Write is static and would otherwise go on writing into the list of a finished test.
        Log.Write = usualLog;
        game.Dispose();
    }

    [Fact]
    public void The_round_begins_as_soon_as_the_tray_is_in_place()
    {
        AutoChangeUI.Instance.ChangeGameModelUI();

        Assert.Equal(["bar", "tray", "round", "bed"], told);
    }

    [Fact]
    public void Another_mode_replaces_all_parts_but_the_wall()
    {
        var wall = game.Find("game-bg").Children.Single();

        AutoChangeUI.Instance.ChangeGameModelUI();
        // The children are counted one step after the change, when each layer must hold the new
        // part alone.
        game.Step();

        Assert.Same(wall, game.Find("game-bg").Children.Single());
        foreach (var layer in (string[])["top-ui-bg", "bottom-stage-bg", "chess"]) Assert.Single(game.Find(layer).Children);
        Assert.Equal(game.Find("cells").WorldPosition, game.Find("chess-board-layer").WorldPosition);
    }

    /// <summary>
    /// The unknown name leaves the round waiting and is written to the log. Once the drawing is
    /// registered under that name, a later try finds it within 1.1 of game time and starts the
    /// round once.
    /// </summary>
    [Fact]
    public void A_tray_that_can_not_be_loaded_is_asked_for_again()
    {
        var lines = Listen();
        GameConfig.BottomStageName = "late-tray";
        AutoChangeUI.Instance.ChangeGameModelUI();
        Assert.DoesNotContain("round", told);
        Assert.Contains(lines, line => line.Contains("late-tray"));

        ResourcesManager.Instance.AllLoadObjects["late-tray"] = Drawings.Load("tray");
        game.Run(1.1);

        Assert.Single(told, "round");
    }

    /// <summary>
    /// The second change must cancel the retries of the first. The drawing is then supplied and the
    /// game runs for 3, well beyond the wait that is enough for a retry, so a leftover request
    /// would show up as a second round or a second tray.
    /// </summary>
    [Fact]
    public void A_tray_that_comes_after_the_next_change_of_mode_is_not_wanted()
    {
        Listen();
        var tray = GameConfig.BottomStageName;
        GameConfig.BottomStageName = "late-tray";
        AutoChangeUI.Instance.ChangeGameModelUI();
        GameConfig.BottomStageName = tray;
        AutoChangeUI.Instance.ChangeGameModelUI();

        ResourcesManager.Instance.AllLoadObjects["late-tray"] = Drawings.Load("tray");
        game.Run(3);

        Assert.Single(told, "round");
        Assert.Single(game.Find("bottom-stage-bg").Children);
    }

    [Theory]
    [InlineData(6, "top-bar", "tray")]
    [InlineData(102, "stage-top-bar", "stage-tray")]
    [InlineData(103, "Bonus_top_2", "Bonus_bottom_2")]
    [InlineData(201, "DailyChallenge_top_1", "Bonus_bottom_3")]
    [InlineData(302, "top-bar", "Journey_bottom_2")]
    public void Each_mode_has_its_parts(int model, string bar, string tray) =>
        Assert.Equal((bar, tray), (ScreenParts.TopBarOf(model), ScreenParts.TrayOf(model)));

    /// <summary>
    /// The factor turns window pixels into canvas units so that the shorter side becomes 1080. A
    /// window of 540 by 960 gives 2 and a canvas of 1080 by 1920; 1200 by 900 gives 1.2 and 1440 by
    /// 1080.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 2)]
    [InlineData(540, 1170, 2)]
    [InlineData(360, 640, 3)]
    [InlineData(1200, 900, 1080f / 900)]
    [InlineData(3840, 2160, 1080f / 2160)]
    public void Every_window_shows_all_that_is_needed(int width, int height, float dragFactor)
    {
        game.Stage.Resize(width, height);
        game.Step();

        Assert.Equal(dragFactor, Adapter.Instance.onDragDelta, 4);
        Assert.Equal(height * dragFactor, Adapter.Instance.realResolutionheight, 1f);
        Assert.Equal(width * dragFactor, Adapter.Instance.realResolutionWidth, 1f);
        // The canvas has its origin in the middle, so half its size is the limit in each
        // direction.
        var canvas = game.Stage.CanvasSize / 2;
        foreach (var name in (string[])["slab", "menu-button", "slot-left", "slot-hold"])
        {
            var part = game.Find(name);
            // Two opposite corners are enough to bound a part that is not rotated.
            foreach (var corner in (System.Numerics.Vector2[])[part.Bounds.Min, part.Bounds.Max])
            {
                var place = part.ToWorld(corner);
                Assert.InRange(place.X, -canvas.X, canvas.X);
                Assert.InRange(place.Y, -canvas.Y, canvas.Y);
            }
        }
    }

    /// <summary>
    /// Replaces the log rather than adding to it. The returned list keeps filling afterwards, so it
    /// can be fetched before the action and read after it.
    /// </summary>
    private static List<string> Listen()
    {
        var lines = new List<string>();
        Log.Write = (_, line) => lines.Add(line);
        return lines;
    }
}
