/*
 * Checks the popup manager in a played game: that a popup exists once, lies on top, grows and
 * fades as it should, takes or blocks clicks, and is forgotten when it is gone. Most tests show()
 * a popup, run the game for some time and ask IsExistDialog(), which gives null for one that was
 * closed or destroyed. Others queue openings at its Gate and count which of them come. The last
 * two replace PopupManger.Host with a small Host, which shows whether judgeShow() continued the
 * game or began the lessons.
 */
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

public sealed class PopupMangerTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static PopupManger Popups => PopupManger.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Of_each_popup_there_is_one_and_the_latest_lies_on_top()
    {
        Popups.show(DudoZuza.PopupMenu);
        var first = Popups.IsExistDialog(DudoZuza.PopupMenu)!;
        Popups.show(DudoZuza.PreventClickPopup);
        // This id shares its popup with PopupMenu: the new one is found under PopupMenu and
        // replaces the first, so two layers are left and not three.
        Popups.show(DudoZuza.NewPopupMenu);
        game.Step();

        var second = Popups.IsExistDialog(DudoZuza.PopupMenu)!;
        Assert.True(first.IsDestroyed);
        Assert.Equal(2, Popups.GetShowLayerCount());
        // Later children are drawn over earlier ones, so the last child is the one on top.
        Assert.Same(second, second.Parent!.Children[^1]);
    }

    /// <summary>Who is quick may want it in the very moment in which the last one has faded away.</summary>
    [Fact]
    public void A_popup_that_opens_again_is_not_taken_along_by_the_one_that_leaves()
    {
        // Steps of a sixtieth of a second try delays from 0 to 29/60, about 0.48 seconds, so that
        // one of them hits the very moment in which the old popup ends.
        for (var steps = 0; steps < 30; steps++)
        {
            Popups.show(DudoZuza.PopupMenu);
            game.Run(0.4);
            Popups.IsExistDialog(DudoZuza.PopupMenu)!.Get<BasePopup>()!.ClosePopup();
            game.Run(steps / 60.0);
            Popups.show(DudoZuza.PopupMenu);
            game.Run(0.5);
            Assert.True(Popups.IsExistDialog(DudoZuza.PopupMenu) is not null, $"It was opened after {steps} steps");
        }
    }

    [Theory]
    [InlineData((DudoZuza)4711)]
    public void A_popup_that_the_game_lacks_opens_nothing(DudoZuza id)
    {
        // C# lets an enum hold any number, so an id without a popup can get this far.
        Popups.show(id);

        Assert.Null(Popups.IsExistDialog(id));
        Assert.Equal(0, Popups.GetShowLayerCount());
    }

    [Fact]
    public void A_popup_that_went_with_its_scene_does_not_count_as_open()
    {
        Popups.show(DudoZuza.PopupMenu);
        // The object is destroyed directly, past the manager, which has to notice by itself that
        // its entry is dead.
        Popups.IsExistDialog(DudoZuza.PopupMenu)!.DestroyNow();

        Assert.Null(Popups.IsExistDialog(DudoZuza.PopupMenu));
        Assert.Equal(0, Popups.GetShowLayerCount());
    }

    [Fact]
    public void Popups_that_nobody_closed_are_forgotten()
    {
        Popups.show(DudoZuza.PopupMenu);
        Popups.show(DudoZuza.PreventClickPopup);
        Popups.IsExistDialog(DudoZuza.PopupMenu)!.DestroyNow();

        PopupManger.removeDestroyLayer();

        // The entry of the destroyed menu must be gone, while the one that is still alive stays.
        Assert.Equal([DudoZuza.PreventClickPopup], PopupManger.ShowLayer.Keys);
    }

    [Fact]
    public void The_panel_grows_a_little_too_far_and_comes_to_rest()
    {
        Popups.show(DudoZuza.PopupMenu);
        var panel = Popups.IsExistDialog(DudoZuza.PopupMenu)!.Find("panel")!;
        // The growth is measured from the step after this one: just under full size at first, a
        // little above it after 0.12 seconds, and exactly 1 another 0.08 later.
        game.Step();

        game.Step();
        Assert.InRange(panel.Scale.X, 0.85f, 0.9f);
        game.Run(0.12);
        Assert.InRange(panel.Scale.X, 1.01f, 1.02f);
        game.Run(0.08);
        Assert.Equal(1, panel.Scale.X);
    }

    [Fact]
    public void It_is_seen_when_its_pictures_are_painted_and_not_piece_by_piece()
    {
        Popups.show(DudoZuza.PopupShop);
        var look = Popups.IsExistDialog(DudoZuza.PopupShop)!.Get<Group>()!;
        game.Step();
        using SKBitmap screen = new(540, 960);
        using SKCanvas canvas = new(screen);
        Painter.Draw(game.Stage, canvas);
        game.Run(0.1);
        // One picture has been drawn and 0.1 seconds have passed, yet the popup must still be
        // practically invisible.
        Assert.InRange(look.Alpha, 0, 0.01f);

        // After Picture() 0.2 seconds are enough to bring it to full alpha.
        using (game.Picture()) game.Run(0.2);
        Assert.Equal(1, look.Alpha);
    }

    [Fact]
    public void Its_buttons_answer_from_the_first_picture_on()
    {
        Popups.show(DudoZuza.PopupMenu);
        // A single step, so the click comes while the panel is still growing.
        game.Step();
        game.Click("continue-button");
        game.Run(1);

        Assert.Null(Popups.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Fact]
    public void A_click_beside_it_closes_it_unless_that_ends_the_double_click_which_opened_it()
    {
        game.Click("menu-button");
        // After 0.4 seconds the next click still counts as the second half of a double click and
        // must not close the menu. The one a second later stands alone and closes it.
        game.Run(0.4);
        game.Click("menu-button");
        game.Run(1);
        Assert.NotNull(Popups.IsExistDialog(DudoZuza.PopupMenu));

        game.Click("menu-button");
        game.Run(1);
        Assert.Null(Popups.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Theory]
    [InlineData(0.02)]
    [InlineData(0.1)]
    public void Who_leaves_at_once_does_not_see_it_come_first(double after)
    {
        Popups.show(DudoZuza.PopupShop);
        // Both delays end before the popup is fully seen, so closing starts from a low alpha.
        game.Run(after);
        var popup = Popups.IsExistDialog(DudoZuza.PopupShop)!;
        var look = popup.Get<Group>()!;
        popup.Get<BasePopup>()!.ClosePopup();

        // `seen` holds the alpha from before the step. It may fall or stay but not rise, or the
        // popup would flash up on its way out.
        for (var seen = look.Alpha; popup.Exists(); seen = look.Alpha)
        {
            game.Step();
            Assert.InRange(look.Alpha, 0, seen);
        }
    }

    [Fact]
    public void Closing_twice_does_not_close_the_popup_that_comes_next()
    {
        Popups.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        game.Click("continue-button");
        // The second click meets a popup that is already closing. It must not leave a closing
        // behind that strikes the one shown next.
        game.Click("continue-button");
        Popups.show(DudoZuza.PopupMenu);
        game.Run(1);
        Assert.NotNull(Popups.IsExistDialog(DudoZuza.PopupMenu));

        game.Click("continue-button");
        game.Run(0.3);
        Assert.Null(Popups.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Fact]
    public void Nothing_behind_a_popup_can_be_touched()
    {
        var clicks = 0;
        // Larger than the window, so a click anywhere that no popup catches would reach it.
        var behind = new SceneObject("behind", game.Find("game-scene")) { Size = new(3000, 3000) };
        behind.Add<Button>().Clicked += () => clicks++;
        game.Click(new System.Numerics.Vector2(0, 900));
        // Shows that the click does arrive without a popup; otherwise the count at the end would
        // prove nothing.
        Assert.Equal(1, clicks);

        Popups.show(DudoZuza.PreventClickPopup);
        game.Click(new System.Numerics.Vector2(0, 900));
        // The blocker has to go before the menu comes, so that the menu is tested on its own.
        Popups.recyclePopLayer(DudoZuza.PreventClickPopup);
        Popups.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        game.Click(new System.Numerics.Vector2(0, 900));

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void What_belongs_to_a_page_does_not_come_over_what_the_player_leaves_it_for()
    {
        const DudoZuza home = DudoZuza.JourneyPopupHome;
        var opened = 0;
        Popups.show(home);
        game.Run(1);
        game.Press(game.Find("classic-button").WorldPosition);
        // The alert is asked for while the button is held down, and the release then leads away
        // from the page it belongs to.
        Popups.Gate.Ask(new(OpeningRank.Alert, () => opened++) { Page = home, IsWanted = static () => Popups.IsExistDialog(home) is not null });
        game.Run(0.1);
        game.Release();
        game.Run(0.8);

        Assert.Null(Popups.IsExistDialog(home));
        Assert.Equal(0, opened);
    }

    [Fact]
    public void What_comes_by_itself_waits_for_an_empty_hand_a_closed_popup_and_the_shipped_gap()
    {
        var opened = 0;
        // Two of them are needed to see the gap between one and the next.
        for (var i = 0; i < 2; i++) Popups.Gate.Ask(new(OpeningRank.Alert, () => opened++));
        game.Press(default);
        game.Run(0.5);
        // The menu opens before the hand lets go, so one reason to wait passes into the other
        // without a free moment.
        Popups.show(DudoZuza.PopupMenu);
        game.Release();
        game.Run(0.5);
        Assert.Equal(0, opened);

        game.Click("continue-button");
        // Five seconds after the click one has come, and three more bring the second.
        game.Run(5);
        Assert.Equal(1, opened);
        game.Run(3);
        Assert.Equal(2, opened);
    }

    [Fact]
    public void A_round_without_a_move_ends_on_its_page_as_long_as_there_is_no_second_chance()
    {
        GameConfig.isShowSecodChance = true;

        // Even with the setting on, a second chance is answered with the page that ends the round.
        Popups.judgeShow(DudoZuza.SecondChance);

        Assert.NotNull(Popups.IsExistDialog(DudoZuza.GameOverDialog));
    }

    [Fact]
    public void Who_left_after_the_last_lesson_has_learned_everything()
    {
        var host = new Host();
        PopupManger.Host = host;
        (RecordData.lData.guideLevel, RecordData.lData.gameState) = (5, 0);

        // Level 5 with state 0 is a player who left after the last lesson. It is set to 100 and 1,
        // and the host is told to go on.
        Popups.judgeShow(DudoZuza.Guide);

        Assert.Equal((100, 1), (RecordData.lData.guideLevel, RecordData.lData.gameState));
        Assert.Equal(1, host.Continued);
    }

    [Fact]
    public void A_new_player_gets_the_first_lesson_if_there_is_one()
    {
        // The lessons start inactive, so that it shows when judgeShow() turns them on.
        var host = new Host { Guidance = new SceneObject("lessons") { Active = false } };
        PopupManger.Host = host;
        (RecordData.lData.guideLevel, RecordData.lData.gameState) = (0, 0);

        Popups.judgeShow(DudoZuza.Guide);

        Assert.True(host.Guidance.Active);
        // While the lessons run the game must not continue as well, and the state stays at 0.
        Assert.Equal((0, 0), (host.Continued, RecordData.lData.gameState));
    }

    /// <summary>
    /// Answers the manager with fixed values and counts how often it was told to continue.
    /// </summary>
    private sealed class Host : IPopupHost
    {
        public int Continued { get; private set; }

        public bool IsJourney => false;

        public bool MayAskForStars => true;

        /// <summary>
        /// Null unless a test sets it, which stands for a game without lessons.
        /// </summary>
        public SceneObject? Guidance { get; init; }

        public void TeachHold()
        {
        }

        public void readRecord() => Continued++;
    }
}
