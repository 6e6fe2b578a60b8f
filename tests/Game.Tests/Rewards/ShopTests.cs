using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ShopTests : IDisposable
{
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
        Assert.Equal((false, "Back in 3:59"), (game.Find("free-button").Active, game.Find("next-gift").Get<Label>()!.Text));

        // Who doesn't want to wait may watch a moment, and who leaves comes back to the same.
        game.Close();
        game.Start();
        Open();
        Assert.True(game.Find("gift-watch-button").Active);

        game.Clock.Turn(TimeSpan.FromMinutes(4));
        game.Run(0.1);
        game.Click("free-button");
        game.Run(3);
        Assert.Equal((2, true), (Record.rotateBlockGroupCount, game.Find("gift-none").Active));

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
        game.RunUntil(() => game.Stage.IsFrozen);
        game.RunUntil(() => !game.Stage.IsFrozen);

        Assert.Equal((2, 0, true), (Record.rotateBlockGroupCount, Record.freeRotateCount, game.Find("gift-none").Active));
    }

    [Fact]
    public void A_double_click_on_the_gift_asks_for_no_moment()
    {
        Open();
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

        Assert.True(game.Find("gift-none").Active);
        game.Find("gift").Get<ShopFreeItem>()!.ShowRewardViedo();
        Assert.Equal(0, Record.rotateBlockGroupCount);
    }

    private void Open()
    {
        PopupManger.Instance.show(DudoZuza.PopupShop);
        game.Run(1);
    }
}
