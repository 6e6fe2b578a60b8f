/*
 * Plays the shop from the outside: a test opens it, clicks its buttons or posts a purchase result,
 * and compares the turns in the record with what the labels show. Free gifts depend on the clock
 * and on videos, while paid rows come from the settings. Purchases arrive through EventManager and
 * have to count on whatever screen the player is. The record is static, so a test that needs other
 * settings disposes of its game before it makes the next.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using PuzzleGame;

namespace Patio.Game.Tests;

public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Not readonly, since several tests put a game with other settings here. Dispose ends the one
    /// that is held last.
    /// </summary>
    private PlayedGame game = new();

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Two_turns_a_day_are_free_four_minutes_apart()
    {
        Open();
        game.Click("free-button");
        Assert.Equal(1, Record.rotateBlockGroupCount);
        game.Run(3);
        Assert.Equal("×1", game.Find("balance-text").Get<Label>()!.Text);
        Assert.Equal((false, "Free in 3:59"), (game.Find("free-button").Active, game.Find("next-gift").Get<Label>()!.Text));

        // Who doesn't want to wait may watch a moment, and who leaves comes back to the same.
        game.Close();
        game.Start();
        Open();
        // The gift is still on its way after the restart, so the wait is kept in the record and
        // not in the open dialog.
        Assert.True(game.Find("gift-watch-button").Active);

        game.Clock.Turn(TimeSpan.FromMinutes(4));
        game.Run(0.1);
        game.Click("free-button");
        game.Run(3);
        Assert.Equal((2, true), (Record.rotateBlockGroupCount, game.Find("gift-none").Active));

        // freeRotateCount tells how many gifts are left. Both were taken, and after these fourteen
        // hours it is back at 2 while the turns already owned stay.
        game.Clock.Turn(TimeSpan.FromHours(14));
        game.Run(3);
        Assert.Equal((2, true), (Record.freeRotateCount, game.Find("free-button").ActiveInTree));
    }

    [Fact]
    public void A_moment_brings_the_next_one_at_once()
    {
        Open();
        game.Click("free-button");
        game.Run(1);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Click("gift-watch-button");
        // Both waits are needed: the stage is not frozen before the video begins, so the second
        // one alone would be over at once.
        game.RunUntil(() => game.Stage.IsFrozen);
        game.RunUntil(() => !game.Stage.IsFrozen);

        // One free turn and one for the video make 2. The video uses up the day's second gift, so
        // none is left.
        Assert.Equal((2, 0, true), (Record.rotateBlockGroupCount, Record.freeRotateCount, game.Find("gift-none").Active));
    }

    [Fact]
    public void A_moment_that_came_with_the_second_try_is_reported_like_any_other()
    {
        game.Ads = """{"rewarded": {"fill": true, "load": 8}}""";
        game.Start();
        Open();
        game.Click("free-button");
        game.Run(1);
        // With a load of 8 the video is not ready yet, so this click leads to the retry button and
        // no click is reported until a video can be shown.
        game.Click("gift-watch-button");
        game.Run(1);
        Assert.DoesNotContain(game.Events, static report => report.Name == "reward_video_click");
        game.RunUntil(PlatformBridge.isRewardVideoReady, 20);
        game.Click("retry-button");
        game.RunUntil(() => Record.rotateBlockGroupCount == 2);

        Assert.Single(game.Events, static report => report.Name == "reward_video_click");
    }

    /// <summary>The menu of each picture leads to the shop.</summary>
    [Fact]
    public void What_is_bought_in_the_story_is_there_at_once()
    {
        game.Dispose();
        game = new("""{"settings": {"Application.Shop.paidAmounts": "5", "Application.Shop.paidIds": "101"}}""");
        // The shop is never opened here, so the purchase has to be received by something that also
        // lives in the story's scene.
        MiniGame.MainStorySceneActions.GotoMainStoryScene(isFromHome: true);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MiniGame.MainStorySceneActions.Scene);
        game.Run(1);
        EventManager.Instance.PostBuyConsumeSuccess(101);
        Assert.Equal(5, Record.rotateBlockGroupCount);
    }

    [Fact]
    public void What_is_bought_is_there_at_once_and_only_for_what_is_sold()
    {
        game.Dispose();
        // Amounts and ids belong together by position: 101 brings 5, 102 brings 25 and 103 brings
        // 80.
        game = new("""{"settings": {"Application.Shop.paidAmounts": "5,25,80", "Application.Shop.paidIds": "101,102,103", "Application.Shop.paidDiscounts": "0,20"}}""");
        Open();
        Assert.Equal(["×5", "×25", "×80"], PopupShop.Instance!.Owner.GetAll<ShopConsumeItem>().Select(static row => row.Owner.Find("amount")!.Get<Label>()!.Text));
        // Id 7 is not among those sold and a failed purchase pays nothing, so the count is still 0
        // below.
        EventManager.Instance.PostBuyConsumeSuccess(7);
        EventManager.Instance.PostBuyConsumeFail(102);
        game.Run(1);
        Assert.Equal(("The purchase failed.", 0), (game.Find("notice-text").Get<Label>()!.Text, Record.rotateBlockGroupCount));
        // The button is looked up within the notice, so the click can't go to one of the same name
        // elsewhere.
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.BuyNotify)!.Find("ok-button")!.WorldPosition);
        game.Run(1);

        EventManager.Instance.PostBuyConsumeSuccess(102);
        Assert.Equal(25, Record.rotateBlockGroupCount);
        game.Run(1);
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.BuyNotify)!.Find("ok-button")!.WorldPosition);
        game.Run(3);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.BuyNotify));
        Assert.Equal("×25", game.Find("balance-text").Get<Label>()!.Text);

        // The store may answer when he has left the shop.
        game.Click("close-button");
        game.Run(1);
        EventManager.Instance.PostBuyConsumeSuccess(101);
        // 25 turns from before and 5 for id 101 make 30, though the shop is closed.
        Assert.Equal(30, Record.rotateBlockGroupCount);
        game.Run(1);
        game.Click("ok-button");
        game.Run(3);
        Assert.Equal("×30", game.Find("rotate-count").Get<Label>()!.Text);

        // Or when he is at his jigsaw, and then the program dies.
        JigsawScreen.Enter();
        game.RunUntil(() => game.Stage.Scenes.ActiveName == JigsawScreen.Scene);
        game.Run(1);
        EventManager.Instance.PostBuyConsumeSuccess(103);
        // No time runs between the purchase and the kill, so the turns must be saved within the
        // call itself: 30 + 80 = 110.
        game.Kill();
        game.Start();
        Assert.Equal(110, Record.rotateBlockGroupCount);
    }

    [Theory]
    [InlineData(540, 960, "top")]
    [InlineData(1366, 768, "top")]
    [InlineData(1366, 768, "after_rotate")]
    public void All_that_it_sells_is_in_the_window_and_a_click_beside_a_button_leaves_it_open(int width, int height, string place)
    {
        game.Dispose();
        // Three braces mark the hole for the place, because the JSON itself ends with two.
        game = new($$$"""{"settings": {"Application.Shop.package": "{{{place}}}", "Application.Shop.paidAmounts": "5,25,80", "Application.Shop.paidIds": "101,102,103"}}""");
        game.Stage.Resize(width, height);
        Open();

        // Heights count from the middle of the canvas, from -half to half. The centre of each
        // button has to keep 40 away from both edges.
        var half = game.Stage.CanvasSize.Y / 2;
        foreach (var button in PopupShop.Instance!.Owner.GetAll<Button>().Select(static button => button.Owner))
            Assert.InRange(button.WorldPosition.Y, -half + 40, half - 40);
        // A title is no button, so a click on it must reach neither a purchase nor whatever closes
        // the shop.
        game.Click("package-title");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupShop));
    }

    [Fact]
    public void What_has_no_turns_or_is_unknown_to_the_store_is_not_sold()
    {
        game.Dispose();
        game = new("""{"settings": {"Application.Shop.paidAmounts": "5,x,80", "Application.Shop.paidIds": "101,102,103"}}""");
        Open();
        // One row is left of three pairs, so the unreadable amount costs more than its own row.
        Assert.Single(PopupShop.Instance!.Owner.GetAll<ShopConsumeItem>());
        // Id 102 stands beside the x, so even a successful purchase of it opens no notice.
        EventManager.Instance.PostBuyConsumeSuccess(102);
        game.Run(1);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.BuyNotify));
    }

    /// <summary>
    /// Without free turns, videos or the package the button is hidden, and any one of the three
    /// brings it out. The number is null where the button has no counter.
    /// </summary>
    [Theory]
    [InlineData("off", """{"Application.Shop.freeTurns": "0"}""", false, null)]
    [InlineData("on", """{"Application.Shop.freeTurns": "0"}""", true, null)]
    [InlineData("off", """{"Application.Shop.freeTurns": "0", "Application.Shop.package": "top"}""", true, null)]
    [InlineData("off", """{"Application.Shop.freeTurns": "1", "Application.Shop.badge": "true"}""", true, "1")]
    public void A_button_leads_to_it_while_it_has_something_to_give_and_may_count_the_gifts(string moments, string settings, bool isThere, string? count)
    {
        game.Dispose();
        // The spaces between the closing braces are needed: three in a row would be read as the
        // end of a hole.
        game = new($$$"""{"settings": {{{settings}}}, "topics": {"topic-reward-ads-classic": {"entrance_plan_proactively_add": {"switch": "{{{moments}}}"} } } }""");
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(2);
        var button = game.Find("shop-button");
        Assert.Equal((isThere, count), (button.Active, button.Find("free-rotate")?.Get<Label>()!.Text));
        if (count is null) return;
        game.Click("shop-button");
        game.Run(1);
        game.Click("free-button");
        game.Run(1);
        game.Click("close-button");
        game.Run(1);
        // The one gift of the day was taken, so nothing is left to count.
        Assert.False(button.Find("badge")!.Active);
    }

    [Fact]
    public void A_double_click_on_the_gift_asks_for_no_moment()
    {
        Open();
        // A video is ready first, so that only the shop can be the reason why none begins.
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Click("free-button");
        game.Click("gift-watch-button");
        game.Run(1);

        Assert.Equal((1, false), (Record.rotateBlockGroupCount, game.Stage.IsFrozen));
    }

    [Fact]
    public void Without_an_allowance_it_says_that_there_is_nothing()
    {
        game.Dispose();
        game = new("""{"settings": {"Application.Shop.freeTurns": "0"}}""");
        Open();

        Assert.Equal((true, false), (game.Find("gift-none").Active, game.Find("new-gifts").Active));
        // Called directly, past the buttons, to show that the method itself gives nothing when
        // there is no allowance.
        game.Find("gift").Get<ShopFreeItem>()!.ShowRewardViedo();
        Assert.Equal(0, Record.rotateBlockGroupCount);
    }

    private void Open()
    {
        PopupManger.Instance.show(DudoZuza.PopupShop);
        game.Run(1);
    }
}
