/*
 * Checks which user properties SteerLaneTag.SetCustomUserTag derives from the names of a campaign
 * and an ad set, and that they are reported only once. The lookup passed to it plays the
 * attribution data, and the results are read from the player's events on the "Property" channel,
 * in order.
 */
using HotFixTag;

namespace Patio.Game.Tests;

public sealed class SteerLaneTagTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("my_install_test", "video_tier1", "campaign_method_tag install,adset_type video,adset_type_sub tier1,media_source_tag net,adset_client video_tier1")]
    [InlineData("abc_E_level10_v2", "video", "campaign_method_tag event,campaign_submethod_tag level10,adset_type video,adset_type_sub null,media_source_tag net,adset_client video")]
    [InlineData("abc_R_", "", "campaign_method_tag roas,adset_type null,adset_type_sub null,media_source_tag net,adset_client null")]
    public void An_advertisement_is_told_once(string campaign, string set, string expected)
    {
        // The second round repeats the same answers and must add nothing. In "abc_E_level10_v2"
        // the E means event and the next part is the submethod; "video_tier1" splits into type and
        // subtype, and a missing part is reported as the text "null".
        for (var time = 0; time < 2; time++)
            SteerLaneTag.SetCustomUserTag(key => key switch { "campaign" => campaign, "adset" => set, "media_source" => "net", _ => "" });

        Assert.Equal(expected, string.Join(',', Properties()));
    }

    /// <summary>
    /// The value is read by reflection, so the reported fields need a property called exactly
    /// "value".
    /// </summary>
    private IEnumerable<string> Properties() => player.Events.Where(report => report.Channel == "Property")
        .Select(report => $"{report.Name} {report.Fields!.GetType().GetProperty("value")!.GetValue(report.Fields)}");
}
