using Patio.Game;

namespace PuzzleGame;

/// <summary>What a finished picture has brought.</summary>
/// <param name="Coins">The player has them already.</param>
/// <param name="IsReplay">It was done before, so it pays little.</param>
/// <param name="IsLast">Now all of them are done, and nobody has told him yet.</param>
public sealed record JigsawReward(int Coins, bool IsReplay, bool IsLast);

/// <summary>How far the player is in the list of pictures. Groups of four close with a special one: 2 to 5, 6 to 9 and so on.</summary>
/// <param name="record">Holds all of it.</param>
/// <param name="count">How many pictures there are.</param>
/// <param name="open">How many of them the player's level has opened, where there are such levels.</param>
public sealed class JigsawProgress(RecordData.HighFrequencyData record, int count, int open = int.MaxValue)
{
    /// <summary>What a picture pays that was done before.</summary>
    private const int ReplayCoins = 1;

    /// <summary>Different pictures that have been done.</summary>
    public int Painted => record.PuzzlePassLevelIds.Count(id => id < count);

    /// <summary>There is nothing left to paint for the first time.</summary>
    public bool IsGalleryFull => Painted == count;

    /// <summary>How many pictures have come since the player was last there.</summary>
    public int News => record.PuzzleLevelISUpdate < 0 ? 0 : Math.Max(0, count - record.PuzzleLevelISUpdate);

    /// <summary>The first two are open to everybody. Where the player's level opens them, the second one waits like all others.</summary>
    public bool IsLocked(int level) => (level > 1 || open < int.MaxValue) && record.PuzzleUnlockLevelID < level;

    /// <summary>The group of four around a picture: its first one, and how far the water has come in it. None before the first group.</summary>
    public static (int First, int Water)? Group(int level)
    {
        if (level < 2) return null;
        var done = (level - 2) % 4;
        return (level - done, 120 * done);
    }

    /// <summary>Older records know how far the player was, but not which pictures he has done.</summary>
    public void FillIn()
    {
        if (record.PuzzlePassLevelIds.Count == 0) record.PuzzlePassLevelIds.AddRange(Enumerable.Range(0, Math.Clamp(record.PuzzleUnlockLevelID, 0, count)));
    }

    /// <summary>Pays for the picture on the table and sets the next one at once: whoever closes the window now loses nothing.</summary>
    /// <param name="coins">For a picture that is done for the first time.</param>
    public JigsawReward Complete(int coins)
    {
        var level = record.PuzzleCurrentLevelID;
        var isReplay = record.PuzzlePassLevelIds.Contains(level);
        if (isReplay) coins = ReplayCoins;
        else record.PuzzlePassLevelIds.Add(level);

        // Who begins with the second picture has the first group before him, too.
        if (level >= record.PuzzleUnlockLevelID && level + 1 < open) record.PuzzleUnlockLevelID = record.PuzzleUnlockLevelID == 0 && level == 1 ? 2 : record.PuzzleUnlockLevelID + 1;
        record.PuzzleSumCoin += coins;
        record.PuzzleLevelCount++;
        record.PuzzleCurrentLevelID = IsLocked(level + 1) ? level : Math.Min(level + 1, count - 1);
        return new(coins, isReplay, IsLast: IsGalleryFull && !record.PuzzleComplete);
    }

    /// <summary>A picture that waited for a higher level of the player is open now. Where he has come to the one before it, it lies on the table.</summary>
    public void OpenNext()
    {
        var last = record.PuzzleUnlockLevelID;
        if (!record.PuzzlePassLevelIds.Contains(last) || last + 1 >= Math.Min(open, count)) return;
        record.PuzzleUnlockLevelID++;
        if (record.PuzzleCurrentLevelID == last && record.PuzzlePlaceGroupData.Count == 0) record.PuzzleCurrentLevelID++;
    }

    /// <summary>Content has changed since the player was last here.</summary>
    /// <returns>How many pictures are new.</returns>
    public int TakeNote()
    {
        var (known, news) = (record.PuzzleLevelISUpdate, News);
        record.PuzzleLevelISUpdate = count;

        // Who has come to the end goes on with the first new one, unless he has begun an old one again.
        var isFree = record.PuzzlePlaceGroupData.Count == 0 && record.PuzzlePassLevelIds.Contains(record.PuzzleCurrentLevelID);
        if (known >= 0 && known < count && isFree && !IsLocked(known)) record.PuzzleCurrentLevelID = known;
        record.PuzzleCurrentLevelID = Math.Clamp(record.PuzzleCurrentLevelID, 0, count - 1);
        return news;
    }
}
