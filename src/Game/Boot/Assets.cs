using System.Text.Json;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The one place that knows which file stands behind the names and paths by which the game asks for its content.
/// <c>content/drawings/templates.json</c> lists those whose drawing is called otherwise: "Block_1": "tiles/plain" is the
/// object "plain" of tiles.svg.
/// </summary>
public static class Assets
{
    private static readonly Lazy<Dictionary<string, string>> drawings = new(() =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(Drawings.Folder, "templates.json")))!);

    /// <summary>Fails with a <see cref="DrawingException"/> when there is no such drawing.</summary>
    public static SceneObject Template(string address)
    {
        var (drawing, part) = Find(address);
        var template = Drawings.Load(drawing);
        if (part is null) return template;
        return template.Find(part) ?? throw new DrawingException($"{drawing}.svg: there is no object \"{part}\" for \"{address}\"");
    }

    /// <summary>The text of a table. Only the last part of a path counts: all tables lie in one folder.</summary>
    public static string Text(string address) =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "tables", Path.GetFileNameWithoutExtension(address) + ".json"));

    /// <summary>Begins to read a drawing on another thread, for somebody who will want it in a moment.</summary>
    public static void Prepare(string address) => Drawings.Prepare(Find(address).Drawing);

    private static (string Drawing, string? Part) Find(string address)
    {
        var place = drawings.Value.GetValueOrDefault(address, address).Split('/', 2);
        return (place[0], place.ElementAtOrDefault(1));
    }
}
