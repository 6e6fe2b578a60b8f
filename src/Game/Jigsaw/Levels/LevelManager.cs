using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace ZaroRivi.Level;

/// <summary>
/// The player's own level. Each classic round brings experience, and each level opens some more pictures of the jigsaw.
/// </summary>
/// <param name="rows">The levels from the first one on. Those after the last row are all like it. Without any there are no levels.</param>
/// <param name="pictures">How many the jigsaw has.</param>
public sealed partial class LevelManager(IReadOnlyList<LevelItem> rows, int pictures, RecordData.HighFrequencyData high, RecordData.LowFrequencyData low)
{
    private const int PieceExperience = 1;
    private const int RoundExperience = 50;

    /// <summary>What is left over after a new level may fill this part of the next one.</summary>
    private const float Overflow = 0.7f;

    private static LevelManager? _instance;

    static LevelManager() => StaticState.OnReset(static () => _instance = null);

    /// <summary>Nothing is read for a game without levels.</summary>
    public static LevelManager Instance => _instance ??= EventDataManger.Instance.GetPlayerLevelSwitch()
        ? new(ReadTable(), PuzzleLevelDataManager.Instance.LevelDataList.Count, RecordData.hData, RecordData.lData)
        : new([], 0, RecordData.hData, RecordData.lData);

    public bool LevelSwitch => rows.Count > 0;

    /// <summary>The level before the last round ended.</summary>
    public int UpLevel { get; private set; } = low.currentLevel;

    /// <summary>The experience of that moment.</summary>
    public int UpEmpiricalValue { get; private set; } = low.currentEmpiricalValue;

    /// <summary>How many pictures the player may lay, from the first one on.</summary>
    public int OpenPictures => LevelSwitch ? GetLevelUnLockLevel(low.currentLevel) : int.MaxValue;

    /// <summary>The player's level that opens the first picture, or −1 where there are no levels.</summary>
    public int MinUnlockJigsawLevel => LevelSwitch ? GetLevelRank(1) : -1;

    /// <summary>Pictures that came with the last level, counted from 0.</summary>
    public IEnumerable<int> NewPictures
    {
        get
        {
            var first = GetLevelUnLockLevel(low.currentLevel - 1);
            return Enumerable.Range(first, Math.Clamp(pictures - first, 0, GetRankUnlockLevelCount(low.currentLevel)));
        }
    }

    /// <summary>A classic round is over. It brings one level at most, and the caller saves.</summary>
    public void ChangeCurrentLevel()
    {
        (UpLevel, UpEmpiricalValue) = (low.currentLevel, low.currentEmpiricalValue);
        var total = UpEmpiricalValue + RoundExperience + PieceExperience * high.placedBlock.Count;
        var rest = total - GetLevelEmpiricalValue(UpLevel);
        if (rest >= 0)
        {
            low.currentLevel++;
            total = Math.Min(rest, (int)(Overflow * GetLevelEmpiricalValue(low.currentLevel)));
        }

        low.currentEmpiricalValue = total;
    }

    /// <summary>The experience that leads on from a level.</summary>
    public int GetLevelEmpiricalValue(int level) => Row(level).empiricalValue;

    public int GetRankUnlockLevelCount(int level) => Row(level).unlockLevel;

    /// <summary>How many pictures are open at a level.</summary>
    public int GetLevelUnLockLevel(int level) =>
        (int)Math.Min(int.MaxValue, rows.Take(level).Sum(static row => (long)row.unlockLevel) + Math.Max(0L, level - rows.Count) * rows[^1].unlockLevel);

    /// <summary>How many pictures there are for him by now.</summary>
    public int GetUnlockLevelID() => Math.Min(OpenPictures, pictures);

    /// <summary>The level that opens a picture, which is counted from 1. 0 if none ever does.</summary>
    public int GetLevelRank(int picture) => Enumerable.Range(1, rows.Count + picture).FirstOrDefault(level => GetLevelUnLockLevel(level) >= picture);

    /// <summary>Whether the last round has opened pictures that the player hasn't reached yet.</summary>
    public bool GetPopupPuzzleGuide()
    {
        if (!LevelSwitch || UpLevel == low.currentLevel) return false;
        var (count, areNew) = (OpenPictures, GetRankUnlockLevelCount(low.currentLevel));
        return areNew > 0 && count - areNew < pictures && high.PuzzleUnlockLevelID < count;
    }

    /// <summary>The rows that make sense, up to the first that doesn't.</summary>
    public static LevelItem[] ReadTable()
    {
        var all = Json.FindTable(static () => Json.ReadTable<Table>(Assets.Text(GameConfig.LevelConfigurationJson), PlayerLevelsJson.Default))?.allData ?? [];
        LevelItem[] sound = [.. all.TakeWhile(static (row, index) => row.level == index + 1 && row.empiricalValue > 0 && row.unlockLevel >= 0)];
        if (sound.Length < all.Length) Log.Error($"Row {sound.Length + 1} of \"{GameConfig.LevelConfigurationJson}\" makes no sense: it is left out with all that follow");
        return sound;
    }

    private LevelItem Row(int level) => rows[Math.Clamp(level, 1, rows.Count) - 1];

    private sealed record Table(LevelItem[] allData);

    [JsonSerializable(typeof(Table))]
    private sealed partial class PlayerLevelsJson : JsonSerializerContext;
}
