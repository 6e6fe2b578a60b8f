namespace Patio.Game;

/// <summary>Writes every event that the game reports into a file, one line of JSON each, for whoever wants to watch.</summary>
public sealed class EventJournal(string path) : IDisposable
{
    /// <summary>Without a buffer, which would keep a line that can't be written and fail with it again.</summary>
    private readonly StreamWriter file = new(path, new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, BufferSize = 0 }) { AutoFlush = true };

    /// <summary>A disk that is full costs the line, not the game.</summary>
    public void Write(GameEvent report)
    {
        var line = ReportWriter.Instance.Write(new { channel = report.Channel, name = report.Name, fields = report.Fields ?? new { } });
        try
        {
            file.WriteLine(line);
        }
        catch (IOException exception)
        {
            Complaints.Once($"The journal misses events: {exception.Message}");
        }
    }

    public void Dispose() => file.Dispose();
}
