using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// An earlier base model, number 5: the round has a plan of how many cells the three pieces of each tray have together. It is
/// made for every round that begins with this model.
/// </summary>
public sealed class PuzzleDiffcult : Singleton<PuzzleDiffcult>
{
    private const int fewestCells = 5;
    private const int mostCells = 19;
    private const int advanced = 4;

    /// <summary>Small and large trays take turns.</summary>
    private static readonly int[] wave = [8, 17, 11, 14, 14, 8, 6, 18, 9, 13];

    /// <summary>How many trays each plan has, for each level of difficulty. Rounds take the plans in turn.</summary>
    private static readonly int[][] lengths =
        [[58, 158, 205, 34, 28, 58, 75, 30], [100, 48, 70, 34, 67], [100, 100, 95], [58, 58], [100, 82, 70], [100, 95]];

    private PuzzleDiffcult() { }

    /// <summary>The cells of each tray.</summary>
    public IReadOnlyList<int> Plan { get; private set; } = [];

    /// <summary>Advanced players may get harder shapes.</summary>
    public void PuzzleInitGroup()
    {
        var families = EventDataManger.Instance.Diff5BlockType() switch
        {
            "junior" => "10,11,12,13",
            "senior" => "10,11,12,13,14,15,16,17,18",
            _ => null,
        };
        if (families is not null && GameConfig.diffLevel >= advanced) BlockPackageManager.Current.AddBlockPackage(PackageType.Package_Difficult, families);
    }

    /// <summary>No two rounds have quite the same.</summary>
    public void initPuzzleGameConfigData()
    {
        var level = Math.Clamp(GameConfig.diffLevel, 1, lengths.Length) - 1;
        var round = Math.Max(RecordData.hData.sumCount - 1, 0) % lengths[level].Length;
        Plan =
        [
            .. Enumerable.Range(round, lengths[level][round])
                .Select(tray => Math.Clamp(wave[tray % wave.Length] + level + Surroundings.Random.Next(-1, 2), fewestCells, mostCells)),
        ];
    }
}
