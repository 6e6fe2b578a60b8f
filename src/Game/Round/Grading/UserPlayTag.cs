/*
 * Once a day, gives the player a play tag and sends it to the audience service. UserTagManager
 * first adds the previous day's piece count to the shared record, then calls the check here, which
 * picks one of two built-in plans by login day. The plan's ranges turn a number into a tag name,
 * and without a name nothing is sent.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Game;
using Tools;
using ZaroRivi;

namespace HotFixTag.UserTag;

/// <summary>How much a player plays: by today's rounds while he is new, and later by the pieces of his recent days.</summary>
public sealed partial class UserPlayTag
{
    private const string NewPlayers =
        """
        {"tags":[{"name":"play_tag_super","value":[15,-1]},{"name":"play_tag_high","value":[5,15]},{"name":"play_tag_mid","value":[2,5]},{"name":"play_tag_low","value":[0,2]}]}
        """;

    /// <summary>
    /// Range has no property for ageday_range, so the serializer skips it; LastNewDay draws the
    /// line between new and old players.
    /// </summary>
    private const string OldPlayers =
        """
        {"daily_round_num_range":{"ageday_range":[2,-1],"ma_window":7},"tags":[{"name":"play_tag_super","value":[1800,-1]},{"name":"play_tag_high","value":[500,1800]},
        {"name":"play_tag_mid","value":[180,500]},{"name":"play_tag_low","value":[0,180]}]}
        """;

    private const int LastNewDay = 1;

    private readonly Plan newPlayers = JsonSerializer.Deserialize(NewPlayers, PlayPlansJson.Default.Plan)!;
    private readonly Plan oldPlayers = JsonSerializer.Deserialize(OldPlayers, PlayPlansJson.Default.Plan)!;

    /// <summary>Days to remember.</summary>
    public int FrontRoundPlaceCount => oldPlayers.daily_round_num_range!.ma_window;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void OneDayFirstOpenAppCheckUserTag()
    {
        if (TimeTools.GetLoginDay(false) <= LastNewDay)
        {
            Tell(TagData.Find(newPlayers.tags, High.oneDayShowGameOverCount));
            return;
        }

        var days = High.FrontNRoundPlaceCount.Take(FrontRoundPlaceCount).ToArray();
        // The tag follows the whole-number average per remembered day: 600, 0 and 300 pieces give
        // 900 / 3 = 300, within the mid range. An empty list also sums to 0, so it takes the
        // logging branch and is never divided by.
        if (days.Sum() != 0) Tell(TagData.Find(oldPlayers.tags, days.Sum() / days.Length));
        else PlatformBridge.Events?.Log("UserPlayTagError", new
        {
            PlaceCountList = $"{High.FrontNRoundPlaceCount.Count}",
            PlaceCount = $"{days.Sum()}",
            MaxWindow = $"{FrontRoundPlaceCount}",
            SteerlaneData = Json.Parse(OldPlayers),
        });
    }

    private static void Tell(string? tag)
    {
        if (tag is not null) QXCustomAudienceProperty.send_play_tag(tag);
    }

    /// <summary>
    /// Property names must equal the JSON keys. NewPlayers has no daily_round_num_range, so it is
    /// null there, and only the old plan's may be read.
    /// </summary>
    private sealed record Plan(Range? daily_round_num_range, TagData[] tags);

    private sealed record Range(int ma_window);

    [JsonSerializable(typeof(Plan))]
    private sealed partial class PlayPlansJson : JsonSerializerContext;
}
