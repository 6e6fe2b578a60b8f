using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class SettingsMenuTests
{
    [Fact]
    public void Switches_show_and_change_the_players_settings()
    {
        using var game = new PlayedGame();
        var player = RecordData.lData;
        (player.mute, player.bgMusic, player.vibratorSwitch) = (true, true, false);
        OpenMenu(game);
        Assert.Equal([false, true, false], States(game));

        foreach (var name in (string[])["SoundButton", "musicButton", "vibratorButton"]) game.Click(name);

        Assert.Equal((false, false, true), (player.mute, player.bgMusic, player.vibratorSwitch));
        Assert.Equal(["sound_turnon", "bgm_turnoff", "vibrate_turnon"], game.Events.Select(reported => reported.Name).Where(name => name.Contains("_turn")));
        OpenMenu(game);
        Assert.Equal([true, false, true], States(game));
    }

    [Theory]
    [InlineData("SoundButton")]
    [InlineData("musicButton")]
    [InlineData("vibratorButton")]
    public void A_choice_outlives_a_program_that_dies(string name)
    {
        using var game = new PlayedGame();
        ScoreManager.Instance.setBestScore(10);
        OpenMenu(game);
        game.Run(2);
        game.Click(name);
        var chosen = States(game).ToArray();
        game.Run(2);

        game.Kill();
        game.Start();

        OpenMenu(game);
        Assert.Equal(chosen, States(game));
    }

    private static void OpenMenu(PlayedGame game)
    {
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
    }

    private static IEnumerable<bool> States(PlayedGame game) =>
        game.Find("panel").GetAll<Toggle>().Select(toggle => toggle.IsOn);
}
