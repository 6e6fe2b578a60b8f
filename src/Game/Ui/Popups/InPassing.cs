using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// For a card that tells something in passing. It takes no touch: whatever is pressed does what it always does, and the card
/// hears of it, to leave.
/// </summary>
public sealed class InPassing : Component
{
    /// <summary>The press that has opened the card may still be held.</summary>
    private bool isHeld = true;

    public event Action? Pressed;

    protected override void OnCreated() => Owner.GetOrAdd<Group>().CatchesTouches = false;

    protected override void OnStep()
    {
        var isDown = Owner.Stage.Pointer.IsDown;
        if (isDown && !isHeld) Pressed?.Invoke();
        isHeld = isDown;
    }
}
