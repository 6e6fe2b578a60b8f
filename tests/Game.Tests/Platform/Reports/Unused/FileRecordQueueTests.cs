/*
 * Tests FileRecordQueue, a ring of texts kept in a file of 4 slots with 8 bytes each. Writing is
 * finished in the background, so the helper Write waits until it is done before a test looks. To
 * inspect or damage the file, a test disposes the queue first and opens a new one afterwards,
 * which must read back what it finds.
 */
using KVF;

namespace Patio.Game.Tests;

public sealed class FileRecordQueueTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private FileRecordQueue queue;

    public FileRecordQueueTests() => queue = Open();

    private string FileName => folder.File("es.dat");

    public void Dispose()
    {
        queue.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_oldest_make_room_and_a_text_may_go_round_the_end()
    {
        // A text takes its bytes and one to end it, rounded up to slots: 7+1 is one slot, 8+1 two.
        // The three need 5 of 4 slots, so the first goes; the second lies in slots 1 and 2, the
        // third in 3 and 0.
        Write("abcdefg", "12345678", "ABCDEFGH");
        Assert.Equal((2, 4), (queue.RecordCount, queue.Capacity));

        queue.Dispose();
        var bytes = File.ReadAllBytes(FileName);
        // 48 bytes are a head of 16 and 4 slots of 8. The head holds 2 texts at byte 6, first slot
        // 1 at byte 8 and the next free slot 1 at byte 10.
        Assert.Equal((48, "01000800040002000100010000000000"), (bytes.Length, Convert.ToHexString(bytes, 0, 16)));

        queue = Open();
        Assert.Equal(["12345678", "ABCDEFGH"], queue.FetchRecord(10, remove: false)!);
        Assert.Equal(["12345678"], queue.FetchRecord(1, remove: true)!);
        Assert.Equal(["ABCDEFGH"], queue.FetchRecord(1, remove: true)!);
        // An empty queue gives null, not an empty list.
        Assert.Null(queue.FetchRecord(1, remove: true));
        // The empty text takes no place: the first one fetched is the next.
        Write("", "é€");
        Assert.Equal(["é€"], queue.FetchRecord(1, remove: false)!);
    }

    [Fact]
    public void A_text_may_fill_the_file_but_not_more()
    {
        // 31 bytes and the ending one fill all 32, pushing out "old". With 32 there is no room for
        // the end, and the caller gets the exception.
        Write("old", new string('x', 31));
        Assert.Equal([new string('x', 31)], queue.FetchRecord(10, remove: false)!);
        Assert.Throws<ArgumentException>(() => queue.WriteRecord(new string('x', 32)));
    }

    [Theory]
    [InlineData(0, 2)] // another kind of file
    [InlineData(6, 4)] // more texts than there are
    [InlineData(7, 255)]
    [InlineData(8, 9)] // a slot that doesn't exist
    [InlineData(10, 3)] // texts that end elsewhere
    [InlineData(23, 1)] // a text that never ends
    public void A_damaged_file_begins_anew(int place, byte value)
    {
        Write("abc", "def");
        queue.Dispose();
        var bytes = File.ReadAllBytes(FileName);
        // One byte is enough. Place 23 is the last of the first slot, 16+8-1, where "abc" and its
        // filling end.
        bytes[place] = value;
        File.WriteAllBytes(FileName, bytes);

        queue = Open();
        Assert.Equal((0, 0), (queue.RecordCount, queue.Capacity));
        Write("new");
        Assert.Equal(["new"], queue.FetchRecord(10, remove: true)!);
    }

    private FileRecordQueue Open() => new(FileName, 8, 4);

    private void Write(params string[] records)
    {
        foreach (var record in records) queue.WriteRecord(record);
        Assert.True(queue.WaitUntilDone(TimeSpan.FromSeconds(20)));
    }
}
