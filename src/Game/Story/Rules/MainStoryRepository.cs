using Patio.Game;

namespace MiniGame;

/// <summary>
/// What the player owns in the story. It is written in one go with the records, where the stars of a round and the turns for a place
/// stand: the program may end at any moment, and nothing paid is lost or paid twice. Whoever changes something here saves the records.
/// </summary>
public static partial class MainStoryRepository
{
    private const string star = "rescue_game_sp_star";
    private const string paid = "rescue_game_sp_paid";
    private const string gift = "rescue_game_sp_gift_";

    /// <summary>Under <see cref="gift"/>. Earlier versions had a 1 there while they paid the thanks.</summary>
    private const int taken = 2;

    /// <summary>The player's stars, or none before the story has opened.</summary>
    public static int? Stars => StoredSettings.HasKey(star) ? StoredSettings.GetInt(star) : null;

    /// <summary>The thing that is paid and not mended yet, 0 for none.</summary>
    public static int PaidItem => StoredSettings.GetInt(paid);

    public static string GetSpKey(int itemId) => $"rescue_game_sp_{itemId}";

    public static bool CheckSceneItemFinished(int itemId) => StoredSettings.GetInt(GetSpKey(itemId)) != 0;

    /// <summary>It is mended: its picture lies, and the next thing has to be paid.</summary>
    public static void SaveSceneItemFinish(int itemId)
    {
        StoredSettings.SetWithRecords(GetSpKey(itemId), 1);
        StoredSettings.SetWithRecords(paid, 0);
    }

    /// <summary>The player has had his thanks for a finished place.</summary>
    public static bool IsGiftTaken(int sceneId) => StoredSettings.GetInt(gift + sceneId) == taken;

    public static void SaveGiftTaken(int sceneId) => StoredSettings.SetWithRecords(gift + sceneId, taken);

    public static void SaveStars(int count) => StoredSettings.SetWithRecords(star, count);

    /// <summary>Stars have left for a thing.</summary>
    public static void SavePaid(int itemId, int starsLeft)
    {
        SaveStars(starsLeft);
        StoredSettings.SetWithRecords(paid, itemId);
    }
}
