using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>
/// The player's turns: each lets him place a piece turned. He has them in every mode, but an undo belongs to the classic round. It
/// takes back what its move has earned and used, and nothing that came or went elsewhere, even while the round rests.
/// Whoever changes it saves the records.
/// </summary>
public sealed class TurnStock(RoundState round)
{
    // What an undo needs and its record has no field for.
    private const string welcomeBefore = "Undo.firstGetFreeRotate";
    private const string drawsBefore = "Undo.lastTimePlayCollectstar";

    /// <summary>What was owed has come to him, wherever he was.</summary>
    public event Action? TookIn;

    /// <summary>Won in a level, and on the way to him.</summary>
    public int Coming => High.GetRotateCountAnim;

    private RecordData.HighFrequencyData High => round.High;

    private RecordData.LowFrequencyData Low => round.Low;

    /// <summary>The round's own: a level has another one in its place.</summary>
    private RecordData.RevokeData Undo => RecordData.RestingForLevel?.Undo ?? High.revokeData;

    /// <summary>His for good, whatever he takes back.</summary>
    public void Give(int count)
    {
        RecordData.AddFreeRotateCount(count);
        Undo.rotateBlockGroupCount += count;
    }

    /// <summary>For the stars of the last move: who takes it back gives them back, and fills the bar again.</summary>
    /// <param name="drawn">What a moment has added. That is his for good, so the draw is used up even if he takes the move back.</param>
    public void GiveWithMove(int count, int drawn = 0)
    {
        RecordData.AddFreeRotateCount(count);
        if (drawn == 0) return;
        Give(drawn);
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(drawsBefore), Low.lastTimePlayCollectstar);
    }

    /// <summary>They arrive when he is back from the level, or at the next start: see <see cref="TakeIn"/>.</summary>
    public void Owe(int count) => High.GetRotateCountAnim += count;

    /// <summary>What was coming is here, or so many of it. Tells how many.</summary>
    public int TakeIn(int most = int.MaxValue)
    {
        var count = Math.Min(Coming, most);
        High.GetRotateCountAnim -= count;
        Give(count);
        if (count > 0) TookIn?.Invoke();
        return count;
    }

    /// <summary>Takes the price of a turn, and tells who counts them.</summary>
    public void Pay()
    {
        if (--High.rotateBlockGroupCount == 0) EventDataManger.Instance.Last_rotate_used();

        // What the round itself has used comes back with its move.
        if (RecordData.RestingForLevel is { } resting) resting.Undo.rotateBlockGroupCount--;
        Low.LTUseRoateCount++;
        BonusTasks.Count(BonusUnlockType.TotalUseRotateCount);
        if (!Low.GameRotateGuide)
        {
            // Who has turned a piece needs no lesson about it.
            Low.GameRotateGuide = true;
            DataStorage.setLdata();
        }

        if (!High.AFRoundoverUseRotate)
        {
            High.AFRoundoverUseRotate = true;
            EventDataManger.Instance.AFRoundOverUseRotate();
        }

        round.Mode.CountTurn();
        High.sumRotateUserCount++;
        PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "use_rotate");
        EventDataManger.Instance.LeftTimeUseRotateCount(High.sumRotateUserCount);
    }

    /// <summary>A classic move begins: keeps what an undo of it has to bring back, after a restart, too.</summary>
    public void Before()
    {
        High.revokeData.rotateBlockGroupCount = High.rotateBlockGroupCount;
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(welcomeBefore), Low.firstGetFreeRotate ? 1 : 0);
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(drawsBefore), Low.lastTimePlayCollectstar);
    }

    /// <summary>The move is taken back. What it had earned may have been used in a level since: nobody can owe turns.</summary>
    public void Restore()
    {
        High.rotateBlockGroupCount = Math.Max(High.revokeData.rotateBlockGroupCount, 0);
        Low.firstGetFreeRotate |= StoredSettings.GetInt(RecordData.KeyOfBoard(welcomeBefore)) == 1;
        Low.lastTimePlayCollectstar = StoredSettings.GetInt(RecordData.KeyOfBoard(drawsBefore), Low.lastTimePlayCollectstar);
    }
}
