using Patio.Engine;

namespace Patio.Game;

/// <summary>Says what it is good for to whoever presses it. It is no button, and nothing else happens.</summary>
public sealed class Explains : Component, IPointerClick
{
    /// <summary>The key of the words.</summary>
    public string Text = "";

    /// <summary>Where they stand, as <see cref="Explanation.Open"/> has it.</summary>
    public int Side;

    void IPointerClick.OnPointerClick(in PointerEvent pointer) => Explanation.Open(new(Text), Owner, Side);
}
