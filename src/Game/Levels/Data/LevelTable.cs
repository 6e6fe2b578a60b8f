using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>How the tables of levels and tasks are read: members by name in any case, what is missing stays empty.</summary>
internal static class LevelTable
{
    private static readonly JsonSerializerOptions options = new() { PropertyNameCaseInsensitive = true, Converters = { new JsonStringEnumConverter() } };

    /// <summary>Fails with a <see cref="JsonException"/> or an <see cref="IOException"/> when there is no such table.</summary>
    public static T Read<T>(string name) => JsonSerializer.Deserialize<T>(Assets.Text(name), options) ?? throw new JsonException($"{name} is empty");
}
