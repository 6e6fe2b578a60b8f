/*
 * Checks the binary frames of the socket in both directions: BinaryBox writes them, ResponseCache
 * parses them into responses. Frame builds server frames by hand, also for other tests, and Parse
 * feeds messages to the shared cache. That cache keeps unfinished bytes and whether a conversation
 * has begun, so a test must send the four bytes of sign first and Forget clears the state before
 * and after it.
 */
using System.IO.Compression;
using System.Text;
using KVNetwork;
using KVNetwork.Internal;

namespace Patio.Game.Tests;

public sealed class FramesTests : IDisposable
{
    private static readonly byte[] sign = [1, 2, 3, 4];

    public FramesTests() => Forget();

    public void Dispose() => Forget();

    /// <summary>A frame with a text, as a server sends it.</summary>
    public static byte[] Frame(int id, byte[] body, byte type = 251, string pushId = "")
    {
        byte[] push = pushId.Length > 0 ? [250, (byte)pushId.Length, .. Encoding.ASCII.GetBytes(pushId)] : [];
        // Numbers of two bytes go low byte first: id 300 becomes 44, 1. With the body "one" the
        // content has 10 bytes and the frame 16. The body length is written in full, but the push
        // id must fit one byte.
        byte[] content = [240, (byte)id, (byte)(id >> 8), 200, type, (byte)body.Length, (byte)(body.Length >> 8), .. body, .. push];
        return [1, 7, (byte)content.Length, (byte)(content.Length >> 8), .. content, 0, 0];
    }

    [Fact]
    public void A_heartbeat_follows_the_two_words_of_the_beginning()
    {
        var response = Assert.IsType<HeartResponse>(Assert.Single(Parse([.. sign, 0, 5, 0, 0])));

        Assert.Equal([5, 0], response.Data!);
        // No sign this time: it belongs to the first message of a conversation only.
        Assert.Single(Parse([0, 6, 0, 0]));
    }

    [Fact]
    public void Frames_that_are_sent_are_numbered()
    {
        var first = BinaryBox.Serialize(1000, new byte[10], CMDType.Normal);

        // Four bytes of sign, four of head, 16 of content and two at the end. The content is six
        // bytes before the body, among them 1000 as 0xE8, 3, and the ten of the body.
        Assert.Equal(26, first.Length);
        Assert.Equal([1, 0, 16, 0, 240, 0xE8, 3, 251, 10, 0], first[4..14]);
        Assert.Equal(0, BinaryBox.Serialize(20001, [], CMDType.Normal)[1]);
        Assert.Throws<OverflowException>(() => BinaryBox.Serialize(20001, new byte[40_000], CMDType.Normal));
        // The number has gone from 0 to 1, so the frame that failed with an overflow has used none
        // up.
        Assert.Equal(1, BinaryBox.Serialize(20001, [], CMDType.Normal)[1]);
        Assert.Equal([0, 0, 0, 0], BinaryBox.Serialize(1, null, CMDType.Heart));
    }

    /// <summary>
    /// In turn: id and code as single bytes, 42 and 200; the id as the digits "1001"; 1 + 2 * 256 =
    /// 513 with the code 244 + 256 = 500; and a body of six bytes whose first four are dropped,
    /// leaving "hi".
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 1, 0, 2, 0, 0x2A, 0xC8, 0, 0 }, 42, 200, null)]
    [InlineData(new byte[] { 1, 0, 13, 0, 251, 4, 0, 49, 48, 48, 49, 1, 251, 2, 0, 104, 105, 0, 0 }, 1001, 1, "hi")]
    [InlineData(new byte[] { 1, 0, 10, 0, 240, 1, 2, 241, 244, 1, 250, 2, 104, 105, 0, 0 }, 513, 500, "hi")]
    [InlineData(new byte[] { 1, 0, 11, 0, 5, 200, 252, 6, 0, 9, 9, 9, 9, 104, 105, 0, 0 }, 5, 200, "hi")]
    public void A_frame_names_its_command_in_several_ways(byte[] frame, int id, int code, string? text)
    {
        var response = Assert.Single(Parse([.. sign, .. frame]));

        Assert.Equal((id, code), (response.Type, response.Code));
        Assert.Equal(text, response.Data is null ? null : Encoding.ASCII.GetString(response.Data));
    }

    [Fact]
    public void A_frame_that_comes_in_pieces_is_put_together()
    {
        byte[] all = [.. sign, .. Frame(300, "one"u8.ToArray()), .. Frame(301, "two"u8.ToArray())];

        // The frames begin at 4 and 20, so the cuts at 9 and 25 fall inside the first and the
        // second.
        var responses = new[] { all[..9], all[9..25], all[25..] }.SelectMany(Parse).ToList();

        Assert.Equal([300, 301], responses.Select(static response => response.Type));
        Assert.Equal("two"u8, responses[1].Data!);
    }

    [Fact]
    public void After_a_broken_frame_a_new_conversation_begins()
    {
        // Frame 302 is lost with the broken one before it, while 300, already read, is still
        // delivered.
        Assert.Single(Parse([.. sign, .. Frame(300, []), .. Frame(301, [], type: 248), .. Frame(302, [])]));

        Assert.Equal(303, Assert.Single(Parse([.. sign, .. Frame(303, [])])).Type);
    }

    [Theory]
    [InlineData(2, "hi")]
    [InlineData(3, null)]
    public void A_packed_body_must_have_the_length_it_tells(byte length, string? text)
    {
        var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionMode.Compress)) zip.Write("hi"u8);

        // The first four bytes tell the unpacked length. "hi" has two, so a 3 leaves the data
        // null, yet the response itself still comes.
        var response = Assert.Single(Parse([.. sign, .. Frame(300, [length, 0, 0, 0, .. packed.ToArray()], type: 253)]));

        Assert.Equal(text, response.Data is null ? null : Encoding.ASCII.GetString(response.Data));
    }

    private static List<Response> Parse(byte[] message) => ResponseCache.GetInstance.Parse(message, false);

    private static void Forget()
    {
        ResponseCache.GetInstance.Clear();
        InnerSerializer.GetInstance.Clear();
    }
}
