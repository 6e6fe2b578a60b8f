using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class HintDelayTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Who rarely needs a hint waits longer for it, and who always follows one gets none.</summary>
    [Theory]
    [InlineData(0, 10, 10, 2)]
    [InlineData(1, 9, 9, 0)]
    [InlineData(1, 12, 4, 1)]
    [InlineData(1, 12, 8, 0.5)]
    [InlineData(1, 12, 10, -1)]
    [InlineData(1, 12, 0, 0)]
    public void The_wait_goes_by_the_latest_ten_moves(int seen, int moves, int followed, float seconds)
    {
        var settings = VudeHintTopicData.Rescue()!;
        RecordData.lData.ShowHintSumCount[VudeHintType.RescueGrey] = seen;

        for (var move = 0; move < moves; move++) settings.setRecordHitPutData(move >= moves - followed ? 1 : 0);

        Assert.Equal(seconds, settings.GetDelayTime());
    }
}
