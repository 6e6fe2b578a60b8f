namespace HotFixTag.UserTag;

/// <summary>A grade, and the values that earn it; −1 as the second one is no limit.</summary>
public sealed record TagData(string name, int[] value)
{
    /// <summary>Of several grades the first that matches counts: they overlap.</summary>
    public static string? Find(IEnumerable<TagData> tags, int value) => tags.FirstOrDefault(tag => tag.JedgeTags(value))?.name;

    public bool JedgeTags(int count) => value[0] <= count && (count <= value[1] || value[1] == -1);
}
