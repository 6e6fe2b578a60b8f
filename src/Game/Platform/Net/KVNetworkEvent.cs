namespace KVNetwork;

public static class KVNetworkEvent
{
    /// <summary>What is asked for, and so what kind of object the answer becomes.</summary>
    public enum RequestType : ushort
    {
        /// <summary>The name of the file that was written.</summary>
        REQUEST_DEFAULT = 0,
        REQUEST_INTERNAL_PING = 1,
        REQUEST_INTERNAL_OPEN = 2,
        REQUEST_PICTURE = 3,
        REQUEST_TEXT = 4,

        /// <summary>An open stream, which the caller has to close.</summary>
        REQUEST_FILE = 5,
        REQUEST_Bundle = 6,

        /// <summary>A post that is answered in binary frames.</summary>
        REQUEST_ProtoBuf = 7,
        REQUEST_Binary = 8,

        /// <summary>The first message of a websocket.</summary>
        REQUEST_SIGN_UP = 1000,

        /// <summary>Above it are the commands of a game server.</summary>
        REQUEST_CUSTOM_BASELINE = 10000,
    }
}
