using Korvane.Utility.AsyncOperation;

namespace KVNetwork;

/// <summary>Files whose errors are told by the operation, and not thrown.</summary>
public static class KVFile
{
    public static async IAwaiter<string> ReadAllText(string path) => await File.ReadAllTextAsync(path);
}

public static class KVFileInfo
{
    /// <summary>0 if there is no such file.</summary>
    public static async IAwaiter<long> GetLength(string path) => await Task.Run(() => File.Exists(path) ? new FileInfo(path).Length : 0);
}
