/*
 * Turns the text of an attribute into a boxed value of the wanted type, going through the kinds it
 * knows from special to general; the first that matches decides.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>Reads a value that a drawing gives to a field of a component.</summary>
internal static class DrawnValue
{
    public static object Parse(Type type, string text)
    {
        // A float? is read as a float: boxed, the two are the same.
        type = Nullable.GetUnderlyingType(type) ?? type;
        try
        {
            if (type == typeof(string)) return text;
            if (type == typeof(Vector2)) return SvgShapes.Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException();
            if (type == typeof(SKColor)) return SKColor.Parse(text);
            if (type == typeof(Ease)) return Ease.Parse(text);
            // "top-left" matches TopLeft. This must come before IConvertible, which enums are too,
            // though ChangeType can't make them from text.
            if (type.IsEnum) return Enum.Parse(type, text.Replace("-", "", StringComparison.Ordinal), ignoreCase: true);
            if (typeof(IConvertible).IsAssignableFrom(type)) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
        {
            throw new FormatException($"\"{text}\" is no {type.Name}", exception);
        }

        // Outside the try, so this message isn't replaced by the one above.
        throw new FormatException($"a {type.Name} can't be set in a drawing");
    }
}
