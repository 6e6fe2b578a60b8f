using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>How plain classes of the game become JSON and come back: public fields count, and text stays readable.</summary>
public static class Json
{
    public static readonly JsonSerializerOptions Compact = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    /// <summary>For files that people write by hand.</summary>
    private static readonly JsonDocumentOptions forgiving = strict with { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>
    /// Reads text from outside. Whatever is wrong with it is a <see cref="JsonException"/> here, and not an error of another
    /// kind later, when somebody looks into the object and finds a member twice or half a character ("\ud800").
    /// </summary>
    public static JsonNode? Parse(string text, bool byHand = false)
    {
        try
        {
            var node = JsonNode.Parse(text, null, byHand ? forgiving : strict);
            if (text.Contains("\\u", StringComparison.Ordinal)) node?.ToJsonString();
            return node;
        }
        catch (InvalidOperationException exception)
        {
            throw new JsonException(exception.Message, exception);
        }
    }
}
