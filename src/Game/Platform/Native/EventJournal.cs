using System.Text.Json;

namespace Patio.Game;

/// <summary>Writes every event that the game reports into a file, one line of JSON each, for whoever wants to watch.</summary>
public sealed class EventJournal(string path) : IDisposable
{
    private readonly StreamWriter file = new(path, append: true) { AutoFlush = true };

    public void Write(GameEvent report) => file.WriteLine(JsonSerializer.Serialize(
        new { channel = report.Channel, name = report.Name, fields = report.Fields ?? new { } }, ReportJson.Options));

    public void Dispose() => file.Dispose();
}
