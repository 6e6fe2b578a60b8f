/*
 * Checks what EventDataManger answers under different remote settings, and which reports it sends
 * to which channel. A Player supplies the settings and collects the reports as "channel name"
 * texts. Topic and Settings write a configuration and refresh the native side, so they must come
 * before the question they are meant to affect. Where reports need the player's consent, Agree
 * comes first. High gives direct access to the record data from which some reports are worked out.
 */
namespace Patio.Game.Tests;

public sealed class EventDataMangerTests : IDisposable
{
    private readonly Player player = new();

    /// <summary>
    /// Looked up at each use instead of being kept, so the tests talk to the instance that is
    /// current at that moment.
    /// </summary>
    private static EventDataManger Facade => EventDataManger.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Without_any_remote_value_the_built_in_difficulty_holds()
    {
        Assert.Equal(1, Facade.GetDiffLevel());
        Assert.Equal(5, Facade.DifficultType());
        Assert.StartsWith("1:0.13;2:0.25", Facade.getBlockDifficultLevel());
        Assert.InRange(Facade.getDifficultClearCount(), 2, 4);
        Assert.InRange(Facade.getDifficultHelpCount(), 5, 6);
    }

    [Theory]
    [InlineData(0, "1:0.7;2:0.65")]
    [InlineData(1, "1:0.7;2:0.65")]
    [InlineData(2, "middle")]
    [InlineData(8, "middle")]
    [InlineData(4, "1:0.13;2:0.25")]
    public void The_kind_of_difficulty_picks_the_table_of_chances(int type, string expected)
    {
        GameFacts.DifficultySegments = () => ["first", "middle", "last"];
        GameFacts.PresetOfferModes = () => (0, 2);
        // The level loses its fraction: 2.9 counts as 2, which is the second segment, "middle".
        // Rounding would give "last".
        Topic(GameConfig.EASYMODE_DIFF_TOPIC_ID, $$"""{"diff_mode": {{type}}, "diff_level": 2.9}""");

        Assert.StartsWith(expected, Facade.getBlockDifficultLevel());
    }

    /// <summary>
    /// Levels count from 1 and segments from 0, so level 2 gives 1. Beyond the ends the nearest
    /// segment holds: 9 gives 2 and -2.9 gives 0. For int.MinValue the order of the steps matters,
    /// since taking 1 away before limiting it would wrap round to the largest number and give the
    /// last segment.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(9, 2)]
    [InlineData(-2.9, 0)]
    [InlineData(int.MinValue, 0)]
    public void A_level_beyond_the_segments_takes_the_nearest(double level, int expected)
    {
        GameFacts.DifficultySegments = () => ["a", "b", "c"];
        Topic(GameConfig.EASYMODE_DIFF_TOPIC_ID, $$"""{"diff_level": {{level}}}""");

        Assert.Equal(expected, Facade.GetBlockDifficultSegmentDataId());
    }

    /// <summary>
    /// The upper end is left out, so 3 to 4 can only give 3. A range that runs backwards or is no
    /// JSON falls back to 2 to 4.
    /// </summary>
    [Theory]
    [InlineData("""{"first": 3, "second": 4}""", 3, 3)]
    [InlineData("""{"first": 4, "second": 3}""", 2, 4)]
    [InlineData("never", 2, 4)]
    public void A_useless_range_leaves_the_built_in_one(string range, int least, int most)
    {
        Settings(new() { ["Application.DifficultPartten.Clear.DifficultClearCount"] = range });

        // The count may differ from call to call, so a single one would prove little.
        for (var i = 0; i < 20; i++) Assert.InRange(Facade.getDifficultClearCount(), least, most);
    }

    [Fact]
    public void One_moment_is_told_on_all_its_channels_in_order()
    {
        Agree();

        Facade.setting_click();

        Assert.Equal(["App setting_click", "AF setting_click", "Firebase setting_click", "ES setting_click", "FB setting_click"], player.Reports);
    }

    [Fact]
    public void Services_of_others_hear_nothing_unless_the_player_agrees()
    {
        Facade.store_page_show();
        Facade.startGameScene();
        Assert.Empty(player.Reports);

        Agree();
        Facade.store_page_show();
        Facade.startGameScene();
        Assert.Equal(["FB store_page_show", "Flurry game_start"], player.Reports);

        // Taking the consent back works at once: the same two calls add nothing to the two reports
        // from before.
        Consent.Decline();
        Facade.store_page_show();
        Facade.startGameScene();
        Assert.Equal(2, player.Events.Count);
    }

    [Fact]
    public void Text_of_a_player_can_not_break_a_report()
    {
        // Agree is not called here, because the ES reports are sent without it.
        Facade.SurveyEsData(["I \"like\" it", "more, please"]);
        Facade.ExceptionEvent("load", "no \\ file \"x\"\n");

        Assert.Equal(["ES Survey", "ES ExceptionEvent"], player.Reports);
        Assert.Equal("""{"I \u0022like\u0022 it":0,"more, please":0}""", player.Events[0].Fields!.ToString()!.ReplaceLineEndings("").Replace("  ", "").Replace(": ", ":"));
    }

    [Theory]
    [InlineData(1, new[] { "AF interstitial_1th", "FB interstitial_1th_fb" })]
    [InlineData(2, new string[0])]
    [InlineData(25, new[] { "AF interstitial_25th" })]
    public void Only_milestones_of_ads_are_told(int count, string[] expected)
    {
        Agree();

        Facade.LogAFInterstitialShowCount(count);

        // Firebase is left out of the comparison, so these cases say nothing about what it is
        // told.
        Assert.Equal(expected, player.Reports.Where(report => !report.StartsWith("Firebase")));
    }

    [Fact]
    public void A_high_score_is_told_once_in_a_lifetime()
    {
        High.bestScore = 16000;
        // EventDataManager is another class than the EventDataManger behind Facade. A score of
        // 16000 passes the marks 12000 and 15000 at once and both are told; 17000 passes no
        // further one, and the old ones are not repeated.
        EventDataManager.SendBestScoreEvent();
        High.bestScore = 17000;
        EventDataManager.SendBestScoreEvent();

        Assert.Equal(["AF best_score_12000", "AF best_score_15000"], player.Reports.Where(report => report.StartsWith("AF")));
    }

    [Fact]
    public void Play_time_is_told_in_steps_and_not_between_them()
    {
        // One step counts as told already. At 650.7 the next is not reached, so nothing is sent;
        // at 700.2 it is, and the counter goes to 2 so that the same step is not sent again.
        High.round_all_record_time = 1;
        High.round_all_inningtime = 650.7f;
        Facade.SendRoundAllInningTime();
        Assert.Empty(player.Reports);

        High.round_all_inningtime = 700.2f;
        Facade.SendRoundAllInningTime();
        Assert.Contains("AF round_all_inningtime_lt_600", player.Reports);
        Assert.Equal(2, High.round_all_record_time);
    }

    [Fact]
    public void Content_comes_from_one_place_until_the_program_ends()
    {
        Assert.Equal("here", Facade.getHotUpdatePath("pictures", "here"));

        // The question before this had only its default for an answer, and that does not settle
        // the place. The first configured value does: it stays "there" when the settings change
        // later. A kind that is not listed gets the default passed in.
        Settings(new() { ["Application.Resource"] = """{"pictures": "there"}""" });
        Assert.Equal(("there", "here"), (Facade.getHotUpdatePath("pictures", "here"), Facade.getHotUpdatePath("sounds", "here")));

        Settings(new() { ["Application.Resource"] = """{"pictures": "elsewhere"}""" });
        Assert.Equal("there", Facade.getHotUpdatePath("pictures", "here"));
    }

    /// <summary>
    /// Three things are needed before the services of others are told anything: a host for the
    /// reports, the consent, and the start of the tracking. None of them leaves a report of its
    /// own, so tests can compare the whole list afterwards.
    /// </summary>
    private void Agree()
    {
        Settings(new() { ["Application.AdEvents.Host"] = "https://reports.example" });
        Consent.Give();
        H5Tracker.H5TrackManager.Instance.Start();
    }

    /// <summary>
    /// The values go in as raw JSON, so they must be a complete JSON value.
    /// </summary>
    private void Topic(string id, string values)
    {
        player.Configure($$"""{"topics": { "{{id}}": {{values}} } }""");
        PlatformBridge.Native.Refresh();
    }

    private void Settings(Dictionary<string, string> settings)
    {
        // The name of the parameter becomes the key "settings" in the JSON, so renaming it would
        // change the configuration. Values that are JSON themselves are passed on as escaped
        // strings.
        player.Configure(System.Text.Json.JsonSerializer.Serialize(new { settings }));
        PlatformBridge.Native.Refresh();
    }
}
