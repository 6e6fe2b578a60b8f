using Patio.Engine;

namespace Patio.Game;

/// <summary>The cards below the main button share its width, and one alone stands in the middle.</summary>
public sealed class HomeEntrances : Component
{
    /// <summary>More cards are so narrow that a name may take two lines.</summary>
    private const int MostWithOneLine = 3;

    /// <summary>The room for a name of two lines, and from the foot of a single line to its middle.</summary>
    private const float NameHeight = 74, NameMiddle = 14;

    /// <summary>So far do texts keep away from the edges of a card.</summary>
    private const float Margin = 15;

    private int shown;

    /// <summary>Each card finds out for itself whether it is there, and may do so late.</summary>
    protected override void OnLateStep()
    {
        var cards = Owner.Children.Where(static card => card.Active).ToArray();
        if (cards.Length == shown) return;
        shown = cards.Length;
        if (Get<Mirror>() is { IsTurned: true }) Array.Reverse(cards);
        var areNarrow = cards.Length > MostWithOneLine;
        if (areNarrow) Get<ClipPlayer>()!.Play("narrow");
        var gap = areNarrow ? 12 : 21;
        var step = (Owner.Size.X + gap) / Math.Max(2, cards.Length);
        var width = step - gap;
        for (var place = 0; place < cards.Length; place++)
        {
            var card = cards[place];
            var more = width - card.Size.X;
            card.Size = card.Size with { X = width };
            card.X = (place - (cards.Length - 1) / 2f) * step;
            foreach (var text in card.GetAll<Label>(hiddenToo: true)) text.Width = Math.Min(text.Width, width - 2 * Margin);

            // All that lies on it stays in its middle, but a mark at its corner.
            foreach (var mark in card.Children.Where(static part => part.Name.EndsWith("-badge", StringComparison.Ordinal))) mark.X += more / 2;
        }

        // Side by side, a long name would look less important than a short one.
        var names = cards.SelectMany(static card => card.GetAll<Label>()).Where(IsName).ToArray();
        foreach (var name in names)
        {
            name.LargestScale = 1;
            if (areNarrow) (name.Wraps, name.Height, name.LineSpacing, name.Level, name.Offset) = (true, NameHeight, 0.95f, TextLevel.Middle, new(0, NameMiddle));
        }

        var size = names.Select(static name => name.TextScale).DefaultIfEmpty().Min();
        foreach (var name in names) name.LargestScale = size;
    }

    private static bool IsName(Label text) => text.Owner.Name.EndsWith("-title", StringComparison.Ordinal);
}
