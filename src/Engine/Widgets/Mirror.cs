using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// For a player who reads from right to left, the parts of its object change sides: what was drawn on the left lies on the
/// right, and texts begin there. Pictures stay as they are, for the sun stays where it is, too.
/// </summary>
/// <remarks>
/// It moves only its object's own children, so that cat and board stay whole: a row whose parts should change sides has one
/// itself. Done once, when the object is first shown and before its parts learn where they are at home.
/// </remarks>
public sealed class Mirror : Component
{
    /// <summary>Its object shows a way, as an arrow does, and is turned round as a whole.</summary>
    public bool Flips { get; set; }

    /// <summary>The parts have changed sides.</summary>
    public bool IsTurned { get; private set; }

    protected internal override void OnCreated()
    {
        if (IsTurned || !Owner.Stage.Texts.IsLeftwards) return;
        IsTurned = true;
        if (Flips)
        {
            // Its parts go with it.
            Owner.Scale *= new Vector2(-1, 1);
            return;
        }

        var middle = Owner.Bounds.Center.X;
        foreach (var part in Owner.Children)
        {
            part.X = 2 * (middle - part.Bounds.Center.X * part.Scale.X) - part.X;
            part.Wide = part.Wide?.Mirrored(middle);
            part.Get<Anchor>()?.ChangeSides();
            if (part.Get<Label>() is not { } label) continue;
            label.Offset = label.Offset with { X = -label.Offset.X };
            label.Anchor = label.Anchor switch
            {
                TextAnchor.Start => TextAnchor.End,
                TextAnchor.End => TextAnchor.Start,
                _ => TextAnchor.Middle,
            };
        }
    }

    internal override void OnCopied(Component copy, IReadOnlyDictionary<SceneObject, SceneObject> copies) => ((Mirror)copy).IsTurned = IsTurned;
}
