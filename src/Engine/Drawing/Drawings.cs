using System.Collections.Concurrent;
using System.Reflection;

namespace Patio.Engine;

/// <summary>The drawings of the game by name. Each file is read once, whatever number of objects is made from it.</summary>
public static class Drawings
{
    private static readonly ConcurrentDictionary<string, Lazy<Drawing>> known = [];

    /// <summary>
    /// The template that <c>content/drawings/NAME.svg</c> describes. It stands in no scene: <see cref="SceneObject.Copy"/>
    /// puts a copy into one.
    /// </summary>
    public static SceneObject Load(string name) => Get(name).Template;

    public static Drawing Get(string name)
    {
        try
        {
            return known.GetOrAdd(name, static name => new(() => Read(name))).Value;
        }
        catch
        {
            // Somebody may put the file right and try again.
            known.TryRemove(name, out _);
            throw;
        }
    }

    /// <summary>Reads a drawing and all that stand in it, so that its template can be built without a look at the disk.</summary>
    public static void ReadWhole(string name)
    {
        HashSet<string> read = [];
        Go(name);

        void Go(string name)
        {
            if (!read.Add(name)) return;
            foreach (var inner in Get(name).Inner) Go(inner);
        }
    }

    /// <summary>
    /// Called first thing in the program: the SVG library takes a tenth of a second to wake up, and the window needs as
    /// long to open. Drawings that will be needed at once are read meanwhile, too, with all their pictures: one after the
    /// other, since the window opens later if more threads want the compiler.
    /// </summary>
    public static void Prepare(params string[] names) => Studio.Run(() =>
    {
        foreach (var name in names) Get(name).Prepare();
    });

    /// <summary>
    /// Reads a drawing on another thread and paints all its pictures as large as they were drawn, so that none is missing
    /// when it is first seen.
    /// </summary>
    /// <param name="name">Of the drawing.</param>
    /// <param name="pixels">In a canvas unit of the window.</param>
    /// <param name="zoom">By how much larger than drawn it will be seen.</param>
    public static Task Paint(string name, float pixels, float zoom = 1) => Studio.Run(() => Get(name).Paint(pixels, zoom));

    /// <summary>
    /// Waits until no other thread draws. Without it the program could end in a crash, since the libraries are taken down
    /// under whoever still uses them.
    /// </summary>
    public static void Finish() => Studio.Finish();

    public static bool Has(string name) => Find(name) is not null;

    /// <summary>Other files stand behind the names from now on.</summary>
    public static void Forget() => known.Clear();

    /// <summary>Where drawings find the component classes that they name. The engine's own are known.</summary>
    public static void ComponentsFrom(Assembly assembly) => DrawnComponents.Search(assembly);

    private static ContentFile? Find(string name) => ContentFiles.Find($"drawings/{name}.svg");

    private static Drawing Read(string name)
    {
        if (Find(name) is not { } file) throw new DrawingException($"There is no drawing \"{name}\"");
        using var text = new StreamReader(file.Open());
        return Drawing.Read(name + ".svg", text);
    }
}
