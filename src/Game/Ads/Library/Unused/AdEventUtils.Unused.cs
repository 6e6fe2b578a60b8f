using EventV1;
using ProtoBuf;

namespace com.zudodovuve.data;

public static partial class AdEventUtils
{
    /// <summary>Reads what <see cref="Serialize"/> has written. Fails if the bytes are no event.</summary>
    public static GEvent Deserialize(byte[] bytes) => Serializer.Deserialize<GEvent>(bytes.AsSpan());
}
