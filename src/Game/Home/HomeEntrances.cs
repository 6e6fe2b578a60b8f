using Patio.Engine;

namespace Patio.Game;

/// <summary>The cards below the main button: two, three or four share its width, and one alone stands in the middle.</summary>
public sealed class HomeEntrances : Component
{
    private const float gap = 21;

    /// <summary>Texts keep away from a card's round corners.</summary>
    private const float margin = 19;

    private int shown;

    /// <summary>Each card finds out for itself whether it is there, and may do so late.</summary>
    protected override void OnLateStep()
    {
        var cards = Owner.Children.Where(static card => card.Active).ToArray();
        if (cards.Length == shown) return;
        shown = cards.Length;
        if (Get<Mirror>() is { IsTurned: true }) Array.Reverse(cards);
        var step = (Owner.Size.X + gap) / Math.Max(2, cards.Length);
        var width = step - gap;
        for (var place = 0; place < cards.Length; place++)
        {
            var card = cards[place];
            var more = width - card.Size.X;
            card.Size = card.Size with { X = width };
            card.X = (place - (cards.Length - 1) / 2f) * step;
            foreach (var text in card.GetAll<Label>(hiddenToo: true)) text.Width = Math.Min(text.Width, width - 2 * margin);

            // All that lies on it stays in its middle, but a mark at its corner.
            foreach (var mark in card.Children.Where(static part => part.Name.EndsWith("-badge", StringComparison.Ordinal))) mark.X += more / 2;
        }
    }
}
