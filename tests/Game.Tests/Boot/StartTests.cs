/*
 * Starts the game headless in a PlayedGame and checks what the player meets until "gameScene" is
 * the active scene. Tests that look at the start itself pass start: false, prepare the game, call
 * Begin and then move time on with Step, Run or RunUntil, while IsOpen tells when the start is
 * over. Others spoil a table first, by overwriting its file or by laying other content over it
 * with ContentFiles.Lay. Both outlive a test, so a finally block puts the good content back.
 */
using System.Text;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class StartTests
{
    [Fact]
    public void The_first_picture_comes_before_anything_is_loaded()
    {
        using var game = new PlayedGame(start: false);

        // No Step follows Begin, so the assertions see only what Begin does by itself: the cat is
        // shown, while no event is sent and no record is read.
        game.Begin();

        Assert.True(game.Find("cat").ActiveInTree);
        Assert.Empty(game.Events);
        Assert.Null(RecordData.hData);
    }

    [Fact]
    public void The_bar_fills_until_the_game_screen_comes_and_says_how_far_it_is_seen_to_be()
    {
        using var game = new PlayedGame(start: false);
        game.Begin();
        game.Step();
        var levels = new List<float>();
        game.RunUntil(() =>
        {
            // The condition of RunUntil also takes the samples. Fill and label are read at the
            // same moment, so the text may not lag behind the bar: a fill of 0.426 must read
            // "43%".
            levels.Add(game.Find("water-level").Get<Picture>()!.Fill);
            Assert.Equal($"{MathF.Round(levels[^1] * 100)}%", game.Find("description").Get<Label>()!.Text);
            return IsOpen(game);
        });

        // A bar that stands still would pass the check of the order below, since equal neighbours
        // are in order. That is why the last level must also be higher than the first.
        Assert.True(levels[0] < levels[^1]);
        Assert.Equal(levels.Order(), levels);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void No_click_reaches_what_the_start_screen_still_hides(int width, int height)
    {
        using var game = new PlayedGame(start: false);
        game.Stage.Resize(width, height);
        game.Begin();
        game.RunUntil(() => IsOpen(game));

        // The click comes as soon as the game scene is active, when the start screen still covers
        // it. The second that follows gives a menu opened by mistake the time to appear.
        game.Click("menu-button");
        game.Run(1);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
    }

    [Fact]
    public void The_start_screen_melts_away_and_is_never_in_the_way()
    {
        using var game = new PlayedGame();
        var clicks = 0;
        var below = new SceneObject("below") { Size = new(400), Position = new(50, 0) };
        below.Add<Button>().Clicked += () => clicks++;

        // The click is sent right after the start, without a step between, so it must pass through
        // a curtain that is still melting. A second later no curtain may be left, not even a
        // hidden one.
        game.Click(below.WorldPosition);
        Assert.Equal(1, clicks);

        game.Run(1);
        Assert.Empty(game.Stage.Kept.GetAll<Curtain>(hiddenToo: true));
    }

    [Fact]
    public void Each_start_counts_and_the_first_one_is_remembered()
    {
        using var game = new PlayedGame();
        var first = game.Clock.GetUtcNow().ToUnixTimeMilliseconds();
        var low = RecordData.lData;
        Assert.Equal((1, 1), (low.sessionCount, low.newScoreTag));
        // The clock is read after the start, so the stored time may be up to a second earlier but
        // not later.
        Assert.InRange(low.firstOpenAppTime, first - 1000, first);
        // Neither start leaves -1 here: the first gives 1 and the second must give 0. So the 0
        // expected below can only have been set by the second start.
        low.newScoreTag = -1;
        ScoreManager.Instance.setScore(70);
        ScoreManager.Instance.setBestScore(700);
        game.Close();

        // An hour passes between the two starts, so a first opening time that was taken anew would
        // differ from the old one.
        game.Run(3600);
        game.Start();

        Assert.Equal((2, 0), (RecordData.lData.sessionCount, RecordData.lData.newScoreTag));
        Assert.Equal(low.firstOpenAppTime, RecordData.lData.firstOpenAppTime);
        Assert.Equal(70, RecordData.hData.score);
    }

    [Fact]
    public void What_can_t_be_loaded_can_be_tried_again()
    {
        using var game = new PlayedGame(start: false);
        game.Begin();
        // The loader does not exist right after Begin, and the bad request needs its Instance.
        game.RunUntil(() => ResourcesManager.Instance is not null);
        // One asset that can't be found is enough to keep the game from opening, which the check a
        // second later relies on.
        ResourcesManager.Instance.LoadAssetAsync("no such drawing");
        game.Run(1);
        Assert.False(IsOpen(game));

        game.Click("main-button");
        game.RunUntil(() => IsOpen(game), atMost: 1);
    }

    [Fact]
    public void A_damaged_game_says_so_and_starts_when_it_has_been_mended()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "tables", "BlockType.json");
        var good = File.ReadAllText(file);
        // The game is declared outside the try block because it must live on after the file is
        // mended, for the second attempt.
        using var game = new PlayedGame(start: false);
        try
        {
            // Half of a JSON text breaks off in the middle and can't be parsed.
            File.WriteAllText(file, good[..(good.Length / 2)]);
            game.Begin();
            game.Run(1);
            // The key is compared instead of the text, so the test does not depend on the
            // language.
            Assert.Equal("loading_failed_text", game.Find("message").Get<Label>()!.Key!.Name);
        }
        finally
        {
            // This must happen before the click below, or the second attempt would read the broken
            // file again.
            File.WriteAllText(file, good);
        }

        game.Click("main-button");
        game.RunUntil(() => IsOpen(game), atMost: 1);
    }

    [Theory]
    [InlineData("style")]
    [InlineData("chessboard_block")]
    [InlineData("InterveneGroupData")]
    public void A_broken_table_does_not_stop_the_game(string table)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "tables", table + ".json");
        var good = File.ReadAllText(file);
        try
        {
            File.WriteAllText(file, good[..(good.Length / 2)]);
            using var game = new PlayedGame();

            // Whichever table is broken, the same three values are expected, so the start has to
            // fall back on usable ones instead of stopping as it does for BlockType.
            Assert.Equal(("tray", 94, 3), (GameConfig.BottomStageName, GameConfig.blockWidth, GameConfig.InterveneBlockGroupData.Count));
        }
        finally
        {
            File.WriteAllText(file, good);
        }
    }

    /// <summary>
    /// Each pair changes one number of the table. The first string must stand there exactly so,
    /// spaces included, because Replace leaves the text alone when it finds nothing.
    /// </summary>
    [Theory]
    [InlineData("\"gap\": 1", "\"gap\": -2147483648")]
    [InlineData("\"block_width\": 94", "\"block_width\": 1e9")]
    [InlineData("\"block_image_width\": 92", "\"block_image_width\": 0.5")]
    [InlineData("\"block_size\": 0.5", "\"block_size\": 999")]
    public void A_board_that_nobody_could_play_on_gives_way_to_the_one_that_was_built_in(string good, string bad)
    {
        // The text is read before Lay, while the path still leads to the shipped table.
        var table = ContentFiles.Get("tables/chessboard_block.json").ReadText();
        ContentFiles.Lay(path => path == "tables/chessboard_block.json" ? new(default, () => new MemoryStream(Encoding.UTF8.GetBytes(table.Replace(good, bad)))) : null);
        try
        {
            using var game = new PlayedGame();
            game.Lay([1, 1, 1]);
            game.Place(slot: 0, x: 4, y: 4);
            // A cell that is not 0 shows that the piece landed, so the board was large enough to
            // hit and to place on.
            Assert.NotEqual(0, RecordData.hData.chessData[4, 4]);
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    [Fact]
    public void Boards_that_their_table_lacks_are_the_built_in_ones()
    {
        // Renaming "describe" leaves whole JSON behind, so this tests a missing entry and not a
        // table that can't be parsed.
        var table = ContentFiles.Get("tables/chessboard_block.json").ReadText().Replace("describe", "of");
        ContentFiles.Lay(path => path == "tables/chessboard_block.json" ? new(default, () => new MemoryStream(Encoding.UTF8.GetBytes(table))) : null);
        try
        {
            using var game = new PlayedGame();
            foreach (var (model, board) in new[] { (GameConfig.NineModel, "nine-board"), (GameConfig.UsualModel, "board") })
            {
                GameScene.Instance.ChangeGameModel(model);
                Assert.Equal(board, GameConfig.ChessName);
            }
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    /// <summary>
    /// In turn: JSON that breaks off, an entry that is no object, a shape with type 9, and a form
    /// without a filled cell.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("""{"blockArray": [{"id": 1, "type": 1, "count": 1, "form": [[1]]}, "1"]}""")]
    [InlineData("""{"blockArray": [{"id": 19, "type": 9, "count": 1, "form": [[1]]}]}""")]
    [InlineData("""{"blockArray": [{"id": 1, "type": 1, "count": 1, "form": [[0]]}]}""")]
    public void There_are_shapes_to_play_with_whatever_their_table_says(string shapes)
    {
        ContentFiles.Lay(path => path == "tables/blockData_all.json" ? new(default, () => new MemoryStream(Encoding.UTF8.GetBytes(shapes))) : null);
        try
        {
            // A bad table may not be taken over in part: the second case has a good entry before
            // the bad one, yet Load must return as many shapes as Current has.
            Assert.Equal(ShapeTable.Current.Count, ShapeTable.Load().Count);
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    /// <summary>
    /// A version or an end that can't be read asks for nothing. With 10.0 the end decides: once it
    /// has passed the update is a must, before that it is only offered.
    /// </summary>
    [Theory]
    [InlineData("2.10.7", "2020-1-1", "game")]
    [InlineData("3.0", "2020-1-1", "game")]
    [InlineData("next", "2020-1-1", "game")]
    [InlineData("10.0", "soon", "game")]
    [InlineData("10.0", "31-12-2026", "game")]
    [InlineData("10.0", "2026-5-4", "upgrade_must_text")]
    [InlineData("10.0", "2026-10-1", "upgrade_text")]
    public void Only_a_game_that_is_too_old_asks_for_an_update(string version, string end, string shown)
    {
        // With three dollar signs only triple braces are filled in, so the single ones of the JSON
        // can stand as they are.
        using var game = new PlayedGame($$$"""
            {"settings": {"Application.CheckVersion.Version": "{{{version}}}", "Application.CheckVersion.EndTime": "{{{end}}}"}}
            """, start: false);
        game.Begin();
        game.Run(1);

        Assert.Equal(shown, IsOpen(game) ? "game" : game.Find("message").Get<Label>()!.Key!.Name);
        // Only the offer can be declined. The other button then leads into the game, and after 1.5
        // seconds the curtain must be gone too.
        if (shown != "upgrade_text") return;
        game.Click("other-button");
        game.Run(1.5);
        Assert.True(IsOpen(game));
        Assert.Empty(game.Stage.Kept.GetAll<Curtain>());
    }

    /// <summary>
    /// A regional code such as "zh-TW" finds its language, and "hu", for which there are no texts,
    /// gets the English ones.
    /// </summary>
    [Theory]
    [InlineData("fr", "latin", "Réessayer")]
    [InlineData("zh-TW", "chinese", "重试")]
    [InlineData("nb", "latin", "Prøv igjen")]
    [InlineData("hu", "latin", "Try again")]
    public void The_game_speaks_the_language_of_the_computer(string language, string logo, string again)
    {
        using var game = new PlayedGame(start: false) { Language = language };
        game.Begin();

        Assert.True(game.Find(logo).ActiveInTree);
        Assert.Equal(again, Localization.Localization.Get("try_again_button"));
    }

    /// <summary>
    /// This turns true when the scene is active, which can be before the curtain above it has gone.
    /// </summary>
    private static bool IsOpen(PlayedGame game) => game.Stage.Scenes.ActiveName == "gameScene";
}
