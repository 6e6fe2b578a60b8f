/*
 * Checks the settings menu by playing: each test starts a PlayedGame, opens the menu, clicks nodes
 * by name and compares switches, slider, stored data and speaker. RecordData.lData and
 * PlatformBridge.Native are static, so tests set them after the game exists and before the menu
 * opens. Tests of what is remembered kill the game, start it again and open the menu anew. Tests
 * of language create the game unstarted, since the language has to be there before Start.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class SettingsMenuTests
{
    [Fact]
    public void Switches_show_and_change_the_players_settings()
    {
        using var game = new PlayedGame();
        // The first switch shows the opposite of its field: mute = true reads as off. So (true,
        // true, false, true) is expected as [false, true, false, true].
        var player = RecordData.lData;
        (player.mute, player.bgMusic, player.vibratorSwitch, player.hintSwitch) = (true, true, false, true);
        TakeGamepad(game);
        OpenMenu(game);
        Assert.Equal([false, true, false, true], States(game));

        // One click turns each setting round, and the reports arrive in the order of the clicks.
        // Turning mute off is reported as "sound_turnon".
        foreach (var name in (string[])["SoundButton", "musicButton", "vibratorButton", "HintButton"]) game.Click(name);

        Assert.Equal((false, false, true, false), (player.mute, player.bgMusic, player.vibratorSwitch, player.hintSwitch));
        Assert.Equal(["sound_turnon", "bgm_turnoff", "vibrate_turnon", "settings_hint_turnoff"], game.Events.Select(reported => reported.Name).Where(name => name.Contains("_turn")));
        OpenMenu(game);
        Assert.Equal([true, false, true, false], States(game));
    }

    [Theory]
    [InlineData("SoundButton")]
    [InlineData("musicButton")]
    [InlineData("vibratorButton")]
    [InlineData("HintButton")]
    public void A_choice_outlives_a_program_that_dies(string name)
    {
        using var game = new PlayedGame();
        TakeGamepad(game);
        OpenMenu(game);
        game.Run(2);
        game.Click(name);
        // States is a lazy query over the toggles, so ToArray fixes the values while this game
        // still lives.
        var chosen = States(game).ToArray();
        game.Run(2);

        game.Kill();
        game.Start();

        TakeGamepad(game);
        OpenMenu(game);
        Assert.Equal(chosen, States(game));
    }

    [Fact]
    public void The_game_stays_as_loud_as_the_player_made_it()
    {
        using var game = new PlayedGame();
        OpenMenu(game);
        game.Click("volume");
        // A click on the middle puts the slider at 0.5, which the speaker plays at 0.25: the two
        // numbers aren't on the same scale.
        Assert.Equal(0.25f, game.Stage.Speaker.Volume, 0.01f);
        game.Run(0.5);

        game.Kill();
        game.Start();

        // Read before the menu is opened, so the loudness must come back with the start and not
        // with the slider.
        Assert.Equal(0.25f, game.Stage.Speaker.Volume, 0.01f);
        OpenMenu(game);
        Assert.Equal(0.5f, game.Find("volume").Get<Slider>()!.Value, 0.01f);
    }

    [Fact]
    public void The_volume_can_be_chosen_while_sounds_or_music_are_on()
    {
        using var game = new PlayedGame();
        (RecordData.lData.mute, RecordData.lData.bgMusic) = (true, false);
        OpenMenu(game);
        game.Click("volume");
        // With sounds and music both off, the click leaves the slider at 1. Once music is on, the
        // same click takes it to 0.5.
        Assert.Equal(1, game.Find("volume").Get<Slider>()!.Value);

        game.Click("musicButton");
        game.Run(0.1);
        game.Click("volume");
        Assert.Equal(0.5f, game.Find("volume").Get<Slider>()!.Value, 0.01f);
    }

    [Fact]
    public void Nobody_is_asked_about_vibration_while_nothing_can_rumble()
    {
        using var game = new PlayedGame();
        OpenMenu(game);

        Assert.False(game.Find("vibratorButton").ActiveInTree);
        // The rows' centre lies midway between the first and the last row only if the hidden row
        // leaves no gap and the rest is centred again.
        Assert.Equal(game.Find("rows").WorldPosition.Y, (game.Find("SoundButton").WorldPosition.Y + game.Find("best-scores-row").WorldPosition.Y) / 2, 1f);
    }

    [Theory]
    [InlineData("fr")]
    [InlineData("tr")]
    [InlineData("ru")]
    public void Both_buttons_speak_equally_loud(string language)
    {
        using var game = new PlayedGame(start: false) { Language = language };
        game.Start();
        OpenMenu(game);

        // What the eye sees is the font size times the scale that makes a text fit, so a long word
        // on one button has to shrink the other as well.
        var sizes = game.Find("buttons").GetAll<Label>().Select(text => text.FontSize * text.TextScale).ToList();
        Assert.Equal(sizes[0], sizes[1], 0.01f);
    }

    [Fact]
    public void In_Arabic_all_begins_on_the_right()
    {
        using var game = new PlayedGame(start: false) { Language = "ar" };
        game.Start();
        OpenMenu(game);

        // In each pair the first has the greater X, which means it stands further to the right.
        foreach (var (first, second) in (ReadOnlySpan<(string, string)>)[("sound-icon", "sound-label"), ("sound-label", "sound-switch"), ("restart-button", "continue-button"), ("title", "close-button")])
            Assert.True(game.Find(first).WorldPosition.X > game.Find(second).WorldPosition.X, $"{first}, {second}");

        // As switches do, the slider has its most on the left.
        Assert.True(game.Find("volume").Get<Slider>()!.Knob.WorldPosition.X < game.Find("volume").WorldPosition.X);
    }

    private static void OpenMenu(PlayedGame game)
    {
        // The half second lets the menu be built and laid out before anything is looked up or
        // clicked.
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
    }

    /// <summary>
    /// Without it the vibration row stays hidden and can't be clicked. It also leads the reported
    /// events into game.Events, and is called again after a restart.
    /// </summary>
    private static void TakeGamepad(PlayedGame game)
    {
        var gamepad = new Gamepad();
        gamepad.Reported += game.Events.Add;
        PlatformBridge.Native = gamepad;
    }

    /// <summary>
    /// Gives the toggles in the order of the panel: sound, music, vibration, hints.
    /// </summary>
    private static IEnumerable<bool> States(PlayedGame game) =>
        game.Find("panel").GetAll<Toggle>().Select(toggle => toggle.IsOn);

    /// <summary>The computer of a player who holds something that can rumble.</summary>
    private sealed class Gamepad() : DesktopSide([])
    {
        public override bool CanVibrate => true;
    }
}
