/*
 * Checks the shield through its two entrances: the events that add and remove it, and Shield.Hold,
 * which keeps it up for a time and then calls back. Both end in the one static Shield.IsUp. Time
 * passes through game.Run, and xUnit makes a new instance, and so a new game, for each test.
 */
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

public sealed class ShieldTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_gives_way_after_five_seconds_whoever_asked_for_it_meanwhile()
    {
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        game.Run(4);
        // Asking again doesn't start the five seconds anew: 4 + 1.1 = 5.1 is already past the
        // first request's end.
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        Assert.True(Shield.IsUp);
        game.Run(1.1);
        Assert.False(Shield.IsUp);

        var isOver = false;
        // The same limit cuts a hold of 60 seconds short, yet its callback still comes.
        Shield.Hold(60, () => isOver = true);
        game.Run(5.1);
        Assert.Equal((false, true), (Shield.IsUp, isOver));
    }

    [Fact]
    public void He_sees_what_flies_arrive_first()
    {
        var (hasLanded, isOver) = (false, false);
        // The 0.2 seconds are up before the check at 0.4 after landing, but the callback waits for
        // the flight and follows between 0.4 and 0.6 after it.
        Shield.Hold(0.2f, () => isOver = true);
        FlyEffect.FlyEffect.From(game.Find("slab")).PlayFlyAnimation(game.Find("menu-button"), FlyEffect.FlyEffectType.Jewel, callBack: () => hasLanded = true);
        game.RunUntil(() => hasLanded);
        game.Run(0.4);
        Assert.False(isOver);
        game.Run(0.2);
        Assert.True(isOver);
    }

    [Fact]
    public void What_arrives_does_not_uncover_what_the_player_is_still_to_see()
    {
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        Shield.Hold(1, () => { });
        // Removing takes back the request made by event, not the hold, which ends by itself after
        // its second.
        EventCenter.Broadcast(EventId.RemoveShieldingLayer);
        Assert.True(Shield.IsUp);
        game.Run(1.1);
        Assert.False(Shield.IsUp);
    }

    [Fact]
    public void Nothing_opens_by_itself_behind_it()
    {
        var isOpen = false;
        Shield.Hold(2, () => { });
        PopupManger.Instance.Gate.Ask(new(OpeningRank.Reward, () => isOpen = true));
        game.Run(1.9);
        Assert.False(isOpen);
        game.Run(0.2);
        Assert.True(isOpen);
    }

    [Fact]
    public void It_ends_with_the_mode_and_what_was_to_follow_never_comes()
    {
        var hasFollowed = false;
        Shield.Hold(2, () => hasFollowed = true);
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        GameScene.Instance.ChangeNormalGame();
        Assert.False(Shield.IsUp);

        // Nor does the one before cut short the next.
        game.Run(1);
        // The first hold would have ended one second into this one. After 1.5 seconds this one
        // must still be up.
        Shield.Hold(2, () => { });
        game.Run(1.5);
        Assert.Equal((true, false), (Shield.IsUp, hasFollowed));
    }
}
