namespace Patio.Engine;

/// <summary>
/// Gives all texts below its object the same size: in every language that of the one that had to become smallest. For
/// buttons side by side. Texts have to be set before its first frame.
/// </summary>
public sealed class EvenText : Component
{
    protected internal override void OnStarted()
    {
        var texts = Owner.GetAll<Label>(hiddenToo: true);
        var size = texts.Min(static text => text.FontSize * text.TextScale);
        foreach (var text in texts) text.LargestScale = size / text.FontSize;
    }
}
