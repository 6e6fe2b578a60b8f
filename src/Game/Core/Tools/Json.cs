using System.Text.Encodings.Web;
using System.Text.Json;

namespace Patio.Game;

/// <summary>How plain classes of the game become JSON and come back: public fields count, and text stays readable.</summary>
public static class Json
{
    public static readonly JsonSerializerOptions Compact = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
}
