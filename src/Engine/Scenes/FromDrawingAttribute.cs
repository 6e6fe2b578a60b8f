namespace Patio.Engine;

/// <summary>
/// A field that the drawing fills: the object of that name below the component's own, or a component on it.
/// Without a name the field's own is taken, written the way drawings write it: <c>bestScore</c> finds "best-score".
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FromDrawingAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;

    /// <summary>The drawing may leave it out; the field then stays empty.</summary>
    public bool Optional { get; set; }
}

/// <summary>Something in a drawing does not fit the code. The text names file, line and element.</summary>
public sealed class DrawingException(string message, Exception? inner = null) : Exception(message, inner);
