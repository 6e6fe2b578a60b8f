/*
 * Compares the record as JSON text before and after a practice deal, so a change in any written
 * field would show.
 */
namespace Patio.Game.Tests;

public sealed class PracticeTrayTests
{
    [Fact]
    public void A_practice_tray_goes_all_the_way_and_leaves_no_trace()
    {
        using Player player = new();
        var before = RecordJson.Write(RecordData.hData);

        PracticeTray.Deal();

        Assert.Equal(before, RecordJson.Write(RecordData.hData));
        Assert.Empty(player.Reports);
    }
}
