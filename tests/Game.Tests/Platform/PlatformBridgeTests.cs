/*
 * Checks what the static PlatformBridge makes of settings, topics, events and ids, and how
 * EventJournal writes its lines. Tests that use the bridge create a Player first: its constructor
 * resets the static state, writes the settings file and installs a DesktopSide as
 * PlatformBridge.Native, so later static calls answer from that file. Events the side reports are
 * gathered in player.Events, and Reports shows them as "channel name". Disposing the player resets
 * the static state again, so bridge calls belong inside its lifetime.
 */
using System.Text.Json.Nodes;
using Patio.Engine;

namespace Patio.Game.Tests;

public class PlatformBridgeTests
{
    [Theory]
    [InlineData("yes", false)]
    [InlineData("", true)]
    [InlineData(" TRUE ", true)]
    public void A_flag_that_is_none_is_false_and_an_unset_one_is_the_default(string text, bool expected)
    {
        // The default is true, so "yes" giving false shows that unreadable text doesn't fall back
        // to it. For the same reason " TRUE " must really have been read, spaces and capitals
        // included.
        using var player = Player.WithSetting("key", text);

        Assert.Equal(expected, PlatformBridge.getConfigBoolean("key", true));
    }

    [Theory]
    [InlineData("abc", 0)]
    [InlineData("+7", 7)]
    [InlineData("99999999999", 0)]
    [InlineData("", 60)]
    public void A_number_that_is_none_is_zero_and_an_unset_one_is_the_default(string text, int expected)
    {
        // 99999999999 is beyond int.MaxValue (2147483647) and ends as 0 like "abc", without an
        // exception. Only the empty text yields the default of 60.
        using var player = Player.WithSetting("key", text);

        Assert.Equal(expected, PlatformBridge.getConfigInt("key", 60));
    }

    [Theory]
    [InlineData("1,5", 1.5f)]
    [InlineData("1,000.5", 0f)]
    [InlineData("", 0.8f)]
    public void A_fraction_may_have_a_comma(string text, float expected)
    {
        // A comma is a decimal sign, never a thousands separator: "1,5" is 1.5, while "1,000.5" is
        // no number and gives 0.
        using var player = Player.WithSetting("key", text);

        Assert.Equal(expected, PlatformBridge.getConfigFloat("key", 0.8f));
    }

    [Fact]
    public void A_value_of_the_wrong_kind_brings_one_complaint_and_a_topic_its_default()
    {
        using var player = new Player("""{"settings": {"s": "many"}, "topics": {"t": {"number": "many", "flag": 3, "text": {"a": [1]}}}}""");
        // Log.Write is static, so the old delegate is kept and put back once the reads are done.
        var before = Log.Write;
        var lines = new List<string>();
        Log.Write = (_, line) => lines.Add(line);

        // ToList makes the reads happen here. Left lazy, they would run in the assertions, after
        // the log has been put back, and no line would be caught.
        var numbers = Enumerable.Range(0, 3).Select(_ => PlatformBridge.GetDoubleToTestNow("t", "number", 2.5)).ToList();
        var settings = Enumerable.Range(0, 3).Select(_ => PlatformBridge.getConfigFloat("s", 2.5f)).ToList();
        Log.Write = before;

        Assert.Equal([2.5, 2.5, 2.5], numbers);
        Assert.Equal([0, 0, 0], settings);
        // Six reads of two bad values leave two lines: one for each value, not for each read.
        Assert.Equal(2, lines.Count);
        Assert.True(PlatformBridge.GetBoolToTestNow("t", "flag", true));
        Assert.Equal("""{"a":[1]}""", PlatformBridge.GetStringToTestNow("t", "text", ""));
        Assert.Equal("none", PlatformBridge.GetStringToTestNow("t", "missing", "none"));
    }

    [Fact]
    public void The_shipped_settings_give_a_new_player_music()
    {
        using var player = new Player();

        // The fallback is false and the player's own file is {}, so true can only come from
        // settings found elsewhere.
        Assert.True(PlatformBridge.GetBoolToTestNow(GameConfig.AUDIO_MUSIC_DESIGN, "bgm_default_state", false));
    }

    [Fact]
    public void An_event_keeps_its_fields_and_text_that_is_no_object_drops_it()
    {
        using var player = new Player();

        // 0f / 0f is NaN, which JSON can't express; it must arrive as 0 instead of spoiling the
        // whole event.
        PlatformBridge.logESEvent("table", new Dictionary<string, object?> { ["whole"] = 12.0, ["share"] = 0f / 0f, ["text"] = "a\"b" });
        PlatformBridge.logESEvent("text", """{"a":1}""");
        PlatformBridge.logESEvent("plain");
        PlatformBridge.logESEvent("broken", "{a}");
        PlatformBridge.logESEvent("list", "[1]");

        // "broken" is no JSON and "list" is an array, so both events vanish entirely, while
        // "plain" is kept without having any fields.
        Assert.Equal(["ES table", "ES text", "ES plain"], player.Reports);
        Assert.Equal("""{"whole":12.0,"share":0,"text":"a\u0022b"}""", ((JsonObject)player.Events[0].Fields!).ToJsonString());

        // With this switch on, the text isn't parsed: "no answer" would otherwise be dropped like
        // "{a}", but here it arrives as the same string.
        GameConfig.OldEsSwitch = true;
        PlatformBridge.logESEvent("Consent_Fail", "no answer");
        Assert.Equal("no answer", player.Events[^1].Fields);
    }

    [Theory]
    [InlineData("false", new[] { "ES App_Open_BackTo" })]
    [InlineData("true", new[] { "ES App_Open", "ES App_Open_BackTo" })]
    public void Debug_events_are_dropped_unless_debugging_is_on(string enable, string[] expected)
    {
        using var player = new Player($$$"""
            {"settings": {"Application.DebugEvents.Enable": {{{enable}}}, "Application.DebugEvents.Events": ["App_Open"]}}
            """);

        // App_Open_BackTo begins with the listed name and still gets through, so names are
        // compared whole and not by their beginning.
        PlatformBridge.logESEvent("App_Open");
        PlatformBridge.logESEvent("App_Open_BackTo");

        Assert.Equal(expected, player.Reports);
    }

    [Fact]
    public void The_journal_has_one_line_of_json_for_each_event()
    {
        using var folder = new TemporaryFolder();
        // The inner block disposes the journal before the file is read, so that its lines are
        // written and the file is closed.
        using (var journal = new EventJournal(folder.File("journal")))
        {
            journal.Write(new("App", "open", null));
            // The line break in the name has to be escaped, or this event would take two lines.
            // The 2.0 keeps its decimal, and the null fields above become {}.
            journal.Write(new("Topic", "show\n", new { topic = "t", value = 2.0 }));
        }

        Assert.Equal(
            ["""{"channel":"App","name":"open","fields":{}}""", """{"channel":"Topic","name":"show\n","fields":{"topic":"t","value":2.0}}"""],
            File.ReadAllLines(folder.File("journal")));
    }

    [Fact]
    public void A_journal_on_a_full_disk_loses_its_lines_and_stops_nobody()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "Only Linux has a disk that is always full");
        using var journal = new EventJournal("/dev/full");

        // Nothing is asserted: the test passes if neither the writes nor the Dispose at the end
        // throws, though the device refuses all data.
        journal.Write(new("App", "open", null));
        journal.Write(new("App", "open", null));
    }

    [Fact]
    public void A_player_keeps_the_same_id()
    {
        using var player = new Player();
        var id = PlatformBridge.getDeviceId();

        // A second side replaces the first while the data folder stays, so the id must not live in
        // the side object alone.
        PlatformBridge.Native = new DesktopSide();

        Assert.Equal(id, PlatformBridge.getDeviceId());
        Assert.Equal($"{id}|UUID", PlatformBridge.GetNewCustomerUserIdAndType());
    }

    [Theory]
    [InlineData("a1", "a1")]
    [InlineData("a|1", "")]
    [InlineData("", "")]
    public void An_id_that_can_not_be_told_from_its_kind_is_none(string id, string expected)
    {
        using var player = new Player();

        // The id is joined to its kind with "|", as in "id|UUID", so an id containing that sign
        // couldn't be split again and counts as none.
        PlatformBridge.Native = new DesktopSide { Device = new() { DeviceId = id } };

        Assert.Equal(expected, PlatformBridge.GetCustomerUserId());
    }
}
