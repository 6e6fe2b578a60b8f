namespace Tools;

/// <summary>The platform's own ways with paths, under the names that the family of games gives them.</summary>
public static class PathTools
{
    /// <summary>With its dot.</summary>
    public static string GetFileSuffix(string fileName) => Path.GetExtension(fileName);

    /// <summary>Fails for a name without a dot.</summary>
    public static string GetFileFirst(string fileName) =>
        fileName.LastIndexOf('.') is var dot and >= 0 ? fileName[..dot] : throw new ArgumentException("There is no dot in it.", nameof(fileName));

    public static string? GetFilePath(string filePath) => Path.GetDirectoryName(filePath);

    public static string GetFileName(string filePath) => Path.GetFileName(filePath);

    public static string CombineFilePath(string path, string fileName) => Path.Combine(path, fileName);

    public static string GetFullPath(string path) => Path.GetFullPath(path);

    public static bool GetFileExist(string path) => File.Exists(path);
}
