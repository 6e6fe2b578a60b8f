/*
 * Checks the counts that a round leaves in the high-frequency record: narrow escapes, emptied
 * boards and the average of recent scores. The first three tests drive a PlayedGame, and the last
 * one calls a RoundStatistics of its own.
 */
namespace Patio.Game.Tests;

public sealed class RoundStatisticsTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_whole_tray_with_one_piece_that_fits_is_a_narrow_escape()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19);
        // Two pieces of this tray fit, so there is a choice and no escape; the next deal leaves a
        // single one.
        Deal(1, 1, 19);
        Assert.Equal(0, High.AlmostDieTimes);

        Deal(1, 19, 19);
        Assert.Equal(1, High.AlmostDieTimes);

        // The same tray after a restart is no other escape.
        game.Close();
        game.Start();
        game.Run(1);
        Assert.Equal(1, High.AlmostDieTimes);

        void Deal(params int[] ids)
        {
            RoundState.Current.Classic.Offer = new FixedOffer(ids);
            RoundRules.Current.Tray.Deal();
            game.Run(1);
        }
    }

    /// <summary>
    /// The held 1 fits in both cases. A second 1 in the tray makes two ways out, while 19 leaves
    /// the held piece as the only one.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(19, 1)]
    public void A_held_piece_that_fits_is_a_way_out_like_any_other(int secondPiece, int escapes)
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 1);
        RoundState.Current.Classic.Offer = new FixedOffer([secondPiece, 19, 19]);
        RoundRules.Current.Tray.Deal();
        game.Run(1);
        Assert.Equal(escapes, High.AlmostDieTimes);
    }

    [Fact]
    public void An_emptied_board_counts()
    {
        game.Lay([1, 19, 19], string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########");

        game.Place(1, 4, 7);
        Assert.Equal(0, High.ClearBoardNum);
        // The first drop still lies on the board, so the row is laid anew; the next piece closes
        // its gap and nothing remains.
        High.chessData = BoardPicture.Read(string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########");
        game.Place(0, 0, 0);

        Assert.Equal((1, 2), (High.ClearBoardNum, High.complexitys.Count));
    }

    [Fact]
    public void The_average_of_the_last_ten_scores_is_told_from_the_fourth_round_on()
    {
        var statistics = new RoundStatistics(RoundState.Current, RoundRules.Current.Tray, RoundRules.Current.Streak);
        for (var round = 1; round <= 12; round++)
        {
            High.oldScore = round * 100;
            statistics.RoundOver();
        }

        // Twelve rounds leave the scores 300 to 1200, with an average of 750. Rounds 4 to 12
        // report one each, which makes nine.
        Assert.Equal(Enumerable.Range(3, 10).Select(round => round * 100), High.scoreList);
        var averages = game.Events.Where(report => report.Name == "round_score_avg").ToArray();
        Assert.Equal(9, averages.Length);
        Assert.Contains("750", averages[^1].ToString());
    }
}
