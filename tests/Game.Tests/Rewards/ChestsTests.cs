/*
 * Gives the player points and clicks, lets the headless game run, and compares the record with
 * what the screen shows. The record changes first and the labels and jars follow after some
 * running time, so the length of each Run matters. A test that needs other settings assigns them
 * and calls Start, which closes the running program and writes the settings file before the next
 * one begins.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Two jars for 100 points each and one for 200, as built in. The first has one turn, the last has two.</summary>
public sealed class ChestsTests : IDisposable
{
    /// <summary>
    /// A full row costs 100 + 100 + 200 = 400 points and pays 1 + 1 + 2 = 4 turns.
    /// </summary>
    private const string prices = """{"settings": {"Application.Chest.smallPoints": "100", "Application.Chest.bigPoints": "200", "Application.Chest.bigTurns": "2"}}""";

    /// <summary>
    /// xUnit builds a new instance for each case, so none sees the points or the data folder of
    /// another.
    /// </summary>
    private readonly PlayedGame game = new(prices);

    /// <summary>
    /// As a property it looks the record up at each use, so after a restart it gives the one that
    /// is current then.
    /// </summary>
    private static RecordData.HighFrequencyData Record => RecordData.hData;

    private float Gold => game.Find("chest-bar-gold").Get<Picture>()!.Fill;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_jar_opens_when_its_points_are_there_and_then_there_are_new_ones()
    {
        List<(int Points, int Turns, int Open)> seen = [];
        // The sums are 60, 100, 190, 200, 399, 400, 499 and 500. Jars open at 100, 200 and 400.
        // The third sets the open count back to 0 and pays two turns, and 500 opens the first of
        // the new row.
        foreach (var points in (int[])[60, 40, 90, 10, 199, 1, 99, 1])
        {
            ScoreManager.Instance.addScore(points);
            seen.Add((points, Record.rotateBlockGroupCount, Record.UnlockedBox));
        }

        Assert.Equal([(60, 0, 0), (40, 1, 1), (90, 1, 1), (10, 2, 2), (199, 2, 2), (1, 4, 0), (99, 4, 0), (1, 5, 1)], seen);
        // Four jars have been reported by then, one of them from the new row, which is taken off.
        Assert.Equal(3, game.Reports.Count(report => report == "ES ChestGet") - 1);
    }

    [Fact]
    public void Many_points_open_one_jar_and_the_next_points_another()
    {
        // 250 points would pay for two jars, but one call opens only one. The rest is kept, so a
        // single point is enough for the second.
        ScoreManager.Instance.addScore(250);
        Assert.Equal(1, Record.UnlockedBox);

        ScoreManager.Instance.addScore(1);
        Assert.Equal(2, Record.UnlockedBox);
    }

    /// <summary>There were more of them with other settings, or a number in the record is damaged.</summary>
    [Theory]
    [InlineData(3, 2)]
    [InlineData(1_000_000, 2)]
    [InlineData(-5, 2)]
    [InlineData(0, -5)]
    [InlineData(204, 205)]
    public void More_open_jars_than_there_are_leave_a_next_one(int open, int small)
    {
        (Record.UnlockedBox, Record.currentChestSmallNumber) = (open, small);

        // The points come in several calls because one call opens one jar at a time. The 400 would
        // pay for a whole row if the record were in order.
        foreach (var points in (int[])[400, 1, 1, 1]) ScoreManager.Instance.addScore(points);

        // With three jars only 0, 1 or 2 can be open, since the third begins a new row.
        Assert.InRange(Record.UnlockedBox, 0, 2);
        Assert.InRange(Record.rotateBlockGroupCount, 1, 5);
    }

    [Fact]
    public void The_way_to_a_jar_goes_on_in_the_next_round_and_a_move_that_was_undone_counts_once()
    {
        game.Lay([16, 1, 7]);
        ScoreManager.Instance.addScore(60);
        GameScene.Instance.ReplayGame();
        game.Run(2);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        ScoreManager.Instance.addScore(30);

        // A square of four, taken back.
        game.Lay([16, 1, 7], score: 30);
        game.Place(0, 4, 4);
        game.Click("undo-button");
        Assert.Equal(3, game.Pieces.Count);
        // 60 points from the round before and 30 from this one. Those of the undone square are
        // gone again, so the first jar still lacks exactly 10.
        Assert.Equal(90, Record.firstCurrScore + Record.CurrProgressScore);

        ScoreManager.Instance.addScore(9);
        Assert.Equal(0, Record.UnlockedBox);
        ScoreManager.Instance.addScore(1);
        Assert.Equal(1, Record.UnlockedBox);
    }

    [Fact]
    public void A_jar_is_paid_for_before_it_opens_and_its_turn_flies_to_the_tool()
    {
        ScoreManager.Instance.addScore(100);
        // Closed before any time has passed in which the jar could be shown opening. The record
        // alone has to bring the turn and the open jar back.
        game.Close();
        game.Start();
        game.Run(1);
        Assert.Equal((1, true), (Record.rotateBlockGroupCount, game.Find("chest-1").Find("open")!.Active));
        Assert.Equal("×1", game.Find("rotate-count").Get<Label>()!.Text);
        var first = Gold;

        ScoreManager.Instance.addScore(100);
        game.Run(0.3);
        // The second turn is in the record already, but the label waits until it has arrived at
        // the tool.
        Assert.Equal("×1", game.Find("rotate-count").Get<Label>()!.Text);
        game.Run(4);
        Assert.Equal("×2", game.Find("rotate-count").Get<Label>()!.Text);
        Assert.True(game.Find("chest-2").Find("open")!.Active);
        // The bar's fill grows by the same amount for each of the first two jars, so two open ones
        // give twice the value noted with one.
        Assert.Equal(2 * first, Gold, 0.01);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_jar_rings_for_who_is_still_there(bool stays)
    {
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        ScoreManager.Instance.addScore(100);
        if (!stays) game.Click("home-button");
        game.Run(3);

        // The jar is open in the record either way. Leaving by the home button only takes away its
        // two sounds.
        Assert.Equal((1, stays, stays), (Record.UnlockedBox, heard.Contains("jar-shake"), heard.Contains("jar-open")));
    }

    [Fact]
    public void Points_of_levels_open_nothing()
    {
        GameScene.Instance.ChangeGameModel(301);
        game.Run(1);

        // In the usual round this would be enough for many jars. Here the count of open jars and
        // turns must still be 0 after the way back.
        ScoreManager.Instance.addScore(5000);

        Assert.False(game.Find("shelf").Active);
        // The assignment is evaluated first, so GameConfig.GameModel has its new value before
        // ChangeGameModel is called with it.
        GameScene.Instance.ChangeGameModel(GameConfig.GameModel = 6);
        game.Run(1);
        Assert.Equal((true, 0, 0), (game.Find("shelf").Active, Record.UnlockedBox, Record.rotateBlockGroupCount));
    }

    [Fact]
    public void Jars_with_keys_pay_keys_and_a_hundred_of_them_buy_turns_ten_times_a_round()
    {
        game.Settings = """{"settings": {"Application.Chest.smallPoints": "100", "Application.Chest.item": "keys"}}""";
        game.Start();
        game.Run(1);
        Record.HasKeyNumber = 1104;
        ScoreManager.Instance.addScore(100);
        Assert.Equal((1105, 0), (Record.HasKeyNumber, Record.rotateBlockGroupCount));
        game.Run(4);
        Assert.Equal("1105", game.Find("key-count").Get<Label>()!.Text);

        game.Click("key-counter");
        game.Run(1);
        game.Click("exchange-button");
        Assert.InRange(Record.rotateBlockGroupCount, 8, 15);
        game.Run(3);
        // The click has bought once and nine more exchanges follow. 1105 keys would pay for
        // eleven, but the limit of ten stops the loop and leaves 1105 - 1000 = 105. At 8 to 15
        // turns each, ten of them bring 80 to 150.
        while (KeyExchange.Buy() > 0) { }
        Assert.Equal((105, 10), (Record.HasKeyNumber, Record.KeyExchangesNumber));
        Assert.InRange(Record.rotateBlockGroupCount, 80, 150);

        game.Click("exchange-button");
        game.Run(1);
        Assert.Equal("0", game.Find("number-text").Get<Label>()!.Text);
    }

    [Theory]
    [InlineData("rotate")]
    [InlineData("keys")]
    public void A_jar_with_nothing_to_take_hops_when_it_is_clicked(string item)
    {
        // With three dollar signs only triple braces are filled in, so the single and double
        // braces of the JSON stay as they are.
        game.Settings = $$$"""{"settings": {"Application.Chest.item": "{{{item}}}"}}""";
        game.Start();
        game.Run(1);
        var jar = game.Find("chest-1");
        var rest = jar.WorldPosition;

        game.Click(jar.ToWorld(jar.Bounds.Center));
        // Short enough to catch the jar in the middle of its hop.
        game.Run(0.1);

        Assert.NotEqual(rest, jar.WorldPosition);
        Assert.Single(game.Reports, "ES ChestClick");
    }

    [Fact]
    public void While_a_jar_shows_what_keys_have_bought_a_click_only_says_how_often_more_they_can()
    {
        Record.HasKeyNumber = 200;
        PopupManger.Instance.show(DudoZuza.PopupBoxMain);
        game.Run(1);
        game.Click("exchange-button");
        game.Run(0.5);
        // 200 keys would pay for two exchanges, but half a second after the first one its gain is
        // still being shown. This click must leave 100 keys and nine exchanges.
        game.Click("exchange-button");
        game.Run(1);

        Assert.Equal((100, "9"), (Record.HasKeyNumber, game.Find("number-text").Get<Label>()!.Text));
    }

    [Fact]
    public void From_the_keys_a_way_leads_to_the_board_of_nine_where_there_is_one_and_back()
    {
        game.Settings = """{"settings": {"Application.NineBoxes.Switch": "true"}}""";
        game.Start();
        game.Run(1);
        // The order counts: the second button is pressed on the board of nine, to which the first
        // has led.
        foreach (var (button, board) in new[] { ("nine-button", GameConfig.NineModel), ("classic-button", GameConfig.UsualModel) })
        {
            PopupManger.Instance.show(DudoZuza.PopupBoxMain);
            game.Run(1);
            game.Click(button);
            game.Run(1);
            Assert.Equal((board, null), (GameConfig.GameModel, PopupManger.Instance.IsExistDialog(DudoZuza.PopupBoxMain)));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_jar_may_wait_for_a_click_and_pays_once_even_if_nobody_clicks(bool isClicked)
    {
        game.Settings = """{"settings": {"Application.Chest.smallPoints": "100", "Application.Chest.autoOpen": "0"}}""";
        game.Start();
        game.Run(1);
        ScoreManager.Instance.addScore(100);
        game.Run(3);
        // The jar counts as open as soon as its points are there, but its turn is not paid yet.
        Assert.Equal((1, 0), (Record.UnlockedBox, Record.rotateBlockGroupCount));

        if (isClicked)
        {
            game.Click(game.Find("chest-1").Find("shaking")!.WorldPosition + new System.Numerics.Vector2(0, 10));
            Assert.Equal(1, Record.rotateBlockGroupCount);
            game.Run(4);
            Assert.True(game.Find("chest-1").Find("open")!.Active);
        }

        // After a click the restart must not pay a second time, and without one it has to make up
        // for the payment. Both ways end with one turn.
        game.Close();
        game.Start();
        game.Run(4);
        Assert.Equal((1, 0), (Record.rotateBlockGroupCount, Record.GetRotateCountAnim));
    }

    [Fact]
    public void Turns_of_a_waiting_jar_that_came_to_him_at_home_leave_it_open()
    {
        game.Settings = """{"settings": {"Application.Chest.smallPoints": "100", "Application.Chest.autoOpen": "0"}}""";
        game.Start();
        game.Run(1);
        ScoreManager.Instance.addScore(100);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(3);
        PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);

        // The turn was paid while the popup for home was open, so the jar no longer waits.
        Assert.Equal((1, true), (Record.rotateBlockGroupCount, game.Find("chest-1").Find("open")!.Active));
        // A click on the open jar must not pay again.
        game.Click(game.Find("chest-1").Find("open")!.WorldPosition + new System.Numerics.Vector2(0, 10));
        game.Run(3);
        Assert.Equal(1, Record.rotateBlockGroupCount);
        Assert.DoesNotContain("ES RotateGet", game.Reports);
    }

    [Fact]
    public void With_keys_the_big_jar_costs_as_many_points_as_the_others()
    {
        // The closing braces occur once in the text, so the replacement adds one more setting
        // before its end. The value of bigPoints stays 200.
        game.Settings = prices.Replace("}}", """, "Application.Chest.item": "keys"}}""");
        game.Start();
        game.Run(1);

        foreach (var _ in (int[])[1, 2, 3]) ScoreManager.Instance.addScore(100);

        // 300 points have opened all three jars, which pay 1 + 1 + 2 keys.
        Assert.Equal(4, Record.HasKeyNumber);
    }
}
