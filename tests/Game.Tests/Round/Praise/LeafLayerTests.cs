/*
 * Checks that the leaves appear during a streak in a narrow window and stay away in a square one,
 * where they have no room.
 */
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

public sealed class LeafLayerTests
{
    [Theory]
    [InlineData(540, true)]
    [InlineData(960, false)]
    public void Leaves_lean_in_while_a_streak_lasts_if_there_is_room(int width, bool isSeen)
    {
        using var game = new PlayedGame();
        game.Stage.Resize(width, 960);
        var leaves = game.Find("streak-leaf");
        EventCenter.Broadcast(EventId.EntryStreak);
        game.Run(0.5);
        Assert.Equal(isSeen, leaves.Active);

        // The next streak begins while they are on their way out.
        EventCenter.Broadcast(EventId.ExitStreak);
        game.Run(0.5);
        // The exit is still under way after half a second. Its end must not hide the leaves that
        // the new streak has called back.
        EventCenter.Broadcast(EventId.EntryStreak);
        game.Run(2);
        Assert.Equal(isSeen, leaves.Active);

        EventCenter.Broadcast(EventId.ExitStreak);
        game.Run(1);
        Assert.False(leaves.Active);
    }
}
