/*
 * Works popups with keys and clicks and checks what opens them, what closes them and what must
 * not. Press() sends a key and runs the game for 0.6 seconds, long enough for the menu to come or
 * go, and `beside` is the point for clicks that miss the panel.
 */
using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class PopupKeysTests : IDisposable
{
    private static readonly Vector2 beside = new(0, 900);

    private readonly PlayedGame game = new();

    private static bool IsMenuOpen => PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu) is not null;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Escape_opens_the_menu_and_Escape_or_Enter_closes_it()
    {
        foreach (var closing in (Keys[])[Keys.Escape, Keys.Enter])
        {
            Press(Keys.Escape);
            Assert.True(IsMenuOpen);
            Press(closing);
            Assert.False(IsMenuOpen);
        }

        // With nothing open there is nothing to confirm, and Enter must not bring the menu as
        // Escape does.
        Press(Keys.Enter);
        Assert.False(IsMenuOpen);
    }

    [Fact]
    public void A_click_beside_the_panel_closes_it()
    {
        Press(Keys.Escape);
        // The title lies on the panel, so this click must leave it open.
        game.Click("title");
        game.Run(0.5);
        Assert.True(IsMenuOpen);

        // Whoever slips off the panel has not meant it.
        game.Press(game.Find("title").WorldPosition);
        game.MoveTo(beside);
        game.Release();
        game.Run(0.5);
        Assert.True(IsMenuOpen);

        game.Click(beside);
        game.Run(0.5);
        Assert.False(IsMenuOpen);
    }

    /// <summary>Leaving gives up a level or a chance to go on.</summary>
    [Theory]
    [InlineData(DudoZuza.EndingLevelFailed)]
    [InlineData(DudoZuza.JourneyPopupFail)]
    [InlineData(DudoZuza.DailyPopupFail)]
    public void A_click_beside_a_panel_never_leaves_a_level(DudoZuza lost)
    {
        PopupManger.Instance.show(lost);
        // The popup gets time to settle, so that the click is not ignored merely for coming too
        // early.
        game.Run(3);
        game.Click(beside);
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(lost));

        Press(Keys.Escape);
        game.Run(1);
        Assert.Null(PopupManger.Instance.IsExistDialog(lost));
    }

    [Fact]
    public void A_double_click_opens_the_menu_and_leaves_it_open()
    {
        game.Click("menu-button");
        // No time is run between the clicks, so the second one meets a menu that has just been
        // asked for.
        game.Click("menu-button");
        game.Run(1);

        Assert.True(IsMenuOpen);
    }

    [Fact]
    public void No_key_reaches_what_a_shield_covers()
    {
        // The shield holds for one second and Press() runs 0.6, so the key falls within its time.
        Shield.Hold(1, () => { });
        Press(Keys.Escape);
        Assert.False(IsMenuOpen);

        PopupManger.Instance.show(DudoZuza.PreventClickPopup);
        Press(Keys.Escape);
        Assert.False(IsMenuOpen);
    }

    [Fact]
    public void Enter_begins_the_next_round()
    {
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(6);
        // Neither a click beside it nor Escape may close this one; Enter is the key that leads on.
        game.Click(beside);
        Press(Keys.Escape);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));

        Press(Keys.Enter);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));
    }

    private void Press(Keys key)
    {
        game.Stage.Keyboard.Press(key);
        game.Run(0.6);
    }
}
