/*
 * Plays a TopBox on a laid board and checks what it pays, when the counter shows it and how many
 * stars a panel takes. The constructor lays the round, writes the records and then adds the box;
 * the tests call the box and run game time before they look at the counter again.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class TopBoxTests : IDisposable
{
    private readonly PlayedGame game = new("""{"topics": {"topic-reward-ads-classic": {"entrance_plan_collectstar": {"frequency": 2, "award_num": [2, 3]}}}}""");
    private readonly TopBox box;

    public TopBoxTests()
    {
        game.Lay([16, 1, 7]);
        (Low.GameRotateGuide, Low.surverGameOverCout, Low.lastTimePlayCollectstar) = (true, 5, 1);
        box = game.Find("chest-1").Add<TopBox>();
    }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private string Counter => game.Find("rotate-count").Get<Label>()!.Text;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_jar_pays_before_it_opens_and_leaves_the_lucky_draw_to_the_panel()
    {
        var felt = 0;
        EventCenter.AddListener(EventId.GetProgressBox, () => felt++);
        box.OpenBoxFunc();
        // The turn is in the record and the event is out before any game time has passed; the
        // label catches up during the run that follows.
        Assert.Equal((1, "×0", 1), (High.rotateBlockGroupCount, Counter, felt));
        game.Run(3);
        Assert.Equal((2, "×1"), (Low.lastTimePlayCollectstar, Counter));

        // The frequency is 2 and the record now stands at 2, so this opening adds no turn by
        // itself. The three come through PlayFreeFlyRotate: 1 + 3 = 4.
        box.OpenBoxFunc();
        Assert.Equal((1, 2), (High.rotateBlockGroupCount, Low.lastTimePlayCollectstar));

        box.PlayFreeFlyRotate(3);
        game.Run(3);
        Assert.Equal((4, "×4"), (High.rotateBlockGroupCount, Counter));
    }

    [Fact]
    public void A_panel_that_comes_before_the_bar_is_full_takes_no_more_stars_than_there_are()
    {
        // One star is less than a full bar needs, so the collection has to stop at 0 instead of
        // going below it.
        High.gatherStarCount = 1;
        box.playFlyRotateCoin();
        game.Run(2);
        game.Click("collect-button");
        Assert.Equal(0, High.gatherStarCount);
    }
}
