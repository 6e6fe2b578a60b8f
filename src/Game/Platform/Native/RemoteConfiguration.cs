using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Remote settings and A/B topics, read from JSON files of which a later one lies over the earlier ones:
/// <code>{"settings": {"Application.Some.Key": "text"}, "topics": {"topic-id": {"variation": value}}}</code>
/// What no file says is up to the default of whoever asks.
/// </summary>
public sealed class RemoteConfiguration
{
    private readonly Layer[] layers;

    /// <summary>All that the files have said about each topic so far. Nobody asks before the game has started.</summary>
    private Dictionary<string, string>? told;

    /// <param name="files">What each is called, and where it is at that moment.</param>
    public RemoteConfiguration(params IEnumerable<(string Name, Func<ContentFile?> Find)> files)
    {
        layers = [.. files.Select(file => new Layer(file.Name, file.Find))];
        foreach (var layer in layers) layer.Refresh();
    }

    /// <summary>Tells the id of each topic that says something else than before.</summary>
    public event Action<string>? TopicChanged;

    public string GetSetting(string key) =>
        layers.Select(layer => layer.Settings[key]).LastOrDefault(value => value is not null).Text();

    public JsonNode? GetTopicValue(string topic, string variation) =>
        layers.Select(layer => (layer.Topics[topic] as JsonObject)?[variation]).LastOrDefault(value => value is not null);

    /// <summary>Reads the files that have changed since the last time.</summary>
    public void Refresh()
    {
        var before = told ??= Topics();
        if (layers.Count(layer => layer.Refresh()) == 0) return;
        told = Topics();
        foreach (var topic in before.Keys.Union(told.Keys))
        {
            if (before.GetValueOrDefault(topic) != told.GetValueOrDefault(topic)) TopicChanged?.Invoke(topic);
        }
    }

    /// <summary>Fails with a <see cref="JsonException"/> if these are no settings.</summary>
    internal static (JsonObject Settings, JsonObject Topics) Read(ContentFile file)
    {
        var content = Json.Parse(file.ReadText(), byHand: true) as JsonObject ?? throw new JsonException("it holds no object");
        return (Part("settings"), Part("topics"));

        JsonObject Part(string name) => content[name] switch
        {
            null => [],
            JsonObject part => part,
            _ => throw new JsonException($"\"{name}\" is no object"),
        };
    }

    /// <summary>All that the files say about each topic, as text that can be compared.</summary>
    private Dictionary<string, string> Topics() => layers
        .SelectMany(layer => layer.Topics)
        .GroupBy(topic => topic.Key, topic => topic.Value.Text())
        .ToDictionary(topic => topic.Key, string.Concat);

    /// <summary>One file. While somebody writes it and it makes no sense, its earlier content holds.</summary>
    private sealed class Layer(string name, Func<ContentFile?> find)
    {
        private (DateTime Written, long Length) version;

        public JsonObject Settings { get; private set; } = [];

        public JsonObject Topics { get; private set; } = [];

        /// <summary>Tells whether there was anything new.</summary>
        public bool Refresh()
        {
            var file = find();
            var now = file?.Version ?? default;
            if (now == version) return false;
            version = now;
            try
            {
                (Settings, Topics) = file is null ? ([], []) : Read(file);
                return true;
            }
            catch (JsonException exception)
            {
                Log.Warning($"The settings in {name} are ignored: {exception.Message}");
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // Whoever keeps it locked may have written all there is to write: look again.
                version = default;
                Complaints.Once($"The settings in {name} can't be read yet: {exception.Message}");
            }

            return false;
        }
    }
}
