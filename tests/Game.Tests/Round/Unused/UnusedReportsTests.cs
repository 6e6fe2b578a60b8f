/*
 * Asks for topic checksums, one of which is fixed while two others must differ, and checks that
 * the four topic texts parse as JSON.
 */
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class UnusedReportsTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Groups_of_settings_are_named_by_numbers()
    {
        var topics = new TopicEsDataManager();

        Assert.Equal("00000000000000", topics.GetTopicMD5(TopicType.easymode_diff));
        // Already reported before the value of uidesign is asked for below.
        Assert.Contains("ES UI_DesignMD5", player.Reports);
        Assert.NotEqual(topics.GetTopicMD5(TopicType.uidesign), topics.GetTopicMD5(TopicType.uimode));
        foreach (var text in new[] { GameConfig.EasyModeDiffTopic, GameConfig.TheNewScoreTopic, GameConfig.JigsawImportTopic, GameConfig.InterAdsTopic }) Assert.NotNull(Json.Parse(text!));
    }
}
