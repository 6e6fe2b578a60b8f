namespace Patio.Game;

/// <summary>Proposes trays by how many cells their three pieces have together, as a plan for the round says.</summary>
public sealed partial class PuzzleDiffcult : IBaseModel
{
    private const int fewestCells = 5;
    private const int mostCells = 19;

    /// <summary>Up to here a tray may consist of tiny pieces.</summary>
    private const int smallTray = 8;

    /// <summary>Two places in the shape table that add up to no more are two tiny shapes.</summary>
    private const int tinyPair = 3;

    /// <summary>Larger ids are odd shapes. Not all three may be.</summary>
    private const int lastPlainId = 19;

    /// <summary>Small and large trays take turns.</summary>
    private static readonly int[] wave = [8, 17, 11, 14, 14, 8, 6, 18, 9, 13];

    /// <summary>How many trays each plan has, for each level of difficulty. The last ones are for all other levels, too. Rounds take the plans in turn.</summary>
    private static readonly int[][] lengths =
        [[58, 158, 205, 34, 28, 58, 75, 30], [100, 48, 70, 34, 67], [100, 100, 95], [58, 58], [100, 82, 70], [100, 95]];

    private readonly RecordData.HighFrequencyData high;
    private readonly ShapeTable shapes;
    private readonly Random random;
    private readonly GameTool tool;
    private int _configDifficultValue;
    private int[]? _minListGroup;

    public PuzzleDiffcult(RecordData.HighFrequencyData high, ShapeTable shapes, Random random)
    {
        (this.high, this.shapes, this.random, tool) = (high, shapes, random, new(high, random));
        Plan = MakePlan();
    }

    /// <summary>The cells of each tray.</summary>
    public IReadOnlyList<int> Plan { get; private set; }

    public void SetStepData() { }

    public int GetBlockGroupDataId(int index)
    {
        if (index == -1)
        {
            _configDifficultValue = NextTarget();
            _minListGroup = FindThree();
        }

        // With no such three the repair of the tray decides.
        return _minListGroup is null ? 0 : tool.GetBlockIsType(_minListGroup[index + 1], index + 1, _configDifficultValue <= smallTray) + 1;
    }

    /// <summary>After its last tray a plan begins anew, a little different.</summary>
    private int NextTarget()
    {
        var tray = Math.Max(high.currentGroupId, 0);
        high.currentGroupId = tray + 1;
        if (tray > 0 && tray % Plan.Count == 0) Plan = MakePlan();
        return Plan[tray % Plan.Count];
    }

    /// <summary>No two rounds have quite the same.</summary>
    private int[] MakePlan()
    {
        var level = GameConfig.diffLevel is >= 1 and var known && known < lengths.Length ? known - 1 : lengths.Length - 1;
        var round = Math.Max(high.sumCount - 1, 0) % lengths[level].Length;
        return
        [
            .. Enumerable.Range(round, lengths[level][round])
                .Select(tray => Math.Clamp(wave[tray % wave.Length] + level + random.Next(-1, 2), fewestCells, mostCells)),
        ];
    }

    /// <summary>Three different shapes with so many cells, any of them as likely.</summary>
    private int[]? FindThree()
    {
        var all = shapes.All;
        var isSmall = _configDifficultValue <= smallTray;
        var first = !isSmall && high.placedBlock.Count >= 3 && GameTool.HadTinyPiece(high) ? GameTool.LastTiny + 1 : 0;
        var (count, found) = (0, default(int[]));
        for (var a = first; a < all.Count; a++)
        {
            for (var b = a + 1; b < all.Count; b++)
            {
                if (!isSmall && a + b <= tinyPair) continue;
                for (var c = b + 1; c < all.Count; c++)
                {
                    if (all[a].Count + all[b].Count + all[c].Count != _configDifficultValue || all[a].Id > lastPlainId) continue;
                    if (random.Next(++count) == 0) found = [all[a].Id - 1, all[b].Id - 1, all[c].Id - 1];
                }
            }
        }

        return found;
    }
}
