/*
 * Starts a game whose rewarded ads are set not to fill, clicks through the popup that says so, and
 * compares the reports with the exact list expected.
 */
using System.Text.Json;

namespace Patio.Game.Tests;

public sealed class MomentsTests
{
    [Fact]
    public void Who_can_have_none_is_told_so_and_reports_know_what_he_wanted()
    {
        using PlayedGame game = new() { Ads = """{"rewarded": {"fill": false}}""" };
        // The initializer sets Ads after the constructor has run, so the game is started anew with
        // it.
        game.Close();
        game.Start();
        game.Run(1.5);
        PopupManger.Instance.show(DudoZuza.PopupFreeRotateAd);
        game.Run(1);
        game.Click("watch-button");
        game.Run(0.6);
        game.Click("retry-button");
        game.Run(0.6);
        game.Click("ok-button");
        game.Run(0.4);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupNetworkOutage));
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotateAd));

        // Reports have no name for what the shop gives.
        Moments.Ask("freeprop", static _ => { });
        game.Run(0.6);

        // The retry fails too, hence the second Show. Order and number of reports count, and so
        // does the order of their fields.
        Assert.Equal(
            new[] { "Show", "Retry", "Show", "ESBoard" }.Select(action => $$"""{"Action":"{{action}}","Entrance":"classic_proactively_add"}""")
                .Append("""{"Action":"Show","Entrance":"undefined"}"""),
            game.Events.Where(report => report.Name == "Connection_Lost_Board").Select(report => JsonSerializer.Serialize(report.Fields)));
    }
}
