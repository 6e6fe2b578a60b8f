using System.Text.Json;
using System.Text.Json.Nodes;
using Patio.Game;

namespace KVF;

/// <summary>
/// Sends what happens to the server that the settings name, for as long as the player agrees. A record is made at once, since a
/// moment later the game is another; all that takes time is done elsewhere.
/// </summary>
public sealed class AsyncThread : IEventPipeline
{
    private static int eventId;

    private readonly ESDataSender sender;
    private readonly bool sendsAdData = PlatformBridge.getConfigBoolean("Application.GED.Enable", false);

    static AsyncThread() => StaticState.OnReset(static () => eventId = 0);

    private AsyncThread(ESDataConfig config) => sender = new(config);

    /// <summary>Begins if the player has agreed before, and goes by his answer from now on.</summary>
    public static void FollowConsent()
    {
        Consent.Changed += Follow;
        Follow();
    }

    public void Submit(string name, JsonObject? fields) => Send(ESDataBase.GenerateData(eventId++, name, fields));

    public void SubmitBaseData()
    {
        if (!sendsAdData) return;
        StoredSettings.SetString("SubmitBaseDataTime", $"{Tools.TimeTools.GetCurrentMSTime()}");
        Send(ESDataBase.GenerateBaseData());
    }

    public void SubmitAdData(string json, string adChance, bool banner)
    {
        if (!sendsAdData) return;
        try
        {
            Send(ESDataBase.GenerateAdData(json, adChance, banner));
        }
        catch (JsonException exception)
        {
            Complaints.Once($"An ad isn't reported: {exception.Message}");
        }
    }

    public void Finish(TimeSpan patience) => sender.Finish(patience);

    private static void Follow()
    {
        PlatformBridge.Pipeline?.Finish(TimeSpan.Zero);
        PlatformBridge.Pipeline = Consent.IsGiven && ESDataConfig.Read() is { } config ? new AsyncThread(config) : null;
    }

    private void Send(JsonObject record) => sender.Send(new JsonObject { ["data"] = new JsonArray(record) }.ToJsonString(Json.Compact));
}
