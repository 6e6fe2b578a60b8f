namespace ResourceTools;

public static partial class Util
{
    /// <summary>A file that came with the game, for who opens it by its path.</summary>
    public static string GetReadOnlyPath(string name)
    {
        var path = GetReadOnlyPathRequest(name);
        Log.Log($"GetReadOnlyPath = {path}");
        return path;
    }

    /// <summary>The address of a downloaded file, for who reads it as he would from a server.</summary>
    public static string GetReadWritePathRequest(string name) => $"file://{GetReadWritePath(name)}";
}
