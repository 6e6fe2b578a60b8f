using Patio.Engine;

namespace Patio.Game;

public static class Arrival
{
    /// <summary>How something that was earned comes in: for a moment it is a little too large.</summary>
    public static void PopIn(this SceneObject earned)
    {
        earned.Scale = new(0.7f);
        earned.Sequence()
            .Then(earned.ScaleTo(1.08f, 0.2f))
            .Then(earned.ScaleTo(1, 0.1f).Ease(Ease.SineInOut));
    }
}
