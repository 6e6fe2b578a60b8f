/*
 * Checks the rules of progress through the pictures on a bare record, without a scene: what a
 * finished picture pays, which one is set next, which are locked, and how new pictures are
 * noticed. Progress makes a new JigsawProgress at each use, so whatever lasts from one call to the
 * next lies in the record that the test prepares and compares. The last test is about the tables
 * instead, which PuzzleLevelDataManager reads from two JSON texts.
 */
using PuzzleGame;

namespace Patio.Game.Tests;

public sealed class JigsawProgressTests
{
    /// <summary>
    /// Pictures are numbered from 0 to 29, so an unlock number of 30 means that the last one is
    /// done, too.
    /// </summary>
    private const int Count = 30;

    private readonly RecordData.HighFrequencyData record = new();

    private JigsawProgress Progress => new(record, Count);

    [Theory]
    [InlineData(0, 0, false, 1, 1, 5)]
    [InlineData(1, 0, false, 2, 2, 5)]
    [InlineData(7, 7, false, 8, 8, 5)]
    [InlineData(3, 7, true, 7, 4, 1)]
    [InlineData(29, 29, false, 30, 29, 5)]
    public void A_finished_picture_pays_at_once_and_the_next_one_is_set(int level, int unlocked, bool wasDone, int nowUnlocked, int next, int coins)
    {
        (record.PuzzleCurrentLevelID, record.PuzzleUnlockLevelID) = (level, unlocked);
        // A picture that was done pays 1 coin instead of 5, leaves the unlock number at 7 and is
        // not listed a second time.
        if (wasDone) record.PuzzlePassLevelIds.Add(level);

        var reward = Progress.Complete(5);

        // IsLast stays false even for picture 29, since the list of finished ones holds no other.
        Assert.Equal(new JigsawReward(coins, wasDone, IsLast: false), reward);
        Assert.Equal((nowUnlocked, next, coins), (record.PuzzleUnlockLevelID, record.PuzzleCurrentLevelID, record.PuzzleSumCoin));
        Assert.Equal([level], record.PuzzlePassLevelIds);
    }

    [Fact]
    public void Only_who_has_done_all_pictures_is_told_so_and_once()
    {
        // He has begun with the second one.
        record.PuzzlePassLevelIds.AddRange(Enumerable.Range(1, Count - 2));
        (record.PuzzleCurrentLevelID, record.PuzzleUnlockLevelID) = (Count - 1, Count - 1);
        // Pictures 1 to 28 were done and 29 is done now, but 0 is still missing. It fills the gap
        // below, and once PuzzleComplete is set nothing is reported again.
        Assert.False(Progress.Complete(5).IsLast);

        record.PuzzleCurrentLevelID = 0;
        Assert.True(Progress.Complete(5).IsLast);
        record.PuzzleComplete = true;
        Assert.False(Progress.Complete(5).IsLast);
    }

    [Fact]
    public void The_player_has_to_rise_for_the_next_picture_and_then_finds_it_on_the_table()
    {
        // The argument of Open limits how many pictures may be reached. With 1, picture 0 is paid,
        // but 1 stays locked and the table keeps 0, until OpenNext is called with a higher limit.
        Open(1).Complete(5);
        Assert.Equal((0, true), (record.PuzzleCurrentLevelID, Open(1).IsLocked(1)));
        Open(3).OpenNext();
        Assert.Equal((1, 1), (record.PuzzleUnlockLevelID, record.PuzzleCurrentLevelID));

        // The first call finishes picture 1 and sets 2. The second finishes 2 but can't go on, as
        // a limit of 3 ends with picture 2.
        Open(3).Complete(5);
        Open(3).Complete(5);
        Assert.Equal((2, 2), (record.PuzzleUnlockLevelID, record.PuzzleCurrentLevelID));
        Open(3).OpenNext();
        Assert.Equal((2, 2), (record.PuzzleUnlockLevelID, record.PuzzleCurrentLevelID));

        // The second call changes nothing, because picture 3 is open but not done yet.
        Open(5).OpenNext();
        Open(5).OpenNext();
        Assert.Equal((3, 3), (record.PuzzleUnlockLevelID, record.PuzzleCurrentLevelID));

        // Who is further already keeps what he has.
        record.PuzzleUnlockLevelID = 9;
        Open(3).Complete(5);
        Assert.Equal((9, 4), (record.PuzzleUnlockLevelID, record.PuzzleCurrentLevelID));

        JigsawProgress Open(int pictures) => new(record, Count, pictures);
    }

    /// <summary>
    /// Groups begin at 2, 6 and so on, and the water rises by 120 with each picture: 5 is three
    /// after 2, which gives 360. Picture 1 comes before the first group and has none.
    /// </summary>
    [Theory]
    [InlineData(1, null, 0)]
    [InlineData(2, 2, 0)]
    [InlineData(5, 2, 360)]
    [InlineData(7, 6, 120)]
    [InlineData(8, 6, 240)]
    public void Four_pictures_make_a_group(int level, int? first, int water) =>
        Assert.Equal(first is { } begin ? (begin, water) : null, JigsawProgress.Group(level));

    /// <summary>
    /// The first number is how many pictures the record knew: 30 now less 20 then are 10 new ones.
    /// With -1 nothing was known, and that counts as no news. A current picture beyond the table is
    /// drawn back to 29.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0, false, 0, 0)] // the first time
    [InlineData(20, 20, 19, false, 20, 10)] // all were done
    [InlineData(20, 20, 5, false, 20, 10)]
    [InlineData(20, 20, 19, true, 19, 10)] // he lays it again
    [InlineData(20, 19, 19, false, 19, 10)] // it wasn't done yet
    [InlineData(20, 19, 5, false, 5, 10)]
    [InlineData(40, 40, 39, false, 29, 0)] // there were more
    [InlineData(30, 30, 29, false, 29, 0)]
    public void New_pictures_are_noticed_once_and_follow_the_last_old_one(int known, int done, int current, bool isBegun, int then, int areNew)
    {
        (record.PuzzleLevelISUpdate, record.PuzzleCurrentLevelID, record.PuzzleUnlockLevelID) = (known, current, done);
        record.PuzzlePassLevelIds.AddRange(Enumerable.Range(0, done));
        // One placed piece is enough for a picture to count as begun, and then new pictures don't
        // push it off the table.
        if (isBegun) record.PuzzlePlaceGroupData[1] = "0,0";

        Assert.Equal(areNew, Progress.TakeNote());
        // The current picture is read before the second TakeNote runs. That one returns 0, since
        // the first has noted the new count.
        Assert.Equal((then, 0), (record.PuzzleCurrentLevelID, Progress.TakeNote()));
    }

    [Fact]
    public void An_older_record_gets_the_pictures_that_it_must_have_seen()
    {
        record.PuzzleUnlockLevelID = 3;
        // An unlock number of 3 means that 0, 1 and 2 were done, and 3 is open without being done.
        Progress.FillIn();
        Assert.Equal([0, 1, 2], record.PuzzlePassLevelIds);
        Assert.Equal([false, false, false, false, true], Enumerable.Range(0, 5).Select(Progress.IsLocked));

        // There were more, or the record is damaged.
        record.PuzzlePassLevelIds.Clear();
        record.PuzzleUnlockLevelID = int.MaxValue;
        // The filling has to end at the number of pictures, however large the number in the record
        // is.
        Progress.FillIn();
        Assert.True(Progress.IsGalleryFull);
    }

    [Fact]
    public void Damaged_tables_cost_only_what_is_damaged()
    {
        const string good = """{"levelId": 0, "picture": "potters-wall", "levelData": [[1, 2]]}""";
        var table = new PuzzleLevelDataManager(
            """{"allData": [{"levelId": 49, "levelData": [[1]]}, {"levelId": 50, "picture": "story-fountain", "levelData": [[1]]}, {"levelId": 0, "picture": "story-blue-door", "levelData": [[1]]}]}""",
            $$"""{"allData": [{{good}}, {"levelId": 1, "picture": "blue-door", "levelData": [[1]]}, {"levelId": 3, "picture": "blue-door", "levelData": [[1]]}]}""");

        // The list comes from the second table and ends at the first gap: 2 is missing, so 3 is
        // left out.
        Assert.Equal(["potters-wall", "blue-door"], table.LevelDataList.Select(static level => level.picture));
        // Get prefers the first table, so 0 is the blue door of the story though the list has a 0
        // of its own. The unknown 7 still yields a picture.
        Assert.Equal(["story-blue-door", "blue-door", "blue-door", "story-fountain"], ((int[])[0, 1, 7, 50]).Select(id => table.Get(id).picture));
        // A broken first table doesn't harm the second one, and rows of unequal length cost just
        // the picture that has them.
        Assert.Equal([0], new PuzzleLevelDataManager("{", $$"""{"allData": [{{good}}, {"levelId": 1, "picture": "blue-door", "levelData": [[1, 2], [3]]}]}""").LevelDataList.Select(static level => level.levelId));
        Assert.Empty(new PuzzleLevelDataManager("{}", "[]").LevelDataList);

        // One that needs no picture says so. Another one is left out without it.
        Assert.Equal([0], new PuzzleLevelDataManager("{}", """{"allData": [{"levelId": 0, "levelType": 0, "levelData": [[1]]}, {"levelId": 1, "levelData": [[1]]}]}""").LevelDataList.Select(static level => level.levelId));
    }
}
