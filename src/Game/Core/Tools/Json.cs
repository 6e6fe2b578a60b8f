using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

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
    /// The one way to read a table of the content. Whoever uses it may rely on all that it should have: what is missing, null or of
    /// another kind, a list without rows, or text that is no JSON at all is a <see cref="JsonException"/> here, and not an error of
    /// another kind in the middle of a round.
    /// </summary>
    /// <param name="use">Makes of it what the game needs. What this can't do is such an error, too.</param>
    public static TResult ReadTable<TTable, TResult>(string text, JsonSerializerContext context, Func<TTable, TResult> use)
    {
        var json = Encoding.UTF8.GetBytes(text);
        CheckTokens(json);
        var options = new JsonSerializerOptions(context.Options) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true, AllowDuplicateProperties = false };
        var table = JsonSerializer.Deserialize(json, (JsonTypeInfo<TTable>)options.GetTypeInfo(typeof(TTable)))!;
        try
        {
            return use(table);
        }
        catch (Exception exception) when (exception is not JsonException)
        {
            throw new JsonException($"{typeof(TTable).Name} can't be used: {exception.Message}", exception);
        }
    }

    /// <inheritdoc cref="ReadTable{TTable, TResult}"/>
    public static T ReadTable<T>(string text, JsonSerializerContext context) => ReadTable<T, T>(text, context, static table => table);

    /// <summary>For whom the game can do without: none where the table can't be read, and the log says why.</summary>
    /// <param name="read">By way of <see cref="ReadTable{T}"/>.</param>
    public static T? FindTable<T>(Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception exception) when (exception is IOException or JsonException)
        {
            Complaints.Once($"What needs this table is left out: {exception.Message}");
            return null;
        }
    }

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

    /// <summary>The serializer lets a null pass where a row belongs, and a table may be there without any row.</summary>
    private static void CheckTokens(byte[] json)
    {
        var last = JsonTokenType.None;
        for (Utf8JsonReader reader = new(json); reader.Read(); last = reader.TokenType)
        {
            if (reader.TokenType == JsonTokenType.Null) throw new JsonException($"there is a null at byte {reader.TokenStartIndex}");
            if (reader is { TokenType: JsonTokenType.EndArray, CurrentDepth: < 2 } && last == JsonTokenType.StartArray) throw new JsonException($"there are no rows at byte {reader.TokenStartIndex}");
        }
    }
}
