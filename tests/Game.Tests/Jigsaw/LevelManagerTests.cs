/*
 * Checks the arithmetic of LevelManager without a running game: experience and level after a
 * round, the pictures that levels open, and the notice of new ones. The tests write the player's
 * state into two records shared with the manager, call it, and read back either side.
 */
using ZaroRivi.Level;

namespace Patio.Game.Tests;

public sealed class LevelManagerTests
{
    private readonly RecordData.HighFrequencyData high = new();
    private readonly RecordData.LowFrequencyData low = new();

    /// <summary>Needs 100, 200 and then always 500; opens 3, 0 and then always 2 pictures.</summary>
    private LevelManager Levels => field ??= new([new(1, 100, 3), new(2, 200, 0), new(3, 500, 2)], 8, high, low);

    /// <summary>
    /// A round pays 50 plus one per piece: 480 + 50 + 20 is 550, and taking off the 500 needed
    /// leaves 50 at level 4.
    /// </summary>
    [Theory]
    [InlineData(3, 480, 20, 4, 50)]
    [InlineData(3, 100, 0, 3, 150)]
    [InlineData(1, 49, 0, 1, 99)]
    [InlineData(1, 50, 0, 2, 0)]
    [InlineData(1, 90, 400, 2, 140)] // one level at a time, and 0.7 of the next one at most
    [InlineData(40, 499, 1, 41, 50)]
    public void A_round_brings_experience_and_one_level_at_most(int level, int experience, int pieces, int then, int rest)
    {
        (low.currentLevel, low.currentEmpiricalValue) = (level, experience);
        high.placedBlock.AddRange(new int[pieces]);

        Levels.ChangeCurrentLevel();

        Assert.Equal((then, rest), (low.currentLevel, low.currentEmpiricalValue));
        Assert.Equal((level, experience), (Levels.UpLevel, Levels.UpEmpiricalValue));
    }

    [Fact]
    public void Levels_open_pictures_also_after_the_end_of_the_table()
    {
        Assert.Equal([3, 3, 5, 7, 9], Enumerable.Range(1, 5).Select(Levels.GetLevelUnLockLevel));
        Assert.Equal([1, 1, 1, 3, 3, 4, 4, 5], Enumerable.Range(1, 8).Select(Levels.GetLevelRank));
        // The last row opens 0 and repeats for later levels, so picture 4 is never reached and its
        // rank is 0.
        Assert.Equal(0, new LevelManager([new(1, 100, 3), new(2, 100, 0)], 8, high, low).GetLevelRank(4));
        // Adding 2 per level would overflow here, so the total has to stop at int.MaxValue.
        Assert.Equal(int.MaxValue, Levels.GetLevelUnLockLevel(int.MaxValue));
        Assert.Equal((3, int.MaxValue), (Levels.OpenPictures, new LevelManager([], 8, high, low).OpenPictures));
    }

    /// <summary>
    /// 490 + 50 passes each threshold in the table, so each case gains exactly one level.
    /// </summary>
    [Theory]
    [InlineData(1, 2, false)] // it opens none
    [InlineData(2, 2, true)]
    [InlineData(2, 6, false)] // he has come further already
    [InlineData(4, 6, true)]
    [InlineData(5, 6, false)] // all were open
    public void New_pictures_are_told_of(int level, int reached, bool isTold)
    {
        (low.currentLevel, low.currentEmpiricalValue, high.PuzzleUnlockLevelID) = (level, 490, reached);
        Assert.False(Levels.GetPopupPuzzleGuide());

        Levels.ChangeCurrentLevel();

        Assert.Equal(isTold, Levels.GetPopupPuzzleGuide());
    }
}
