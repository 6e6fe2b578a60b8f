using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class JourneyManagerTests : IDisposable
{
    private readonly PlayedGame game = new("""{"topics": {"topic-journey-strategy": {"journey_switch": true}}}""", seed: 3);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>Three maps, with several tests for the end on their way after each move, and the program closed in between.</summary>
    [Fact]
    public void Every_level_is_won_once_and_each_map_opens_the_next()
    {
        High.isNeedOpenJourney = true;
        List<(int, int)> won = [];
        for (var map = 0; map < 3; map++)
        {
            Journey.SetJourneyOpenStatus(true);
            Assert.Equal((map, 0, true), (High.journeyCurrentMap, High.journeyLevel, High.isJourneyOpen));
            while (!Journey.IsFinishedAllLevel)
            {
                if (High.journeyLevel % 7 == 3) Restart();
                won.Add((map, High.journeyLevel));
                Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
                game.Run(0.2);
                Win();
            }

            Restart();
            Journey.SetJourneyOpenStatus(false);
        }

        Assert.Equal(Enumerable.Range(0, 60).Select(level => (level / 20, level % 20)), won);
        Assert.Equal((true, false, 60), (High.journeyIsFinish, High.isNeedOpenJourney, High.journeyTotalSuccessCount));
        Assert.False(Journey.EntranceGame(isNeedRefreshData: false));
        var day = Surroundings.Now.ToString("yyyy.MM.dd");
        Assert.All(RecordData.lData.JourneyAwardsDictionary.Values, medals => Assert.Equal([(1, day), (2, day), (3, day)], medals.Select(medal => (medal.Single().Key, medal.Single().Value))));
        Assert.Equal(3, RecordData.lData.JourneyAwardsDictionary.Count);
    }

    [Fact]
    public void A_jewel_level_counts_what_is_cleared_and_goes_on_after_a_restart()
    {
        Enter(level: 1);
        var (kind, goal) = High.journeyNeedCollections.Single();
        Assert.Contains((int)kind + 100, High.journeyChessData.Cast<int>());

        ScoreManager.Instance.SetCollectionEvent((int)kind + 100);
        ScoreManager.Instance.SetCollectionEvent((int)eBlockAddition.Tree + 100);
        Restart();
        Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
        game.Run(0.2);

        Assert.Equal(goal - 1, High.journeyNeedCollections[kind]);
        Assert.Equal(100 / goal, Journey.Goal.Progress);
        for (var jewel = 1; jewel < goal + 1; jewel++) ScoreManager.Instance.SetCollectionEvent((int)kind + 100);
        Assert.Equal((0, true), (High.journeyNeedCollections[kind], Journey.Goal.IsMet));
    }

    [Fact]
    public void A_lost_level_begins_anew_and_a_second_chance_keeps_its_board()
    {
        Enter(level: 3);
        Fill();
        High.journeyPlaceCount = 3;
        ScoreManager.Instance.SetCollectionEvent((int)High.journeyNeedCollections.Single().Key + 100);
        var screen = (JourneyScreen)GameScene.Instance.Screen;
        Assert.True(screen.HasRevive);
        var board = (int[,])High.journeyChessData.Clone();
        var jewels = High.journeyJewelAppearedCount.Values.Single();

        screen.Revive();
        game.Run(0.5);

        Assert.Equal(board, High.journeyChessData);
        Assert.Contains(RoundRules.Current.Tray.Pieces, RoundRules.Current.Tray.Fits);
        Assert.InRange(High.journeyJewelAppearedCount.Values.Single(), 0, jewels + 3);

        Journey.JourneyFail();
        Assert.Equal(1, High.journeyLoseCount);
        Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
        Assert.NotEqual(board, High.journeyChessData);
    }

    private void Enter(int level)
    {
        High.isNeedOpenJourney = true;
        Journey.SetJourneyOpenStatus(true);
        High.journeyLevel = level;
        Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
        game.Run(0.5);
    }

    private void Restart()
    {
        game.Close();
        game.Start();
    }

    private void Win()
    {
        foreach (var kind in High.journeyNeedCollections.Keys.ToArray()) High.journeyNeedCollections[kind] = 0;
        High.currentJourneyScore = High.journeyNeedScore;
        var tray = RoundRules.Current.Tray;
        for (var test = 0; test < 3; test++) tray.TestLater(test * 0.05f);
        game.Run(0.3);
    }

    private static void Fill()
    {
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++)
            {
                if (x + y > 0 && High.journeyChessData[x, y] == 0) High.journeyChessData[x, y] = 1;
            }
        }
    }
}
