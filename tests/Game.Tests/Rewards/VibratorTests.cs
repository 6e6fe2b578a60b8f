/*
 * Checks when the gamepad shakes and for how long, with a Motor that writes down each shake
 * instead of making it. Hold connects that motor and turns vibration on; then a test broadcasts a
 * game event, runs game time and reads the list. Two tests need no motor, as they ask
 * VibratorPatterns and VibratorData directly how settings become patterns and delays.
 */
using HotFixTag;
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

/// <summary>Somebody holds a gamepad.</summary>
public sealed class VibratorTests : IDisposable
{
    private readonly PlayedGame game = new();
    private readonly Motor motor = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Buttons_tick_and_stars_tick_as_often_as_there_are()
    {
        Hold();
        EventCenter.Broadcast(EventId.Button_click);
        Assert.Single(motor.Shakes);

        EventCenter.Broadcast(EventId.GetStar, 3);
        game.Run(1);
        // One shake is from the button. Of the four that follow the stars, one comes within the
        // first second and three within the next.
        Assert.Equal(2, motor.Shakes.Count);
        game.Run(1);
        Assert.Equal(5, motor.Shakes.Count);

        RecordData.lData.vibratorSwitch = false;
        EventCenter.Broadcast(EventId.Button_click);
        Assert.Equal(5, motor.Shakes.Count);
    }

    /// <summary>
    /// Day 1 meets just the session rule for 3 to 4, so 500 - 200 = 300. From day 2 on the rule
    /// with the open end -1 joins in: 500 + 400 - 200 = 700. Session 4 lies outside 1 to 3, so the
    /// 9 is not added. In the mode of six numbers the 500 comes out as 200, which is 400 - 200
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(1, "0, 500, 1, 0", "0,300,1,0")]
    [InlineData(2, "0, 500, 1, 0", "0,700,1,0")]
    [InlineData(9, "0, 500, 1, 0", "0,700,1,0")]
    [InlineData(9, "0, 50, 1, 0", "0,250,1,0")]
    [InlineData(9, "0, 500, 1, 5, 1, 5", "0,200,1,5,1,5")]
    public void Rules_change_the_first_rest_and_add_up(int day, string mode, string pattern)
    {
        VibratorPatterns patterns = new(
            new() { loginNumberDay = day - 1, sessionCount = 4 },
            $$$"""{"pick_block": {"mode": [{{{mode}}}]}, "combo1": {"mode": "x"}, "combo2": {"mode": [1.5]}}""",
            """{"scale": [{"day": [2, -1], "para": {"pick_block": 400}}, {"session": [3, 4], "para": {"pick_block": -200}}, {"session": [1, 3], "para": {"pick_block": 9}}, {"round": [1]}]}""");

        Assert.Equal(pattern, patterns.AllDatas["pick_block"].Data);
        Assert.DoesNotContain("combo2", patterns.AllDatas.Keys);
    }

    /// <summary>
    /// A single number holds for any count. A list is read in pairs of highest count and delay: 5
    /// things still get 30, and 6 fall to the next pair, up to 100, and get 10. An empty list means
    /// no delay.
    /// </summary>
    [Theory]
    [InlineData("50", 3, 50)]
    [InlineData("50", 300, 50)]
    [InlineData("[5, 30, 100, 10]", 5, 30)]
    [InlineData("[5, 30, 100, 10]", 6, 10)]
    [InlineData("[]", 6, 0)]
    public void Many_things_follow_each_other_faster(string delay, int count, int milliseconds) =>
        Assert.Equal(milliseconds, VibratorData.Read(Json.Parse($$"""{"mode": [1, 0], "multiple_vibration_delay": {{delay}}}""")!).DelayFor(count));

    [Fact]
    public void Other_patterns_go_to_the_motor_as_they_are()
    {
        game.Settings = """{"topics": {"topic-shake-control": {"shake_control": {"vibration_mode": "motor", "combo5": {"mode": [0, 40, 20, 80], "repeat": -1}}}}}""";
        game.Start();
        Hold();

        EventCenter.Broadcast(EventId.ClearCount, 5);
        game.Run(0.5);

        // Rests and shakes take turns in a mode, beginning with a rest, so 0, 40, 20, 80 reaches
        // the motor as 40 and 80.
        Assert.Equal([40, 80], motor.Shakes);
    }

    [Fact]
    public void Rules_for_a_day_hold_from_its_first_moment()
    {
        game.Settings =
            """
            {"topics": {"topic-shake-control": {
              "shake_control": {"vibration_mode": "motor", "combo5": {"mode": [0, 40, 20, 80], "repeat": -1}},
              "scale": {"scale": [{"day": [2, 2], "para": {"combo5": 100}}, {"day": [3, 3], "para": {"combo5": 200}}]}
            }}}
            """;
        // One day on, the game starts on day 2, so the first shake is 40 + 100 = 140 and the
        // second stays 80.
        game.Clock.Turn(TimeSpan.FromDays(1));
        game.Start();
        Hold();
        EventCenter.Broadcast(EventId.ClearCount, 5);
        game.Run(0.5);

        // The next day begins while the game is paused and nothing is started anew, so coming back
        // has to be enough to bring in the rule for day 3: 40 + 200 = 240.
        game.Stage.Pause(true);
        game.Clock.Turn(TimeSpan.FromDays(1));
        game.Stage.Pause(false);
        EventCenter.Broadcast(EventId.ClearCount, 5);
        game.Run(0.5);

        Assert.Equal([140, 80, 240, 80], motor.Shakes);
    }

    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void The_menu_asks_about_it_where_the_settings_want_it(string isWanted)
    {
        game.Settings = """{"topics": {"topic-shake-control": {"switch": true}}}""".Replace("true", isWanted);
        game.Start();
        Hold();
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        Assert.Equal(isWanted == "true", game.Find("vibratorButton").ActiveInTree);
    }

    [Fact]
    public void Who_begins_a_level_anew_has_not_lost_it()
    {
        game.EnterLevel(3);
        Hold();
        GameScene.Instance.ReplayGame();
        game.Run(3);
        // A shake here would mean that starting over was taken for a loss. The real loss below
        // shows that the motor would have felt one.
        Assert.Empty(motor.Shakes);

        ((JourneyScreen)GameScene.Instance.Screen).Lose();
        game.Run(1);
        Assert.NotEmpty(motor.Shakes);
    }

    /// <summary>
    /// The assertion at the end matters for tests that expect no shakes: without it they would also
    /// pass when no motor is connected.
    /// </summary>
    private void Hold()
    {
        ((DesktopSide)PlatformBridge.Native).Rumble = motor;
        RecordData.lData.vibratorSwitch = true;
        Assert.True(PlatformBridge.CanVibrate);
    }

    private sealed class Motor : IRumble
    {
        public List<int> Shakes { get; } = [];

        public bool IsConnected => true;

        public void Shake(float strength, int milliseconds) => Shakes.Add(milliseconds);
    }
}
