using System.Collections.Concurrent;
using System.Reflection;

namespace Patio.Engine;

/// <summary>The drawings of the game by name. Each file is read once, whatever number of objects is made from it.</summary>
public static class Drawings
{
    private static readonly ConcurrentDictionary<string, Lazy<Drawing>> known = [];

    static Drawings() => DrawnComponents.Search(typeof(Drawings).Assembly);

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content", "drawings");

    /// <summary>
    /// The template that <c>content/drawings/NAME.svg</c> describes. It stands in no scene: <see cref="SceneObject.Copy"/>
    /// puts a copy into one.
    /// </summary>
    public static SceneObject Load(string name) => Get(name).Template;

    public static Drawing Get(string name) => known.GetOrAdd(name, static name => new(() =>
    {
        var file = Path.Combine(Folder, name + ".svg");
        if (!File.Exists(file)) throw new DrawingException($"There is no drawing \"{name}\" in {Folder}");
        using var text = File.OpenText(file);
        return Drawing.Read(name + ".svg", text);
    })).Value;

    /// <summary>Where drawings find the component classes that they name. The engine's own are known.</summary>
    public static void ComponentsFrom(Assembly assembly) => DrawnComponents.Search(assembly);
}
