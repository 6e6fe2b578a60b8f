namespace Patio.Engine;

/// <summary>Names a text in all languages, with what stands for its {0}, {1} …</summary>
public sealed record TextKey(string Name, params object?[] Arguments)
{
    public static implicit operator TextKey?(string? name) => string.IsNullOrEmpty(name) ? null : new(name);
}
