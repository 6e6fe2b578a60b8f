/*
 * Turns the data of a Response into an object, as KVSocketManager has it done for the sign-up.
 * Each decoder gives null unless the response succeeded and has data; an empty array still counts
 * as data.
 */
using System.Text;
using Korvane.Utility.Json;
using Korvane.Utility.Log;

namespace KVNetwork.Decode;

/// <summary>Makes something of an answer, or nothing if it failed or makes no sense.</summary>
public interface IDecode
{
    object? Decode(Response? response);
}

public sealed class JsonDecode : IDecode
{
    /// <summary>
    /// A top-level value that isn't a Dictionary gives null, too.
    /// </summary>
    public object? Decode(Response? response) =>
        response is { IsSuccess: true, Data: { } data } ? KorvaneJson.Deserialize(data) as Dictionary<string, object?> : null;
}

public sealed class StringDecode : IDecode
{
    public object? Decode(Response? response) => response is { IsSuccess: true, Data: { } data } ? Encoding.UTF8.GetString(data) : null;
}

/// <param name="parser">Reads a message of protocol buffers.</param>
public sealed class PBDecode<T>(Func<byte[], T> parser) : IDecode
{
    private static readonly Logger logger = new("PBDecode");

    public object? Decode(Response? response)
    {
        if (response is not { IsSuccess: true, Data: { } data }) return null;
        try
        {
            return parser(data);
        }
        catch (Exception exception)
        {
            // The exception ends here, so the caller sees the same null as for a failed request.
            logger.LogException(exception);
            return null;
        }
    }
}
