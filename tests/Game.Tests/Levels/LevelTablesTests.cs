/*
 * Checks the shipped tables against the rules of the game: bonus and special levels are played
 * through by their own answers, while daily levels, tasks and rewards are tested for form and
 * number. Two tests go the other way and show that odd values in a table do no harm. Cells turns
 * the tables' numbers into a set of cells for the board. ContentFiles.Lay changes static state, so
 * the test that uses it takes its table away again at the end.
 */
using System.Text.Json.Nodes;
using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Levels and tasks as they are shipped.</summary>
public sealed class LevelTablesTests
{
    /// <summary>
    /// The board of ten by ten on which the special and daily levels are laid out.
    /// </summary>
    private static readonly Bed bed = Bed.Of(10);

    public static TheoryData<int> BonusLevels => [.. BonusAllLevelData.Load().AllLevelDatas.Select(static level => level.id)];

    /// <summary>Each piece goes where the answer says, and what it shows from the beginning stays free for it.</summary>
    [Theory]
    [MemberData(nameof(BonusLevels))]
    public void A_bonus_level_is_solved_by_its_answer(int id)
    {
        var level = BonusAllLevelData.Load().AllLevelDatas.Single(level => level.id == id);
        var (puzzle, shapes, search) = (level.Puzzle, level.Shapes.ToList(), new PuzzleSearch(level.Shapes));

        // Sweeping changes nothing, so the level does not begin with a full line.
        Assert.Equal(puzzle.Board, Clears.Sweep(puzzle.Board));
        Assert.Equal(level.blockGroupIdPos.Select(static piece => piece[0]).Order(), level.Solution.Select(static spot => spot.Shape.Id).Order());
        foreach (var spot in level.Solution)
        {
            Assert.NotNull(search.Solve(puzzle));
            Assert.True(spot.Shape.Fits(puzzle.Board)[spot.X, spot.Y]);
            // The first piece of that shape is taken. This is sure only because the shapes of a
            // level differ, which another test checks.
            var piece = shapes.IndexOf(spot.Shape);
            // A piece's entry begins with its shape's id, and the cells it shows follow. They must
            // be the very cells where the answer puts it.
            Assert.Equal(spot.Cells, Cells(level.blockGroupIdPos[piece].Skip(1)));
            puzzle = puzzle.After(piece, spot.Cells);
        }

        Assert.True(puzzle.IsSolved);
        // Type 0 is about an empty board; for the others the number asked for must be the number
        // of flowers that lie there.
        if (level.type == 0) Assert.True(puzzle.Board.Filled.IsEmpty);
        else Assert.Equal(level.Puzzle.Goal.Count, level.sumblockCount);
    }

    /// <summary>
    /// 315 and 426 are flowers at column 1, row 5 and column 2, row 6, one open and one under a
    /// lid. 7 is a plain tile and doesn't count.
    /// </summary>
    [Fact]
    public void A_flower_under_a_lid_is_wanted_like_an_open_one() => Assert.Equal(2, new LevelData { type = 1, blockIds = [7, 315, 426] }.Puzzle.Goal.Count);

    /// <summary>
    /// Two flowers lie there. Five wanted become two, since more could not be gathered; one wanted
    /// stays one.
    /// </summary>
    [Theory]
    [InlineData(5, 2)]
    [InlineData(1, 1)]
    public void A_level_asks_for_no_more_flowers_than_it_has(int wanted, int asked)
    {
        var level = new LevelData { type = 1, blockIds = [7, 315, 426], sumblockCount = wanted };
        RecordData.HighFrequencyData high = new() { chessData = new int[10, 10] };
        LevelGoal goal = new(new(high, new(), TimeProvider.System), level);
        Assert.Equal((asked, 0), (goal.Count, goal.Left));
    }

    [Fact]
    public void Each_degree_has_bonus_levels_of_both_kinds_with_pieces_that_differ()
    {
        var levels = BonusAllLevelData.Load().AllLevelDatas;

        Assert.Equal([(1, 0), (1, 1), (2, 0), (2, 1), (3, 0), (3, 1), (4, 0), (4, 1), (5, 0), (5, 1)], levels.Select(static level => (level.degree, level.type)).Distinct().Order());
        // The cells are sorted before they are compared, so that the same board written in another
        // order counts as the same.
        Assert.Equal(levels.Count, levels.DistinctBy(static level => string.Join(' ', level.blockIds.Order())).Count());
        Assert.All(levels, static level => Assert.Equal(level.Shapes.Count, level.Shapes.Distinct().Count()));
    }

    [Theory]
    [InlineData(GameConfig.EndModel, 5)]
    [InlineData(GameConfig.EndingModel, SpecialStage.InTray)]
    public void A_special_level_is_solved_with_the_pieces_that_are_seen(int model, int inTray) =>
        Assert.All(SpecialStage.Load(model).SelectMany(static level => level), stage =>
        {
            Board board = new(bed, Cells(stage.blockIds));
            var left = stage.Shapes.ToList();
            foreach (var spot in new LevelData { answer = stage.answer }.Solution)
            {
                // The piece must be among the first that are left, as only those are seen. A piece
                // that isn't there at all gives -1 and fails as well. Removing it lets the next
                // one move up.
                Assert.InRange(left.IndexOf(spot.Shape), 0, inTray - 1);
                Assert.True(spot.Shape.Fits(board)[spot.X, spot.Y]);
                left.Remove(spot.Shape);
                board = Clears.Sweep(board.With(spot.Cells));
            }

            Assert.Empty(left);
            Assert.InRange(board.Filled.Count, 0, stage.blockCount);
        });

    [Fact]
    public void Daily_levels_fill_whole_weeks_and_begin_without_full_lines()
    {
        var levels = DailyChallengeDatas.Load().Levels;

        Assert.Equal(Enumerable.Range(0, 52 * 7), levels.Select(static level => level.level_id));
        Assert.All(levels, static level =>
        {
            // The remainder takes away the mark of a gem and leaves column and row: 534 becomes
            // 34.
            var board = Cells(level.level_init.Select(static code => code % DailyChallengeData.Gem));
            // A set holds a cell only once, so a smaller number here would mean that a cell is
            // named twice.
            Assert.Equal(level.level_init.Count, board.Count);
            Assert.Equal(new(bed, board), Clears.Sweep(new(bed, board)));
            Assert.Equal(5, level.level_goal[0]);

            // Gems that come later must suffice without the ones that lie there, or a lost gem would lose the day.
            Assert.InRange(level.level_goal[1], 1, level.block_init.Count(static piece => piece > DailyChallengeData.Gem));
            Assert.All(level.block_init, static piece => Assert.InRange(piece % DailyChallengeData.Gem, 1, ShapeTable.Current.Count));
        });
    }

    /// <summary>A day draws five tasks that differ. With one of each kind none is left over that would have to come twice.</summary>
    [Fact]
    public void A_day_finds_five_tasks_that_differ_and_can_be_read()
    {
        var tasks = BonusUnlockDatas.Load().AllUnlockDatas;
        // Tasks that count the same thing for a round and in all are made one kind, so that the
        // check for doubles finds such a pair too.
        var usual = tasks.Where(static task => task.degree == 501).Select(static task => Partner(task.type)).ToArray();
        var texts = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFiles.Folder, "texts", "Localization.json")))!["datas"]!.AsArray().ToDictionary(static text => (string)text!["key"]!);

        Assert.Equal(0, usual.Length % 5);
        Assert.Equal(usual.Length, usual.Distinct().Count());
        Assert.Superset(new HashSet<int> { 1, 2, 3, 4 }, tasks.Select(static task => task.degree).ToHashSet());
        // A text has a place for the number exactly when the number is more than one, in each
        // language.
        Assert.All(tasks, task => Assert.All(Enum.GetNames<Localization.ELanguageCode>(), language => Assert.Equal(task.num > 1, ((string)texts[task.uiText]![language]!).Contains("{0}", StringComparison.Ordinal))));
    }

    [Fact]
    public void A_month_has_three_medals_and_jars_for_every_day()
    {
        var reward = DailyChallengeReward.Load();

        Assert.Equal([10, 20, 31], reward.Medals.Select(static medal => medal.Days));
        Assert.Equal(31, reward.Days.Count);
        Assert.All(reward.Days, static day => Assert.All(day.Split(';'), static jar => Assert.Matches("^1,[1-9]$", jar)));
        Assert.Equal(("props", 10), (reward.Crown.Type, reward.Crown.Num));
    }

    [Fact]
    public void No_jar_and_no_medal_takes_turns_away()
    {
        // The first jar would take four turns away and is counted as 0, the second keeps its 2.
        // Days are counted from 1 here.
        DailyChallengeReward reward = new(["1,-4;1,2"], [], new("props", -3));
        Assert.Equal([0, 2], reward.Jars(1));
        Assert.Equal(0, reward.Crown.Num);
    }

    /// <summary>
    /// Each table goes too far in its own way: a cell of -7 lies off the board, and four medals are
    /// more than the calendar shows.
    /// </summary>
    [Theory]
    [InlineData("EndGameGuide", """{"AllLevelDatas": [{"id": 1, "blockIds": [-7]}]}""")]
    [InlineData("endGameLevel", """{"AllLevelDatas": [{"id": 1, "blockIds": [-7], "blockGroupIds": [1]}]}""")]
    [InlineData("DailyChallengeReward", """{"Days": ["1,1"], "Medals": [MEDAL, MEDAL, MEDAL, MEDAL], "Crown": {"Type": "props", "Num": 4}}""")]
    public void A_table_with_more_than_a_board_or_the_calendar_can_hold_stops_nobody(string name, string text)
    {
        var table = System.Text.Encoding.UTF8.GetBytes(text.Replace("MEDAL", """{"Days": 5, "Gift": {"Type": "props", "Num": 1}}""", StringComparison.Ordinal));
        ContentFiles.Lay(path => path == $"tables/{name}.json" ? new(default, () => new MemoryStream(table)) : null);
        try
        {
            using PlayedGame game = new("""{"settings": {"Application.Bonus.Switch": "1", "Application.EndGameGuide": {"occasion": [{"type": "LTround", "num": 1, "id": 0}]}}}""");
            GameScene.Instance.ReplayGame();
            game.Run(1);
            // Only the broken table of levels leaves nothing to offer. With either of the others
            // the offer still comes.
            Assert.Equal(name == "endGameLevel", SpecialLevelOffer.Model is null);
            PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
            game.Run(1);
            Assert.True(game.Find("medal-2").Active);
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    /// <summary>
    /// A position is column times ten plus row: 34 is column 3, row 4. Positions given twice become
    /// one cell, and no positions give the empty set.
    /// </summary>
    private static CellSet Cells(IEnumerable<int> positions) => positions.Aggregate(default(CellSet), static (cells, position) => cells | CellSet.Of(position / 10, position % 10));

    /// <summary>Lines, combos and pieces are counted for a round and in all: of the two only one may come.</summary>
    private static BonusUnlockType Partner(BonusUnlockType type) => type switch
    {
        BonusUnlockType.RoundClearCount => BonusUnlockType.TotalClearCount,
        BonusUnlockType.RoundComboCount => BonusUnlockType.TotalComboCount,
        BonusUnlockType.RoundPlaceBlockGroupCount => BonusUnlockType.TotalPlaceBlockGroupCount,
        _ => type,
    };
}
