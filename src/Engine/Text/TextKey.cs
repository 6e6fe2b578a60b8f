namespace Patio.Engine;

/// <summary>Names a text in all languages, with what stands for its {0}, {1} …</summary>
public sealed record TextKey(string Name, params object?[] Arguments)
{
    /// <summary>Whoever says the same again has changed nothing.</summary>
    public bool Equals(TextKey? other) => other is not null && Name == other.Name && Arguments.SequenceEqual(other.Arguments);

    public override int GetHashCode() => Name.GetHashCode(StringComparison.Ordinal);

    public static implicit operator TextKey?(string? name) => string.IsNullOrEmpty(name) ? null : new(name);
}
