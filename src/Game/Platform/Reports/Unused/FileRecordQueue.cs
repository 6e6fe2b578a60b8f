using System.Buffers.Binary;
using System.Text;
using KVF.Lib;
using Patio.Game;

namespace KVF;

/// <summary>
/// Texts that wait in a file of a fixed size until somebody takes them, also through the end of the program. When it is full the
/// oldest make room.
/// </summary>
/// <remarks>
/// After the header come slots of equal size, used round and round. A text is followed by a zero and fills its last slot with
/// more of them: so the last byte of a slot tells whether the text goes on in the next.
/// </remarks>
public sealed class FileRecordQueue : IDisposable
{
    private const int HEADER_SIZE = 16;
    private const short Sign = 1;

    private readonly Lock gate = new();
    private readonly KVFLoopThread writer = new("FileRecordQueue");
    private readonly string fileName;
    private readonly short recSize;
    private readonly short recMax;
    private FileStream? file;
    private short recCount;

    /// <summary>The slot where the oldest text begins, and the one where the next will.</summary>
    private short recFirst, recLast;

    /// <param name="recordSize">Bytes of a slot.</param>
    /// <param name="maxRecords">Slots. A file of other sizes begins anew.</param>
    public FileRecordQueue(string fileName, int recordSize, int maxRecords)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(recordSize);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(maxRecords);
        (this.fileName, recSize, recMax) = (fileName, checked((short)recordSize), checked((short)maxRecords));
        file = new FileStream(fileName, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        if (!ReadHeader()) ClearAll();
    }

    public int RecordCount => recCount;

    /// <summary>How many slots the file holds by now. It grows up to its size.</summary>
    public int Capacity
    {
        get
        {
            lock (gate) return (int)((Open(nameof(Capacity)).Length - HEADER_SIZE) / recSize);
        }
    }

    /// <summary>Returns at once: the text is in the file a little later. An empty one tells nothing and takes no room.</summary>
    public void WriteRecord(string record)
    {
        lock (gate) Open(nameof(WriteRecord));
        if (record.Contains('\0')) throw new ArgumentException("FileRecordQueue::WriteRecord: a zero would end the record", nameof(record));
        if (SlotsFor(Encoding.UTF8.GetByteCount(record)) > recMax) throw new ArgumentException("FileRecordQueue::WriteRecord: record too long", nameof(record));
        if (record.Length > 0) writer.AddTask(() => Add(record));
    }

    /// <summary>Does something with the queue as soon as all that was written so far is in the file.</summary>
    public void DoAction(Action<FileRecordQueue> action) => writer.AddTask(() => action(this));

    /// <summary>The oldest texts in their order; none at all if there is nothing.</summary>
    public List<string>? FetchRecord(int count, bool remove)
    {
        lock (gate)
        {
            Open(nameof(FetchRecord));
            if (count <= 0 || recCount == 0) return null;
            var records = new List<string>();
            for (var slot = recFirst; records.Count < Math.Min(count, recCount);) records.Add(Read(ref slot));
            if (remove) RemoveRecord(records.Count);
            return records;
        }
    }

    public void RemoveRecord(int count)
    {
        lock (gate)
        {
            Open(nameof(RemoveRecord));
            for (; count > 0 && recCount > 0; count--) DropOldest();
            if (recCount == 0) recFirst = recLast = 0;
            WriteHeader();
        }
    }

    public void ClearAll()
    {
        lock (gate)
        {
            var open = Open(nameof(ClearAll));
            recCount = recFirst = recLast = 0;
            WriteHeader();
            open.SetLength(HEADER_SIZE);
        }
    }

    public void RemoveFile()
    {
        lock (gate)
        {
            if (file is null) return;
            Dispose();
            File.Delete(fileName);
        }
    }

    /// <summary>Returns when what was written so far is in the file, or false after <paramref name="patience"/>.</summary>
    public bool WaitUntilDone(TimeSpan patience) => writer.WaitUntilDone(patience);

    /// <summary>What is not in the file yet is lost.</summary>
    public void Dispose()
    {
        lock (gate)
        {
            file?.Dispose();
            file = null;
        }

        writer.Exit();
    }

    private int SlotsFor(int bytes) => bytes / recSize + 1;

    private short After(short slot) => (short)((slot + 1) % recMax);

    private FileStream Open(string caller) => file ?? throw new InvalidOperationException($"FileRecordQueue::{caller}: file not open");

    private void Add(string record)
    {
        lock (gate)
        {
            if (file is null) return;
            var bytes = Encoding.UTF8.GetBytes(record);
            var slots = SlotsFor(bytes.Length);
            Array.Resize(ref bytes, slots * recSize);
            MakeRoom(slots);
            for (var start = 0; start < bytes.Length; start += recSize)
            {
                file.Position = PlaceOf(recLast);
                file.Write(bytes, start, recSize);
                recLast = After(recLast);
            }

            recCount++;
            WriteHeader();
        }
    }

    private void MakeRoom(int slots)
    {
        var before = recCount;
        for (var slot = recLast; slots > 0; slots--, slot = After(slot))
        {
            if (slot == recFirst && recCount > 0) DropOldest();
        }

        // Whoever pulls the plug now must not find half of an old text.
        if (recCount < before) WriteHeader();
    }

    private void DropOldest()
    {
        while (GoesOn(recFirst)) recFirst = After(recFirst);
        recFirst = After(recFirst);
        recCount--;
    }

    private string Read(ref short slot)
    {
        var bytes = new List<byte>();
        var part = new byte[recSize];
        do
        {
            file!.Position = PlaceOf(slot);
            file.ReadExactly(part);
            bytes.AddRange(part);
            slot = After(slot);
        }
        while (part[^1] != 0);

        return Encoding.UTF8.GetString(bytes.ToArray().AsSpan().TrimEnd((byte)0));
    }

    private bool GoesOn(short slot)
    {
        file!.Position = PlaceOf(slot) + recSize - 1;
        return file.ReadByte() > 0;
    }

    private long PlaceOf(short slot) => HEADER_SIZE + (long)slot * recSize;

    private void WriteHeader()
    {
        Span<byte> bytes = stackalloc byte[HEADER_SIZE];
        ReadOnlySpan<short> fields = [Sign, recSize, recMax, recCount, recFirst, recLast, 0, 0];
        for (var i = 0; i < fields.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(bytes[(i * sizeof(short))..], fields[i]);
        file!.Position = 0;
        file.Write(bytes);
        file.Flush();
    }

    /// <summary>False if the file is new, has other sizes or is damaged: nobody may read where it says then.</summary>
    private bool ReadHeader()
    {
        var bytes = new byte[HEADER_SIZE];
        if (file!.ReadAtLeast(bytes, HEADER_SIZE, throwOnEndOfStream: false) < HEADER_SIZE) return false;
        if ((Field(0), Field(1), Field(2)) != (Sign, recSize, recMax)) return false;
        (recCount, recFirst, recLast) = (Field(3), Field(4), Field(5));
        return recCount >= 0 && recCount <= recMax && recFirst >= 0 && recFirst < recMax && LeadsToTheEnd();

        short Field(int index) => BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(index * sizeof(short)));
    }

    /// <summary>All texts, one after the other, end where the next one will begin.</summary>
    private bool LeadsToTheEnd()
    {
        var (slot, left) = (recFirst, recCount);
        for (var slots = 0; left > 0; slots++, slot = After(slot))
        {
            if (slots == recMax || PlaceOf(slot) + recSize > file!.Length) return false;
            if (!GoesOn(slot)) left--;
        }

        return slot == recLast;
    }
}
