using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>The publisher's own event pipeline, which the reports above fill in. Without it events end at the native side.</summary>
public interface IEventPipeline
{
    void Submit(string name, JsonObject? fields);

    void SubmitBaseData();

    void SubmitAdData(string json, string adChance, bool banner);

    /// <summary>Gives what is on its way so much time to arrive. Nothing is sent after that.</summary>
    void Finish(TimeSpan patience);
}
