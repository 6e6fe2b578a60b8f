/*
 * Checks the same five seconds on the "shield-mask" node, whose Active shows whether the shield
 * covers the scene; a second request at 4 seconds doesn't prolong it.
 */
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

public sealed class ShieldingLayerTests
{
    [Fact]
    public void The_shield_gives_way_after_five_seconds_whoever_asked_for_it_meanwhile()
    {
        using var game = new PlayedGame();
        var mask = game.Find("shield-mask");

        EventCenter.Broadcast(EventId.AddShieldingLayer);
        game.Run(4);
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        Assert.True(mask.Active);
        game.Run(1.1);
        Assert.False(mask.Active);

        // Removal works at once: no time is run between the event and the check.
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        EventCenter.Broadcast(EventId.RemoveShieldingLayer);
        Assert.False(mask.Active);
    }
}
