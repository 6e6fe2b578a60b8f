using Patio.Engine;

namespace MiniGame;

/// <summary>A star that a clip moves. The clip calls the two methods that stand last.</summary>
public sealed class HomeStarAnimation : Component
{
    private Action? moved;

    public void PlayAnimation(System.Numerics.Vector2 position, Action moveFinished) => (Owner.Position, moved) = (position, moveFinished);

    public void AnimationMoveFinished() => moved?.Invoke();

    /// <summary>The player has seen all his stars arrive.</summary>
    public void AnimationFinished()
    {
        Owner.Destroy();
        StarDataControl.ResetViewStarCount();
    }
}
