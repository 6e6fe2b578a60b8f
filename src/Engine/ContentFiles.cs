namespace Patio.Engine;

/// <summary>
/// The one door to what a designer changes: drawings, tables, texts, sounds and settings, by their path in <c>content/</c>.
/// Newer files that were downloaded come before those that lie beside the program. Any thread may ask.
/// </summary>
public static class ContentFiles
{
    private static volatile Func<string, ContentFile?>? newer;

    /// <summary>Other files hold from now on. Whoever keeps what he made of one may read it anew.</summary>
    public static event Action? Changed;

    /// <summary>Where the shipped files lie, for those who list or change them. Whoever wants to read one asks here for the file.</summary>
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Lets files hold in place of the shipped ones, all of them at once. Without any, only those hold.</summary>
    /// <param name="find">The newer file of a path, or none.</param>
    public static void Lay(Func<string, ContentFile?>? find)
    {
        newer = find;
        Changed?.Invoke();
    }

    /// <summary>The file behind a path such as "tables/style.json", or none. Names come from settings too, and never lead out of the folder.</summary>
    public static ContentFile? Find(string path)
    {
        // No file can be called that, and the system fails instead of saying so.
        if (path.Contains('\0')) return null;
        var full = Path.GetFullPath(path, Folder);
        var inside = Path.GetRelativePath(Folder, full).Replace('\\', '/');
        if (inside.StartsWith("..", StringComparison.Ordinal) || Path.IsPathRooted(inside)) return null;
        return newer?.Invoke(inside) ?? ContentFile.On(full);
    }

    /// <summary>Fails with a <see cref="FileNotFoundException"/> when there is none.</summary>
    public static ContentFile Get(string path) => Find(path) ?? throw new FileNotFoundException($"There is no \"{path}\" in {Folder}");
}
