namespace Patio.Engine;

/// <summary>
/// Fills the window and lets nothing shine through, as the wall of a page does. What lies behind it is not drawn, and may move
/// without waking anybody. Not for pages that slide or grow: the rest of the window would be empty.
/// </summary>
public sealed class Cover : Component
{
    protected internal override void OnEnabled() => Owner.Stage.Covers.Add(this);

    protected internal override void OnDisabled() => Owner.Stage.Covers.Remove(this);

    /// <summary>Notes at each object above it which children the next picture can do without.</summary>
    internal void Hide()
    {
        if (!IsWhole) return;
        for (var at = Owner; at.Parent is { } parent; at = parent) parent.CoveredChildren = Math.Max(parent.CoveredChildren, at.SiblingIndex);
    }

    private bool IsWhole
    {
        get
        {
            for (var at = Owner; at is not null; at = at.Parent)
            {
                if (at.Get<Group>() is { Enabled: true, Alpha: < 1 }) return false;
            }

            return true;
        }
    }
}
