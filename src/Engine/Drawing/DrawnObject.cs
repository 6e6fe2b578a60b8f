using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>What a drawing says about one object, before there is a stage to put it on.</summary>
internal sealed class DrawnObject
{
    public required string Name { get; init; }

    public required XElement Element { get; init; }

    /// <summary>From its own space to its parent's, both counting upwards from their origins.</summary>
    public Matrix3x2 Place { get; init; } = Matrix3x2.Identity;

    public WideArrangement? Wide { get; init; }

    public Vector2 Size { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>In the space inside its element.</summary>
    public Vector2 Origin { get; init; }

    public bool IsHidden { get; init; }

    public Art? Art { get; set; }

    /// <summary>Its children are seen only inside this shape.</summary>
    public SKPath? Window { get; init; }

    /// <summary>The name of another drawing that stands here.</summary>
    public string? Inner { get; init; }

    public List<Clip> Clips { get; } = [];

    public List<DrawnObject> Children { get; } = [];

    public IEnumerable<DrawnObject> WithAllBelow() => Children.SelectMany(static child => child.WithAllBelow()).Prepend(this);
}
