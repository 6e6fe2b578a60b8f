/*
 * Checks that the reward dialog counts up to what the record already holds, without adding to the
 * record itself.
 */
using HotFixTag;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class PopupRewardLayerTests
{
    [Theory]
    [InlineData("rotate", 3, "×7")]
    [InlineData("rotate", 25, "×7")]
    [InlineData("coins", 13, "×40")]
    public void What_was_won_flies_to_what_the_player_owns_and_adds_up(string type, int count, string owned)
    {
        using var game = new PlayedGame();
        (RecordData.hData.rotateBlockGroupCount, RecordData.hData.GetRotateCountAnim, RecordData.hData.PuzzleSumCoin) = (5, 2, 40);
        // The turns end at 5 + 2 = 7 whether the dialog is told 3 or 25, so the sum comes from the
        // record and not from the count.
        PopupManger.Instance.show(DudoZuza.PopupRotateReward);
        PopupManger.Instance.IsExistDialog(DudoZuza.PopupRotateReward)!.Get<PopupRewardLayer>()!.SetRewardRotateCount(count, type);
        game.Run(1);
        var sum = game.Find("balance-text").Get<Label>()!;
        Assert.NotEqual(owned, sum.Text);

        game.Click("collect-button");
        // The second click must neither pay again nor disturb the flight.
        game.Click("collect-button");
        var last = "";
        game.RunUntil(() =>
        {
            // The text is read at each step because the dialog is gone at the end; the last
            // reading is the final sum.
            last = sum.Text;
            return PopupManger.Instance.GetShowLayerCount() == 0;
        });

        Assert.Equal((owned, 5, 40), (last, RecordData.hData.rotateBlockGroupCount, RecordData.hData.PuzzleSumCoin));
    }
}
