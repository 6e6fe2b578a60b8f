using HotFixTag.BaseDifficult;

namespace Patio.Game.Tests;

public sealed class BaseDifficultTests
{
    [Fact]
    public void The_running_game_gets_trays_for_the_board_on_screen()
    {
        using Player player = new();
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++) RecordData.hData.chessData[x, y] = (x + y) % 2;
        }

        var offer = BaseDifficult.Instance;
        offer.InitDifficultType();
        for (var deal = 0; deal < 50; deal++)
        {
            offer.SetStepData();
            int[] tray = [offer.GetBlockGroupID(-1), offer.GetBlockGroupID(0), offer.GetBlockGroupID(1)];

            // Only a single cell fits here.
            Assert.Contains(0, tray);
            Assert.All(tray, index => Assert.InRange(index, 0, 18));
        }

        Assert.Equal((-100, -1, "null"), (offer.FlippdeFitIndex, offer.DefaultBestScore, offer.GetCsvName()));
    }
}
