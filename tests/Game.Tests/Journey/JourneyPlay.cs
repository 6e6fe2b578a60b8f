using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>Ways through Journey that several tests take.</summary>
internal static class JourneyPlay
{
    private static RecordData.HighFrequencyData High => RecordData.hData;

    extension(PlayedGame game)
    {
        /// <summary>A player who has come so far on a map, and has seen it.</summary>
        public void StandAt(int level, int map = 0)
        {
            (RecordData.lData.guideLevel, High.sumCount) = (FirstRound.LessonsOver, 5);
            while (High.journeyCurrentMap < map)
            {
                (High.isJourneyOpen, High.isNeedOpenJourney) = (false, true);
                JourneyManager.Instance.SetJourneyOpenStatus(true);
            }

            (High.journeyLevel, High.levelWhenPlayButton) = (level, level);
        }

        /// <summary>Begins a level, and waits until its goal was told.</summary>
        public void EnterLevel(int level)
        {
            game.StandAt(level);
            Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
            game.Run(2.5);
        }

        /// <summary>The bed has only its lowest row, with these things on the left. Any piece clears it that is laid on its last cell, (9, 0).</summary>
        /// <param name="goals">What the level asks for.</param>
        public void LayRow(BlockType[] things, params (eBlockAddition Kind, int Count)[] goals)
        {
            High.journeyNeedCollections.Clear();
            foreach (var (kind, count) in goals) High.journeyNeedCollections[kind] = count;
            Array.Clear(High.journeyChessData);
            for (var x = 0; x < 9; x++) High.journeyChessData[x, 0] = x < things.Length ? (int)things[x] : 1;
            RoundState.Current.Tray = [.. Enumerable.Range(0, 3).Select(static slot => new TrayEntry(1, 1, slot - 1).ToString())];
            Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: false));
            game.Run(1);
        }

        /// <summary>The last move has met the goal. Several tests for the end are on their way.</summary>
        public void MeetGoal()
        {
            foreach (var kind in High.journeyNeedCollections.Keys.ToArray()) High.journeyNeedCollections[kind] = 0;
            High.currentJourneyScore = Math.Max(High.currentJourneyScore, High.journeyNeedScore);
            for (var test = 0; test < 3; test++) RoundRules.Current.Tray.TestLater(test * 0.05f);
            game.Run(0.3);
        }

        /// <summary>After some moves only one cell is free, and the tray has three large squares.</summary>
        public void FillBoard()
        {
            High.journeyPlaceCount = 3;
            if (High.journeyNeedCollections.Keys.FirstOrDefault() is var kind and not 0) ScoreManager.Instance.SetCollectionEvent((int)kind + 100);
            else High.currentJourneyScore = High.journeyNeedScore / 2;
            for (var x = 0; x < 10; x++)
            {
                for (var y = 0; y < 10; y++) High.journeyChessData[x, y] = x + y > 0 && High.journeyChessData[x, y] == 0 ? 1 : High.journeyChessData[x, y];
            }

            var tray = RoundRules.Current.Tray;
            RoundState.Current.Tray = [.. Enumerable.Range(0, 3).Select(slot => new TrayEntry(19, 1, slot - 1).ToString())];
            tray.Clear();
            tray.Restore();
            tray.TestLater(0);
            game.Run(0.5);
        }
    }

    public static bool IsOpen(DudoZuza popup) => PopupManger.Instance.IsExistDialog(popup) is not null;
}
