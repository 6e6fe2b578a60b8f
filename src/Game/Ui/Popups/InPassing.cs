using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// For a card that tells something in passing. It takes no touch: whatever is pressed does what it always does, and the card
/// hears of it, to leave.
/// </summary>
public sealed class InPassing : Component
{
    /// <summary>The press that has opened the card is none of its own.</summary>
    private int presses;

    public event Action? Pressed;

    protected override void OnCreated()
    {
        Owner.GetOrAdd<Group>().CatchesTouches = false;
        presses = Owner.Stage.Pointer.Presses;
    }

    /// <summary>A key may open something over the card.</summary>
    protected override void OnStarted()
    {
        if (Get<BasePopup>() is not null) this.Listen(EventId.ShowPopup, () => Pressed?.Invoke());
    }

    protected override void OnStep()
    {
        if (presses == Owner.Stage.Pointer.Presses) return;
        presses = Owner.Stage.Pointer.Presses;
        Pressed?.Invoke();
    }
}
