using System.Globalization;
using Microsoft.Data.Sqlite;
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>
/// Events that didn't arrive, in a file of their own until a later start on the same day. A file that can't be used costs
/// them, and nothing else. Only the thread of reports touches it.
/// </summary>
internal sealed class AdHelperEventInfoDB : IDisposable
{
    private const string Table = "EventInfoTable";

    /// <summary>A file may come from a version with fewer columns.</summary>
    private static readonly (string Name, string Type)[] columns =
        [("EventId", "INTEGER PRIMARY KEY AUTOINCREMENT"), ("EventDay", "TEXT"), ("EventData", "BLOB")];

    /// <summary>The day on which it was opened, in a form that no language changes.</summary>
    private readonly string eventDay = Surroundings.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private readonly SqliteConnection connection;

    private AdHelperEventInfoDB(string path)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        Try(false, () =>
        {
            connection.Open();

            // What it sorts on the way needs none of the game's memory.
            Execute("PRAGMA temp_store = 1");
            Execute($"CREATE TABLE IF NOT EXISTS {Table} ({string.Join(", ", columns.Select(static column => $"{column.Name} {column.Type}"))})");
            AddMissingColumns();
            return true;
        });
    }

    static AdHelperEventInfoDB() => StaticState.OnReset(static () => Instance = null);

    public static AdHelperEventInfoDB? Instance { get; private set; }

    public static string PathOf(string name) => Path.Combine(Surroundings.DataFolder, $"{(name.Length > 0 ? name : "event_caches_infos")}.db");

    public static void Open(string name) => Instance ??= new(PathOf(name));

    public static void Close()
    {
        Instance?.Dispose();
        Instance = null;
    }

    /// <summary>Nothing that the player has done stays here.</summary>
    public static void Forget(string path)
    {
        Close();
        File.Delete(path);
    }

    /// <summary>The new row, or -1 if it couldn't be written.</summary>
    public long Insert(byte[] eventData) => Try(-1L, () =>
    {
        using var command = Command($"INSERT INTO {Table} (EventDay, EventData) VALUES (@EventDay, @EventData); SELECT last_insert_rowid()",
            ("@EventDay", eventDay), ("@EventData", eventData));
        return (long)command.ExecuteScalar()!;
    });

    public void Delete(long eventId) => Try(0, () => Execute($"DELETE FROM {Table} WHERE EventId = @EventId", ("@EventId", eventId)));

    public void DeletePreDayEvent() => Try(0, () => Execute($"DELETE FROM {Table} WHERE EventDay IS NOT @EventDay", ("@EventDay", eventDay)));

    /// <summary>The newest come first.</summary>
    public IReadOnlyList<EventInfoData> ReadCurrentDayEvent(int most)
    {
        var events = new List<EventInfoData>();
        Try(false, () =>
        {
            using var command = Command($"SELECT EventId, EventData FROM {Table} WHERE EventDay = @EventDay AND EventData IS NOT NULL ORDER BY EventId DESC LIMIT @Most",
                ("@EventDay", eventDay), ("@Most", most));
            using var rows = command.ExecuteReader();
            while (rows.Read()) events.Add(new(rows.GetInt64(0), rows.GetFieldValue<byte[]>(1)));
            return true;
        });
        return events;
    }

    public void Dispose() => connection.Dispose();

    private void AddMissingColumns()
    {
        var known = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        using (var command = Command($"PRAGMA table_info({Table})"))
        using (var rows = command.ExecuteReader())
        {
            while (rows.Read()) known.Add(rows.GetString(1));
        }

        foreach (var (name, type) in columns)
            if (!known.Contains(name)) Execute($"ALTER TABLE {Table} ADD COLUMN {name} {type}");
    }

    private int Execute(string text, params (string Name, object Value)[] values)
    {
        using var command = Command(text, values);
        return command.ExecuteNonQuery();
    }

    private SqliteCommand Command(string text, params (string Name, object Value)[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        foreach (var (name, value) in values) command.Parameters.AddWithValue(name, value);
        return command;
    }

    private static T Try<T>(T failed, Func<T> action)
    {
        try
        {
            return action();
        }
        catch (Exception exception) when (exception is SqliteException or InvalidOperationException)
        {
            Complaints.Once($"Ad events can't be kept: {exception.Message}");
            return failed;
        }
    }
}

internal readonly record struct EventInfoData(long EventId, byte[] EventData);
