/*
 * Opens the outage dialog above a reward dialog and checks that one click closes only the upper
 * one and that both reports name the reward.
 */
using System.Text.Json;

namespace Patio.Game.Tests;

public sealed class PopupNetworkOutageTests
{
    [Fact]
    public void It_reports_for_which_reward_there_was_no_video_and_goes_with_one_touch()
    {
        using var game = new PlayedGame();
        // This dialog comes first because the one beneath gives the reports their entrance,
        // collect_star. Comparing them as JSON also fixes the order of the fields.
        PopupManger.Instance.show(DudoZuza.PopupFreeRotate);
        PopupManger.Instance.show(DudoZuza.PopupNetworkOutage);
        game.Run(0.6);
        game.Click("ok-button");
        game.Run(0.4);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupNetworkOutage));
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate));
        Assert.Equal(
            ["""{"Action":"Show","Entrance":"collect_star"}""", """{"Action":"ESBoard","Entrance":"collect_star"}"""],
            game.Events.Where(report => report.Name == "Connection_Lost_Board").Select(report => JsonSerializer.Serialize(report.Fields)));
    }
}
