namespace Patio.Game;

/// <summary>One report of what happened, on one channel. The fields are a table, or whatever else becomes a JSON object.</summary>
public readonly record struct GameEvent(string Channel, string Name, object? Fields);
