using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The sounds folder. Code and remote settings ask by names that must not change; the list "sounds.json" says which file
/// each of them is at present. A file can also be asked for by its own name.
/// </summary>
public sealed partial class SoundFiles
{
    private readonly SoundList list = ReadList();
    private readonly Dictionary<string, SoundClip?> opened = [];

    /// <summary>Its own chance: with the shared one, every sound would change the pieces that a seed deals.</summary>
    private readonly Random chance = new();

    private SoundFiles() { }

    public static SoundFiles Shipped { get; } = new();

    /// <summary>Whether there is a file for that name. If not, the log says so.</summary>
    public bool Has(string name)
    {
        var file = FileOf(name);
        if (file == Path.GetFileName(file) && ContentFiles.Find(PathOf(file)) is not null) return true;
        Log.Warning($"There is no sound \"{file}\"");
        return false;
    }

    /// <summary>The sound of that name, whatever ending the name has, or nothing and a line in the log.</summary>
    /// <param name="turn">How often it was heard before. Of a sound that has several takes the next one comes.</param>
    public SoundClip? Find(string name, int turn = 0)
    {
        var file = FileOf(name);
        if (list.Takes.TryGetValue(file, out var takes)) file = takes[turn % takes.Count];
        if (opened.TryGetValue(file, out var clip)) return clip;
        return opened[file] = Open(file);
    }

    /// <summary>Its pitch strays a little from one time to the next: what is heard all day must not sound stamped.</summary>
    public float PitchOf(SoundClip clip) => 1 + list.PitchSpread.GetValueOrDefault(clip.Name) * (2 * chance.NextSingle() - 1);

    private string FileOf(string name)
    {
        var key = Path.ChangeExtension(name, null);
        return list.Files.GetValueOrDefault(key, key);
    }

    private static string PathOf(string file) => $"sounds/{file}.wav";

    private static SoundClip? Open(string file)
    {
        try
        {
            // Names come from remote settings too, and must not lead out of the folder.
            if (file != Path.GetFileName(file)) throw new FileNotFoundException($"There is no sound \"{file}\"");
            return SoundClip.Parse(file, ContentFiles.Get(PathOf(file)).ReadBytes());
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning(exception.Message);
            return null;
        }
    }

    private static SoundList ReadList()
    {
        try
        {
            return JsonSerializer.Deserialize(ContentFiles.Get("sounds/sounds.json").ReadText(), SoundListJson.Default.SoundList) ?? new();
        }
        catch (Exception exception) when (exception is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Error($"The list of sounds can't be read: {exception.Message}");
            return new();
        }
    }

    /// <summary>With "init" a member that the file lacks would be null.</summary>
    private sealed record SoundList
    {
        public Dictionary<string, string> Files { get; set; } = [];

        public Dictionary<string, float> PitchSpread { get; set; } = [];

        public Dictionary<string, List<string>> Takes { get; set; } = [];
    }

    [JsonSerializable(typeof(SoundList)), JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    private sealed partial class SoundListJson : JsonSerializerContext;
}
