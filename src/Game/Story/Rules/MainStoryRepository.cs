using Patio.Game;

namespace MiniGame;

/// <summary>
/// What the player owns in the story, in the stored settings. What belongs together is written at once, so that the program may
/// end at any moment: nothing paid is lost, and nothing is paid twice.
/// </summary>
public static class MainStoryRepository
{
    private const string star = "rescue_game_sp_star";
    private const string paid = "rescue_game_sp_paid";
    private const string round = "rescue_game_sp_round";
    private const string roundStars = "rescue_game_sp_round_stars";
    private const string gift = "rescue_game_sp_gift_";

    /// <summary>The player's stars, or none before the story has opened.</summary>
    public static int? Stars => StoredSettings.HasKey(star) ? StoredSettings.GetInt(star) : null;

    /// <summary>The thing that is paid and not mended yet, 0 for none.</summary>
    public static int PaidItem => StoredSettings.GetInt(paid);

    public static string GetSpKey(int itemId) => $"rescue_game_sp_{itemId}";

    public static bool CheckSceneItemFinished(int itemId) => StoredSettings.GetInt(GetSpKey(itemId)) != 0;

    /// <summary>It is mended: its picture lies, and the next thing has to be paid.</summary>
    public static void SaveSceneItemFinish(int itemId) => StoredSettings.Together(() =>
    {
        StoredSettings.SetInt(GetSpKey(itemId), 1);
        StoredSettings.DeleteKey(paid);
    });

    public static GiftState GiftOf(int sceneId) => (GiftState)StoredSettings.GetInt(gift + sceneId);

    public static void SaveGift(int sceneId, GiftState state) => StoredSettings.SetInt(gift + sceneId, (int)state);

    public static void SaveStars(int count) => StoredSettings.SetInt(star, count);

    /// <summary>Stars have left for a thing.</summary>
    public static void SavePaid(int itemId, int starsLeft) => StoredSettings.Together(() =>
    {
        SaveStars(starsLeft);
        StoredSettings.SetInt(paid, itemId);
    });

    /// <summary>How many of that round's stars are in the balance already, or never will be.</summary>
    public static int TakenFrom(int roundNumber) => StoredSettings.GetInt(round) == roundNumber ? StoredSettings.GetInt(roundStars) : 0;

    /// <summary>A round's stars have come into the balance.</summary>
    public static void SaveRound(int roundNumber, int taken, int stars) => StoredSettings.Together(() =>
    {
        SaveStars(stars);
        StoredSettings.SetInt(round, roundNumber);
        StoredSettings.SetInt(roundStars, taken);
    });
}

/// <summary>What has become of the thanks for a finished place.</summary>
public enum GiftState
{
    Waits,

    /// <summary>The records are being written, in which its turns stand.</summary>
    IsPaidOut,

    Taken,
}
