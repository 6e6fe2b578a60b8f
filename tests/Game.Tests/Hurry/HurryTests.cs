namespace Patio.Game.Tests;

/// <summary>Each mode with somebody in a hurry, to its end. <c>bench -- hurry SEED ACTIONS</c> plays on from any seed, as long as you like.</summary>
public sealed class HurryTests
{
    /// <summary>So many actions at least, and when he has seen the end, some more.</summary>
    private const int shortest = 60, afterwards = 10, longest = 300;

    /// <param name="end">Opens when something is won or over.</param>
    /// <param name="seeds">The first one plays in an upright window, the second one in a wide one.</param>
    [Theory]
    [InlineData(Pastime.Classic, DudoZuza.GameOverDialog, 112, 147)]
    [InlineData(Pastime.Nine, DudoZuza.GameOverDialog, 1, 36)]
    [InlineData(Pastime.Journey, DudoZuza.JourneyPopupWellDone, 2, 51)]
    [InlineData(Pastime.Daily, DudoZuza.DailyPopupWellDone, 3, 24)]
    [InlineData(Pastime.Bonus, DudoZuza.WellDoneDialog, 4, 11)]
    [InlineData(Pastime.Jigsaw, DudoZuza.PuzzleGameOver, 33, 12)]
    [InlineData(Pastime.Story, DudoZuza.MiniScenePuzzleGame, 6, 13)]
    public void Whoever_hurries_sees_nothing_that_must_never_be(Pastime pastime, DudoZuza end, params int[] seeds)
    {
        foreach (var seed in seeds)
        {
            List<string> alarms = [];
            using HurriedPlay play = new(seed, (what, way) => alarms.Add($"{what}\n{way}"));
            Assert.Equal(pastime, play.Pastime);
            for (var (acts, left) = (0, afterwards); left > 0 && alarms.Count == 0; acts++)
            {
                Assert.True(acts < longest, $"With seed {seed} {end} never came");
                play.Act();
                if (acts >= shortest && play.Opened.ContainsKey(end)) left--;
            }

            Assert.True(alarms.Count == 0, string.Join("\n", alarms));
        }
    }
}
