using System.Globalization;
using Tools;

namespace Patio.Game;

/// <summary>
/// Rules for trays on a board of eight by eight cells: their pieces have a planned number of places, which falls in the course of
/// a round, and one of the three may be there to help. No mode has such a board, so nobody asks for them.
/// </summary>
public sealed class DifficultConfig(RoundState round, ShapeTable shapes, Random random)
{
    private const int boardSize = 8;

    /// <summary>Shapes with more places count as if they had so many.</summary>
    private const int mostPlaces = 4;

    /// <summary>A tray has more cells than that.</summary>
    private const int fewestCells = 6;

    private const int smallSquare = 16;

    /// <summary>Rounds get one of these, by the settings.</summary>
    private static readonly Configuration[] configurations =
    [
        new(DifficultCount: 30, DifficultSurplusCount: 24, RandomEnum: [60, 70, 80]),
        new(DifficultCount: 25, DifficultSurplusCount: 22, RandomEnum: [50, 60, 70]),
        new(DifficultCount: 20, DifficultSurplusCount: 20, RandomEnum: [45, 55]),
        new(DifficultCount: 16, DifficultSurplusCount: 18, RandomEnum: [35, 45]),
        new(DifficultCount: 12, DifficultSurplusCount: 16, RandomEnum: [25, 35]),
    ];

    /// <summary>How hard a tray must be, from 0 to 1 and a little more, to have pieces with so many places.</summary>
    private static readonly (int Count, float First, float Second)[] blockDifficult = [(4, 0, 0.35f), (3, 0.35f, 0.55f), (2, 0.55f, 0.75f), (1, 0.75f, 2)];

    /// <summary>By how much chance may make a tray harder, by the pieces placed before.</summary>
    private static readonly (int First, int Second, float[] Spreads)[] countData = [(0, 30, [0, 0.1f]), (30, 90, [0.1f, 0.2f]), (90, int.MaxValue, [0.15f, 0.3f])];

    private readonly List<int> blockGroupIndexArray = [];
    private Configuration? configuration;
    private float[] spreads = [];
    private int difficultRandomIndex;
    private List<int> usual = [], tight = [];

    private bool IsForThisBoard => round.Board.GetLength(0) == boardSize;

    /// <summary>A round begins, or goes on with the configuration that it had.</summary>
    public void initDifficultyData(bool isOnEnterGame)
    {
        if (!IsForThisBoard) return;
        var (settings, low) = (EventDataManger.Instance, round.Low);
        (low.difficultHelpRandom, low.configDifficultClearRandom) = (settings.getDifficultHelpRandom(), settings.getDifficultClearRandom());
        if (!isOnEnterGame) low.roundIndex = settings.steerLaneDiffEnable() ? ChooseConfiguration(settings) : -1;
        configuration = configurations.ElementAtOrDefault(low.roundIndex);
        if (configuration is null) return;
        low.difficultRandomEnum = configuration.RandomEnum[random.Next(configuration.RandomEnum.Length)];
        (low.configDifficultHelpCount, low.configDifficultClearCount) = (settings.getDifficultHelpCount(), settings.getDifficultClearCount());
        spreads = [.. countData.Select(stretch => stretch.Spreads[random.Next(stretch.Spreads.Length)])];
    }

    public void createTouchBlockGroupData()
    {
        if (!IsForThisBoard || configuration is null) return;
        blockGroupIndexArray.Clear();
        difficultRandomIndex = random.Next(3);
        var placed = round.High.placedBlock.Count;
        var spread = spreads[Array.FindIndex(countData, stretch => placed < stretch.Second)];
        var hardness = 1 / (MathF.Exp((round.Low.difficultRandomEnum - placed) / (float)configuration.DifficultCount) + 1) + spread * random.NextSingle();
        var places = Array.FindLast(blockDifficult, band => band.First <= hardness && hardness < band.Second).Count;
        round.Low.difficultCreateId += (round.Low.difficultCreateId == "" ? "" : ",") + places.ToString(CultureInfo.InvariantCulture);

        Board board = round.Board;
        var groups = shapes.All.ToLookup(shape => Math.Min(shape.Fits(board).Count, mostPlaces), static shape => shape.Id);
        (usual, tight) = (Nearest(places), Nearest(Math.Min(places + 1, mostPlaces)));

        // More room is better than less, if it can't be so much.
        List<int> Nearest(int count) =>
            [.. Enumerable.Range(count, mostPlaces - count + 1).Concat(Enumerable.Range(0, count).Reverse()).Select(places => groups[places]).First(static group => group.Any())];
    }

    /// <summary>A shape's id for one of the three slots, counted from 0.</summary>
    public int getBlockGroupData(int slot)
    {
        var id = slot == difficultRandomIndex ? Help() ?? Clear() ?? Draw(tight) : Draw(usual);
        blockGroupIndexArray.Add(id);
        return id;
    }

    private int ChooseConfiguration(EventDataManger settings)
    {
        var played = round.High.gameOverCount - 1;
        if (played < settings.getFirstRoundEnd())
        {
            round.Low.firstRoundEnd = played >= settings.getFirstRoundStart();
            var order = ArrayTools.SplitStringToIntArray(settings.getFirstRound_n(), ',');
            return order[Math.Max(played, 0) % order.Length] - 1;
        }

        round.Low.normalRoundEnd = played >= settings.getNormalRoundStart() && played < settings.getNormalRoundEnd();
        var value = random.Next(100);
        var chances = settings.getNormalRound().Split(';').Select(static pair => ArrayTools.SplitStringToIntArray(pair, ':'));
        return (chances.FirstOrDefault(chance => (value -= chance[1]) <= 0)?[0] ?? 0) - 1;
    }

    /// <summary>On a board that is nearly full comes a piece that clears a line. Each time that it doesn't, it gets likelier.</summary>
    private int? Help()
    {
        var low = round.Low;
        if (EventDataManger.Instance.steerLaneDiffEnable() || low.difficultHelpCount >= low.configDifficultHelpCount || low.difficultHelpRandom <= 0) return null;
        if (((Board)round.Board).Empty.Count > configuration!.DifficultSurplusCount) return null;
        if (FindClearing(1, smallSquare) is { } id)
        {
            low.logDifficultHelpCount++;
            if (random.NextSingle() <= low.difficultHelpRandom && IsWelcome(id))
            {
                low.difficultHelpCount++;
                return id;
            }
        }

        low.difficultHelpRandom += 0.1f;
        return null;
    }

    private int? Clear()
    {
        var low = round.Low;
        if (low.difficultClearCount >= low.configDifficultClearCount || low.configDifficultClearRandom <= 0 || FindClearing(2) is not { } id) return null;
        low.logDifficultClearCount++;
        if (random.NextSingle() >= low.configDifficultClearRandom || !IsWelcome(id)) return null;
        low.difficultClearCount++;
        return id;
    }

    private int? FindClearing(int lines, int without = 0)
    {
        Board board = round.Board;
        int[] ids = [.. shapes.All.Where(shape => shape.Id != without && Clears.Best(board, shape)?.Lines >= lines).Select(static shape => shape.Id)];
        return ids.Length > 0 ? ids[random.Next(ids.Length)] : null;
    }

    /// <summary>When none of the planned shapes goes with the others, any shape will do.</summary>
    private int Draw(List<int> ids)
    {
        int[] welcome = [.. ids.Where(IsWelcome)];
        if (welcome.Length == 0) welcome = [.. shapes.All.Select(static shape => shape.Id).Where(IsWelcome)];
        return welcome[random.Next(welcome.Length)];
    }

    /// <summary>It goes with the pieces that the tray has already.</summary>
    private bool IsWelcome(int id)
    {
        var shape = shapes.At(id - 1);
        var others = blockGroupIndexArray.Select(other => shapes.At(other - 1)).ToArray();
        if (others.Any(other => other.Type == shape.Type && (other.Type == 1 || other.Id == smallSquare))) return false;
        return others is not [var first, var second]
            || ((first.Type != shape.Type || second.Type != shape.Type) && first.Count + second.Count + shape.Count > fewestCells);
    }

    /// <param name="DifficultCount">How slowly a round gets harder.</param>
    /// <param name="DifficultSurplusCount">With no more empty cells the player may be helped.</param>
    /// <param name="RandomEnum">After so many pieces half of it is reached.</param>
    private sealed record Configuration(int DifficultCount, int DifficultSurplusCount, int[] RandomEnum);
}
