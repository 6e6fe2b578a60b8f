using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The one place that knows which file stands behind the names and paths by which the game asks for its content. They
/// are the files' own names, except those that <c>content/names.json</c> lists: "Block_1": "tiles/plain" is the object
/// "plain" of tiles.svg.
/// </summary>
public static partial class Assets
{
    /// <summary>Read again after an error: somebody may put the file right meanwhile.</summary>
    private static Lazy<Names> names = new(Read, LazyThreadSafetyMode.PublicationOnly);

    static Assets() => ContentFiles.Changed += static () => names = new(Read, LazyThreadSafetyMode.PublicationOnly);

    /// <summary>Whether there is a drawing behind a name.</summary>
    public static bool Has(string address) => Drawings.Has(Find(address).Drawing);

    /// <summary>Fails with a <see cref="DrawingException"/> when there is no such drawing.</summary>
    public static SceneObject Template(string address)
    {
        var (drawing, part) = Find(address);
        var template = Drawings.Load(drawing);
        if (part is null) return template;
        return template.Find(part) ?? throw new DrawingException($"{drawing}.svg: there is no object \"{part}\" for \"{address}\"");
    }

    /// <summary>
    /// The text of a table. The last folder of a path counts only if there is one of that name among the tables, with another
    /// version of some of them.
    /// </summary>
    public static string Text(string address)
    {
        var name = Path.GetFileNameWithoutExtension(address);
        var file = names.Value.tables.GetValueOrDefault(name, name) + ".json";
        var folder = Path.GetFileName(Path.GetDirectoryName(address));
        return (ContentFiles.Find($"tables/{folder}/{file}") ?? ContentFiles.Get($"tables/{file}")).ReadText();
    }

    /// <summary>Begins to read a drawing on another thread, for somebody who will want it in a moment.</summary>
    public static Task Prepare(string address) => Task.Run(() => Drawings.ReadWhole(Find(address).Drawing));

    /// <summary>Reads a drawing on another thread and paints all its pictures, for the window's size.</summary>
    public static Task Paint(string address) => Drawings.Paint(Find(address).Drawing, Stage.Current.PixelScale);

    private static (string Drawing, string? Part) Find(string address)
    {
        var place = names.Value.drawings.GetValueOrDefault(address, address).Split('/', 2);
        return (place[0], place.ElementAtOrDefault(1));
    }

    private static Names Read() => JsonSerializer.Deserialize(ContentFiles.Get("names.json").ReadText(), NamesJson.Default.Names)!;

    private sealed record Names(Dictionary<string, string> drawings, Dictionary<string, string> tables);

    [JsonSerializable(typeof(Names))]
    private sealed partial class NamesJson : JsonSerializerContext;
}
