using HotFixTag;
using HotFixTag.UserTag;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class UnusedReportsTests : IDisposable
{
    private readonly Player player = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("my_install_test", "video_tier1", "campaign_method_tag install,adset_type video,adset_type_sub tier1,media_source_tag net,adset_client video_tier1")]
    [InlineData("abc_E_level10_v2", "video", "campaign_method_tag event,campaign_submethod_tag level10,adset_type video,adset_type_sub null,media_source_tag net,adset_client video")]
    [InlineData("abc_R_", "", "campaign_method_tag roas,adset_type null,adset_type_sub null,media_source_tag net,adset_client null")]
    public void An_advertisement_is_told_once(string campaign, string set, string expected)
    {
        for (var time = 0; time < 2; time++)
            SteerLaneTag.SetCustomUserTag(key => key switch { "campaign" => campaign, "adset" => set, "media_source" => "net", _ => "" });

        Assert.Equal(expected, string.Join(',', Properties()));
    }

    [Theory]
    [InlineData(new[] { 1000, 2000, 3000 }, "level_tag level_tag_high")]
    [InlineData(new[] { 8250, 8250 }, "level_tag level_tag_super")]
    [InlineData(new[] { 0 }, null)]
    public void A_new_player_is_graded_by_the_average_of_three_rounds(int[] scores, string? expected)
    {
        RecordData.lData.surverGameOverCout = 3;
        High.FrontNRoundScore = [.. scores[..^1]];
        High.oldScore = scores[^1];

        UserTagManager.Instance.AddCurrentRoundScore();

        Assert.Equal(expected, Properties().SingleOrDefault());
        Assert.Equal(expected is null, player.Reports.Contains("ES UserLevelTag_New"));
    }

    [Fact]
    public void Later_the_last_days_tell_how_much_somebody_plays()
    {
        (RecordData.lData.LoginDay, RecordData.lData.loginNumberDay, RecordData.lData.surverGameOverCout) = (Surroundings.Now.Date, 5, 30);
        (High.FrontNRoundPlaceCount, High.OneDayPlaceBlockGroupCount, High.FrontNRoundScore) = ([9000, 100, 100, 100, 100, 100, 100], 800, [3500]);

        UserTagManager.Instance.OneDayFirstOpenAppCheckUserTag();

        Assert.Equal(["level_tag level_tag_high", "play_tag play_tag_mid"], Properties());
        Assert.Equal(7, High.FrontNRoundPlaceCount.Count);
    }

    [Fact]
    public void Groups_of_settings_are_named_by_numbers()
    {
        var topics = new TopicEsDataManager();

        Assert.Equal("00000000000000", topics.GetTopicMD5(TopicType.easymode_diff));
        Assert.Contains("ES UI_DesignMD5", player.Reports);
        Assert.NotEqual(topics.GetTopicMD5(TopicType.uidesign), topics.GetTopicMD5(TopicType.uimode));
        foreach (var text in new[] { GameConfig.EasyModeDiffTopic, GameConfig.TheNewScoreTopic, GameConfig.JigsawImportTopic, GameConfig.InterAdsTopic }) Assert.NotNull(Json.Parse(text!));
    }

    private IEnumerable<string> Properties() => player.Events.Where(report => report.Channel == "Property")
        .Select(report => $"{report.Name} {report.Fields!.GetType().GetProperty("value")!.GetValue(report.Fields)}");
}
