using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>JSON texts of the remote side.</summary>
public static class RemoteText
{
    /// <summary>A text that can't be read is reported under the reader's name, and the built-in one holds.</summary>
    public static T Read<T>(string reader, string text, string builtIn, Func<JsonNode?, T> read) =>
        LitJsonTool.Read(text, builtIn, read, message => EventDataManger.Instance.ExceptionEvent(reader, message));
}
