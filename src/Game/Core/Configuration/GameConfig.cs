namespace Patio.Game;

/// <summary>
/// What the whole game plays by: sizes, names of drawings and tables, switches and tuning. The values here are built
/// in; remote settings may change some at start, and a few are set by the part of the game that they tell about.
/// </summary>
public static partial class GameConfig
{
    public const int EndModel = 101;
    public const int EndingModel = 102;
    public const int BonusModel = 103;
    public const int DailyModel = 201;
    public const int JourneyJewelModel = 301;
    public const int JourneyScoreModel = 302;

    // The classic round is played on one of four boards.
    public const int UsualModel = 6;
    public const int NineModel = 2;
    public const int InnerModel = 3;
    public const int InnerAloneModel = 4;

    static GameConfig()
    {
        // The fields have their built-in values now, and nobody has seen them yet.
        var builtIn = typeof(GameConfig).GetFields().Where(field => !field.IsLiteral).Select(field => (field, value: field.GetValue(null))).ToArray();
        StaticState.OnReset(() =>
        {
            foreach (var (field, value) in builtIn) field.SetValue(null, value);
            InterveneBlockGroupData = [];
        });
    }

    /// <summary>The stored setting with the <see cref="OtherBoard"/> on which the player was last.</summary>
    public const string LastBoard = nameof(LastBoard);

    /// <summary>The classic board in play that isn't the usual one; 0 for none.</summary>
    public static int OtherBoard => IsOtherBoard(GameModel) ? GameModel : 0;

    public static bool IsOtherBoard(int model) => model is NineModel or InnerModel or InnerAloneModel;

    /// <summary>Back to the classic round, on the board where it was.</summary>
    public static void InitGameModel() => GameModel = ClassicModel;

    /// <summary>The mode that a <see cref="GameModel"/> belongs to.</summary>
    public static PlayMode ModeOf(int model) => model switch
    {
        > 300 => PlayMode.Journey,
        DailyModel => PlayMode.Daily,
        > 100 => PlayMode.Bonus,
        _ => PlayMode.Classic,
    };
}
