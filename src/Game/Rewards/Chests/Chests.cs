namespace Patio.Game;

/// <summary>
/// Points of classic rounds open chests, one after the other, and each has turns for the player. When all are open there are
/// new ones. The way to the next chest goes on from round to round.
/// </summary>
public sealed class Chests(RoundState round)
{
    private const int smallChests = 2;

    /// <summary>The full bar, as records measure it.</summary>
    private const int barLength = 835;

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>Jars hold keys in place of turns.</summary>
    public static bool HoldKeys => GameConfig.ChestItem == "keys";

    /// <summary>A jar with turns waits for a click.</summary>
    public static bool Wait => !HoldKeys && !GameConfig.ChestAutoOpen;

    private static bool HasBig => GameConfig.ChestType == "small+big";

    public int Count => Math.Clamp(High.currentChestSmallNumber, HasBig ? 0 : 1, smallChests) + (HasBig ? 1 : 0);

    /// <summary>How many are open. One at least is still to come, though other settings may have had more of them.</summary>
    public int Opened => Math.Clamp(High.UnlockedBox, 0, Count - 1);

    /// <summary>How far it is from the last open chest to the next: 0 to 1.</summary>
    public float Progress => Math.Clamp(Points / (float)Price, 0, 1);

    private bool NextIsBig => HasBig && Opened == Count - 1;

    /// <summary>Keys are small change: the big jar has more of them, and costs no more.</summary>
    private int Price => NextIsBig && !HoldKeys ? GameConfig.ChestBigRequirePoints : GameConfig.ChestSmallRequirePoints;

    /// <summary>On the way to the next chest. What an undo has taken back must be earned again before it counts.</summary>
    private int Points => High.firstCurrScore + High.CurrProgressScore - Opened * GameConfig.ChestSmallRequirePoints;

    /// <summary>
    /// Opens the next chest if its points are there, and gives what it holds to the player. One at a time: the others follow with
    /// the next points. Doesn't save.
    /// </summary>
    /// <returns>Which chest, counted from 0, and how many turns or keys it holds.</returns>
    public (int Chest, int Content)? Open()
    {
        if (Points < Price || FirstRound.IsPlain)
        {
            High.CurrProgress = (int)(barLength * (Opened + Progress) / Count);
            return null;
        }

        var (chest, content) = (Opened, NextIsBig ? GameConfig.ChestBigItemNumber : GameConfig.ChestSmallItemNumber);
        High.UnlockedBox = chest + 1;
        High.currentBoxnumber = [.. Enumerable.Range(chest + 1, Count - chest - 1)];
        High.CurrProgress = High.keyTopProgress = barLength * (chest + 1) / Count;
        if (HoldKeys) High.HasKeyNumber += content;
        else if (Wait) round.Turns.Owe(content);
        else round.Turns.Give(content);
        if (chest + 1 == Count) BeginAnew();
        return (chest, content);
    }

    private void BeginAnew()
    {
        High.currentChestSmallNumber = smallChests;
        High.UnlockedBox = High.CurrProgress = High.CurrProgressScore = High.keyTopProgress = High.firstCurrScore = 0;
        High.currentBoxnumber = [.. Enumerable.Range(0, Count)];
    }
}
