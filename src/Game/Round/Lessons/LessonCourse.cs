using ZaroRivi.Block;
using ZaroRivi.Guide;

namespace Patio.Game;

/// <summary>
/// What a new player learns, step by step: which lesson is on, which piece belongs where, and when he has learned it all. The
/// record knows the lesson but not the step, so who comes back begins that lesson anew.
/// </summary>
public sealed class LessonCourse(RoundState round, IReadOnlyList<LevelDataItem> lessons)
{
    /// <summary>There may be fewer now than when the player had his last one.</summary>
    private const int usualCount = 4;

    private int step;

    /// <summary>The slot of the piece that is wanted now.</summary>
    public int Slot => Lesson.IsAboutHold && !WantsHold && step == 0 ? Tray.HoldPosition : Lesson.touchIndex[step];

    /// <summary>The piece is to go into the hold slot first, and from there to its place.</summary>
    public bool WantsHold { get; private set; }

    /// <summary>Where its anchor belongs.</summary>
    public (int X, int Y) Target => (Lesson.touchEnd[step][0], Lesson.touchEnd[step][1]);

    public LevelDataItem Lesson { get; private set; } = null!;

    /// <summary>Tells the player what to do.</summary>
    public string? Text => Lesson.guideFirstText.ElementAtOrDefault(step);

    /// <summary>What there is to say when he has done it.</summary>
    public string? Answer => Lesson.guideSecondText.ElementAtOrDefault(step);

    /// <summary>Jewels lie on the bed, to be counted.</summary>
    public bool HasJewels => round.Board.Cast<int>().Contains((int)BlockType.Jewel_Green);

    /// <summary>Nothing is left to learn.</summary>
    public bool IsOver => Low.guideLevel >= lessons.Count;

    private RecordData.LowFrequencyData Low => round.Low;

    /// <summary>
    /// Whoever begins to play with this data folder has had his lessons: his first round comes at once. For pictures,
    /// measurements and tests.
    /// </summary>
    public static void MarkAsTaken(string dataFolder)
    {
        var record = Path.Combine(dataFolder, "dataStorage", "lData.txt");
        if (!File.Exists(record)) SafeFile.Write(record, $$"""{"guideLevel": {{FirstRound.LessonsOver}}}""");
    }

    /// <summary>Lays board and pieces of the next lesson into the record. False if there is none.</summary>
    public bool Begin()
    {
        // A damaged record must not lead to a lesson before the first one.
        Low.guideLevel = Math.Max(0, Low.guideLevel);
        if (!IsWanted(Low.guideLevel)) Low.guideLevel++;
        if (IsOver) return false;
        Lesson = lessons[Low.guideLevel];
        step = 0;
        Clear();
        foreach (var cell in Lesson.allData) round.Board[cell[0], cell[1]] = CodeOf(cell);
        WantsHold = Lesson.IsAboutHold;
        for (var piece = 0; piece < (WantsHold ? 1 : Lesson.touchData.Length); piece++) Lay(piece);
        return true;
    }

    /// <summary>The piece waits in the hold slot. Lays the next one into the record.</summary>
    public void Hold()
    {
        WantsHold = false;
        Lay(1);
    }

    public bool Allows(Placement move) => !WantsHold && (move.Position, move.X, move.Y) == (Slot, Target.X, Target.Y);

    /// <summary>The piece lies where it belongs. False if that was the lesson's last one.</summary>
    public bool Advance()
    {
        if (step + 1 < Lesson.touchIndex.Length)
        {
            step++;
            return true;
        }

        EventDataManger.Instance.logEsGuidance(Low.guideLevel);
        Low.guideLevel++;
        DataStorage.setLdata();
        return false;
    }

    /// <summary>The player wants to find out by himself.</summary>
    public void Skip()
    {
        EventDataManger.Instance.touchSkip(Low.guideLevel);
        EventDataManger.Instance.logEsGuidance(-1);
    }

    /// <summary>Leaves an empty bed, on which the first round can begin.</summary>
    public void End()
    {
        // No lesson leads to a higher number: what lies there then is a round.
        if (Low.guideLevel <= Math.Max(lessons.Count, usualCount)) Clear();
        if (Low.firstIntoClassicDateTime == default) Low.firstIntoClassicDateTime = round.Now.DateTime;
        (Low.guideLevel, Low.gameState) = (FirstRound.LessonsOver, RoundStage.Playing);
        FirstRound.Begin();

        // The cat was happy about clears that don't count.
        round.High.Appreciation_1_NUM = round.High.Appreciation_2_NUM = 0;
        EventDataManger.Instance.OnGuideComplete();
        DataStorage.Write();
    }

    private void Lay(int piece)
    {
        var slot = Lesson.touchIndex[piece];
        round.Tray[slot + 1] = new TrayEntry(Lesson.touchData[piece], 1, slot).ToString();
    }

    private void Clear()
    {
        round.Hold[0] = null;
        round.Board = new int[GameConfig.chessRank, GameConfig.chessRank];
        round.Tray = new string?[3];
    }

    /// <summary>Of a tile in the table. A jewel is there only if the settings want it counted.</summary>
    private static int CodeOf(int[] tile) => tile.ElementAtOrDefault(2) switch
    {
        0 => 1,
        (int)BlockType.Jewel_Green when !EventDataManger.Instance.HasJewelLesson() => 1,
        var code => code,
    };

    /// <summary>The settings can leave lessons out.</summary>
    private static bool IsWanted(int level) => level switch
    {
        0 => EventDataManger.Instance.ifFirstGuide(),
        1 => EventDataManger.Instance.ifSecondGuide(),
        2 or 3 => EventDataManger.Instance.ifThirdGuide(),
        4 or 5 => EventDataManger.Instance.ifFourthGuide(),
        _ => false,
    };
}
