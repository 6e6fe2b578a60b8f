/*
 * Builds the binary frames that go to a game server and reads the ones that come back. One shared
 * InnerSerializer holds the state of the websocket conversation: a counter for each command type,
 * and whether the opening words have been passed. Serialize clears this state when a sign-up goes
 * out, and Deserialize clears it when a websocket frame can't be read; reading the answer to a
 * post doesn't touch it. Deserialize cuts the buffer into frames and gives each one with a body to
 * ReadFrame, which walks through it with a Reader.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Text;
using Korvane.Utility.Log;
using KVNetwork.Compress;

namespace KVNetwork.Internal;

/// <summary>
/// The value is also the index into serials, so heartbeats and commands are numbered apart, and
/// another type would need a larger array.
/// </summary>
public enum CMDType : byte
{
    Heart = 0,
    Normal = 1,
}

/// <summary>What a value in a frame is. Less than the first is a small number that stands for itself.</summary>
public enum BodyType : byte
{
    INT16 = 240,
    INT32 = 241,
    INT64 = 242,
    FLOAT32 = 243,
    FLOAT64 = 244,
    VECTOR2 = 245,
    VECTOR3 = 246,
    STRING = 250,
    /// <summary>
    /// Its length takes two bytes where that of STRING takes one, which ends at 255 bytes.
    /// </summary>
    LSTRING = 251,
    PROTOBUF = 252,
    BINDATA = 253,
}

/// <summary>
/// The frames of a game server, little-endian: a header of four bytes (command type, serial, length), that many bytes and
/// two more. A conversation begins with two words that prove who speaks.
/// </summary>
public sealed class InnerSerializer
{
    /// <summary>The server knows the same one.</summary>
    private const short SignMask = 0x5A3C;
    private const int HeaderLength = 4;
    private const int TrailerLength = 2;

    private static readonly Logger logger = new("InnerSerializer");
    private readonly byte[] serials = new byte[2];
    private bool firstPackageParsed;

    public static InnerSerializer GetInstance { get; } = new();

    public static short Rand() => (short)Random.Shared.Next(short.MinValue, short.MaxValue);

    public static short Sign(short random) => (short)(random ^ SignMask);

    /// <summary>The next conversation begins.</summary>
    public void Clear()
    {
        Array.Clear(serials);
        firstPackageParsed = false;
    }

    public byte[] Serialize(int requestType, byte[]? data, bool shouldSign, CMDType cmdType)
    {
        if (requestType == (int)KVNetworkEvent.RequestType.REQUEST_SIGN_UP)
        {
            ResponseCache.GetInstance.Clear();
            Clear();
        }

        // One that is too long must not take a number, or the server would miss it.
        data ??= [];
        // The six bytes are a type and two bytes for the command, then a type and two bytes for
        // the length of the data. Ten bytes of data give length 16 and a frame of 22 with header
        // and trailer, or 26 if it is signed. Beyond 32761 bytes of data the checked cast throws
        // an OverflowException.
        var length = checked((short)(data.Length + 6));
        using var frame = new MemoryStream();
        using var writer = new BinaryWriter(frame);
        if (shouldSign)
        {
            var random = Rand();
            writer.Write(random);
            writer.Write(Sign(random));
        }

        writer.Write((byte)cmdType);
        // Unsigned frames count up for their command type, and the byte goes from 255 back to 0.
        writer.Write(shouldSign ? (byte)0 : serials[(int)cmdType]++);
        if (cmdType == CMDType.Heart)
        {
            // A heartbeat ends with its header and has no trailer, which is why Deserialize steps
            // over only four bytes for one.
            writer.Write((short)0);
            return frame.ToArray();
        }

        writer.Write(length);
        writer.Write((byte)BodyType.INT16);
        writer.Write((ushort)requestType);
        writer.Write((byte)BodyType.LSTRING);
        writer.Write((ushort)data.Length);
        writer.Write(data);
        writer.Write((short)0);
        return frame.ToArray();
    }

    /// <returns>How many bytes made whole frames. Nothing that comes after a broken one can be read.</returns>
    public int Deserialize(byte[] buffer, bool httpConnection, out List<Response> responses)
    {
        responses = [];
        var consumed = 0;
        // The opening words come once in a websocket conversation, but at the head of each answer
        // to a post.
        var signed = !httpConnection && firstPackageParsed;
        try
        {
            while (buffer.Length - consumed >= HeaderLength)
            {
                if (!signed)
                {
                    signed = true;
                    if (!httpConnection) firstPackageParsed = true;
                    consumed += HeaderLength;
                    continue;
                }

                var length = BinaryPrimitives.ReadUInt16LittleEndian(buffer.AsSpan(consumed + 2));
                if (buffer[consumed] == (byte)CMDType.Heart || length == 0)
                {
                    responses.Add(new HeartResponse(buffer[consumed + 1]));
                    consumed += HeaderLength;
                    continue;
                }

                var whole = HeaderLength + length + TrailerLength;
                // The rest of the frame is still to come. Its first bytes aren't counted as
                // consumed, so ResponseCache keeps them for the next message.
                if (buffer.Length - consumed < whole) break;
                ReadFrame(new Reader(buffer.AsSpan(consumed + HeaderLength, length + TrailerLength)), length, responses);
                consumed += whole;
            }

            return consumed;
        }
        catch (Exception exception)
        {
            logger.LogException(exception);

            // The answer to a post says nothing about the websocket.
            if (!httpConnection)
            {
                Clear();
                KVSocketManager.GetInstance().OnError(exception.Message);
            }

            // Counting everything as read leaves nothing for the cache to hold. Frames read before
            // the broken one are still in the list and reach the caller.
            return buffer.Length;
        }
    }

    private static void ReadFrame(Reader reader, int length, List<Response> responses)
    {
        var idType = reader.Byte();
        var id = idType switch
        {
            < (byte)BodyType.INT16 => idType,
            (byte)BodyType.STRING => Number(reader.Bytes(reader.Byte())),
            (byte)BodyType.LSTRING => Number(reader.Bytes(reader.Short())),
            _ => reader.Short(),
        };
        var codeType = reader.Byte();
        var isSmall = codeType < (byte)BodyType.INT16;
        var code = isSmall ? codeType : reader.Short();

        // A text that names the command doesn't count here.
        var head = (idType < (byte)BodyType.INT16 ? 2 : idType == (byte)BodyType.STRING ? 3 : 4) + (isSmall ? 0 : 2);
        // Nothing follows the code. An INT16 command with a small code has a head of 1 + 2 + 1 = 4
        // bytes, or 6 if the code takes two more; a length equal to that leaves no room for data.
        if (head == length)
        {
            responses.Add(new NobodyResponse((ushort)id, code));
            return;
        }

        var type = reader.Byte();
        var data = (BodyType)type switch
        {
            < BodyType.INT16 or BodyType.VECTOR2 or BodyType.VECTOR3 => null,
            BodyType.INT16 => reader.Bytes(2),
            BodyType.INT32 or BodyType.FLOAT32 => reader.Bytes(4),
            BodyType.INT64 or BodyType.FLOAT64 => reader.Bytes(8),
            BodyType.STRING => reader.Bytes(reader.Byte()),
            BodyType.LSTRING => reader.Bytes(reader.Short()),
            BodyType.PROTOBUF => reader.Bytes(reader.Short())[4..],
            BodyType.BINDATA => Unpack(reader.Bytes(reader.Short())),
            _ => throw new InvalidDataException($"BinaryParse unknown type:{type}, CommonId:{id}, commandType:{idType}, Code:{code}"),
        };
        var response = new Response(id, code, data);
        // Added before the push id is read, so a wrong push type ends the reading but doesn't lose
        // this response.
        responses.Add(response);

        // The span holds the trailer as well, so only more than two bytes left mean that a push id
        // follows.
        if (reader.Left <= TrailerLength) return;
        var pushType = reader.Byte();
        if (pushType != (byte)BodyType.STRING) throw new InvalidDataException($"the type of pushID error {pushType}");
        response.Ack(Encoding.UTF8.GetString(reader.Bytes(reader.Byte())));
    }

    private static int Number(byte[] text) => int.TryParse(Encoding.UTF8.GetString(text), CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The first four bytes tell how long the rest becomes.</summary>
    private static byte[]? Unpack(byte[] packed)
    {
        // Whatever fails here gives null instead of an exception, so the command still gets its
        // response and the line stays open.
        try
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(packed);
            var data = CompressFactory.GetInstance().Decompressor(CompressFactory.CompressType.Zip).Decompress(packed, 4);
            if (data.Length == size) return data;
            logger.LogException($"data length is not equal, should be {size}, now is {data.Length}");
        }
        catch (Exception exception)
        {
            logger.LogException(exception);
        }

        return null;
    }

    /// <summary>Reads within one frame; beyond its end is an error.</summary>
    private ref struct Reader(ReadOnlySpan<byte> frame)
    {
        private ReadOnlySpan<byte> left = frame;

        public readonly int Left => left.Length;

        public byte Byte() => Take(1)[0];

        public ushort Short() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

        public byte[] Bytes(int count) => Take(count).ToArray();

        private ReadOnlySpan<byte> Take(int count)
        {
            // A count beyond the end throws, and Deserialize treats that as a broken frame.
            var taken = left[..count];
            left = left[count..];
            return taken;
        }
    }
}

/// <summary>
/// The serial lies in the first data byte, from which Message reads it.
/// </summary>
public sealed class HeartResponse(byte serial) : Response((int)KVNetworkEvent.RequestType.REQUEST_INTERNAL_PING, 200, [serial, 0])
{
    public override string Message => $"HeartCMD: current ping serial is {Data![0]}";
}

/// <summary>Only a code has come.</summary>
public sealed class NobodyResponse(int requestType, int code) : Response(requestType, code)
{
    public override string Message => $"NobodyCMD: current code is {Code}, requestType = {Type},  message = ";
}
