namespace KVNetwork.Job;

/// <summary>
/// A file on its way here. What has come lies beside the target, with the entity tag by which the server knows its file;
/// only a whole one takes the target's place. The tag belongs to the part, and to the target once no part is left: it is
/// therefore the first to go and the last to come.
/// </summary>
internal sealed class PartialFile(string target)
{
    private readonly string part = target + ".tmp.12985";
    private readonly string tagFile = target + ".info";
    private bool isFinished;

    public string Tag { get; private set; } = "";

    /// <summary>What became of the part, for who looks for a fault.</summary>
    public string Detail => isFinished ? $"{target}--is exist:,{File.Exists(target)}" : $"old not find:{part}, {target} find: {File.Exists(target)}";

    public long TargetLength => new FileInfo(target).Length;

    /// <summary>The byte with which to go on; -1 if all are here, and the server need only say whether its file is still the same.</summary>
    public long Resume()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(target))!);
        Tag = File.Exists(tagFile) ? File.ReadAllText(tagFile) : "";
        if (Tag.Length == 0) return 0;
        if (File.Exists(part)) return new FileInfo(part).Length;
        return File.Exists(target) && TargetLength > 0 ? -1 : 0;
    }

    public FileStream Append() => new(part, FileMode.Append, FileAccess.Write);

    public FileStream Begin(string tag)
    {
        File.Delete(tagFile);
        var stream = File.Create(part);
        Tag = tag;
        if (tag.Length > 0) File.WriteAllText(tagFile, tag);
        return stream;
    }

    public void Finish()
    {
        File.Move(part, target, overwrite: true);
        isFinished = true;
    }

    public void Discard()
    {
        File.Delete(tagFile);
        File.Delete(part);
        Tag = "";
    }
}
